/*
 * Describes one mission a drone can fly: its length and ten reward lists, one for each drone tier.
 * Drone.Start takes Seconds as the length of the mission timer, while the end itself comes from
 * the drone's CompleteTime. GetRewards picks one list by tier and turns its lazy entries into
 * rewards.
 */
namespace Solvane.GameModel.Data;

public partial class DroneMission : GameData
{
    [From("category")] public DroneMissionCategory? Category { get; set; }
    [From("seconds")] public int Seconds { get; set; }
    [From("tier1_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier1Rewards = [];
    [From("tier2_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier2Rewards = [];
    [From("tier3_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier3Rewards = [];
    [From("tier4_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier4Rewards = [];
    [From("tier5_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier5Rewards = [];
    [From("tier6_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier6Rewards = [];
    [From("tier7_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier7Rewards = [];
    [From("tier8_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier8Rewards = [];
    [From("tier9_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier9Rewards = [];
    [From("tier10_rewards")] private readonly List<LazyInstance<RandomReward, RandomRewardMold>> tier10Rewards = [];

    /// <summary>What a drone of the tier may find, from 1 to 10.</summary>
    public List<RandomReward> GetRewards(int tier)
    {
        // The order matters: a list's place in this array, plus one, is its tier.
        List<LazyInstance<RandomReward, RandomRewardMold>>[] tiers =
        [
            tier1Rewards, tier2Rewards, tier3Rewards, tier4Rewards, tier5Rewards,
            tier6Rewards, tier7Rewards, tier8Rewards, tier9Rewards, tier10Rewards,
        ];
        // A tier out of range is clamped, so 0 reads tier1Rewards and 12 reads tier10Rewards; tier
        // 3 reads index 2. OfType drops null instances, so the result can be shorter than the
        // list.
        return [.. tiers[Math.Clamp(tier, 1, tiers.Length) - 1].Select(lazy => lazy.GetInstance()).OfType<RandomReward>()];
    }
}
