using static Solvane.GameModel.Notifications.CombatOutcome;
using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Inbox;

/// <summary>A battle from where the player stands: the defender's copy of a report tells it from the other side.</summary>
public static class CombatMarchNotificationComponent
{
    /// <summary>Battles to which the player's own troops have marched.</summary>
    public static IReadOnlyList<NotificationSource> OwnBattles { get; } =
        [InteractAttackMarch, InteractAttackCity, InteractAttackNpc, InteractRally, InteractRallyNPC, InteractRallyMarch];

    /// <summary>How it ended for the player.</summary>
    public static CombatOutcome GetMarchOutcomeForDisplay(NotificationSource source, CombatOutcome outcome) =>
        source == Attacked ? Mirror(outcome)
        : OwnBattles.Contains(source) ? outcome
        : CombatOutcome.Error;

    /// <inheritdoc cref="GetMarchOutcomeForDisplay(NotificationSource, CombatOutcome)"/>
    public static CombatOutcome GetMarchOutcomeForDisplay(CombatDisplayData fight) =>
        GetMarchOutcomeForDisplay(fight.source, fight.outcome);

    public static string? GetPlayerName(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy)
        ? fight.ownerName
        : fight.targetOwnerName;

    public static long GetPlayerUid(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy)
        ? fight.ownerUid
        : fight.targetOwnerUid;

    public static string? GetAllianceTag(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy)
        ? fight.allianceTag
        : fight.targetAllianceTag;

    public static MarchArmy GetArmy(CombatDisplayData fight, bool isEnemy) => IsAttacker(fight, isEnemy)
        ? fight.combatResult.attacker
        : fight.combatResult.defender;

    /// <summary>Where that side came from, or was met.</summary>
    public static (long X, long Y) GetPlayerPosition(CombatDisplayData fight, bool isEnemy) =>
        IsAttacker(fight, isEnemy) ? (fight.startX, fight.startY) : (fight.destinationX, fight.destinationY);

    /// <summary>Whether that side is the one that marched.</summary>
    public static bool IsAttacker(CombatDisplayData fight, bool isEnemy) => isEnemy == (fight.source == Attacked);

    private static CombatOutcome Mirror(CombatOutcome outcome) => outcome switch
    {
        DrawAnnihilation or DrawPower => outcome,
        VictoryAnnihilation => DefeatAnnihilation,
        DefeatAnnihilation => VictoryAnnihilation,
        VictoryPower => DefeatPower,
        DefeatPower => VictoryPower,
        _ => CombatOutcome.Error,
    };
}
