namespace Solvane.Game.Profile;

/// <summary>What one of a card's buttons says and does.</summary>
/// <param name="Type">Which of them it is.</param>
/// <param name="Text">In the player's language.</param>
/// <param name="Run">Does it.</param>
/// <param name="Obstacle">Why it cannot be done now; null when it can, and empty where the button's own text says it.</param>
public sealed record ProfileAction(ProfileButtonType Type, string Text, Action Run, string? Obstacle = null)
{
    public bool IsUnfriendly => Type is ProfileButtonType.Block or ProfileButtonType.Report;
}
