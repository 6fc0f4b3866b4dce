namespace Solvane.Widgets;

/// <summary>A reward that the player is still to be told of.</summary>
public sealed record PlayerRewardToast(Reward Reward, RewardSource Source);
