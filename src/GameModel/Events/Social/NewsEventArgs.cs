/*
 * Reports that a news item was read or its reward claimed.
 */
namespace Solvane.GameModel.Events;

public enum NewsEventType : byte
{
    Read = 0,
    RewardClaimed = 1,
}

public class NewsEventArgs(News news, NewsEventType eventType) : EventArgs
{
    public News News { get; } = news;

    public NewsEventType EventType { get; } = eventType;
}

/// <summary>
/// Leaves the event type to the caller, who must pass one that fits a reward.
/// </summary>
public sealed class NewsRewardEventArgs(News news, NewsEventType eventType, NewsReward? newsReward) : NewsEventArgs(news, eventType)
{
    public readonly NewsReward? newsReward = newsReward;
}
