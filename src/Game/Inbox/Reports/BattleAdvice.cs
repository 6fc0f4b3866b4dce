using static Solvane.Game.Inbox.CombatMarchNotificationComponent;

namespace Solvane.Game.Inbox;

/// <summary>What would have helped a player who has lost a battle, or more troops than needed.</summary>
[LanguageKeys]
public static class BattleAdvice
{
    public const string BedsKey = "battle_advice_beds";
    private const string LostBedsKey = "battle_lost_beds_text";
    private const string ShieldKey = "battle_advice_shield";
    private const string OutpostKey = "battle_advice_outpost";
    private const string ScoutKey = "battle_advice_scout";
    private const string MoreTroopsKey = "battle_advice_more_troops";

    /// <summary>Empty when all went well, and for battles of others.</summary>
    public static string Tell(CombatDisplayData fight) =>
        Player.IsCurrentPlayer(GetPlayerUid(fight, isEnemy: false))
            ? string.Join(' ', [TellLostBeds(CountLostBeds(fight)), .. ListKeys(fight).Select(key => LanguageContext.GetText(key))]).Trim()
            : "";

    /// <summary>That earlier wounded had to make room for better troops, and died; empty for none.</summary>
    public static string TellLostBeds(long lost) =>
        lost > 0 ? LanguageContext.GetText(LostBedsKey, TextUtils.DisplayShortenedValue(lost)) : "";

    /// <summary>
    /// Whether troops have died whom the medical bays would have taken or had taken before. After other battles the fallen die, however
    /// many beds there are.
    /// </summary>
    public static bool HasLackedBeds(CombatDisplayData fight)
    {
        if (CountLostBeds(fight) > 0)
            return true;
        if (GetArmy(fight, isEnemy: false).GetByOwner(GetPlayerUid(fight, isEnemy: false)) is not { } own)
            return false;
        long savable = IsAtHome(fight) || (fight.locationSubtype != null && SharedMarchDefines.NPCDeadToHospital)
            ? own.deadUnits.CountTroops()
            : IsAtWork(fight) ? Player.GetCurrentHome()?.FindSaved(own.deadUnits, fight.originalIntent).GetTotalCount() ?? 0
            : 0;
        return savable > own.savedUnits.CountTroops();
    }

    /// <summary>
    /// How many of the player's earlier wounded have died for want of a bed: they are not among the losses of the battle. Attackers of a
    /// player share the report of the defender, whose wounded these are.
    /// </summary>
    public static long CountLostBeds(CombatDisplayData fight) =>
        fight.source == NotificationSource.Attacked || fight.locationSubtype != null ? fight.combatResult.lostBeds : 0;

    private static IEnumerable<string> ListKeys(CombatDisplayData fight)
    {
        if (GetMarchOutcomeForDisplay(fight) is CombatOutcome.DefeatAnnihilation or CombatOutcome.DefeatPower)
        {
            if (IsAtHome(fight))
                yield return fight.citySubtype == City.OutpostSubtype ? OutpostKey : ShieldKey;
            else if (fight.source != NotificationSource.Attacked)
                yield return fight.locationSubtype == null && !HasScouted(fight) ? ScoutKey : MoreTroopsKey;
        }

        if (HasLackedBeds(fight))
            yield return BedsKey;
    }

    private static bool HasScouted(CombatDisplayData fight) => InteractScoutMarchNotification.FindLast(
        Player.GetCurrentPlayer(), fight.destinationX, fight.destinationY, fight.targetOwnerUid) != null;

    /// <summary>Of a march that was attacked at its work a part can be carried home.</summary>
    private static bool IsAtWork(CombatDisplayData fight) => fight is { source: NotificationSource.Attacked, citySubtype: null }
        && SharedMarchValidationUtils.SendUnitsToHospital(fight.originalIntent);

    private static bool IsAtHome(CombatDisplayData fight) => fight is { source: NotificationSource.Attacked, citySubtype: not null };
}
