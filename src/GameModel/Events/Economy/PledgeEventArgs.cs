/*
 * Reports the stages of a pledge, with PledgeRewardEventArgs adding the reward. The caller picks
 * the type for both classes, so test the class before reading a reward.
 */
namespace Solvane.GameModel.Events;

public enum PledgeEventType
{
    Started = 0,
    Expired = 1,
    Claimed = 2,
    Available = 3,
}

public class PledgeEventArgs(PledgeEventType pledgeEventType) : EventArgs
{
    public readonly PledgeEventType pledgeEventType = pledgeEventType;
}

public sealed class PledgeRewardEventArgs(PledgeEventType pledgeEventType, Reward reward) : PledgeEventArgs(pledgeEventType)
{
    public readonly Reward reward = reward;
}
