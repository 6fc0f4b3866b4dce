using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>A march has collected what a location had to give.</summary>
public class InteractCollectMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly string? subtype = notification.GetData(Subtype);
    public readonly RewardMold? randomReward = notification.ParseRewardMold(RandomRewardPrefix);
    public readonly int randomRewardQuantity = notification.ParseRewardQuantity(RandomRewardPrefix);
    private Reward? randomRewardCached;

    /// <summary>The same object each time.</summary>
    public Reward? GetRandomReward() => randomRewardCached ??= (Reward?)randomReward;
}

/// <summary>A march has gathered what a field holds.</summary>
public sealed class InteractGatherMarchNotification(Notification notification) : InteractCollectMarchNotification(notification)
{
    public readonly RewardMold? heroReward = notification.ParseRewardMold(HeroRewardPrefix);
    public readonly int heroRewardQuantity = notification.ParseRewardQuantity(HeroRewardPrefix);
    private Reward? heroRewardCached;

    /// <inheritdoc cref="InteractCollectMarchNotification.GetRandomReward"/>
    public Reward? GetHeroReward() => heroRewardCached ??= (Reward?)heroReward;
}
