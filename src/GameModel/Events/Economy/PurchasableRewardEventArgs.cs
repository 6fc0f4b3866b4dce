/*
 * Reports that a purchasable reward was refreshed, expired or claimed; the reward itself may be
 * null, so listeners must check it.
 */
namespace Solvane.GameModel.Events;

public enum PurchasableRewardEventType
{
    Refresh = 0,
    Expired = 1,
    Claimed = 2,
}

public sealed class PurchasableRewardEventArgs(PurchasableReward? purchasableReward, PurchasableRewardEventType eventType) : EventArgs
{
    public PurchasableReward? PurchasableReward { get; } = purchasableReward;

    public PurchasableRewardEventType EventType { get; } = eventType;
}
