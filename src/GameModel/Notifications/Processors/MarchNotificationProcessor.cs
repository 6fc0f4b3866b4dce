namespace Solvane.GameModel.Notifications;

/// <summary>
/// Lets the player's marches, troops, heroes and cities follow what the server tells of marches. The server decides every outcome, so
/// nothing is asked of it here. A battle's losses come first, then what the outcome means.
/// </summary>
public sealed partial class MarchNotificationProcessor : NotificationProcessor<MarchNotification>
{
    public MarchNotificationProcessor()
        : base("Unmapped source ")
    {
        On<MarchNotification>(HandleReturn, NotificationSource.Return);
        On<MarchNotification>(HandleRecall, NotificationSource.Recall);
        On<MarchNotification>(HandleInteractFailed, NotificationSource.InteractFailed);
        On<MarchInteractingNotification>(HandleInteracting, NotificationSource.Interacting);
        On<IncomingMarchMarchNotification>(HandleIncomingMarch, NotificationSource.IncomingMarch);
        On<MarchNotification>(HandleInteractionOver, NotificationSource.InteractScout, NotificationSource.InteractSecure);
        // A scouted player has lost nothing.
        On<MarchNotification>((_, _) => { }, NotificationSource.Scouted);

        On<InteractGatherMarchNotification>(HandleInteractGatherResult, NotificationSource.InteractGather);
        On<InteractCollectMarchNotification>(HandleInteractCollectResult, NotificationSource.InteractCollect);
        On<InteractHuntMarchNotification>(HandleInteractHunt, NotificationSource.InteractHunt);
        On<InteractAssaultMarchNotification>(HandleInteractAssaultResult, NotificationSource.InteractAssault);
        On<InteractContestMarchNotification>(HandleInteractContest, NotificationSource.InteractContest);

        On<InteractBuildMarchNotification>(HandleInteractBuild, NotificationSource.InteractBuild);
        On<MarchNotification>(HandleInteractTransfer, NotificationSource.InteractTransfer);
        On<InteractReinforceNotification>(HandleInteractReinforce, NotificationSource.InteractReinforce);
        On<MarchNotification>(HandleReinforceReturning, NotificationSource.ReinforceReturning);

        On<TargetMarchNotification>(HandleInteractAssist, NotificationSource.InteractAssist);
        On<MarchNotification>(HandleInteractDelivery, NotificationSource.InteractDelivery);
        On<TargetMarchNotification>(HandleStationReturning, NotificationSource.StationReturning);
        On<MarchNotification>(HandleAssistDeparted, NotificationSource.AssistDeparted);
        On<MarchNotification>(HandleReceivedAssist, NotificationSource.ReceivedAssist);
        On<MarchNotification>(HandleReceivedDelivery, NotificationSource.ReceivedDelivery);
        On<MarchNotification>(CreateHeroReturnMarch, NotificationSource.HeroReturned, NotificationSource.HeroReleased);

        On<ReceivedJoinRallyNotification>(HandleReceivedJoinRally, NotificationSource.ReceivedJoinRally);
        On<TargetMarchNotification>(HandleInteractJoinRally, NotificationSource.InteractJoinRally);
        On<MarchNotification>(HandleRallyStart, NotificationSource.RallyStart);
        On<MarchNotification>(HandleJoinRallyReturning, NotificationSource.JoinRallyReturning);

        On<CombatMarchNotification>(
            HandleAttackCity,
            NotificationSource.InteractAttackCity,
            NotificationSource.InteractRally,
            NotificationSource.InteractRallyMarch);
        On<AttackedNotification>(HandleAttacked, NotificationSource.Attacked);
        On<CombatMarchNotification>(HandleAttackMarch, NotificationSource.InteractAttackMarch);
        On<InteractAttackNpcMarchNotification>(
            HandleAttackNPC, NotificationSource.InteractAttackNpc, NotificationSource.InteractRallyNPC);
        On<CombatTerritoryNodeNotification>(
            HandleAttackTerritoryNode, NotificationSource.InteractAttackTerritoryNode, NotificationSource.InteractRallyTerritoryNode);
    }

    protected override void Handle(Player player, MarchNotification notification)
    {
        ForgetBegin(player, notification);
        if (notification.ownerUid != player.UniqueId && IsOnlyNews(notification))
        {
            if (notification is CombatMarchNotification joined)
                CountJoined(player, joined);
            // The timer of the player's troops in it counts to its arrival.
            else if (player.GetRalliedUnits(notification.ownerUid) != null)
                player.Controller?.GetRallyCache()?.RequestRallies();
            return;
        }

        // A battle that cannot be counted must not keep the march from coming home.
        if (notification is CombatMarchNotification battle)
            Guarded.Run(() => HandleCombat(player, battle));
        base.Handle(player, notification);
    }

    /// <summary>
    /// The march of somebody else has turned around, or it was a rally, of which the alliance's news count what it has cost.
    /// </summary>
    private static bool IsOnlyNews(MarchNotification notification) => notification.source == NotificationSource.Recall
        || (notification is CombatMarchNotification or InteractFailedMarchNotification
            && notification is { intent: MarchIntent.Rally, source: not NotificationSource.Attacked });

    /// <summary>A battle takes seconds. Once its end is told, its begin is no news.</summary>
    private static void ForgetBegin(Player player, MarchNotification report)
    {
        if (!SharedMarchUtils.IsCombatIntent(report.intent)
            || report.source == NotificationSource.Interacting || report.ownerUid != player.UniqueId)
            return;
        string? march = report.notification.GetData(NotificationWords.Id);
        if (player.notifications.FindLast(one =>
            one.GetSource() == NotificationSource.Interacting && one.GetData(NotificationWords.Id) == march) is { } begin)
            player.RemoveNotification(begin);
    }
}
