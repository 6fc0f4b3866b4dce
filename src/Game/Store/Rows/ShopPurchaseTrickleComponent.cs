namespace Solvane.Game.Store;

/// <summary>Shards now, and more of them every day for some time.</summary>
[LanguageKeys]
public sealed class ShopPurchaseTrickleComponent : ShopPurchaseBaseComponent
{
    private const string BonusKey = "trickle_pack_bonus_shards";
    private const string DailyKey = "trickle_pack_daily_shards";
    private const string RunningKey = "trickle_pack_running";

    [Wired] private Label bonusShardText = null!;
    [Wired] private Label shardText = null!;
    [Wired] private Label runningText = null!;

    private readonly Countdown countdown;
    private long daily;

    public ShopPurchaseTrickleComponent()
    {
        countdown = new Countdown(this) { Format = left => LanguageContext.GetText(RunningKey, TimeUtils.GetTimeDurationText(left)) };
        // The first shards may come after the shop has been told of the purchase.
        this.Follow(hub => hub.PlayerRewardEvent, ShowRunning);
    }

    private int Days => Purchase.Reward?.BonusDailyDays ?? 0;

    public override void Init(Purchase purchase, Sale? sale)
    {
        base.Init(purchase, sale);
        daily = GetDailyShards(purchase);
        bonusShardText.Text = LanguageContext.GetText(BonusKey, Shards);
        shardText.Text = DescribeDays(purchase) ?? "";
        ShowRunning();
    }

    protected override void HandleEnabled() => ShowRunning();

    private static long GetEnd() => Player.GetCurrentPlayer()?.BonusDailyExpireTime ?? 0;

    private void ShowRunning()
    {
        if (Purchase == null)
            return;
        // A second one would not make the days more.
        bool isRunning = GetEnd() > TimerManager.GetServerTimeSeconds();
        Price.Object.SetActive(!isRunning);
        runningText.Object.SetActive(isRunning);
        if (isRunning)
            countdown.Until(GetEnd, runningText, ShowRunning);
    }

    /// <summary>What the pack brings on each of its days.</summary>
    public static long GetDailyShards(Purchase purchase) =>
        purchase.Reward?.BonusDailyReward is { } reward ? Reward.Create(reward).currencies.Find(one => one.Premium)?.Quantity ?? 0 : 0;

    /// <summary>How many shards come each day, and for how long; null for a purchase that is all there at once.</summary>
    public static string? DescribeDays(Purchase purchase) => purchase.Reward is { BonusDailyDays: > 0 and var days }
        ? LanguageContext.GetText(DailyKey, SharedCostUtils.LargeValueFormat(GetDailyShards(purchase)), days)
        : null;

    private void ViewMoreInfo() => TricklePackInfoPanel.Open(GetProductName(), Purchase.GetPremiumCurrency(), daily, Days);
}
