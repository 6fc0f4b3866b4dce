/*
 * Compares two JSON documents, the server's and the client's, and checks the text of each
 * difference found. Every row wraps its goods in the same object, so all paths begin with
 * ".goods".
 */
namespace Solvane.GameModel.Tests;

public sealed class JsonDifferenceTests
{
    /// <summary>
    /// Constants, since attribute arguments can't be built at run time.
    /// </summary>
    private const string Food = """{ "subtype": "food", "quantity": 5 }""";
    private const string Oil = """{ "subtype": "oil", "quantity": 7 }""";
    private const string MoreOil = """{ "subtype": "oil", "quantity": 8 }""";
    private const string Tech = """{ "subtype": "tech", "quantity": 9 }""";

    /// <summary>
    /// An entry missing from the middle must not make the later ones differ: without oil, tech
    /// moves from index 1 to 2, yet only oil is reported. A repeated food is told apart by its
    /// index, and a changed quantity is reported at the field. The last row expects nothing.
    /// </summary>
    [Theory]
    [InlineData($"{Food}, {Oil}, {Tech}", $"{Food}, {Tech}",
        """.goods[1 oil]: the server has {"subtype":"oil","quantity":7}, the client nothing""")]
    [InlineData($"{Oil}, {Tech}", $"{Food}, {Oil}, {Tech}",
        """.goods[0 food]: the server has nothing, the client {"subtype":"food","quantity":5}""")]
    [InlineData($"{Food}, {Food}", Food, """.goods[1 food]: the server has {"subtype":"food","quantity":5}, the client nothing""")]
    [InlineData($"{Food}, {Oil}, {Tech}", $"{Food}, {MoreOil}, {Tech}", ".goods[1 oil].quantity: the server has 7, the client 8")]
    [InlineData($"{Food}, {Oil}", $"{Food}, {Oil}")]
    public void What_only_one_side_has_is_one_difference(string server, string client, params string[] expected)
    {
        Assert.Equal(expected, JsonDifference.Find(Read(server), Read(client)).Select(one => one.ToString()));

        static JsonData Read(string goods) => JsonData.Parse($$"""{ "goods": [{{goods}}] }""")!;
    }
}
