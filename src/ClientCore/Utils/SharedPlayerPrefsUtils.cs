using System.Globalization;

namespace Solvane.ClientCore.Utils;

/// <summary>Small settings of the device.</summary>
public static class SharedPlayerPrefsUtils
{
    public static void SetBool(string key, bool boolValue) => new StoredSetting<bool>(key, false).Value = boolValue;

    public static bool GetBool(string key, bool defaultValue) => new StoredSetting<bool>(key, defaultValue).Value;

    public static void SetLastPlayerUid(long uid) => StoredSettings.LastPlayerUid.Value = uid.ToString(CultureInfo.InvariantCulture);
}
