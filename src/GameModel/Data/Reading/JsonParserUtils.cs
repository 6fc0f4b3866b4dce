namespace Solvane.GameModel.Data;

/// <summary>Hands JSON objects to parsers member by member. A member that fails is logged, and the rest is read.</summary>
public static class JsonParserUtils
{
    /// <summary>These documents are large, and a device's holds secrets: their text stays out of the log.</summary>
    private static readonly HashSet<string> notLogged = ["player", "realm", "alliance", "device"];

    public static void ParseObject(MoldManager? registry, IJsonDataParser parser, JsonData? json) =>
        ParseObject(registry, parser.ParseKey, json);

    public static void ParseObject(MoldManager? registry, JsonParserDelegate parse, JsonData? json)
    {
        if (json is not { IsObject: true })
            return;
        foreach (var (name, value) in json.Members)
        {
            try
            {
                parse(registry, name, value);
            }
            catch (Exception e)
            {
                LogJsonDataException(e, name, json);
            }
        }
    }

    /// <summary>Logs why a member could not be read; of a document also its type, and its place when it stands in a file.</summary>
    public static void LogJsonDataException(Exception error, string key, JsonData? json, string? type = null, string? place = null)
    {
        string message = place == null ? error.Message : $"{error.Message} ({place})";
        if (notLogged.Contains(type ?? json.Get("subtype").GetString(warn: false) ?? ""))
        {
            string kind = json.Get(key)?.Kind.ToString() ?? "null";
            FrameworkLogger.Error($"Failed to parse key: {key} value: {kind} Message: {message}\n{error.StackTrace}");
        }
        else
        {
            FrameworkLogger.Error($"Failed to parse key: {key} Message: {message}\n[json={json?.ToJson()}]\n{error.StackTrace}");
        }
    }

    /// <summary>The texts of an array, with null for anything else in it; null when it holds no text at all.</summary>
    public static string?[]? ParseStringArray(JsonData? json) =>
        ParseArray(json, item => item is { IsText: true } ? (string)item : null, "Null entry/not a string in array");

    /// <summary>A parser for each object of an array, with null for anything else in it; null when it holds no object at all.</summary>
    public static T?[]? ParseBaseObjectArray<T>(MoldManager? registry, JsonData? json)
        where T : class, IJsonDataParser, new() =>
        ParseArray(json, item => item is { IsObject: true } ? ParseNew<T>(registry, item) : null, "Null entry/not an object in array");

    private static T ParseNew<T>(MoldManager? registry, JsonData json)
        where T : IJsonDataParser, new()
    {
        var parser = new T();
        ParseObject(registry, parser, json);
        return parser;
    }

    private static T?[]? ParseArray<T>(JsonData? json, Func<JsonData?, T?> parse, string warning)
        where T : class
    {
        if (json is not { IsArray: true })
        {
            FrameworkLogger.Warning("Data is null or not an array");
            return null;
        }
        T?[] parsed = [.. json.Items.Select(parse)];
        foreach (T? one in parsed)
        {
            if (one == null)
                FrameworkLogger.Warning(warning);
        }
        return parsed.Any(one => one != null) ? parsed : null;
    }
}
