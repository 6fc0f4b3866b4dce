namespace Solvane.GameModel.Tasks;

/// <summary>Takes the reward out of an inbox entry.</summary>
/// <param name="notificationUid">The entry.</param>
/// <param name="purchaseSubtype">What was bought, when the reward is the goods of a purchase.</param>
public sealed class CollectNotificationRewardTask(long notificationUid, string? purchaseSubtype) : BaseTask
{
    private Notification? Entry => Player.GetCurrentPlayer()?.notifications.Find(entry => entry.Id == notificationUid);

    public override bool Validate() => Entry?.Reward != null;

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || Entry is not { Reward: { } reward } entry)
            return false;
        var source = (RewardSource)entry.RewardSource;
        player.Controller?.GrantReward(reward, source);
        CorePlayerEvents.FirePlayerRewardEvent(purchaseSubtype == null
            ? new PlayerRewardLiteralEventArgs(reward, source)
            : new PlayerPurchaseRewardEventArgs(reward, source, purchaseSubtype));
        entry.Reward = null;
        // A player who has taken the reward knows what the entry says.
        entry.Read = true;
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.CollectNotification).Add(WireWords.NotificationId, notificationUid).Recoverable().Build();
}
