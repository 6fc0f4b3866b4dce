/*
 * Applies the costs and counters of one battle to the player's state. HandleCombat is the entry:
 * Handle calls it before base.Handle passes the report to the handler for its source, so losses
 * are booked while the march is still as it was when the battle was reported. It first works out
 * which army is the player's, and the later steps use that choice for troops, carriers and heroes.
 * Victories, kills and points go to counters, while losses are written into the march's own unit
 * lists. The steps run in sequence, so an exception in one skips those after it.
 */
namespace Solvane.GameModel.Notifications;

/// <content>What a battle costs and counts, whichever side the player was on and however it goes on.</content>
public sealed partial class MarchNotificationProcessor
{
    private static void HandleCombat(Player player, CombatMarchNotification battle)
    {
        // The report names its armies attacker and defender. Only the source Attacked puts the
        // player on the defending side; every other source reads the attacker's army as the
        // player's.
        CombatResult result = battle.combatResult;
        // The leader of a rally may have no troops of their own in it.
        bool isAttacker = battle.source != NotificationSource.Attacked;
        var (own, enemy) = isAttacker ? (result.attacker, result.defender) : (result.defender, result.attacker);
        // A defender's march exists only if a march was the target. Otherwise the lookup uses -1,
        // and the steps below must cope with null.
        March? march = isAttacker ? player.GetMarch(battle.marchId) : player.GetMarch(battle.targetMarchId ?? -1);

        // A player who gives up has not fought.
        if (battle is not InteractAttackNpcMarchNotification { surrender: true })
            HandleCombatResult(player, battle);
        // Hurt heroes and carriers are worth as much as before.
        player.SubtractPower(own.GetByOwner(player.UniqueId)?.GetPowerLoss() ?? 0, PowerChangeSource.MarchCombat);
        // AddKillPoints looks the march up again by its id to share the points, so the player must
        // still hold the march at this point.
        UpdateKillStats(player, battle, enemy);
        if (march != null)
            UpdateUnitsFromCombat(march, own);
        // Rallies also march against troops that are busy outside.
        if (battle is { source: NotificationSource.Attacked, targetMarchId: null } && SharedMarchUtils.IsAttackOnCity(battle.intent))
            UpdateDefendingUnits(player, battle, own);
        if (SharedCarrierDefines.CarriersAttributes && own.carriers.Exists(carrier => carrier.carrierHealth < 1))
            HandleDeadCarriers(player, battle, march);
        // Only the defender's hero can be taken prisoner instead.
        if (own.IsHeroDead() && (isAttacker || battle.capturedHero == null))
            HandleDeadHeroes(player, own.hero!, march);
        HandleHospitalUnits(player, battle);
        HandleRescuedHeroes(player, battle);
    }

    private static void HandleCombatResult(Player player, CombatMarchNotification battle)
    {
        // The outcome is told from the attacker's view, so a defender reads it reversed.
        // DefeatPower gives isLost = true: for a defender true == true is a Victory, for an
        // attacker true == false is a Defeat. An outcome that is neither lost nor won is a Draw
        // for both.
        bool isDefender = battle.source == NotificationSource.Attacked;
        bool isLost = battle.outcome is CombatOutcome.DefeatAnnihilation or CombatOutcome.DefeatPower;
        CombatResultType result =
            !isLost && !IsWon(battle.outcome) ? CombatResultType.Draw
            : isLost == isDefender ? CombatResultType.Victory
            : CombatResultType.Defeat;
        bool npc = IsNPCCombatResult(battle.intent);
        // Rallies raise the event below but leave these counters alone. Other battles build the
        // name from two parts, such as "npc_combat_" and "victories".
        if (battle.intent != MarchIntent.Rally)
            player.AdjustCounter((npc ? "npc_combat_" : "player_combat_") + CounterOf(result), 1);
        SharedPlayerUtils.Raise(hub =>
            hub.InvokeCombatResultEvent(new CombatResultEventArgs(result, battle.outcome, battle.intent, npc)));
    }

    private static string CounterOf(CombatResultType result) => result switch
    {
        CombatResultType.Victory => "victories",
        CombatResultType.Defeat => "losses",
        _ => "draws",
    };

    private static bool IsNPCCombatResult(MarchIntent intent) => intent is MarchIntent.AttackNpc or MarchIntent.AttackNpcCapturable;

    private static void UpdateKillStats(Player player, CombatMarchNotification battle, MarchArmy enemy)
    {
        // Carriers are counted before the return below, so those beaten in NPC battles count too,
        // although no kill points follow there.
        if (enemy.carriers.Count(carrier => carrier.carrierHealth < 1) is > 0 and var carriers)
            player.AdjustCounter("carriers_defeated", carriers);
        if (battle is InteractAttackNpcMarchNotification)
            return;
        AddKillPoints(player, battle, CountKilled(player, enemy));
    }

    /// <summary>Whoever has joined a rally fights and wins with it.</summary>
    private static void CountJoined(Player player, CombatMarchNotification battle)
    {
        // The number that CountKilled returns is dropped here: a joined rally adds to the player's
        // kills but gives no points.
        if (battle is not InteractRallyNPCNotification rally)
            CountKilled(player, battle.combatResult.defender);
        else if (IsWon(rally.outcome))
            CountVictory(player, GetLocationDocument(rally.subtype));
    }

    /// <summary>
    /// The dead of all the enemy's troop records are put into one list, so allies who fought beside
    /// the enemy count as well. The returned number serves AddKillPoints as points.
    /// </summary>
    private static long CountKilled(Player player, MarchArmy enemy) =>
        player.CountKilled([.. enemy.troopData.SelectMany(troops => troops.deadUnits)]);

    private static void AddKillPoints(Player player, CombatMarchNotification battle, long points)
    {
        bool isDefender = battle.source == NotificationSource.Attacked;
        // An attacker whose count came to 0 gets the power the defender lost instead, or 0 if the
        // report has none. A defender's 0 stays.
        if (!isDefender && points == 0)
            points = battle.defenderUnitPowerLost ?? 0;
        Add(player.GetKillPoint());
        // The realm passed is the opponent's home. With a player at home in realm 1, an opponent
        // from realm 2 counts, but one from realm 1 never does, even when both meet abroad.
        if (CountsForRealmWar(player, isDefender ? battle.ownerHomeRealmUID : battle.targetOwnerHomeRealmUID))
            Add(ChallengePoint.RealmWar, "defeat_invader_defender_units");
        if (GetLandmarkAt(player, battle) != null)
            Add(ChallengePoint.EmpireCities);

        void Add(ChallengePoint point, string? multiplier = null)
        {
            // A defender gets the points directly. An attacker's go through the split, where a
            // rally march sets shares aside for its allies.
            if (isDefender)
                player.AddChallengePoints(point, points, realmWarMultiplierConfig: multiplier);
            else
                SplitChallengeContributionPoints(player, player.GetMarch(battle.marchId), point, points, multiplier: multiplier);
        }
    }

    /// <summary>A war of realms is fought between players of different realms, one of whom is a guest.</summary>
    private static bool CountsForRealmWar(Player player, long? opponentHomeRealm) =>
        ((opponentHomeRealm is { } home && home != player.GetRealmUid()) || player.IsInvader())
        && opponentHomeRealm != player.GetHomeRealmUid();

    private static void UpdateUnitsFromCombat(March march, MarchArmy army)
    {
        if (march.owner is not { } owner)
        {
            LogUtils.LogError("Owner was not set, unable to update march with unit losses");
            return;
        }

        // Troops that the hospital took may stand in a record of their own, which says nothing about who marches on.
        List<MarchTroopCombatData> fighting = army.troopData.FindAll(troops => troops.units.Count > 0);
        // A rally holds a unit group for each participant, so each record is applied to the group
        // with its playerUid. Other marches have one list and take the first record that bears the
        // owner's id or -1.
        if (march.Intent == MarchIntent.Rally)
            fighting.ForEach(troops => TakeLosses(march.GetUnitGroup(troops.playerUid)?.units, troops));
        else if (fighting.Find(troops => troops.playerUid == owner.UniqueId || troops.playerUid == -1) is { } own)
            TakeLosses(march.units, own);
    }

    private static void TakeLosses(List<Unit>? troops, MarchTroopCombatData record)
    {
        // Runs backwards because RemoveAt shifts the later entries. A null list gives a start of
        // -1, so the loop does not run.
        for (int i = (troops?.Count ?? 0) - 1; i >= 0; i--)
        {
            Unit unit = troops![i];
            // A unit type that the record does not list is gone entirely. Otherwise the deaths are
            // subtracted: 100 with 30 deaths leaves 70, and 30 with 30 deaths leaves 0, which
            // removes the entry.
            long left = record.units.Get(unit.subtype) == null ? 0 : unit.Quantity - record.GetDeaths(unit.subtype);
            if (left > 0)
                unit.Quantity = left;
            else
                troops.RemoveAt(i);
        }
    }
}
