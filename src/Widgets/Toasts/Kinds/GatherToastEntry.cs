namespace Solvane.Widgets;

/// <summary>What was found while gathering.</summary>
/// <param name="Reward">The find.</param>
/// <param name="IsHeroReward">The hero made it.</param>
public sealed record GatherToastEntry(Reward Reward, bool IsHeroReward);
