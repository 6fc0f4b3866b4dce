using static Solvane.Game.Inbox.CombatMarchNotificationComponent;

namespace Solvane.Game.Inbox;

/// <summary>What would have helped a player who has lost a battle, or more troops than needed.</summary>
[LanguageKeys]
public static class BattleAdvice
{
    public const string BedsKey = "battle_advice_beds";
    private const string ShieldKey = "battle_advice_shield";
    private const string OutpostKey = "battle_advice_outpost";
    private const string ScoutKey = "battle_advice_scout";
    private const string MoreTroopsKey = "battle_advice_more_troops";

    /// <summary>Empty when all went well, and for battles of others.</summary>
    public static string Tell(CombatDisplayData fight) =>
        Player.IsCurrentPlayer(GetPlayerUid(fight, isEnemy: false))
            ? string.Join(' ', ListKeys(fight).Select(key => LanguageContext.GetText(key)))
            : "";

    /// <summary>
    /// Whether troops have died whom the medical bays would have taken. After other battles the fallen die, however many beds there are.
    /// </summary>
    public static bool HasLackedBeds(CombatDisplayData fight)
    {
        bool isSaving = IsAtHome(fight) || (fight.locationSubtype != null && SharedMarchDefines.NPCDeadToHospital);
        return isSaving && GetArmy(fight, isEnemy: false).GetByOwner(GetPlayerUid(fight, isEnemy: false)) is { } own
            && CountTroops(own.deadUnits) > CountTroops(own.savedUnits);
    }

    private static IEnumerable<string> ListKeys(CombatDisplayData fight)
    {
        if (GetMarchOutcomeForDisplay(fight) is CombatOutcome.DefeatAnnihilation or CombatOutcome.DefeatPower)
        {
            if (IsAtHome(fight))
                yield return fight.citySubtype == City.OutpostSubtype ? OutpostKey : ShieldKey;
            else if (fight.source != NotificationSource.Attacked)
                yield return fight.locationSubtype == null ? ScoutKey : MoreTroopsKey;
        }

        if (HasLackedBeds(fight))
            yield return BedsKey;
    }

    private static bool IsAtHome(CombatDisplayData fight) => fight is { source: NotificationSource.Attacked, citySubtype: not null };

    private static long CountTroops(IEnumerable<Unit> units) => units.Where(unit => !unit.IsDefenseUnit()).Sum(unit => unit.Quantity);
}
