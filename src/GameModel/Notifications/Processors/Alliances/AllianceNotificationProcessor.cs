/*
 * Decides which code handles each kind of alliance news. The constructor pairs every
 * `NotificationSource` it knows with a handler in one of the static news classes for members,
 * settings, goods, rallies and nodes, or lists it as ignored. `AddNotification` files a
 * notification in the current player's alliance, while `Handle` lets the base class process it and
 * then counts it for the session. The processor has no state of its own; what the handlers change
 * belongs to the player, the alliance and their caches.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>
/// Lets the player follow what the other members do: to each other, with the alliance's goods, in rallies and on its ground.
/// </summary>
public sealed class AllianceNotificationProcessor : NotificationProcessor<AllianceNotification>
{
    /// <summary>
    /// Names the session counter that `Handle` raises. Whoever reads the counter must use the same
    /// text.
    /// </summary>
    private const string Handled = "alliance_notification_counter";

    public AllianceNotificationProcessor()
        : base("Unmapped alliance notification source ")
    {
        // The source picks the handler, not the class of the notification: `AllianceNotification`
        // serves refusals, joining, leaving and more. The type given to `On` must be one the
        // handler's second parameter accepts.
        On<AllianceNotification>(AllianceMemberNews.HandleDeclineInvite, NotificationSource.DeclineInvite);
        On<AllianceNotification>(AllianceMemberNews.HandleJoin, NotificationSource.Join);
        On<AllianceNotification>(AllianceMemberNews.HandleLeave, NotificationSource.Leave);
        On<AllianceTargetNotification>(AllianceMemberNews.HandleInvite, NotificationSource.Invite);
        On<AllianceTargetNotification>(AllianceMemberNews.HandleKick, NotificationSource.Kick);
        On<AllianceTargetNotification>(AllianceMemberNews.HandleLeader, NotificationSource.Leader);
        // Two sources share this handler, which reads `report.source` again to tell them apart. A
        // further source added here would be announced as a demotion.
        On<AllianceRankNotification>(AllianceMemberNews.HandleRank, NotificationSource.Promote, NotificationSource.Demote);
        On<AllianceNotification>(AllianceMemberNews.HandleNameChange, NotificationSource.NameChange);
        On<AllianceStartMutinyNotification>(AllianceMemberNews.HandleMutinyStarted, NotificationSource.MutinyStarted);
        On<AllianceMutinyClaimNotification>(AllianceMemberNews.HandleMutinyClaimed, NotificationSource.MutinyClaimed);

        On<EditAllianceNotification>(AllianceSettingNews.HandleEdit, NotificationSource.Edit);
        // Using an item has two entries: this one concerns the alliance itself, while
        // `UseItemMarch` further down concerns a march.
        On<UseItemAllianceNotification>(AllianceSettingNews.HandleUseItem, NotificationSource.UseItem);
        On<RemovedNapAllianceNotification>(AllianceSettingNews.HandleRemovedNapAlliance, NotificationSource.RemovedNapAlliance);

        On<AdminEditNotification>(AllianceGoodsNews.HandleAdminEdit, NotificationSource.AdminEdit);
        On<AllianceDonateNotification>(AllianceGoodsNews.HandleCurrencyDonation, NotificationSource.CurrencyDonation);
        On<AddItemAllianceNotification>(AllianceGoodsNews.HandleAddItem, NotificationSource.AddItem);
        On<GrantItemAllianceNotification>(AllianceGoodsNews.HandleGrantItem, NotificationSource.GrantItem);
        On<ClaimedTrialRewardAllianceNotification>(AllianceGoodsNews.HandleClaimedTrialReward, NotificationSource.ClaimedTrialReward);

        // Nothing in the report is read. It only prompts a new request for the capturables, and
        // nothing happens if there is no controller.
        On<AllianceNotification>((_, _) => CapturableController.Get()?.RequestCapturables(), NotificationSource.ActivateLocation);

        On<RallyAllianceNotification>(AllianceRallyNews.HandleRally, NotificationSource.Rally);
        On<RallyStartAllianceNotification>(AllianceRallyNews.HandleRallyStart, NotificationSource.RallyStart);
        On<AllianceTileNotification>(AllianceRallyNews.HandleRallyCancel, NotificationSource.RallyCancel);
        // `HandleRallyFailed` hands its report on to the code for cancelling, so
        // `RallyFailedAllianceNotification` has to remain usable as an `AllianceTileNotification`.
        On<RallyFailedAllianceNotification>(AllianceRallyNews.HandleRallyFailed, NotificationSource.RallyFailed);
        On<AllianceNotification>(AllianceRallyNews.HandleRallyComplete, NotificationSource.RallyComplete);
        // Whatever the rally met, losses and the way home are worked out alike, so the four
        // sources share one handler.
        On<AllianceMarchNotification>(
            AllianceRallyNews.HandleRallyCombat,
            NotificationSource.InteractRally,
            NotificationSource.InteractRallyNPC,
            NotificationSource.InteractRallyTerritoryNode,
            NotificationSource.InteractRallyMarch);
        On<UseItemMarchAllianceNotification>(AllianceRallyNews.HandleUseItemMarch, NotificationSource.UseItemMarch);

        On<AllianceNodeBuiltNotification>(AllianceNodeNews.HandleNodeBuilt, NotificationSource.NodeBuilt);
        On<AllianceNodeUpgradeNotification>(AllianceNodeNews.HandleNodeUpgraded, NotificationSource.NodeUpgraded);
        On<AllianceNodeDemolishStartNotification>(AllianceNodeNews.HandleNodeDemolishStarted, NotificationSource.NodeDemolishStarted);
        On<AllianceNodeDemolishedNotification>(AllianceNodeNews.HandleNodeDemolished, NotificationSource.NodeDemolishComplete);
        On<AllianceNodeTeleportNotification>(AllianceNodeNews.HandleNodeTeleported, NotificationSource.NodeTeleported);
        // This report names the alliance under attack, and the handler drops it if that isn't the
        // player's own.
        On<TerritoryNodeAttackedNotification>(AllianceNodeNews.HandleNodeAttacked, NotificationSource.TerritoryNodeAttacked);
        On<AllianceReceivedReinforceNotification>(AllianceNodeNews.HandleReceivedReinforce, NotificationSource.ReceivedReinforce);

        // These sources are known but change nothing through this processor. Listing them keeps
        // them apart from sources that nobody has mapped. To give one an effect, move it from here
        // to an `On` line.
        Ignore(
            NotificationSource.Create, NotificationSource.OutpostCreated, NotificationSource.AllyUpgrade, NotificationSource.Teleport,
            NotificationSource.AddedNapAlliance, NotificationSource.NapViolation,
            NotificationSource.Rescue, NotificationSource.IncomingMarch);
    }

    /// <summary>The alliance keeps its own log.</summary>
    public override void AddNotification(Notification notification) =>
        Player.GetCurrentPlayer()?.NetworkAlliance?.AddNotification(notification);

    /// <summary>
    /// The base class goes first, so a notification counts only once its processing has returned.
    /// An exception that leaves the base call skips the counter.
    /// </summary>
    protected override void Handle(Player player, AllianceNotification notification)
    {
        base.Handle(player, notification);
        SessionCounterUtils.Adjust(Handled, 1);
    }
}
