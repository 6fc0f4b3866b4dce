namespace Solvane.GameModel.Notifications;

/// <summary>What a battle counts for, whichever side the player was on and however it goes on.</summary>
internal static class BattleScore
{
    /// <summary>Counts who has won. A player who gives up has not fought.</summary>
    public static void CountResult(Player player, CombatMarchNotification battle)
    {
        if (battle is InteractAttackNpcMarchNotification { surrender: true })
            return;
        bool isDefender = battle.source == NotificationSource.Attacked;
        bool isLost = battle.outcome is CombatOutcome.DefeatAnnihilation or CombatOutcome.DefeatPower;
        CombatResultType result =
            !isLost && !battle.outcome.IsVictory() ? CombatResultType.Draw
            : isLost == isDefender ? CombatResultType.Victory
            : CombatResultType.Defeat;
        bool npc = IsNPCCombatResult(battle.intent);
        if (battle.intent != MarchIntent.Rally)
            player.AdjustCounter((npc ? "npc_combat_" : "player_combat_") + CounterOf(result), 1);
        SharedPlayerUtils.Raise(hub =>
            hub.InvokeCombatResultEvent(new CombatResultEventArgs(result, battle.outcome, battle.intent, npc)));
    }

    /// <summary>Counts whom the enemy has lost. Those of places that belong to nobody count with the victory there.</summary>
    public static void CountKills(Player player, CombatMarchNotification battle, MarchArmy enemy)
    {
        if (enemy.carriers.Count(carrier => carrier.carrierHealth < 1) is > 0 and var carriers)
            player.AdjustCounter("carriers_defeated", carriers);
        if (battle is InteractAttackNpcMarchNotification)
            return;
        AddKillPoints(player, battle, CountKilled(player, enemy));
    }

    /// <summary>Whoever has joined a rally fights and wins with it.</summary>
    public static void CountJoined(Player player, CombatMarchNotification battle)
    {
        if (battle is not InteractRallyNPCNotification rally)
            CountKilled(player, battle.combatResult.defender);
        else if (rally.outcome.IsVictory())
            CountVictory(player, MarchPlaces.GetDocument(rally.subtype));
    }

    /// <summary>A place that belonged to nobody was beaten.</summary>
    public static void CountVictory(Player player, LocationMold? location)
    {
        player.AdjustCounter("defeated_locations", 1);
        if (location != null)
            player.AdjustCounter("defeated_locations_level" + location.level, 1);
        if (location?.race is { } race)
            player.AdjustCounter("defeated_locations_" + race.subtype, 1);
    }

    private static string CounterOf(CombatResultType result) => result switch
    {
        CombatResultType.Victory => "victories",
        CombatResultType.Defeat => "losses",
        _ => "draws",
    };

    private static bool IsNPCCombatResult(MarchIntent intent) => intent is MarchIntent.AttackNpc or MarchIntent.AttackNpcCapturable;

    private static long CountKilled(Player player, MarchArmy enemy) =>
        player.CountKilled([.. enemy.troopData.SelectMany(troops => troops.deadUnits)]);

    private static void AddKillPoints(Player player, CombatMarchNotification battle, long points)
    {
        bool isDefender = battle.source == NotificationSource.Attacked;
        if (!isDefender && points == 0)
            points = battle.defenderUnitPowerLost ?? 0;
        Add(player.GetKillPoint());
        if (CountsForRealmWar(player, isDefender ? battle.ownerHomeRealmUID : battle.targetOwnerHomeRealmUID))
            Add(ChallengePoint.RealmWar, "defeat_invader_defender_units");
        if (MarchPlaces.GetLandmark(player, battle) != null)
            Add(ChallengePoint.EmpireCities);

        void Add(ChallengePoint point, string? multiplier = null)
        {
            if (isDefender)
                player.AddChallengePoints(point, points, realmWarMultiplierConfig: multiplier);
            else
                MarchGains.AddPoints(player, player.GetMarch(battle.marchId), point, points, multiplier: multiplier);
        }
    }

    /// <summary>A war of realms is fought between players of different realms, one of whom is a guest.</summary>
    private static bool CountsForRealmWar(Player player, long? opponentHomeRealm) =>
        ((opponentHomeRealm is { } home && home != player.GetRealmUid()) || player.IsInvader())
        && opponentHomeRealm != player.GetHomeRealmUid();
}
