namespace Solvane.GameModel.Notifications;

/// <summary>
/// Lets the player's marches, troops, heroes and cities follow what the server tells of marches. The server decides every outcome, so
/// nothing is asked of it here. A battle's losses come first, then what the outcome means.
/// </summary>
public sealed class MarchNotificationProcessor : NotificationProcessor<MarchNotification>
{
    public MarchNotificationProcessor()
        : base("Unmapped source ")
    {
        On<MarchNotification>(MovementOutcomes.HandleReturn, NotificationSource.Return);
        On<MarchNotification>(MovementOutcomes.HandleRecall, NotificationSource.Recall);
        On<MarchNotification>(MovementOutcomes.HandleInteractFailed, NotificationSource.InteractFailed);
        On<MarchInteractingNotification>(MovementOutcomes.HandleInteracting, NotificationSource.Interacting);
        On<IncomingMarchMarchNotification>(MovementOutcomes.HandleIncomingMarch, NotificationSource.IncomingMarch);
        On<MarchNotification>(MovementOutcomes.HandleInteractionOver, NotificationSource.InteractScout, NotificationSource.InteractSecure);
        // A scouted player has lost nothing.
        Ignore(NotificationSource.Scouted);

        On<InteractGatherMarchNotification>(GatheringOutcomes.HandleInteractGatherResult, NotificationSource.InteractGather);
        On<InteractCollectMarchNotification>(GatheringOutcomes.HandleInteractCollectResult, NotificationSource.InteractCollect);
        On<InteractHuntMarchNotification>(HuntOutcomes.HandleInteractHunt, NotificationSource.InteractHunt);
        On<InteractAssaultMarchNotification>(GatheringOutcomes.HandleInteractAssaultResult, NotificationSource.InteractAssault);
        On<InteractContestMarchNotification>(GatheringOutcomes.HandleInteractContest, NotificationSource.InteractContest);

        On<InteractBuildMarchNotification>(SettlingOutcomes.HandleInteractBuild, NotificationSource.InteractBuild);
        On<MarchNotification>(SettlingOutcomes.HandleInteractTransfer, NotificationSource.InteractTransfer);
        On<InteractReinforceNotification>(SettlingOutcomes.HandleInteractReinforce, NotificationSource.InteractReinforce);
        On<MarchNotification>(SettlingOutcomes.HandleReinforceReturning, NotificationSource.ReinforceReturning);

        On<TargetMarchNotification>(SupportOutcomes.HandleInteractAssist, NotificationSource.InteractAssist);
        On<MarchNotification>(SupportOutcomes.HandleInteractDelivery, NotificationSource.InteractDelivery);
        On<TargetMarchNotification>(SupportOutcomes.HandleStationReturning, NotificationSource.StationReturning);
        On<MarchNotification>(SupportOutcomes.HandleAssistDeparted, NotificationSource.AssistDeparted);
        On<MarchNotification>(SupportOutcomes.HandleReceivedAssist, NotificationSource.ReceivedAssist);
        On<MarchNotification>(SupportOutcomes.HandleReceivedDelivery, NotificationSource.ReceivedDelivery);
        On<MarchNotification>(MovementOutcomes.CreateHeroReturnMarch, NotificationSource.HeroReturned, NotificationSource.HeroReleased);

        On<ReceivedJoinRallyNotification>(RallyOutcomes.HandleReceivedJoinRally, NotificationSource.ReceivedJoinRally);
        On<TargetMarchNotification>(RallyOutcomes.HandleInteractJoinRally, NotificationSource.InteractJoinRally);
        On<MarchNotification>(RallyOutcomes.HandleRallyStart, NotificationSource.RallyStart);
        On<MarchNotification>(RallyOutcomes.HandleJoinRallyReturning, NotificationSource.JoinRallyReturning);

        On<CombatMarchNotification>(
            AttackOutcomes.HandleAttackCity,
            NotificationSource.InteractAttackCity,
            NotificationSource.InteractRally,
            NotificationSource.InteractRallyMarch);
        On<AttackedNotification>(DefenceOutcomes.HandleAttacked, NotificationSource.Attacked);
        On<CombatMarchNotification>(AttackOutcomes.HandleAttackMarch, NotificationSource.InteractAttackMarch);
        On<InteractAttackNpcMarchNotification>(
            LocationAttackOutcomes.HandleAttackNPC, NotificationSource.InteractAttackNpc, NotificationSource.InteractRallyNPC);
        On<CombatTerritoryNodeNotification>(
            AttackOutcomes.HandleAttackTerritoryNode,
            NotificationSource.InteractAttackTerritoryNode,
            NotificationSource.InteractRallyTerritoryNode);
    }

    protected override void Handle(Player player, MarchNotification notification)
    {
        ForgetBegin(player, notification);
        if (notification.ownerUid != player.UniqueId && IsOnlyNews(notification))
        {
            if (notification is CombatMarchNotification joined)
                BattleScore.CountJoined(player, joined);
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

    private static void HandleCombat(Player player, CombatMarchNotification battle)
    {
        CombatResult result = battle.combatResult;
        // The leader of a rally may have no troops of their own in it.
        bool isAttacker = battle.source != NotificationSource.Attacked;
        var (own, enemy) = isAttacker ? (result.attacker, result.defender) : (result.defender, result.attacker);
        March? march = isAttacker ? player.GetMarch(battle.marchId) : player.GetMarch(battle.targetMarchId ?? -1);

        BattleScore.CountResult(player, battle);
        // Hurt heroes and carriers are worth as much as before.
        player.SubtractPower(own.GetByOwner(player.UniqueId)?.GetPowerLoss() ?? 0, PowerChangeSource.MarchCombat);
        BattleScore.CountKills(player, battle, enemy);
        BattleLosses.Take(player, battle, own, march);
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
