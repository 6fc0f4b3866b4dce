using System.Text;
using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>Walks JSON token by token without building a tree; whatever is malformed ends in a <see cref="JsonException"/>.</summary>
public ref struct JsonTokenReader
{
    private const int MaxDepth = 256;
    private const int LongestShort = 16;

    private static ReadOnlySpan<double> PowersOfTen => [1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15];

    private Utf8JsonReader reader;
    private long number;
    private double fraction;

    public JsonTokenReader(ReadOnlySpan<byte> utf8, JsonCommentHandling comments = JsonCommentHandling.Disallow)
    {
        ReadOnlySpan<byte> mark = [0xEF, 0xBB, 0xBF];
        reader = new Utf8JsonReader(
            utf8.StartsWith(mark) ? utf8[mark.Length..] : utf8,
            new JsonReaderOptions { CommentHandling = comments, MaxDepth = MaxDepth });
    }

    public JsonTokenReader(string text, JsonCommentHandling comments = JsonCommentHandling.Disallow)
        : this(Encoding.UTF8.GetBytes(text), comments)
    {
    }

    public JsonToken Token { get; private set; }

    /// <summary>How many objects and arrays enclose the token.</summary>
    public readonly int Depth => reader.CurrentDepth;

    /// <summary>Where the token begins, in bytes after a byte order mark.</summary>
    public readonly int Start => (int)reader.TokenStartIndex;

    /// <summary>Where the token ends, in bytes after a byte order mark.</summary>
    public readonly int End => (int)reader.BytesConsumed;

    public readonly int Int => Token == JsonToken.Int ? (int)number : throw Unexpected("an int");

    public readonly long Long => Token is JsonToken.Int or JsonToken.Long ? number : throw Unexpected("a long");

    public readonly double Double => Token == JsonToken.Double ? fraction : throw Unexpected("a double");

    public readonly bool Bool => Token == JsonToken.Bool ? number != 0 : throw Unexpected("a boolean");

    /// <summary>The text of a text or a member's name.</summary>
    public readonly string Text => Token switch
    {
        JsonToken.Name => JsonNames.Get(in reader),
        JsonToken.Text => Decode(in reader),
        _ => throw Unexpected("a text"),
    };

    /// <summary>The text, as the one string that all equal texts read like this share.</summary>
    public readonly string SharedText => Token == JsonToken.Text ? JsonNames.GetShared(in reader) : throw Unexpected("a text");

    /// <summary>Moves to the next token; false at the end of the document.</summary>
    public bool Read()
    {
        if (!reader.Read())
        {
            Token = JsonToken.None;
            return false;
        }
        Token = reader.TokenType switch
        {
            JsonTokenType.PropertyName => JsonToken.Name,
            JsonTokenType.String => JsonToken.Text,
            JsonTokenType.Number => ReadNumber(),
            JsonTokenType.StartObject => JsonToken.ObjectStart,
            JsonTokenType.EndObject => JsonToken.ObjectEnd,
            JsonTokenType.StartArray => JsonToken.ArrayStart,
            JsonTokenType.EndArray => JsonToken.ArrayEnd,
            JsonTokenType.True => ReadBool(true),
            JsonTokenType.False => ReadBool(false),
            _ => JsonToken.Null,
        };
        return true;
    }

    /// <summary>Whether the token is a text or name of exactly this content; no string is made.</summary>
    public readonly bool Is(ReadOnlySpan<byte> utf8) => Token is JsonToken.Name or JsonToken.Text && reader.ValueTextEquals(utf8);

    /// <summary>Moves to the end of the value that begins here, or of the member whose name this is.</summary>
    public void Skip()
    {
        if (Token == JsonToken.Name)
            Read();
        if (Token is not (JsonToken.ObjectStart or JsonToken.ArrayStart))
            return;
        int depth = Depth;
        while (Read() && Depth > depth)
        {
        }
    }

    /// <summary>The value that begins here, as a tree; JSON null gives null. The reader then stands on the value's last token.</summary>
    public JsonData? ReadTree() => JsonData.Read(ref this);

    private JsonToken ReadNumber()
    {
        if (TryReadShort(reader.ValueSpan, out JsonToken token))
            return token;
        if (reader.TryGetInt64(out number))
            return number is >= int.MinValue and <= int.MaxValue ? JsonToken.Int : JsonToken.Long;
        if (!reader.TryGetDouble(out fraction) || !double.IsFinite(fraction))
            throw new JsonException($"The number at byte {Start} is out of range");
        return JsonToken.Double;
    }

    /// <summary>
    /// Reads numbers of few digits without exponent, as nearly all are. With up to 15 digits both parts of the division are
    /// exact, so that its result is the double nearest to the text.
    /// </summary>
    private bool TryReadShort(ReadOnlySpan<byte> text, out JsonToken token)
    {
        token = JsonToken.Int;
        if (text.Length is 0 or > LongestShort)
            return false;
        bool negative = text[0] == '-';
        long digits = 0;
        int point = -1;
        for (int i = negative ? 1 : 0; i < text.Length; i++)
        {
            uint digit = (uint)text[i] - '0';
            if (digit <= 9)
                digits = (digits * 10) + digit;
            else if (text[i] == '.')
                point = i;
            else
                return false;
        }
        if (point >= 0)
        {
            token = JsonToken.Double;
            fraction = digits / PowersOfTen[text.Length - 1 - point];
            fraction = negative ? -fraction : fraction;
            return true;
        }
        number = negative ? -digits : digits;
        if (number is < int.MinValue or > int.MaxValue)
            token = JsonToken.Long;
        return true;
    }

    private JsonToken ReadBool(bool value)
    {
        number = value ? 1 : 0;
        return JsonToken.Bool;
    }

    internal static string Decode(in Utf8JsonReader reader)
    {
        try
        {
            return reader.GetString()!;
        }
        catch (InvalidOperationException e)
        {
            throw new JsonException($"The text at byte {reader.TokenStartIndex} is not valid", e);
        }
    }

    private readonly JsonException Unexpected(string wanted) => new($"Expected {wanted} at byte {Start}, found {Token}");
}
