using System.Globalization;

namespace Solvane.ClientCore.Utils;

/// <summary>Small settings of the device.</summary>
public static class SharedPlayerPrefsUtils
{
    /// <summary>The player who signed in last in this run.</summary>
    public static long LastPlayerUidCached { get; private set; }

    public static void SetBool(string key, bool boolValue) => new StoredSetting<bool>(key, false).Value = boolValue;

    public static bool GetBool(string key, bool defaultValue) => new StoredSetting<bool>(key, defaultValue).Value;

    public static void SetLastPlayerUid(long uid)
    {
        LastPlayerUidCached = uid;
        StoredSettings.LastPlayerUid.Value = uid.ToString(CultureInfo.InvariantCulture);
    }
}
