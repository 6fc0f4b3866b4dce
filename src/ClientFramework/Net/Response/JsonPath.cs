namespace Solvane.ClientFramework.Net;

/// <summary>A fixed way through nested JSON objects, such as to a command's result.</summary>
public sealed class JsonPath
{
    public static readonly JsonPath ResultPath = new(LinkWords.Data, LinkWords.Result);

    private readonly string[] path;

    public JsonPath(params string[] path)
    {
        if (path == null)
            throw new ArgumentNullException(nameof(path), "Path should not be null.");
        if (path.Any(string.IsNullOrEmpty))
            throw new ArgumentException("Invalid path");
        this.path = path;
    }

    /// <summary>The value at the end of the path, or null as soon as a key is missing.</summary>
    public JsonData? Get(JsonData? value)
    {
        foreach (string key in path)
            value = value.Get(key);
        return value;
    }
}
