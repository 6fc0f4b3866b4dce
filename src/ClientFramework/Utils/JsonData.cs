using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>
/// One value of a JSON tree. JSON null is no value at all: a member or element that holds it reads as null.
/// Missing members and elements read as null too; conversions are strict and throw on another kind.
/// </summary>
/// <example><code>
/// var reply = new JsonData { ["type"] = "success", ["data"] = new JsonData { ["request_id"] = 7 } };
/// foreach (var (name, value) in reply.Members) ...
/// </code></example>
public sealed class JsonData
{
    private static readonly EqualityComparer<JsonData?> byContent = EqualityComparer<JsonData?>.Create(HaveSameContent);

    private object? content;
    private long number;

    /// <summary>An empty value: it becomes an object with its first member and an array with its first element.</summary>
    public JsonData()
    {
    }

    public JsonData(string text) => (Kind, content) = (JsonKind.String, text);

    public JsonData(long value) => (Kind, number) = (value is >= int.MinValue and <= int.MaxValue ? JsonKind.Int : JsonKind.Long, value);

    public JsonData(double value) => (Kind, number) = (JsonKind.Double, BitConverter.DoubleToInt64Bits(value));

    public JsonData(bool value) => (Kind, number) = (JsonKind.Boolean, value ? 1 : 0);

    public JsonKind Kind { get; private set; }

    public bool IsObject => Kind == JsonKind.Object;

    public bool IsArray => Kind == JsonKind.Array;

    public bool IsText => Kind == JsonKind.String;

    /// <summary>The number of members or elements; 0 for every other kind.</summary>
    public int Count => content switch
    {
        JsonMembers members => members.Count,
        List<JsonData?> items => items.Count,
        _ => 0,
    };

    /// <summary>The object's members in text order; empty for every other kind.</summary>
    public ArraySegment<JsonMember> Members => content is JsonMembers members ? members.All : ArraySegment<JsonMember>.Empty;

    /// <summary>The array's elements; empty for every other kind.</summary>
    public IReadOnlyList<JsonData?> Items => content as List<JsonData?> ?? (IReadOnlyList<JsonData?>)[];

    public JsonData? this[string name]
    {
        get => (content as JsonMembers)?.Find(name);
        set => MembersToChange().Set(name, value);
    }

    public JsonData? this[int index]
    {
        get => content is List<JsonData?> items && (uint)index < (uint)items.Count ? items[index] : null;
        set => ItemsToChange()[index] = value;
    }

    public static JsonData NewObject() => new() { Kind = JsonKind.Object, content = new JsonMembers() };

    public static JsonData NewArray() => new() { Kind = JsonKind.Array, content = new List<JsonData?>() };

    public static JsonData NewArray(IEnumerable<JsonData?> items) =>
        new() { Kind = JsonKind.Array, content = new List<JsonData?>(items) };

    /// <summary>The tree of a whole document; null for the document "null". Malformed text ends in a <see cref="JsonException"/>.</summary>
    public static JsonData? Parse(string text) => Parse(text.AsSpan());

    /// <inheritdoc cref="Parse(string)"/>
    public static JsonData? Parse(ReadOnlySpan<char> text)
    {
        byte[] utf8 = System.Buffers.ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(text.Length));
        try
        {
            return Parse(utf8.AsSpan(0, Encoding.UTF8.GetBytes(text, utf8)));
        }
        finally
        {
            System.Buffers.ArrayPool<byte>.Shared.Return(utf8);
        }
    }

    /// <inheritdoc cref="Parse(string)"/>
    public static JsonData? Parse(ReadOnlySpan<byte> utf8)
    {
        var reader = new JsonTokenReader(utf8);
        reader.Read();
        JsonData? root = Read(ref reader);
        reader.Read();
        return root;
    }

    public bool Contains(string name) => content is JsonMembers members && members.Contains(name);

    public void Add(JsonData? item) => ItemsToChange().Add(item);

    public bool Remove(string name) => content is JsonMembers members && members.Remove(name);

    public string ToJson(bool indented = false) => JsonText.Write(this, indented);

    public override string ToString() => ToJson();

    public static implicit operator JsonData(int value) => new((long)value);

    public static implicit operator JsonData(long value) => new(value);

    public static implicit operator JsonData(double value) => new(value);

    public static implicit operator JsonData(bool value) => new(value);

    [return: NotNullIfNotNull(nameof(text))]
    public static implicit operator JsonData?(string? text) => text == null ? null : new JsonData(text);

    /// <summary>An int, or the low 32 bits of a long.</summary>
    public static explicit operator int(JsonData? data) => (int)(long)data;

    public static explicit operator long(JsonData? data) =>
        data?.Kind is JsonKind.Int or JsonKind.Long ? data.number : throw NotA("whole number", data);

    public static explicit operator double(JsonData? data) =>
        data?.Kind == JsonKind.Double ? BitConverter.Int64BitsToDouble(data.number) : throw NotA("double", data);

    public static explicit operator bool(JsonData? data) =>
        data?.Kind == JsonKind.Boolean ? data.number != 0 : throw NotA("boolean", data);

    public static explicit operator string(JsonData? data) => data?.content as string ?? throw NotA("text", data);

    /// <summary>Whether both are the same value, with the same members in the same order.</summary>
    public static bool HaveSameContent(JsonData? left, JsonData? right)
    {
        if (left == null || right == null)
            return left == right;
        if (left.Kind != right.Kind || left.number != right.number)
            return false;
        return left.content switch
        {
            JsonMembers members => members.HasSameContent((JsonMembers)right.content!),
            List<JsonData?> items => items.SequenceEqual((List<JsonData?>)right.content!, byContent),
            _ => Equals(left.content, right.content),
        };
    }

    internal static JsonData? Read(ref JsonTokenReader reader)
    {
        switch (reader.Token)
        {
            case JsonToken.Text:
                return new JsonData(reader.Text);
            case JsonToken.Int or JsonToken.Long:
                return new JsonData(reader.Long);
            case JsonToken.Double:
                return new JsonData(reader.Double);
            case JsonToken.Bool:
                return new JsonData(reader.Bool);
            case JsonToken.ObjectStart:
                var members = new JsonMembers();
                while (reader.Read() && reader.Token == JsonToken.Name)
                {
                    string name = reader.Text;
                    reader.Read();
                    members.Set(name, Read(ref reader));
                }
                return new JsonData { Kind = JsonKind.Object, content = members };
            case JsonToken.ArrayStart:
                var items = new List<JsonData?>();
                while (reader.Read() && reader.Token != JsonToken.ArrayEnd)
                    items.Add(Read(ref reader));
                return new JsonData { Kind = JsonKind.Array, content = items };
            default:
                return null;
        }
    }

    private static InvalidCastException NotA(string wanted, JsonData? data) =>
        new($"Expected a {wanted}, found {data?.Kind ?? JsonKind.None}");

    private JsonMembers MembersToChange()
    {
        if (Kind == JsonKind.None)
            (Kind, content) = (JsonKind.Object, new JsonMembers());
        return content as JsonMembers ?? throw NotA("JSON object", this);
    }

    private List<JsonData?> ItemsToChange()
    {
        if (Kind == JsonKind.None)
            (Kind, content) = (JsonKind.Array, new List<JsonData?>());
        return content as List<JsonData?> ?? throw NotA("JSON array", this);
    }
}
