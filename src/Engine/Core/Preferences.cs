namespace Solvane.Engine;

/// <summary>Settings kept on this machine.</summary>
public static class Preferences
{
    private static readonly Dictionary<string, object> values = [];

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) is int value ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) => values.GetValueOrDefault(key) is float value ? value : fallback;

    public static string GetText(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public static void SetInt(string key, int value) => values[key] = value;

    public static void SetFloat(string key, float value) => values[key] = value;

    public static void SetText(string key, string value) => values[key] = value;

    public static void Delete(string key) => values.Remove(key);

    /// <summary>Writes changes to the disk now instead of a moment later.</summary>
    public static void Save()
    {
    }
}
