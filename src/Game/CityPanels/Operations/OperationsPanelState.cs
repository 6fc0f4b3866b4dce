namespace Solvane.Game.CityPanels;

/// <summary>What an operation does now.</summary>
public enum OperationsPanelState
{
    BuffActive = 0,
    BuffInactive = 1,
    Cooldown = 2,
    Unlearned = 3,
}
