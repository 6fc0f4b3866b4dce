/*
 * Keeps the alliance's bank, items and trials in step with reports about them. Each handler works
 * alone on the player's NetworkAlliance and changes nothing without one; donations and claimed
 * trials also raise an event after the change.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>What the alliance owns and has earned.</summary>
internal static class AllianceGoodsNews
{
    public static void HandleAdminEdit(Player player, AdminEditNotification report)
    {
        // Overwrites the balance: with 500 in the bank and a report of 300, the result is 300, not
        // 800.
        if (report.allianceBankQuantity is { } quantity)
            player.NetworkAlliance?.SetCurrency(SharedPlayerUtils.GetAllianceCurrency(), quantity);
    }

    public static void HandleCurrencyDonation(Player player, AllianceDonateNotification report)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        // The donor has counted it already.
        if (report.playerUid != player.UniqueId && report.currencySubtype != null)
            alliance.AddCurrency(report.currencySubtype, report.quantity);
        // Listeners hear of each donation, the player's own included, even when no amount was
        // added here.
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.CurrencyDonated));
    }

    public static void HandleAddItem(Player player, AddItemAllianceNotification report)
    {
        if (player.NetworkAlliance is { } alliance)
            alliance.AddAllianceItem(report.GetAllianceItem());
        else
            LogUtils.LogWarning("Alliance add item without alliance");
    }

    public static void HandleGrantItem(Player player, GrantItemAllianceNotification report)
    {
        // Reports that bear the player's own uid, or no item subtype, leave the inventory as it
        // is.
        if (report.playerUid != player.UniqueId && report.itemSubtype != null)
            player.NetworkAlliance?.SubtractFromInventory(report.itemSubtype, report.itemQuantity);
    }

    public static void HandleClaimedTrialReward(Player player, ClaimedTrialRewardAllianceNotification report)
    {
        if (report.playerUid == player.UniqueId)
        {
            LogUtils.Log("Skipping event from own player");
            return;
        }

        // Ends here both for a player without an alliance and for a subtype without a trial.
        if (player.NetworkAlliance?.trials.Get(report.subtype) is not { } trial)
            return;
        trial.Claimed = true;
        SharedPlayerUtils.Raise(hub => hub.InvokeTrialEvent(new TrialEventArgs(TrialEventType.Claimed, trial)));
    }
}
