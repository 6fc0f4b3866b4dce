/*
 * Pins down the two-way lookup between enum values and texts. The first test builds one table from
 * a list, a numbered range and a rule for the rest, and reads it in both directions; the second
 * gives the same unmapped input to a table without fallbacks, which throws, and to one with them,
 * which logs and answers with the fallback.
 */
namespace Solvane.GameModel.Tests;

public class SubtypeTableTests
{
    private enum Food
    {
        Apple, Pear, Plum,
    }

    [Fact]
    public void Texts_lead_to_their_value_and_a_value_to_its_first_text()
    {
        // The range 9 to 11 includes both ends and gives three texts; AddRest names Plum alone,
        // because the other two values already have a text.
        var table = new SubtypeTable<Food> { { Food.Apple, "apple", "boskop" },
            { Food.Pear, "pear_", 9, 11 } }.AddRest(food => $"rest_{food}");

        Assert.Equal(Food.Apple, table.Get("boskop"));
        Assert.Equal("apple", table.Get(Food.Apple));
        Assert.Equal(Food.Pear, table.Get("pear_11"));
        Assert.Equal("rest_Plum", table.Get(Food.Plum));
        Assert.Equal(["apple", "boskop", "pear_9", "pear_10", "pear_11", "rest_Plum"], table.Select(row => row.Subtype));
        Assert.Throws<ArgumentException>(() => table.Add(Food.Apple, "boskop"));
    }

    [Theory]
    [InlineData("Apple")]
    [InlineData("apple ")]
    [InlineData("")]
    [InlineData(null)]
    public void Unknown_input_is_answered_as_the_table_was_told(string? subtype)
    {
        using var log = new LogRecorder();
        var strict = new SubtypeTable<Food> { { Food.Apple, "apple" } };
        var lenient = new SubtypeTable<Food>(OnUnknown.Warn("No food [{0}]", Food.Plum),
            OnUnknown.Error("{0} has no name", "?")) { { Food.Apple, "apple" } };

        Assert.Equal("Food subtype not mapped: " + subtype, Assert.Throws<ArgumentException>(() => strict.Get(subtype)).Message);
        Assert.Equal("Food type not mapped: 7", Assert.Throws<ArgumentException>(() => strict.Get((Food)7)).Message);
        // Find answers null where Get throws.
        Assert.Null(strict.Find(Food.Pear));
        Assert.Empty(log.TakeLines());

        Assert.Equal(Food.Plum, lenient.Get(subtype));
        Assert.Equal("?", lenient.Get(Food.Pear));
        Assert.Equal([$"warning: No food [{subtype}]", "error: Pear has no name"], log.TakeLines());
    }
}
