/*
 * Checks the schema language, in which a JSON array describes what a key may hold. The private
 * Parse wraps one constraint in a minimal schema, so the first tests can work on the constraint
 * alone. The others parse several documents at once, either to count how deep they nest or to
 * compare a schema generated from the mold classes with the expected text.
 */
namespace Solvane.GameModel.Tests;

public class SchemaTests
{
    /// <summary>
    /// A sign before the type name becomes an option: # is Cached, + is Dynamic and ? is Secret. A
    /// string takes both bounds or neither, so a lone 1 rejects the constraint, while surplus
    /// entries after "long" are ignored.
    /// </summary>
    [Theory]
    [InlineData("\"int\"", null)]
    [InlineData("[]", null)]
    [InlineData("[\"int\"]", "key = int")]
    [InlineData("[\"str\"]", "key = str")]
    [InlineData("[\"str\", 1, 20]", "key = String (1, 20)")]
    [InlineData("[\"str\", 1]", null)]
    [InlineData("[\"#doc\", \"unit\"]", "key = unit (Cached)")]
    [InlineData("[\"+array\", [\"doc\", \"unit\"]]", "key = unit[] (Dynamic)")]
    [InlineData("[\"array\", [\"doc\"]]", "key = doc[]")]
    [InlineData("[\"array\", 5]", null)]
    [InlineData("[\"?long\", 5, \"more\"]", "key = long (Secret)")]
    public void A_constraint_is_read_or_left_out(string json, string? expected) =>
        Assert.Equal(expected, Parse(json)?.ToString());

    [Fact]
    public void The_outermost_constraint_takes_the_permission_of_null()
    {
        // "allow_null" is written inside the element's constraint, yet it ends up on the array,
        // and the element itself does not allow null.
        var array = Assert.IsType<ArrayConstraint>(Parse("[\"array\", [\"doc\", \"unit\", \"allow_null\"]]")!.constraint);

        Assert.Equal((true, false), (array.allowNull, array.arrayType.allowNull));
    }

    [Theory]
    [InlineData("a:b b:c c:", 2, 1, 0)]
    [InlineData("a:bcde b:cd c:e d: e:", 1, 2, 1, 0, 0)]
    [InlineData("a:b b:a", 2, 2)]
    [InlineData("a:x", 1)]
    public void Complexity_counts_the_steps_that_lead_to_new_documents(string documents, params int[] expected)
    {
        // In "a:bc" the letter before the colon names a document and those after it the documents
        // it holds.
        string json = string.Join(",", documents.Split(' ').Select(one =>
            $"\"{one[0]}\": {{ {string.Join(",", one[2..].Select(held => $"\"{held}\": [\"doc\", \"{held}\"]"))} }}"));

        // Counts the steps outward that still reach something new. From b in the second case, c
        // and d take one step and e a second, so 2. The start counts as new when a cycle leads
        // back to it, so "a:b b:a" gives 2 for both; a held name without a document counts as
        // well.
        Assert.Equal(expected, SchemaParser.Parse($"{{ {json} }}").GetComplexity());
    }

    [Fact]
    public void The_schema_of_the_documents_follows_from_their_keys()
    {
        // The limits are looked up by "document.key", and they turn the plain string of
        // player.name into String (3, 16).
        string json = SchemaWriter.Write(MoldManagerInit.Init().GetStaticMoldManager(),
            new Dictionary<string, (int, int)> { ["player.name"] = (3, 16) });

        JsonSchema schema = SchemaParser.Parse(json);
        string[] keys = ["name", "cities", "uid", "_realm", "notifications"];

        Assert.Equal(TypeKeys.Server, schema.GetDocuments().Select(one => one.name));
        Assert.Equal(
            ["name = String (3, 16)", "cities = city[]", "uid = long", "_realm = realm", "notifications = notification[]"],
            keys.Select(key => schema.GetDocument("player")!.GetConstraintSet(key)!.ToString()));
        Assert.Equal("items = item[]", schema.GetDocument("reward")!.GetConstraintSet("items")!.ToString());
    }

    /// <summary>
    /// Null means that the constraint was refused; the document "unit" itself is expected to exist
    /// even then.
    /// </summary>
    private static JsonConstraintSet? Parse(string constraint) =>
        SchemaParser.Parse($"{{ \"unit\": {{ \"key\": {constraint} }} }}").GetDocument("unit")!.GetConstraintSet("key");
}
