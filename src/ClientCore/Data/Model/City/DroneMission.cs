namespace Solvane.ClientCore.Data;

public partial class DroneMission : GameData
{
    [From("category")] public DroneMissionCategory? Category { get; set; }
    [From("seconds")] public int Seconds { get; set; }
    [From("tier1_rewards")] public readonly List<RandomReward> tier1Rewards = [];
    [From("tier2_rewards")] public readonly List<RandomReward> tier2Rewards = [];
    [From("tier3_rewards")] public readonly List<RandomReward> tier3Rewards = [];
    [From("tier4_rewards")] public readonly List<RandomReward> tier4Rewards = [];
    [From("tier5_rewards")] public readonly List<RandomReward> tier5Rewards = [];
    [From("tier6_rewards")] public readonly List<RandomReward> tier6Rewards = [];
    [From("tier7_rewards")] public readonly List<RandomReward> tier7Rewards = [];
    [From("tier8_rewards")] public readonly List<RandomReward> tier8Rewards = [];
    [From("tier9_rewards")] public readonly List<RandomReward> tier9Rewards = [];
    [From("tier10_rewards")] public readonly List<RandomReward> tier10Rewards = [];
}
