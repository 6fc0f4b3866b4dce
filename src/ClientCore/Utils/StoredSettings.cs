namespace Solvane.ClientCore.Utils;

/// <summary>Everything that is kept on the player's device.</summary>
public static class StoredSettings
{
    public static readonly StoredSetting<string> LastPlayerUid = new("SLV.LastPlayerUid", "");
}
