/*
 * Lists what an article's gift holds and lets the player claim it. Init must come first, because
 * IsClaimed and the claim click read the news and reward it stores. The claimed state is asked of
 * the player each time and not kept here.
 */
namespace Solvane.Game.Articles;

/// <summary>What comes with an article, for everyone once.</summary>
[LanguageKeys]
public sealed class NewsArticleRewardComponent : Component
{
    private const string ToastHeader = "news_reward_toast_header";

    [Wired] private UIRect listTransform = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;
    [Wired] private SceneObject claimedComponent = null!;
    [Wired] private Button claimButton = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rows = new();
    private News news = null!;
    private Reward reward = null!;

    /// <summary>
    /// Without a player this is false, because null is not equal to true.
    /// </summary>
    public bool IsClaimed => Player.GetCurrentPlayer()?.HasClaimedNewsReward(news.NewsRewardUid) == true;

    public void Init(News article, Reward gift)
    {
        (news, reward) = (article, gift);
        rows.Fill(
            listTransform, rewardTemplate, RewardLines.Of(gift)
                .Order(RewardKind.HeroXp, RewardKind.Currency, RewardKind.Item, RewardKind.Cache, RewardKind.Unit),
            (row, line) => row.Init(line.SpriteName, "x" + SharedCostUtils.LargeValueFormat(line.Quantity), line.Details));
        HandleClaimedState();
    }

    private void HandleClaimedState()
    {
        claimedComponent.SetActive(IsClaimed);
        claimButton.Object.SetActive(!IsClaimed);
    }

    private void OnNewsRewardClaimClick()
    {
        var task = new ClaimNewsRewardTask(news);
        // When the task is refused, the button stays and neither toast nor sound follows.
        if (!this.Try(task))
            return;
        HandleClaimedState();
        // The toast comes only once the task is agreed, so it holds on to this reward in case Init
        // has set another by then. The button and the sound do not wait.
        Reward claimed = reward;
        task.WhenAgreed(() => ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(claimed, ToastHeader)));
        SoundManager.instance?.PlayCollectRewardSFX();
    }
}
