/*
 * Describes a drone mission by its category, its length in seconds and one table of random rewards
 * for each of ten tiers.
 */
namespace Solvane.GameModel.Data;

[Document("drone_mission", Runtime = typeof(DroneMission))]
public partial class DroneMissionMold : JsonGameMold
{
    [Key] public DroneMissionCategoryMold? category;
    [Key] public int seconds;
    /// <summary>
    /// Each tier is a field with its own key, so code that has a tier number must map it onto these
    /// names.
    /// </summary>
    [Key] public RandomRewardMold[]? tier1_rewards;
    [Key] public RandomRewardMold[]? tier2_rewards;
    [Key] public RandomRewardMold[]? tier3_rewards;
    [Key] public RandomRewardMold[]? tier4_rewards;
    [Key] public RandomRewardMold[]? tier5_rewards;
    [Key] public RandomRewardMold[]? tier6_rewards;
    [Key] public RandomRewardMold[]? tier7_rewards;
    [Key] public RandomRewardMold[]? tier8_rewards;
    [Key] public RandomRewardMold[]? tier9_rewards;
    [Key] public RandomRewardMold[]? tier10_rewards;
}
