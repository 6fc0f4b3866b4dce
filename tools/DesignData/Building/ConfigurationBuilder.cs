/*
 * Builds the server configuration by starting from the defaults and writing each table row over
 * them. A row is named "section.name", and Build finds its key first by the exact name, then as a
 * member of a key family whose name it begins with. Write then reads the value cell in the way the
 * key's type asks. A row without a key, or with a key of an unlisted type, raises a fault.
 */
namespace Solvane.DesignData.Building;

/// <summary>What the server tells every client at the start: the defaults, and what the table says otherwise.</summary>
public static class ConfigurationBuilder
{
    public static JsonData Build(Design design)
    {
        JsonData config = ServerConfigKeys.Defaults();
        foreach (DesignRow row in design.Tables["configuration"])
        {
            string[] path = row.Name.Split('.');
            // Exact names go first, so that a key whose name merely begins like a family's is not
            // taken for a member. Names without exactly one dot match nothing and reach the fault.
            ConfigKey key = ServerConfigKeys.All.FirstOrDefault(one => path.Length == 2 && one.Section == path[0] && one.Name == path[1])
                ?? ServerConfigKeys.All.FirstOrDefault(one =>
                    path.Length == 2 && IsFamily(one) && one.Section == path[0] && path[1].StartsWith(one.Name, StringComparison.Ordinal))
                ?? throw row.Fault($"no value of the configuration is called {row.Name}");
            Write(config, key, row, path[1]);
        }
        return config;
    }

    /// <summary>
    /// Has to agree with the family cases in Write: a family of another type would not be found by
    /// its prefix.
    /// </summary>
    private static bool IsFamily(ConfigKey key) => key is ConfigKeyFamily<int> or ConfigKeyFamily<bool>;

    private static void Write(JsonData config, ConfigKey key, DesignRow row, string name)
    {
        string text = row["value"];
        switch (key)
        {
            case ConfigKey<int> one: one.Write(config, row.Int("value")); break;
            case ConfigKey<long> one: one.Write(config, row.Int("value")); break;
            case ConfigKey<double> one: one.Write(config, row.Real("value")); break;
            case ConfigKey<bool> one: one.Write(config, row.Is("value")); break;
            case ConfigKey<int[]> one: one.Write(config, [.. row.List("value").Select(int.Parse)]); break;
            case ConfigKey<string?[]> one: one.Write(config, row.List("value")); break;
            case ConfigKey<string> one: one.Write(config, text); break;
            // What follows the family's name is the member: for a family "limit_", the row name
            // "limit_food" writes "food".
            case ConfigKeyFamily<int> one: one.Write(config, name[one.Name.Length..], row.Int("value")); break;
            case ConfigKeyFamily<bool> one: one.Write(config, name[one.Name.Length..], row.Is("value")); break;
            default: throw row.Fault($"{row.Name} is of a kind that no table can hold");
        }
    }
}
