/*
 * Picks, once for each T, the SharedJsonConfig getter whose fallback and result are both of type
 * T, so that generic code can read a setting without choosing between types itself.
 */
namespace Solvane.GameModel.Session;

/// <summary>The getter of a configuration that fits a kind of value.</summary>
internal static class ConfigReader<T>
{
    /// <summary>
    /// Each lambda becomes a Func of its own type, and OfType keeps the one that fits T: for long,
    /// only GetLong is left. A T without a getter here leaves none, and Single then throws while
    /// the class is initialised.
    /// </summary>
    public static readonly Func<SharedJsonConfig, string, string, T, T> Read = new Delegate[]
    {
        (SharedJsonConfig config, string section, string key, int whenMissing) => config.GetInteger(section, key, whenMissing),
        (SharedJsonConfig config, string section, string key, long whenMissing) => config.GetLong(section, key, whenMissing),
        (SharedJsonConfig config, string section, string key, double whenMissing) => config.GetDouble(section, key, whenMissing),
        (SharedJsonConfig config, string section, string key, bool whenMissing) => config.GetBoolean(section, key, whenMissing),
        (SharedJsonConfig config, string section, string key, string? whenMissing) => config.GetString(section, key, whenMissing),
        (SharedJsonConfig config, string section, string key, int[]? whenMissing) => config.GetIntegerArray(section, key, whenMissing),
        (SharedJsonConfig config, string section, string key, string?[]? whenMissing) => config.GetStringArray(section, key, whenMissing),
    }.OfType<Func<SharedJsonConfig, string, string, T, T>>().Single();
}
