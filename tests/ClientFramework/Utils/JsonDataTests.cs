/*
 * Checks JsonData, the tree form of JSON, and JsonTokenReader, which walks the same text token by
 * token and can build a tree from where it stands. Most tests parse a literal and compare kinds,
 * values or the text written back. They share no state and need no frame or clock.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Solvane.ClientFramework.Tests.Utils;

public class JsonDataTests
{
    /// <summary>
    /// A whole number is Int if it fits 32 bits, Long if it fits 64 and Double beyond that. A point
    /// or an exponent makes it Double even when the value is whole, so 3.0 must not be written back
    /// as 3.
    /// </summary>
    [Theory]
    [InlineData("7", JsonKind.Int)]
    [InlineData("-2147483648", JsonKind.Int)]
    [InlineData("2147483648", JsonKind.Long)]
    [InlineData("-9223372036854775808", JsonKind.Long)]
    [InlineData("3.0", JsonKind.Double)]
    [InlineData("3e9", JsonKind.Double)]
    [InlineData("9223372036854775808", JsonKind.Double)]
    [InlineData("true", JsonKind.Boolean)]
    [InlineData("\"7\"", JsonKind.String)]
    [InlineData("[]", JsonKind.Array)]
    [InlineData("{}", JsonKind.Object)]
    public void A_value_keeps_its_kind_when_it_is_written_and_read_again(string json, JsonKind kind)
    {
        JsonData read = JsonData.Parse(json)!;

        Assert.Equal(kind, read.Kind);
        Assert.Equal(kind, JsonData.Parse(read.ToJson())!.Kind);
        Assert.Equal(read.ToJson(), JsonData.Parse(read.ToJson())!.ToJson());
    }

    [Fact]
    public void Members_keep_the_order_of_the_text_and_a_repeated_one_takes_its_last_value()
    {
        string many = string.Join(",", Enumerable.Range(0, 40).Select(i => $"\"k{i}\":{i}"));

        JsonData data = JsonData.Parse($$"""{"z":1,"a":null,{{many}},"z":2}""")!;

        Assert.Equal(["z", "a", "k0"], data.Members.Take(3).Select(member => member.Name));
        // The 40 numbered members, "z" and "a" make 42; the repeated "z" is not counted again and
        // keeps its first place.
        Assert.Equal(42, data.Count);
        Assert.Equal(2, (int)data["z"]);
        Assert.Equal(39, (int)data["k39"]);
        // A member that is null and one that is missing both read as null, so only Contains tells
        // them apart.
        Assert.True(data.Contains("a"));
        Assert.Null(data["a"]);
        Assert.True(data.Remove("k0"));
        // Removing an earlier member must not break finding the later ones by name.
        Assert.Equal(39, (int)data["k39"]);
        Assert.Null(data["k0"]);
    }

    [Fact]
    public void Built_trees_are_written_compact_or_indented()
    {
        var data = new JsonData { ["name"] = "Zoë <b>\n", ["list"] = JsonData.NewArray([1, 2.0, null]), ["empty"] = JsonData.NewObject() };

        // The double 2.0 keeps its point so that it reads back as Double. Letters such as é and
        // signs such as the angle bracket stay as they are, and only the line break is escaped.
        Assert.Equal("""{"name":"Zoë <b>\n","list":[1,2.0,null],"empty":{}}""", data.ToJson());
        Assert.Equal("{\n  \"a\": true\n}", new JsonData { ["a"] = true }.ToJson(indented: true));
    }

    [Fact]
    public void Strict_conversions_refuse_other_kinds()
    {
        JsonData data = JsonData.Parse("""{"int":1,"long":4294967301,"double":1.5,"text":"x"}""")!;

        // Long to int keeps the low 32 bits and does not throw: 4,294,967,301 is 2 to the power of
        // 32 plus 5, which leaves 5.
        Assert.Equal(5, (int)data["long"]);
        Assert.Equal(1L, (long)data["int"]);
        // Int widens to long but not to double, and a missing member throws on the cast instead of
        // giving null.
        Assert.Throws<InvalidCastException>(() => (double)data["int"]);
        Assert.Throws<InvalidCastException>(() => (int)data["double"]);
        Assert.Throws<InvalidCastException>(() => (bool)data["int"]);
        Assert.Throws<InvalidCastException>(() => (string)data["missing"]);
        Assert.Throws<InvalidCastException>(() => data["text"]!["x"] = 1);
    }

    [Fact]
    public void Numbers_are_the_ones_nearest_to_their_text()
    {
        // The fixed seed gives the same texts in each run, so a failure can be repeated.
        var random = new Random(7);
        for (int i = 0; i < 20_000; i++)
        {
            long whole = random.NextInt64(-1_000_000, 1_000_000) / (long)Math.Pow(10, random.Next(7));
            // Twelve decimals are written and 0 to 11 of them cut off, so at least one stays
            // behind the point.
            string text = $"{whole}.{random.NextInt64(1_000_000_000_000):D12}"[..^random.Next(12)];
            double expected = double.Parse(text, CultureInfo.InvariantCulture);

            Assert.Equal(expected, JsonData.Parse(text).GetDouble());
        }
        // Minus zero equals zero in a comparison, so its sign has to be asked for.
        Assert.True(double.IsNegative((double)JsonData.Parse("-0.0")));
    }

    /// <summary>
    /// In order: no value, an unclosed object, a second root, a comment, half of a surrogate pair,
    /// and a number too large for a double. ThrowsAny also accepts exceptions derived from
    /// JsonException.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":1")]
    [InlineData("{} {}")]
    [InlineData("{/* */}")]
    [InlineData("\"\\ud800\"")]
    [InlineData("1e999")]
    public void Malformed_text_is_a_json_error(string json) => Assert.ThrowsAny<JsonException>(() => JsonData.Parse(json));

    [Fact]
    public void Tokens_can_be_walked_skipped_and_cut_without_a_tree()
    {
        byte[] utf8 = Encoding.UTF8.GetBytes("""{"skip":{"deep":[1,{}]},"unit":{"speed":2.5},"n":3000000000,"none":null}""");
        var reader = new JsonTokenReader(utf8);
        var seen = new List<string>();

        reader.Read();
        while (reader.Read() && reader.Token == JsonToken.Name)
        {
            if (reader.Is("skip"u8))
            {
                // Called on the name, this passes over the whole value, however deep, so the next
                // Read finds the following name.
                reader.Skip();
                continue;
            }
            string name = reader.Text;
            reader.Read();
            // The start must be taken now, since ReadTree moves the reader to the last token of
            // the value. Start and End then cut out exactly the text of that value.
            int start = reader.Start;
            JsonToken token = reader.Token;
            string? tree = reader.ReadTree()?.ToJson();
            // A JSON null has no tree, so its text is compared with "null" instead.
            Assert.Equal(tree ?? "null", Encoding.UTF8.GetString(utf8[start..reader.End]));
            seen.Add($"{name} {token} {tree}");
        }

        Assert.Equal(["unit ObjectStart {\"speed\":2.5}", "n Long 3000000000", "none Null "], seen);
        // The closing brace ended the loop, and after it there is nothing more to read.
        Assert.Equal(JsonToken.ObjectEnd, reader.Token);
        Assert.False(reader.Read());
    }
}
