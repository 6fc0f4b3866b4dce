using static Solvane.GameModel.Notifications.CombatOutcome;
using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Inbox;

/// <summary>A battle from where the player stands: the defender's copy of a report tells it from the other side.</summary>
public static class CombatMarchNotificationComponent
{
    /// <summary>How it ended for the player.</summary>
    public static CombatOutcome GetMarchOutcomeForDisplay(NotificationSource source, CombatOutcome outcome) => source switch
    {
        InteractAttackMarch or InteractAttackCity or InteractAttackNpc or InteractRally or InteractRallyNPC or InteractRallyMarch => outcome,
        Attacked => outcome switch
        {
            DrawAnnihilation or DrawPower => outcome,
            VictoryAnnihilation => DefeatAnnihilation,
            DefeatAnnihilation => VictoryAnnihilation,
            VictoryPower => DefeatPower,
            DefeatPower => VictoryPower,
            _ => CombatOutcome.Error,
        },
        _ => CombatOutcome.Error,
    };

    /// <inheritdoc cref="GetMarchOutcomeForDisplay(NotificationSource, CombatOutcome)"/>
    public static CombatOutcome GetMarchOutcomeForDisplay(CombatDisplayData fight) => GetMarchOutcomeForDisplay(fight.source, fight.outcome);

    public static string? GetPlayerName(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy) ? fight.ownerName : fight.targetOwnerName;

    public static long GetPlayerUid(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy) ? fight.ownerUid : fight.targetOwnerUid;

    public static string? GetAllianceTag(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy) ? fight.allianceTag : fight.targetAllianceTag;

    public static MarchArmy GetArmy(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy) ? fight.combatResult.attacker : fight.combatResult.defender;

    /// <summary>How many of the player's side have died in the battle, and how many can be healed.</summary>
    public static string DescribeLosses(CombatDisplayData fight) => LanguageContext.GetText(
        "dead_and_wounded_text",
        TextUtils.DisplayShortenedValue(Math.Max(0, GetArmy(fight, isEnemy: false).GetTotalDeaths() - fight.wounded)),
        TextUtils.DisplayShortenedValue(fight.wounded));

    /// <summary>Whether the city fell, but not its hero, for whom the march had come.</summary>
    public static bool HasMissedHero(CombatDisplayData fight) =>
        fight is { intent: MarchIntent.AttackPlayerCapture, capturedHero: null } && IsVictory(fight.outcome);

    /// <summary>What the attacker reads who has won, and brings nothing home.</summary>
    public static string TellNothingTaken(CombatDisplayData fight) => HasMissedHero(fight)
        ? LanguageContext.GetText("no_hero_captured_text", Hero.HeroCaptureLevel)
        : LanguageContext.GetText("no_loot_recovered_text");

    /// <summary>Where that side came from, or was met.</summary>
    public static (long X, long Y) GetPlayerPosition(CombatDisplayData fight, bool isEnemy) =>
        IsAttacker(fight, isEnemy) ? (fight.startX, fight.startY) : (fight.destinationX, fight.destinationY);

    /// <summary>Whether that side is the one that marched.</summary>
    public static bool IsAttacker(CombatDisplayData fight, bool isEnemy) => isEnemy == (fight.source == Attacked);

    public static bool IsVictory(CombatOutcome outcome) => outcome is VictoryAnnihilation or VictoryPower;
}
