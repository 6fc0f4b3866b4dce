namespace Solvane.Game.Store;

/// <summary>Hands out the shards that a pack brings on each of its days.</summary>
[LanguageKeys]
public sealed class DailyShardBoosterRewardPanel : WindowPanel
{
    private const string DayKey = "day_capital";
    private const int Days = 14;

    [Wired] private Label dayText = null!;
    [Wired] private Label valueText = null!;

    public override bool DarkBlur => true;

    /// <summary>Opens as soon as no other window is open, if today's shards are still there.</summary>
    public static void Offer()
    {
        if (CanCollect())
            UIController.ShowWhenFree<DailyShardBoosterRewardPanel>(isNeeded: window => CanCollect() && window.Init());
    }

    /// <summary>Collects what still lies in the open window, or waits behind others, before the next day takes its place.</summary>
    public static void CollectLeft()
    {
        if (!CanCollect() || UIController.Window<DailyShardBoosterRewardPanel>() is not { } window)
            return;
        window.OnPanelActivityRemove();
        window.CloseAlone();
    }

    /// <summary>False when there is nothing to hand out.</summary>
    public bool Init()
    {
        if (Player.GetCurrentPlayer() is not { BonusDailyReward: { } subtype } player)
            return false;
        if (MoldManager.Get()?.FindMold<RewardMold>(subtype) is not { } mold)
        {
            LogUtils.LogError($"Reward mold: {subtype} could not be found!");
            return false;
        }

        if (((Reward)mold).currencies.FirstOrDefault() is not { } currency)
        {
            LogUtils.LogError($"Reward mold: {subtype} has no currency to add!");
            return false;
        }

        valueText.Text = SharedCostUtils.LargeValueFormat(currency.Quantity);
        long day = Days - ((player.BonusDailyExpireTime - TimerManager.GetServerTimeSeconds()) / CommonTimeUtils.SecondsPerDay);
        dayText.Text = $"{LanguageContext.GetText(DayKey)} {day} / {Days}";
        return true;
    }

    /// <summary>
    /// Closing the window without the button collects the shards as well, for nothing offers them again before the next start.
    /// </summary>
    public override void OnPanelActivityRemove()
    {
        if (!CanCollect())
            return;
        var task = new CollectDailyBonusRewardTask();
        task.RequestFailedEvent.Add((sender, _) => Refusals.TellAnywhere(task, sender as NetCommandRequest));
        task.Execute();
    }

    private static bool CanCollect() =>
        Player.GetCurrentPlayer() is { } player && player.CanOpenDailyBoosterPanel() && player.CanCollectBonusReward();

    private void OnCollectClick()
    {
        if (this.Try(new CollectDailyBonusRewardTask()))
            ActivityManager.Back();
    }
}
