/*
 * Serves the inbox and the news: takes a reward out of an entry, marks a category as read, and
 * claims the gift of an article. Both kinds of reward go through a task, while marking as read
 * writes to the store through Inbox without one.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Takes the reward out of an inbox entry.</summary>
public sealed class PlayerCollectNotification : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.CollectNotification;

    protected override ServerReply Handle(CommandCall call, Player player) =>
        DoForGood(new CollectNotificationRewardTask(call.Parameters.Long(WireWords.NotificationId), purchaseSubtype: null));
}

/// <summary>The player has looked through one tab of the inbox.</summary>
public sealed class PlayerMarkNotificationsRead : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.MarkNotificationsRead;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Inbox.MarkRead(call.Store, player, (NotificationCategory)call.Parameters.Int(WireWords.NotificationCategory));
        return ServerReply.Success();
    }
}

/// <summary>Claims the gift of a news article.</summary>
public sealed class PlayerClaimNewsReward : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.ClaimNewsReward;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.NewsRewardUid);
        // A player without news and an id that fits no article both give null, so Known refuses
        // them alike before a task is made.
        return Do(new ClaimNewsRewardTask(Known(player.News?.Find(article => article.NewsRewardUid == uid), "news")));
    }
}
