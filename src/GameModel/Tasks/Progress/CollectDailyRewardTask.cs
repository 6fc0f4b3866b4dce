namespace Solvane.GameModel.Tasks;

/// <summary>Collects the day's reward, or the same once more. The first time of a day also pays for signing in day after day.</summary>
public sealed class CollectDailyRewardTask : BaseTask
{
    // A day without a reward is refused here, since nothing that follows could be sent.
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { dailyRewards.Count: > 0 } player && player.CanCollectDailyReward();

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        long today = CommonTimeUtils.GetMidnightYesterday();
        player.LastDailyDouble = player.LastDailyRewardTime >= today;
        Reward? reward = player.LastDailyDouble ? player.GetDoubleDailyReward() : player.GetDailyReward();
        if (!player.LastDailyDouble)
            ContinueStreak(player);
        if (reward == null)
            return false;
        player.Controller?.GrantReward(reward, RewardSource.DailyReward);
        player.AddTrialProgress(TrialSource.CollectDailyReward, 1);
        SharedPlayerUtils.Raise(hub => hub.InvokePlayerRewardEvent(new PlayerRewardLiteralEventArgs(reward, RewardSource.DailyReward)));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.CollectDaily).Build();

    private static void ContinueStreak(Player player)
    {
        long days = player.GetDailyRewardStreak() + 1;
        if (player.GetPlayerVipNextDailyPoints() is > 0 and var points)
            player.AddVipPoints(points);
        Counter? streak = player.GetCounter(Counter.ConsecutiveVIPPoints);
        streak?.Add(days - streak.Quantity);
        player.AdjustCounter(Counter.Dailies, 1);
        player.LastDailyRewardTime = TimerManager.GetServerTimeSeconds();
    }
}
