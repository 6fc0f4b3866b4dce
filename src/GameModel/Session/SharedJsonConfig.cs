/*
 * Turns a JSON reply into typed values that are looked up by section and key. TryParse takes the
 * reply's data and logs failures, while Parse throws them; both store each section as soon as it
 * is read. ReadValue fixes the type of a value while parsing, and the getters later cast to that
 * type. A value that cannot be read is left out, so its getter answers with the default.
 */
namespace Solvane.GameModel.Session;

/// <summary>
/// Typed values by section and key; filled once, then only read. A getter answers with its default for a missing key
/// and throws for a value of another kind.
/// </summary>
public class SharedJsonConfig
{
    private readonly Dictionary<string, Dictionary<string, object>> sections = new(StringComparer.Ordinal);

    /// <summary>Fills the configuration from the server's reply; what was read before a failure stays.</summary>
    public static void TryParse(SharedJsonConfig config, JsonData? reply)
    {
        try
        {
            // A null here throws before Parse is entered, so the failure is logged and Check does
            // not run.
            Parse(config, reply?["data"] ?? throw new ArgumentException("The server's configuration is missing"));
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
        }
    }

    public static void Parse(SharedJsonConfig config, JsonData data)
    {
        // Thrown outside the try below, so Check does not run for data that is no object.
        if (!data.IsObject)
            throw new ArgumentException($"The server's configuration is no object but {data.Kind}");
        try
        {
            foreach (var (name, section) in data.Members)
            {
                // An empty array passes as a section without keys; a null section or a filled
                // array throws.
                if (section is not ({ IsObject: true } or { Count: 0, IsArray: true }))
                    throw new ArgumentException($"Section {name} of the server's configuration is no object");
                Dictionary<string, object> keys = ReadSection(section);
                // An empty section is not stored, so one added earlier under the same name keeps
                // its values.
                if (keys.Count > 0)
                    config.AddSection(name, keys);
            }
        }
        finally
        {
            // Runs even when a section throws halfway, so an override may meet only the sections
            // before it.
            config.Check();
        }
    }

    /// <summary>
    /// Replaces a whole section without merging keys, and keeps the given dictionary itself, which
    /// Remove then changes.
    /// </summary>
    public void AddSection(string section, Dictionary<string, object> keys) => sections[section] = keys;

    public IEnumerable<string> GetKeys(string section) => sections.GetValueOrDefault(section)?.Keys ?? Enumerable.Empty<string>();

    /// <summary>From now on the default holds.</summary>
    public void Remove(string section, string key) => sections.GetValueOrDefault(section)?.Remove(key);

    public object? GetValue(string section, string key) =>
        sections.TryGetValue(section, out var keys) && keys.TryGetValue(key, out object? value) ? value : null;

    /// <summary>
    /// Unboxing needs the exact type: a value stored as long throws here, even if it would fit an
    /// int.
    /// </summary>
    public int GetInteger(string section, string key, int whenMissing) => GetValue(section, key) is { } value ? (int)value : whenMissing;

    /// <summary>
    /// A boxed int cannot be unboxed as long, so it has its own arm: 5 read as Int comes back as
    /// 5L, while a double throws.
    /// </summary>
    public long GetLong(string section, string key, long whenMissing) => GetValue(section, key) switch
    {
        null => whenMissing,
        int value => value,
        var value => (long)value,
    };

    /// <summary>
    /// Whole numbers are widened, since a setting such as 3 is stored as an int and would fail the
    /// cast to double.
    /// </summary>
    public double GetDouble(string section, string key, double whenMissing) => GetValue(section, key) switch
    {
        null => whenMissing,
        int value => value,
        long value => value,
        var value => (double)value,
    };

    public bool GetBoolean(string section, string key, bool whenMissing) => GetValue(section, key) is { } value ? (bool)value : whenMissing;

    public string? GetString(string section, string key, string? whenMissing) => (string?)(GetValue(section, key) ?? whenMissing);

    /// <summary>
    /// Hands out the stored array itself, so a caller that writes to it changes the configuration.
    /// An empty array in the reply was never stored and yields the default.
    /// </summary>
    public int[]? GetIntegerArray(string section, string key, int[]? whenMissing) => (int[]?)(GetValue(section, key) ?? whenMissing);

    public string?[]? GetStringArray(string section, string key, string?[]? whenMissing) =>
        (string?[]?)(GetValue(section, key) ?? whenMissing);

    /// <summary>Called when all values are there.</summary>
    protected virtual void Check()
    {
    }

    private static Dictionary<string, object> ReadSection(JsonData section)
    {
        var keys = new Dictionary<string, object>(StringComparer.Ordinal);
        foreach (var (key, value) in section.Members)
        {
            if (value != null && ReadValue(key, value) is { } read)
                keys[key] = read;
        }
        return keys;
    }

    /// <summary>
    /// Null means that the key is to be left out. The first element decides an array's type: [1, 2]
    /// becomes int[], while an array that starts with null, a long or a double is skipped with a
    /// warning. An empty array has no element to judge by and is skipped silently.
    /// </summary>
    private static object? ReadValue(string key, JsonData value)
    {
        switch (value.Kind)
        {
            case JsonKind.Int:
                return (int)value;
            case JsonKind.Long:
                return (long)value;
            case JsonKind.Double:
                return (double)value;
            case JsonKind.Boolean:
                return (bool)value;
            case JsonKind.String:
                return (string)value;
            case JsonKind.Array when value.Count == 0:
                return null;
            case JsonKind.Array when value[0]?.Kind == JsonKind.Int:
                return value.Items.Select(item => item.GetInt()).ToArray();
            case JsonKind.Array when value[0]?.Kind == JsonKind.String:
                return value.Items.Select(item => item.GetString()).ToArray();
            case JsonKind.Array:
                FrameworkLogger.Warning("Server Config Array unhandled from section: " + key);
                return null;
            default:
                FrameworkLogger.Warning("Server Config object not handled: " + key);
                return null;
        }
    }
}
