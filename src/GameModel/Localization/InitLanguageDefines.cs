namespace Solvane.GameModel.Localization;

/// <summary>Texts that are needed before the game data is there; they stand in the start-up language file.</summary>
[LanguageKeys]
public static class InitLanguageDefines
{
    public const string quitTitleTag = "quit_title";
    public const string quitMessageTag = "quit_message";
    public const string KickMessageTitleTag = "kick_message_title";
    public const string KickMessageTag = "kick_message";
    public const string MaintenanceTitleTag = "maintenance_message_title";
    public const string MaintenanceMessageTag = "maintenance_message";
    public const string DesyncMessageTag = "desync_message";
    public const string ReconnectTag = "reconnect";
    public const string OpenSupportTag = "open_support_button";
    public const string SupportOfferTag = "support_offer";
    public const string DownloadOfferTag = "download_offer";
}
