namespace Solvane.ClientCore.Data;

public partial class Player
{
    public readonly List<Reward> dailyRewards = [];
    public readonly List<RewardBracket> epicPeriodRewards = [];
    public readonly List<RandomReward> highSpinRewards = [];
    public readonly List<RewardBracket> periodRewards = [];
    public readonly List<RandomReward> spinRewards = [];
    [From("last_free_spin_ts")] public long LastFreeSpinTime { get; set; }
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
}
