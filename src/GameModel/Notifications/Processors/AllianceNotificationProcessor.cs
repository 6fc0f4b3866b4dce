/*
 * Applies alliance news to the player's model. The constructor binds each NotificationSource to a
 * handler and names the notification class which that handler reads; Handle then passes a report
 * to the base class and counts it. Handlers receive the player and the report, and tell listeners
 * of alliance changes through Raise. The type arguments must agree with the classes that
 * NotificationClasses creates for the Alliance family, so the two have to be changed together.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>
/// Lets the player follow what the other members do: to each other, with the alliance's goods, in rallies and on its ground.
/// </summary>
public sealed partial class AllianceNotificationProcessor : NotificationProcessor<AllianceNotification>
{
    private const string Handled = "alliance_notification_counter";

    /// <summary>
    /// Each Alliance source listed in NotificationClasses is either bound or ignored here, so a new
    /// row there needs a line here as well. A handler may ask for a base class when it needs less:
    /// NameChange arrives as NameChangeAllianceNotification but is taken as AllianceNotification.
    /// </summary>
    public AllianceNotificationProcessor()
        : base("Unmapped alliance notification source ")
    {
        // DeclineInvite, Join and Leave have no row in NotificationClasses, so they arrive as
        // plain AllianceNotification objects; a narrower type argument here would not fit them.
        On<AllianceNotification>(HandleDeclineInvite, NotificationSource.DeclineInvite);
        On<AllianceNotification>(HandleJoin, NotificationSource.Join);
        On<AllianceNotification>(HandleLeave, NotificationSource.Leave);
        On<AllianceTargetNotification>(HandleInvite, NotificationSource.Invite);
        On<AllianceTargetNotification>(HandleKick, NotificationSource.Kick);
        On<AllianceTargetNotification>(HandleLeader, NotificationSource.Leader);
        On<AllianceRankNotification>(HandleRank, NotificationSource.Promote, NotificationSource.Demote);
        On<AllianceNotification>(HandleNameChange, NotificationSource.NameChange);
        On<AllianceStartMutinyNotification>(HandleMutinyStarted, NotificationSource.MutinyStarted);
        On<AllianceMutinyClaimNotification>(HandleMutinyClaimed, NotificationSource.MutinyClaimed);

        On<EditAllianceNotification>(HandleEdit, NotificationSource.Edit);
        On<UseItemAllianceNotification>(HandleUseItem, NotificationSource.UseItem);
        On<AdminEditNotification>(HandleAdminEdit, NotificationSource.AdminEdit);
        On<RemovedNapAllianceNotification>(HandleRemovedNapAlliance, NotificationSource.RemovedNapAlliance);
        On<AllianceDonateNotification>(HandleCurrencyDonation, NotificationSource.CurrencyDonation);
        On<AddItemAllianceNotification>(HandleAddItem, NotificationSource.AddItem);
        On<GrantItemAllianceNotification>(HandleGrantItem, NotificationSource.GrantItem);
        On<ClaimedTrialRewardAllianceNotification>(HandleClaimedTrialReward, NotificationSource.ClaimedTrialReward);
        // The report serves only as a signal: its data is not read, and the capturables are
        // requested anew. Nothing happens while there is no controller.
        On<AllianceNotification>((_, _) => CapturableController.Get()?.RequestCapturables(), NotificationSource.ActivateLocation);

        On<RallyAllianceNotification>(HandleRally, NotificationSource.Rally);
        On<RallyStartAllianceNotification>(HandleRallyStart, NotificationSource.RallyStart);
        On<AllianceTileNotification>(HandleRallyCancel, NotificationSource.RallyCancel);
        On<RallyFailedAllianceNotification>(FailRally, NotificationSource.RallyFailed);
        On<AllianceNotification>((player, report) => CompleteRally(player, report.playerUid), NotificationSource.RallyComplete);
        On<AllianceMarchNotification>(
            HandleRallyCombat,
            NotificationSource.InteractRally,
            NotificationSource.InteractRallyNPC,
            NotificationSource.InteractRallyTerritoryNode,
            NotificationSource.InteractRallyMarch);
        On<UseItemMarchAllianceNotification>(HandleUseItemMarch, NotificationSource.UseItemMarch);

        On<AllianceNodeBuiltNotification>(HandleNodeBuilt, NotificationSource.NodeBuilt);
        On<AllianceNodeUpgradeNotification>(HandleNodeUpgraded, NotificationSource.NodeUpgraded);
        On<AllianceNodeDemolishStartNotification>(HandleNodeDemolishStarted, NotificationSource.NodeDemolishStarted);
        On<AllianceNodeDemolishedNotification>(HandleNodeDemolished, NotificationSource.NodeDemolishComplete);
        On<AllianceNodeTeleportNotification>(HandleNodeTeleported, NotificationSource.NodeTeleported);
        On<TerritoryNodeAttackedNotification>(HandleNodeAttacked, NotificationSource.TerritoryNodeAttacked);
        On<AllianceReceivedReinforceNotification>(HandleReceivedReinforce, NotificationSource.ReceivedReinforce);

        // Known sources for which this processor has no handler; naming them keeps them apart from
        // unmapped ones.
        Ignore(
            NotificationSource.Create, NotificationSource.OutpostCreated, NotificationSource.AllyUpgrade, NotificationSource.Teleport,
            NotificationSource.AddedNapAlliance, NotificationSource.NapViolation,
            NotificationSource.Rescue, NotificationSource.IncomingMarch);
    }

    /// <summary>The alliance keeps its own log.</summary>
    public override void AddNotification(Notification notification) =>
        Player.GetCurrentPlayer()?.NetworkAlliance?.AddNotification(notification);

    /// <summary>
    /// The count follows the base call, so a report whose handling throws is not counted.
    /// </summary>
    protected override void Handle(Player player, AllianceNotification notification)
    {
        base.Handle(player, notification);
        SessionCounterUtils.Adjust(Handled, 1);
    }

    /// <summary>What the session knows of the player's alliance; null for a player who has left.</summary>
    private static AllianceContainer? GetContainer(Player player) =>
        player.HasAlliance() ? SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid()) : null;

    /// <summary>
    /// Takes the derived argument classes too, so handlers can send a name, a text or a number
    /// along with the event type.
    /// </summary>
    private static void Raise(AllianceEventArgs args) => CorePlayerEvents.FireAllianceEvent(args);
}
