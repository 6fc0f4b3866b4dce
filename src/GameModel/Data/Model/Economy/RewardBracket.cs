/*
 * Holds the rewards for a range of core levels, given by its two bounds.
 */
namespace Solvane.GameModel.Data;

public partial class RewardBracket : GameData
{
    [From("min_core_level")] public int MinCoreLevel { get; set; }
    [From("max_core_level")] public int MaxCoreLevel { get; set; }
    [From("rewards")] public readonly List<Reward> rewards = [];
}
