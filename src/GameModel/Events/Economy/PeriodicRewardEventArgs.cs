/*
 * Reports changes, availability and claims for periodic and timezone rewards. Each kind has its
 * own enum and class, and the numbers do not carry over: 0 is RewardChanged in one and
 * TimezoneChanged in the other.
 */
namespace Solvane.GameModel.Events;

public enum PeriodicRewardEventType
{
    RewardChanged = 0,
    RewardAvailableToClaim = 1,
    RewardClaimed = 2,
}

public enum TimezoneRewardEventType
{
    TimezoneChanged = 0,
    RewardAvailableToClaim = 1,
    RewardClaimed = 2,
}

public sealed class PeriodicRewardEventArgs(PeriodicRewardEventType eventType, Reward? reward, bool isEpicReward) : EventArgs
{
    public readonly PeriodicRewardEventType eventType = eventType;
    public readonly Reward? reward = reward;
    public readonly bool isEpicReward = isEpicReward;

    /// <summary>
    /// Leaves reward null, for events raised without one, so listeners must check it before use.
    /// </summary>
    public PeriodicRewardEventArgs(PeriodicRewardEventType eventType, bool isEpicReward)
        : this(eventType, reward: null, isEpicReward)
    {
    }
}

public sealed class TimezoneRewardEventArgs(TimezoneRewardEventType eventType, TimezoneReward? timezoneReward = null) : EventArgs
{
    public readonly TimezoneRewardEventType eventType = eventType;
    public readonly TimezoneReward? timezoneReward = timezoneReward;
}
