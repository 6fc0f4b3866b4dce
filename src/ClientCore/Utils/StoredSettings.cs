namespace Solvane.ClientCore.Utils;

/// <summary>Everything that is kept on the player's device.</summary>
public static class StoredSettings
{
    public static readonly StoredSetting<string> LastPlayerUid = new("SLV.LastPlayerUid", "");

    /// <summary>How fast the view scrolls at the edges of the screen; 1 is the usual speed.</summary>
    public static readonly StoredSetting<float> MouseScrollSpeed = new("MouseScrollSpeed", 1);
}
