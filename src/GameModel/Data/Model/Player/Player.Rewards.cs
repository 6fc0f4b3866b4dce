/*
 * Decides which daily, bonus, period and spin rewards the player may take and when. The place in
 * the daily cycle comes from the Dailies counter, while the stored times are compared with server
 * time or day boundaries to tell whether something is due. Period rewards are chosen by
 * headquarters level through GetRewardBracket. The methods here only answer questions; granting a
 * reward and updating counter and times is up to the caller.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    public readonly IReadOnlyList<Reward> dailyRewards;
    public readonly IReadOnlyList<RewardBracket> epicPeriodRewards;
    public readonly IReadOnlyList<RandomReward> highSpinRewards;
    public readonly IReadOnlyList<RewardBracket> periodRewards;
    public readonly IReadOnlyList<RandomReward> spinRewards;
    [From("bonus_daily_expire_ts")] public long BonusDailyExpireTime { get; set; }
    [From("bonus_daily_reward")] public string? BonusDailyReward { get; set; }
    [From("high_spin_enabled")] public bool HighSpinEnabled { get; set; }
    [From("last_bonus_daily_ts")] public long LastBonusDailyTime { get; set; }
    [From("last_daily_double")] public bool LastDailyDouble { get; set; }
    [From("last_daily_reward_ts")] public long LastDailyRewardTime { get; set; }
    [From("next_period_ts")] public long NextPeriodTime { get; set; }
    [From("next_period_type")] public int NextPeriodType { get; set; }
    [From("periods_claimed")] public int PeriodsClaimed { get; set; }
    [From("timezone_rewards")] public readonly List<TimezoneReward> timezoneRewards = [];
    private long lastFreeSpinTimeStamp;

    [From("last_free_spin_ts")]
    public long LastFreeSpinTime
    {
        get => lastFreeSpinTimeStamp;
        set
        {
            // Stored before the event is raised, so listeners read the new time. Without a
            // controller the value changes silently.
            lastFreeSpinTimeStamp = value;
            if (controller != null)
                SharedPlayerUtils.Raise(hub => hub.InvokeMinigameEvent(new CasinoEventArgs(CasinoEventType.FreeSpinUpdate)));
        }
    }

    /// <summary>Where in the cycle of rewards the player is; every first collection of a day moves on.</summary>
    public int GetDailyRewardIndex()
    {
        // With 7 rewards and 9 collections the index is 9 % 7 = 2, the third reward. An empty list
        // skips the modulo, which would divide by zero.
        long collected = GetCounterQuantity(Counter.Dailies);
        return (int)(dailyRewards.Count == 0 ? collected : collected % dailyRewards.Count);
    }

    public Reward? GetDailyReward() => dailyRewards.At(GetDailyRewardIndex());

    /// <summary>The day's reward once more. Its first collection has already moved the cycle on.</summary>
    public Reward? GetDoubleDailyReward()
    {
        long collected = GetCounterQuantity(Counter.Dailies);
        // With 7 rewards and 9 collections this is (9 - 1) % 7 = 1, one place behind
        // GetDailyRewardIndex. Before the first collection there is nothing to double, and the
        // index would be -1, hence null.
        return dailyRewards.Count == 0 || collected < 1 ? null : dailyRewards[(int)((collected - 1) % dailyRewards.Count)];
    }

    public bool CanOpenDailyRewardPanel() => IsBeforeToday(LastDailyRewardTime);

    /// <summary>A day's reward can be taken twice.</summary>
    public bool CanCollectDailyReward() => IsBeforeToday(LastDailyRewardTime) || !LastDailyDouble;

    /// <summary>
    /// Seconds left until the midnight that GetMidnight gives, and 0 rather than a negative number
    /// once it has passed.
    /// </summary>
    public long GetNextDailyRewardTime() => Math.Max(0, CommonTimeUtils.GetMidnight() - TimerManager.GetServerTimeSeconds());

    public bool CanOpenDailyBoosterPanel() => IsBeforeToday(LastBonusDailyTime);

    /// <summary>
    /// The expiry second itself is already too late, and a reward must have been set.
    /// </summary>
    public bool CanCollectBonusReward() =>
        IsBeforeToday(LastBonusDailyTime) && TimerManager.GetServerTimeSeconds() < BonusDailyExpireTime && BonusDailyReward != null;

    public bool CanCollectPeriodReward() => TimerManager.GetServerTimeSeconds() >= NextPeriodTime;

    public IReadOnlyList<Reward>? GetPeriodRewards() => GetRewardBracket(periodRewards);

    public IReadOnlyList<Reward>? GetEpicPeriodRewards() => GetRewardBracket(epicPeriodRewards);

    /// <summary>The rewards for the level of the player's headquarters; of brackets that overlap the last one holds.</summary>
    public IReadOnlyList<Reward>? GetRewardBracket(IReadOnlyList<RewardBracket> brackets)
    {
        // The level falls back to 0 when there is no home city, no city service or no
        // headquarters.
        int level = GetHome() is { } home
            ? SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetHQStructure(home)?.Level ?? 0
            : 0;
        // Both bounds belong to the bracket: with 1 to 5 and 5 to 10 in that order, level 5 gets
        // the second.
        if (brackets.LastOrDefault(one => one.MinCoreLevel <= level && level <= one.MaxCoreLevel) is { } bracket)
            return bracket.rewards;
        // Reached when no bracket covers the level, an empty list included; callers must be ready
        // for null.
        LogUtils.LogError("Unable to find the correct bracket for headquarter level: " + level);
        return null;
    }

    public bool HasFreeSpin() => IsBeforeToday(LastFreeSpinTime);

    /// <summary>
    /// False as well when there is no home city or its reward list is null.
    /// </summary>
    public bool CanCollectResourceRewards() => GetHome()?.resourceRewards is { Count: > 0 };

    // Days begin at midnight, universal time.
    private static bool IsBeforeToday(long time) => time < CommonTimeUtils.GetMidnightYesterday();
}
