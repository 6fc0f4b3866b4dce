using System.Globalization;

namespace Solvane.ClientCore.Utils;

/// <summary>Small settings of the device.</summary>
public static class SharedPlayerPrefsUtils
{
    public static void SetBool(string key, bool boolValue) => new StoredSetting<bool>(key, false).Value = boolValue;

    public static bool GetBool(string key, bool defaultValue) => new StoredSetting<bool>(key, defaultValue).Value;

    /// <summary>Notes who plays here. The visits of another player are counted anew.</summary>
    public static void SetLastPlayerUid(long uid)
    {
        string player = uid.ToString(CultureInfo.InvariantCulture);
        if (StoredSettings.LastPlayerUid.Value is { Length: > 0 } last && last != player)
            StoredSettings.AfterTutorialLogins.Clear();
        StoredSettings.LastPlayerUid.Value = player;
    }
}
