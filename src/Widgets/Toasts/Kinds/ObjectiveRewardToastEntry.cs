namespace Solvane.Widgets;

/// <summary>A reward that the player has collected for an objective.</summary>
public sealed record ObjectiveRewardToastEntry(Objective Objective, int Level, Reward Reward);
