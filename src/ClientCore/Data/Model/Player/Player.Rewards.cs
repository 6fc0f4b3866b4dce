/*
 * Holds the player's reward tables and the state of daily, period and spin rewards. The five
 * tables are built once by the private constructor from the mold and are exposed as read-only
 * lists, whereas the times, flags and counts beside them are bound to data keys and can change.
 * The getters for daily and spin rewards return their table directly; those for period rewards go
 * through GetRewardBracket.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    /// <summary>
    /// Like the other four tables, comes from the private constructor and is never null.
    /// </summary>
    public readonly IReadOnlyList<Reward> dailyRewards;
    public readonly IReadOnlyList<RewardBracket> epicPeriodRewards;
    public readonly IReadOnlyList<RandomReward> highSpinRewards;
    public readonly IReadOnlyList<RewardBracket> periodRewards;
    public readonly IReadOnlyList<RandomReward> spinRewards;
    [From("last_free_spin_ts")] public long LastFreeSpinTime { get; set; }
    [From("bonus_daily_expire_ts")] public long BonusDailyExpireTime { get; set; }
    /// <summary>
    /// Null while no bonus reward is named.
    /// </summary>
    [From("bonus_daily_reward")] public string? BonusDailyReward { get; set; }
    [From("high_spin_enabled")] public bool HighSpinEnabled { get; set; }
    [From("last_bonus_daily_ts")] public long LastBonusDailyTime { get; set; }
    [From("last_daily_double")] public bool LastDailyDouble { get; set; }
    [From("last_daily_reward_ts")] public long LastDailyRewardTime { get; set; }
    [From("next_period_ts")] public long NextPeriodTime { get; set; }
    [From("next_period_type")] public int NextPeriodType { get; set; }
    [From("periods_claimed")] public int PeriodsClaimed { get; set; }
    [From("timezone_rewards")] public readonly List<TimezoneReward> timezoneRewards = [];

    public IReadOnlyList<Reward> GetDailyRewardList() => dailyRewards;

    public int GetDailyRewardIndex() => throw new NotImplementedException();

    public Reward? GetDailyReward() => throw new NotImplementedException();

    public Reward? GetDoubleDailyReward() => throw new NotImplementedException();

    public bool CanOpenDailyRewardPanel() => throw new NotImplementedException();

    public bool CanCollectDailyReward() => throw new NotImplementedException();

    public long GetNextDailyRewardTime() => throw new NotImplementedException();

    public bool CanOpenDailyBoosterPanel() => throw new NotImplementedException();

    public bool CanCollectBonusReward() => throw new NotImplementedException();

    public bool CanCollectPeriodReward() => throw new NotImplementedException();

    /// <summary>
    /// Passes the regular table on; GetEpicPeriodRewards differs only in the table it passes. The
    /// return type allows null, so callers must check.
    /// </summary>
    public IReadOnlyList<Reward>? GetPeriodRewards() => GetRewardBracket(periodRewards);

    public IReadOnlyList<Reward>? GetEpicPeriodRewards() => GetRewardBracket(epicPeriodRewards);

    public IReadOnlyList<Reward>? GetRewardBracket(IReadOnlyList<RewardBracket> brackets) => throw new NotImplementedException();

    public bool HasFreeSpin() => throw new NotImplementedException();

    /// <summary>
    /// Returns the ordinary table whatever HighSpinEnabled says; the caller chooses between this
    /// and GetHighSpinRewards.
    /// </summary>
    public IReadOnlyList<RandomReward> GetSpinRewards() => spinRewards;

    public IReadOnlyList<RandomReward> GetHighSpinRewards() => highSpinRewards;

    public bool CanCollectResourceRewards() => throw new NotImplementedException();
}
