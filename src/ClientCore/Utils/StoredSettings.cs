namespace Solvane.ClientCore.Utils;

/// <summary>Everything that is kept on the player's device.</summary>
public static class StoredSettings
{
    public static readonly StoredSetting<string> LastPlayerUid = new("SLV.LastPlayerUid", "");

    /// <summary>How fast the view scrolls at the edges of the screen; 1 is the usual speed.</summary>
    public static readonly StoredSetting<float> MouseScrollSpeed = new("MouseScrollSpeed", 1);

    /// <summary>Which questions the player has answered: the version of the consent window, 0 when it was never seen.</summary>
    public static readonly StoredSetting<int> ConsentVersion = new("SLV_ConsentProvided", 0);

    /// <summary>The player has found out how to change their alliance's message of the day.</summary>
    public static readonly StoredSetting<bool> MotdEditButtonUsed = new("AllianceInformationPanel.motdEditButonUsed", false);

    /// <summary>On how many days the player was shown a reward, the next one included.</summary>
    public static readonly StoredSetting<int> DaysLoggedIn = new("DaysLoggedIn", 1);

    /// <summary>The highest number of a news article that has opened the news by itself.</summary>
    public static readonly StoredSetting<int> LastNewsIdShown = new("lastNewsIdShown", -1);

    /// <summary>The id of the player for whom the news have opened by themselves last; 0 when that is not known.</summary>
    public static readonly StoredSetting<long> LastNewsReader = new("SLV.LastNewsReader", 0);

    public static readonly StoredSetting<bool> TermsAccepted = new("SLV_TermsAccepted", false);

    public static readonly StoredSetting<bool> AdTrackingAllowed = new("SLV_AdTrackingAllowed", false);

    public static readonly StoredSetting<int> Age = new("SLV_Age", 18);

    public static readonly StoredSetting<bool> GooglePlaySigninCancelled = new("SLV.SDKInit.GooglePlaySigninCancelled", false);

    /// <summary>The sale that has opened by itself last; it does so only once.</summary>
    public static readonly StoredSetting<string> LastSaleShown = new("SLV.LastSaleShown", "");

    /// <summary>What was drawn for a player who has not seen it yet, as JSON.</summary>
    public static readonly StoredSetting<string> UnseenPrize = new("UnseenPrize", "");

    /// <summary>The id of a player who was not told what came during an absence, and the server's second since which it counts.</summary>
    public static readonly StoredSetting<string> UntoldNews = new("SLV.UntoldNews", "");

    /// <summary>The id of the player who has come here last, and how often they had come by then, anywhere.</summary>
    public static readonly StoredSetting<string> LastSession = new("SLV.LastSession", "");

    /// <summary>How often the server was asked for the player since it has last given them.</summary>
    public static readonly StoredSetting<int> SessionsAsked = new("SLV.SessionsAsked", 0);

    /// <summary>The player has turned to the high stakes of the den last, and finds them there again.</summary>
    public static readonly StoredSetting<bool> HighStakes = new("CasinoPanel.highStakes", false);

    /// <summary>The id of the player who has finished the first session but has not read its last words; 0 for none.</summary>
    public static readonly StoredSetting<long> LastWordsFor = new("SLV.Tutorial.LastWordsFor", 0);

    /// <summary>How often the player has come back since the first session, up to 31.</summary>
    public static readonly StoredSetting<int> AfterTutorialLogins = new("AfterTutorialLogins", 0);

    /// <summary>Lets the HUD make room while the world map is dragged.</summary>
    public static readonly StoredSetting<bool> WorldScrollHudHiding = new("WorldScrollHudHiding", true);

    /// <summary>The player has been told what the research of specialists is about.</summary>
    public static readonly StoredSetting<bool> SpecialistsIntroduced = new("specializedResearchPopup", false);

    /// <summary>The map shows each new march.</summary>
    public static readonly StoredSetting<bool> SnapToDeployedMarch = new("MarchConfirmPanel.snapToDeployedMarch", true);

    /// <summary>Chats leave out what blocked players write.</summary>
    public static readonly StoredSetting<bool> HideBlockedPlayersInChannels = new("SLV.Chat.HideBlockedPlayersInChannels", true);

    /// <summary>The player has been told what an alert to the alliance is.</summary>
    public static readonly StoredSetting<bool> PushAlertDescribed = new("PushAlertPanel.alertDescriptionViewed", false);

    public static readonly StoredSetting<bool> Fullscreen = new("Screenmanager Is Fullscreen mode", true);

    /// <summary>0 as long as the player has chosen none.</summary>
    public static readonly StoredSetting<int> ResolutionWidth = new("Screenmanager Resolution Width", 0);
    public static readonly StoredSetting<int> ResolutionHeight = new("Screenmanager Resolution Height", 0);
    public static readonly StoredSetting<bool> VerticalSync = new("VSync", false);
    public static readonly StoredSetting<bool> AntiAliasing = new("AntiAliasing", false);
    public static readonly StoredSetting<bool> AnisotropicTextures = new("AnisotropicTextures", false);

    /// <summary>How much brighter than drawn, from -0.5 to 0.5.</summary>
    public static readonly StoredSetting<float> GameBrightness = new("GameBrightness", 0);

    /// <summary>The variant of the pictures that the player wants; 0 for what suits the device.</summary>
    public static readonly StoredSetting<int> PictureQuality = new("PictureQuality", 0);

    public static readonly StoredSetting<bool> SoundFXEnabled = new("SoundFXEnabled", true);
    public static readonly StoredSetting<float> SoundFXVolume = new("SoundFXVolume", 0.5f);
    public static readonly StoredSetting<bool> WorldSoundFXEnabled = new("WorldSoundFXEnabled", true);
    public static readonly StoredSetting<float> WorldSoundFXVolume = new("WorldSoundFXVolume", 0.5f);
    public static readonly StoredSetting<bool> VoiceOverPaEnabled = new("VoiceOverPaEnabled", true);
    public static readonly StoredSetting<float> VoiceOverPaVolume = new("VoiceOverPaVolume", 0.5f);
    public static readonly StoredSetting<bool> MusicEnabled = new("MusicEnabled", true);
    public static readonly StoredSetting<float> MusicVolume = new("MusicVolume", 0.5f);

    /// <summary>The key that the player has given to an action. Nothing is stored for one that has its first key.</summary>
    public static StoredSetting<int> KeyOf(string action) => new("Keybind_" + action, 0);
}
