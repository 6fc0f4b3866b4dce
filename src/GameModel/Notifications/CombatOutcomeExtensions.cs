namespace Solvane.GameModel.Notifications;

/// <summary>What an outcome means for the side that has marched.</summary>
public static class CombatOutcomeExtensions
{
    public static bool IsVictory(this CombatOutcome outcome) =>
        outcome is CombatOutcome.VictoryAnnihilation or CombatOutcome.VictoryPower;

    /// <summary>Nobody is left to go home.</summary>
    public static bool IsWipedOut(this CombatOutcome outcome) =>
        outcome is CombatOutcome.DrawAnnihilation or CombatOutcome.DefeatAnnihilation;
}
