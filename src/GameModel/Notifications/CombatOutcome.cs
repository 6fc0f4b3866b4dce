namespace Solvane.GameModel.Notifications;

/// <summary>How a battle ended for the attacker: one side wiped out, or decided on power with both sides left.</summary>
public enum CombatOutcome
{
    DrawAnnihilation = 0,
    VictoryAnnihilation = 1,
    DefeatAnnihilation = 2,
    DrawPower = 3,
    VictoryPower = 4,
    DefeatPower = 5,
    Error = 6,
}
