/*
 * Applies alliance reports about settings, name, bank, items, pacts and trials to the player's
 * copy of the alliance. The constructor of the class registers each handler for its source, and
 * the handler receives the report already read into its own type. Where a handler raises an event,
 * it does so after changing the alliance, so that listeners find the new state. Without an
 * alliance there is nothing to change.
 */
using System.Globalization;

namespace Solvane.GameModel.Notifications;

/// <content>What the alliance says of itself, and what it owns.</content>
public sealed partial class AllianceNotificationProcessor
{
    /// <summary>
    /// HandleEdit searches this table before the numeric one, so a setting listed in both would be
    /// treated as text. Null is handed on as it is, except for Language, where it becomes the empty
    /// string.
    /// </summary>
    private static readonly Dictionary<AllianceSetting, Action<Alliance, string?>> textSettings = new()
    {
        [AllianceSetting.Description] = (alliance, text) => alliance.Description = text,
        [AllianceSetting.Motd] = (alliance, text) => alliance.MessageOfTheDay = text,
        [AllianceSetting.Language] = (alliance, text) => alliance.Language = text ?? "",
        [AllianceSetting.Discord] = (alliance, text) => alliance.DiscordLink = text,
    };

    private static readonly Dictionary<AllianceSetting, Action<Alliance, int>> numberSettings = new()
    {
        [AllianceSetting.Status] = (alliance, number) => alliance.Status = (AllianceStatus)number,
        [AllianceSetting.Icon] = (alliance, number) => alliance.Icon = number,
        [AllianceSetting.Faction] = (alliance, number) => alliance.Faction = number,
        [AllianceSetting.MinLevel] = (alliance, number) => alliance.MinCoreLevel = number,
    };

    /// <summary>
    /// A setting in neither table changes nothing and raises no event. With Icon and the text "7",
    /// alliance.Icon becomes 7 and the event carries the number 7, not the text.
    /// </summary>
    private static void HandleEdit(Player player, EditAllianceNotification report)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        AllianceSetting setting = report.allianceSetting;
        if (textSettings.TryGetValue(setting, out var setText))
        {
            setText(alliance, report.value);
            if (setting == AllianceSetting.Motd)
                alliance.MessageOfTheDayChangedTime = report.notification.SentTime;
            // Raised last, so that listeners find the new text, and for the message of the day its
            // new time, already in place.
            Raise(new AllianceStringSettingEventArgs(alliance, AllianceEventType.SettingChanged, setting, report.value));
        }
        else if (numberSettings.TryGetValue(setting, out var setNumber))
        {
            // Parsed before the setter runs, so text that is no integer throws while the alliance
            // is still unchanged.
            int number = int.Parse(report.value ?? "", CultureInfo.InvariantCulture);
            setNumber(alliance, number);
            Raise(new AllianceIntSettingEventArgs(alliance, AllianceEventType.SettingChanged, setting, number));
        }
    }

    private static void HandleUseItem(Player player, UseItemAllianceNotification report)
    {
        // Of the items used, only the rename item matters here, and only with a new name; a report
        // without a tag keeps the old one.
        if (report.item?.subtype != SharedItemDefines.AllianceRenameItem
            || player.NetworkAlliance is not { } alliance || report.newName == null)
            return;
        (alliance.Name, alliance.Tag) = (report.newName, report.newTag ?? alliance.Tag);
        Raise(new AllianceTextEventArgs(alliance, AllianceEventType.NameChanged, report.newName));
    }

    private static void HandleAdminEdit(Player player, AdminEditNotification report)
    {
        // The quantity is the new balance, not a difference; null leaves the bank alone.
        if (report.allianceBankQuantity is { } quantity)
            player.NetworkAlliance?.SetCurrency(SharedPlayerUtils.GetAllianceCurrency(), quantity);
    }

    private static void HandleRemovedNapAlliance(Player player, RemovedNapAllianceNotification report)
    {
        player.NetworkAlliance?.RemoveNapAlliance(report.napAllianceUid);
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(WorldMapEventType.TriggerUpdate));
    }

    private static void HandleCurrencyDonation(Player player, AllianceDonateNotification report)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        // The donor has counted it already.
        if (report.playerUid != player.UniqueId && report.currencySubtype != null)
            alliance.AddCurrency(report.currencySubtype, report.quantity);
        // Also raised for the player's own donation, whose amount is not added above.
        Raise(new AllianceEventArgs(alliance, AllianceEventType.CurrencyDonated));
    }

    private static void HandleAddItem(Player player, AddItemAllianceNotification report)
    {
        if (player.NetworkAlliance is { } alliance)
            alliance.AddAllianceItem(report.GetAllianceItem());
        else
            LogUtils.LogWarning("Alliance add item without alliance");
    }

    private static void HandleGrantItem(Player player, GrantItemAllianceNotification report)
    {
        if (report.playerUid != player.UniqueId && report.itemSubtype != null)
            player.NetworkAlliance?.SubtractFromInventory(report.itemSubtype, report.itemQuantity);
    }

    private static void HandleClaimedTrialReward(Player player, ClaimedTrialRewardAllianceNotification report)
    {
        if (report.playerUid == player.UniqueId)
        {
            LogUtils.Log("Skipping event from own player");
            return;
        }

        if (player.NetworkAlliance?.trials.Get(report.subtype) is not { } trial)
            return;
        // Set before the event, so that listeners see the trial as claimed.
        trial.Claimed = true;
        SharedPlayerUtils.Raise(hub => hub.InvokeTrialEvent(new TrialEventArgs(TrialEventType.Claimed, trial)));
    }
}
