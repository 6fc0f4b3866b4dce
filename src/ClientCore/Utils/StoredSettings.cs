namespace Solvane.ClientCore.Utils;

/// <summary>Everything that is kept on the player's device.</summary>
public static class StoredSettings
{
    public static readonly StoredSetting<string> LastPlayerUid = new("SLV.LastPlayerUid", "");

    /// <summary>How fast the view scrolls at the edges of the screen; 1 is the usual speed.</summary>
    public static readonly StoredSetting<float> MouseScrollSpeed = new("MouseScrollSpeed", 1);

    /// <summary>Which questions the player has answered: the version of the consent window, 0 when it was never seen.</summary>
    public static readonly StoredSetting<int> ConsentVersion = new("SLV_ConsentProvided", 0);

    public static readonly StoredSetting<bool> TermsAccepted = new("SLV_TermsAccepted", false);

    public static readonly StoredSetting<bool> AdTrackingAllowed = new("SLV_AdTrackingAllowed", false);

    public static readonly StoredSetting<int> Age = new("SLV_Age", 18);
}
