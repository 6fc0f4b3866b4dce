using System.Globalization;

namespace Solvane.LocalServer.Protocol;

/// <summary>The form-encoded parameters of a request. A value that is missing or malformed refuses the request and names the key.</summary>
public sealed class FormParameters
{
    /// <summary>No client writes a text that comes near this many letters.</summary>
    private const int LongestText = 1 << 14;

    /// <summary>No client sends this many at once. One long line has room for so many that all players would wait for it.</summary>
    private const int MostParameters = 10_000;

    private readonly List<(string Key, string Value)> pairs = [];

    public FormParameters(string encoded)
    {
        string[] parts = encoded.Split('&', MostParameters + 1, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length > MostParameters)
            throw new RefusedException(Error.InvalidRequest, "There are more parameters than any client sends.");
        foreach (string pair in parts)
        {
            int equals = pair.IndexOf('=');
            pairs.Add(equals < 0 ? (Decode(pair), "") : (Decode(pair[..equals]), Decode(pair[(equals + 1)..])));
        }
    }

    public bool Has(string key) => Find(key) != null;

    public string Text(string key) => Find(key) ?? throw Malformed(key, "missing");

    public string Text(string key, string otherwise) => Find(key) ?? otherwise;

    /// <summary>What others are going to read. No client sends letters that all show nothing.</summary>
    public string Words(string key) =>
        Text(key) is var text && (text.Length == 0 || !StringUtils.IsBlank(text)) ? text : throw Malformed(key, "blank");

    public long Long(string key) => ToLong(key, Text(key));

    public long Long(string key, long otherwise) => Has(key) ? Long(key) : otherwise;

    public int Int(string key) =>
        Long(key) is var number and >= int.MinValue and <= int.MaxValue ? (int)number : throw Malformed(key, "too large");

    public int Int(string key, int otherwise) => Has(key) ? Int(key) : otherwise;

    /// <summary>The place that a command is about.</summary>
    public (int X, int Y) Tile() => (Int(WireWords.X), Int(WireWords.Y));

    /// <summary>True for "1"; a flag that was not sent is off.</summary>
    public bool Flag(string key) => Find(key) == "1";

    /// <summary>The values of a key that ends in "[]", in the order in which they were sent.</summary>
    public List<string> Texts(string key) => [.. pairs.Where(pair => pair.Key == key).Select(pair => pair.Value)];

    /// <inheritdoc cref="Texts"/>
    public List<long> Longs(string key) => Texts(key).ConvertAll(text => ToLong(key, text));

    private static long ToLong(string key, string text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number)
            ? number
            : throw Malformed(key, "not a whole number");

    private static string Decode(string text) => Uri.UnescapeDataString(text);

    private static RefusedException Malformed(string key, string fault) => new(Error.InvalidRequest, $"Parameter \"{key}\" is {fault}.");

    private string? Find(string key)
    {
        string? value = pairs.Find(pair => pair.Key == key).Value;
        return value?.Length > LongestText ? throw Malformed(key, "too long") : value;
    }
}
