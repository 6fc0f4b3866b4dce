/*
 * Marks the gift of an article as claimed, grants it to the player, tells the listeners and sends
 * the article's reward uid to the server. Validate reads the same mark, so a gift is claimed once.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Claims the gift that comes with a news article.</summary>
public sealed class ClaimNewsRewardTask(News news) : BaseTask
{
    private const string ClaimedSubtype = "claimed_news_reward";

    /// <summary>Gifts are for those who were there when the article came out.</summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && news.NewsRewardUid > 0
        && news.StartTime >= player.CreatedTime
        && !player.HasClaimedNewsReward(news.NewsRewardUid);

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        // Set before the gift is looked for, so the claim counts even when no gift is found.
        player.SetClaimedNewsReward(new ClaimedNewsReward("reward", ClaimedSubtype) { NewsReward = news.NewsRewardUid });
        NewsReward? gift = player.newsRewards?.Find(one => one.UniqueId == news.NewsRewardUid);
        if (gift == null)
            LogUtils.LogError("Unable to find news reward: " + news.NewsRewardUid);
        else
            player.Controller?.GrantReward(gift.Reward, RewardSource.NewsReward);
        // Raised in either case; listeners get a null gift when none was found.
        SharedPlayerUtils.Raise(hub => hub.InvokeNewsEvent(new NewsRewardEventArgs(news, NewsEventType.RewardClaimed, gift)));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.ClaimNewsReward).Add(WireWords.NewsRewardUid, news.NewsRewardUid).Build();
}
