/*
 * Feeds small recipe texts through a temporary file into a RecipeBook and checks the pictures or
 * the error that come out; the arithmetic of Sum is checked on its own.
 */
namespace Solvane.Pictures.Tests;

public class RecipeTests
{
    [Fact]
    public void A_table_fills_nested_templates_line_by_line()
    {
        var book = Read("""
            <Pictures folder="Tools">
              <Template name="pair" size="96">
                <Make template="one" name="{name}_small"/>
                <Make template="one" name="{name}_large" size="256"/>
              </Template>
              <Template name="one" colour="steel"><Picture name="{name}" size="{size}"><Shape fill="{colour}"/></Picture></Template>
              <Table template="pair" columns="name colour">
                hammer gold
                saw
              </Table>
            </Pictures>
            """);

        // The row "hammer gold" hands its colour through pair to one, though pair never mentions
        // it; "saw" leaves colour out, so one's own steel applies. Size 96 comes from pair unless
        // its Make sets 256.
        Assert.Equal(["hammer_small 96 gold", "hammer_large 256 gold", "saw_small 96 steel", "saw_large 256 steel"], book.Pictures.Select(picture =>
            $"{picture.Text("name")} {picture.Text("size")} {picture.Element("Shape")!.Text("fill")}"));
    }

    [Fact]
    public void A_blank_that_nothing_fills_is_told_with_its_line()
    {
        var fault = Assert.Throws<RecipeException>(() => Read("""
            <Pictures folder="Tools">
              <Template name="one"><Picture name="{label}"/></Template>
              <Make template="one"/>
            </Pictures>
            """));

        Assert.Matches(@"\(3\): nothing fills \{label\}", fault.Message);
    }

    /// <summary>
    /// The second case is 0 - 0.75 - 1: division first, then subtraction from left to right.
    /// </summary>
    [Theory]
    [InlineData("2+3*4", 14)]
    [InlineData("0-1.5/2-1", -1.75)]
    [InlineData("-0.25", -0.25)]
    [InlineData("0--0.5", 0.5)]
    public void Measures_may_be_sums(string text, float result) => Assert.Equal(result, Sum.Of(text), 5);

    [Fact]
    public void A_measure_that_is_no_number_is_refused() => Assert.Throws<RecipeException>(() => Sum.Of("wide*2"));

    private static RecipeBook Read(string recipes)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, recipes);
        // The file must go even when Read throws, as one test expects it to.
        try
        {
            var book = new RecipeBook();
            book.Read(file);
            return book;
        }
        finally
        {
            File.Delete(file);
        }
    }
}
