/*
 * Applies changes to the alliance's own details: its settings, its name and tag, and the end of a
 * pact. An edit carries one setting and its value as text; two tables decide whether that is
 * stored as text or parsed as a number, and the matching kind of event follows. A new name arrives
 * through the use of an item instead, not as a setting.
 */
using System.Globalization;

namespace Solvane.GameModel.Notifications;

/// <summary>What the alliance says of itself, and with whom it has pacts.</summary>
internal static class AllianceSettingNews
{
    /// <summary>
    /// To support another text setting, add it here. A setting found in neither table is passed
    /// over without an event.
    /// </summary>
    private static readonly Dictionary<AllianceSetting, Action<Alliance, string?>> textSettings = new()
    {
        [AllianceSetting.Description] = (alliance, text) => alliance.Description = text,
        [AllianceSetting.Motd] = (alliance, text) => alliance.MessageOfTheDay = text,
        [AllianceSetting.Language] = (alliance, text) => alliance.Language = text ?? "",
        [AllianceSetting.Discord] = (alliance, text) => alliance.DiscordLink = text,
    };

    /// <summary>
    /// Looked up only if the setting isn't in `textSettings`, so a setting belongs in one table.
    /// </summary>
    private static readonly Dictionary<AllianceSetting, Action<Alliance, int>> numberSettings = new()
    {
        [AllianceSetting.Status] = (alliance, number) => alliance.Status = (AllianceStatus)number,
        [AllianceSetting.Icon] = (alliance, number) => alliance.Icon = number,
        [AllianceSetting.Faction] = (alliance, number) => alliance.Faction = number,
        [AllianceSetting.MinLevel] = (alliance, number) => alliance.MinCoreLevel = number,
    };

    public static void HandleEdit(Player player, EditAllianceNotification report)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        AllianceSetting setting = report.allianceSetting;
        if (textSettings.TryGetValue(setting, out var setText))
        {
            setText(alliance, report.value);
            // Of these settings only the message of the day records when it changed, taken from
            // the sending time.
            if (setting == AllianceSetting.Motd)
                alliance.MessageOfTheDayChangedTime = report.notification.SentTime;
            CorePlayerEvents.FireAllianceEvent(
                new AllianceStringSettingEventArgs(alliance, AllianceEventType.SettingChanged, setting, report.value));
        }
        else if (numberSettings.TryGetValue(setting, out var setNumber))
        {
            // Parsed before anything is stored: a value that isn't a whole number throws here and
            // leaves the alliance unchanged. The invariant culture keeps the player's regional
            // format out of it.
            int number = int.Parse(report.value ?? "", CultureInfo.InvariantCulture);
            setNumber(alliance, number);
            CorePlayerEvents.FireAllianceEvent(
                new AllianceIntSettingEventArgs(alliance, AllianceEventType.SettingChanged, setting, number));
        }
    }

    public static void HandleUseItem(Player player, UseItemAllianceNotification report)
    {
        // Other items have no effect here. A rename needs a new name, but the tag is optional:
        // without `newTag` the old one stays.
        if (report.item?.subtype != SharedItemDefines.AllianceRenameItem
            || player.NetworkAlliance is not { } alliance || report.newName == null)
            return;
        (alliance.Name, alliance.Tag) = (report.newName, report.newTag ?? alliance.Tag);
        CorePlayerEvents.FireAllianceEvent(new AllianceTextEventArgs(alliance, AllianceEventType.NameChanged, report.newName));
    }

    public static void HandleRemovedNapAlliance(Player player, RemovedNapAllianceNotification report)
    {
        player.NetworkAlliance?.RemoveNapAlliance(report.napAllianceUid);
        // Raised even if there was no alliance to take the pact from, so the map is refreshed
        // either way.
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.TriggerUpdate));
    }
}
