/*
 * Describes a drone mission with its category, duration and a separate list of random rewards for
 * each of ten tiers. GetRewards turns a tier number into the right list.
 */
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

    /// <summary>What a drone of the tier may find, from 1 to 10.</summary>
    public List<RandomReward> GetRewards(int tier)
    {
        // The order here maps tier to list, so a new tier must go at the end. These are the
        // mission's own lists, and a caller that changes the result changes the mission.
        List<RandomReward>[] tiers =
        [
            tier1Rewards, tier2Rewards, tier3Rewards, tier4Rewards, tier5Rewards,
            tier6Rewards, tier7Rewards, tier8Rewards, tier9Rewards, tier10Rewards,
        ];
        // Out-of-range tiers take the nearest end: 0 becomes 1 and reads index 0, 12 becomes 10
        // and reads index 9.
        return tiers[Math.Clamp(tier, 1, tiers.Length) - 1];
    }
}
