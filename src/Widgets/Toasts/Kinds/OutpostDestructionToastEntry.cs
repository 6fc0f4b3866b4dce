namespace Solvane.Widgets;

/// <summary>What was left of a destroyed outpost.</summary>
public sealed record OutpostDestructionToastEntry(Reward Reward);
