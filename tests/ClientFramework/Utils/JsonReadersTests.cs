/*
 * Pins down what the JSON readers and text helpers return for input that does not fit, and what
 * they log about it. A fresh FrameworkHost per test gathers the messages. Reading its Log also
 * empties it, so each check of the log covers just the calls made since the last one, and the
 * order of asserts matters.
 */
namespace Solvane.ClientFramework.Tests.Utils;

public sealed class JsonReadersTests : IDisposable
{
    private readonly FrameworkHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("7", 7, null)]
    [InlineData("-7.9", -7, "W Data is not an integer")]
    [InlineData("3000000000", -1, "W Data is not an integer")]
    [InlineData("3e9", -1, "W Data is not an integer")]
    [InlineData("\"7\"", -1, "W Data is not an integer")]
    [InlineData("null", -1, "W Data is not an integer")]
    public void What_is_no_int_is_cut_or_refused_with_a_warning(string json, int expected, string? warning)
    {
        // A fraction is cut towards zero, so -7.9 gives -7, while text, null and numbers beyond
        // the int range give -1. The second reading with warn: false must return the same value
        // and leave the log empty.
        Assert.Equal(expected, JsonData.Parse(json).GetInt());
        Assert.Equal(warning == null ? [] : [warning], host.Log);
        Assert.Equal(expected, JsonData.Parse(json).GetInt(warn: false));
        Assert.Empty(host.Log);
    }

    [Theory]
    [InlineData("3000000000", 3000000000, null)]
    [InlineData("2.5", 2, "W Data is not a long")]
    [InlineData("1e300", -1, "W Data is not a long")]
    [InlineData("9223372036854775808.0", -1, "W Data is not a long")]
    public void What_is_no_long_is_cut_or_refused_with_a_warning(string json, long expected, string? warning)
    {
        // The last case is one above long.MaxValue, so it must be refused with -1 instead of
        // wrapping round; 2.5 is merely cut to 2.
        Assert.Equal(expected, JsonData.Parse(json).GetLong());
        Assert.Equal(warning == null ? [] : [warning], host.Log);
    }

    [Fact]
    public void The_other_kinds_fall_back_too()
    {
        JsonData data = JsonData.Parse("""{"n":5,"yes":true,"text":"x","ints":[1,2],"mixed":[1,2.0],"none":[]}""")!;

        Assert.Equal(5.0, data.Get("n").GetDouble());
        // A boolean read as a double gives -1 without a warning, as the empty log below proves.
        Assert.Equal(-1, data.Get("yes").GetDouble());
        Assert.True(data.GetBoolean("yes"));
        Assert.Equal("x", data.GetPropertyString("text"));
        // Neither "subtype" nor "name" is in the document, yet just the missing "name" leaves a
        // warning further down.
        Assert.Null(data.GetPropertyString("subtype"));
        Assert.Equal([1, 2], data.Get("ints").GetIntArray()!);
        Assert.Empty(data.Get("none").GetIntArray()!);
        // Asking an array for a named member gives null and stays silent.
        Assert.Null(data.Get("ints").Get("n"));
        Assert.Empty(host.Log);

        Assert.False(data.GetBoolean("n"));
        Assert.Null(data.GetPropertyString("name"));
        // One 2.0 among the numbers is enough to refuse the whole array: the result is null, not a
        // shortened array.
        Assert.Null(data.Get("mixed").GetIntArray());
        Assert.Null(data.GetIntArray());
        Assert.Equal(["W Data is not a boolean", "W Data is not a string", "W Data is not an int array", "W Data is not an array"],
            host.Log);
    }

    [Fact]
    public void Text_becomes_a_tree_or_a_record_and_faults_are_logged()
    {
        Assert.Equal(1, JsonUtils.ConvertToJsonData("""{"a":1}""").GetInt("a"));
        Assert.Null(JsonUtils.ConvertToJsonData(null));
        // "Other" has no property to go to and is passed over; Key is not in the text and so keeps
        // its initial value.
        Record record = JsonUtils.ConvertToObject<Record>("""{"Language":"de-DE","Other":1}""")!;
        Assert.Equal(("de-DE", "kept"), (record.Language, record.Key));
        Assert.Empty(host.Log);

        // Comments inside JSON are refused, and so is an array where an object is wanted. Each
        // gives null and one line in the log, no exception.
        Assert.Null(JsonUtils.ConvertToJsonData("{ /* no */ }"));
        Assert.Null(JsonUtils.ConvertToObject<Record>("[]"));
        Assert.Equal(2, host.Log.Length);
    }

    [Fact]
    public void Prefixes_and_suffixes_are_ordinal()
    {
        Assert.True("abc".StartsWithFast("bc", 1));
        Assert.False("abc".StartsWithFast("cd", 2));
        // An offset equal to the length is refused even for an empty prefix, while offset 2 of
        // "abc" still takes one.
        Assert.False("abc".StartsWithFast("", 3));
        Assert.True("abc".StartsWithFast("", 2));
        Assert.True("abc".EndsWithFast(""));
        Assert.False("abc".StartsWithFast("abcd"));
    }

    private sealed class Record
    {
        public string? Language { get; set; }

        public string Key { get; set; } = "kept";
    }
}
