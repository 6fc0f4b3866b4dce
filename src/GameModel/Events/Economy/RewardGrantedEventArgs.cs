namespace Solvane.GameModel.Events;

/// <summary>The player has been given a reward.</summary>
public sealed class RewardGrantedEventArgs(Reward reward, RewardSource source, int quantity) : EventArgs
{
    public readonly Reward reward = reward;
    public readonly RewardSource source = source;

    /// <summary>How many times.</summary>
    public readonly int quantity = quantity;
}
