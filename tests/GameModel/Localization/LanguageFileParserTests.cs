/*
 * Parses small texts with LanguageFile.ParseFast and compares the entries it keeps, joined as
 * key=value with bars, so a row pins their order as well.
 */
namespace Solvane.GameModel.Tests;

public class LanguageFileParserTests
{
    /// <summary>
    /// Reading ends at the first closing brace, so ~c is absent. A repeated key keeps its first
    /// value, and one whose text is cut off gives no entry.
    /// </summary>
    [Theory]
    [InlineData("""{ "~a": "1", "~b": "2" } { "~c": "3" }""", "~a=1|~b=2")]
    [InlineData("""no braces "~a": "1" """, "")]
    [InlineData("{\n// the \"~x\": \"no\" }\n\"~a\": \"1\" // why\n}", "~a=1")]
    [InlineData("{ \"~lost\"\n: \"~a\": \"1\" }", "~a=1")]
    [InlineData("{ \"~a\":\n \"two\nlines\" }", "~a=two\nlines")]
    [InlineData("""{ "a": "no marker", "~b": "2" }""", "~b=2")]
    [InlineData("""{ "~a": "\"\\\/\n\q\u00e9" }""", "~a=\"\\/\n?é")]
    [InlineData("""{ "~a": "x\u12"y" }""", "~a=xy")]
    [InlineData("""{ "~a": "first", "~a": "second" }""", "~a=first")]
    [InlineData("""{ "~a": "cut""", "")]
    public void Reads_what_is_well_formed_and_leaves_the_rest(string text, string expected)
    {
        var file = new LanguageFile();
        file.ParseFast(text, clearEntries: true);
        Assert.Equal(expected, string.Join('|', file.Entries.Select(entry => $"{entry.Key}={entry.Value}")));
    }
}
