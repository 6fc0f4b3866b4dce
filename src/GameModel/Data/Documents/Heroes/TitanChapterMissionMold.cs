/*
 * Sets up a titan battle, with an enemy titan and enemy carriers on one side and a player titan on
 * the other, and records its completion. The first-time reward is kept apart from the random
 * rewards.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan_chapter_mission", Runtime = typeof(TitanChapterMission))]
public partial class TitanChapterMissionMold : ServerGameMold, INameable
{
    [Key] public string? name;
    [Key(Lenient | Quiet)] public long last_completed_ts;
    [Key] public int total_completed;
    [Key] public RewardMold? first_time_reward;
    [Key] public TitanMold? enemy_titan;
    [Key] public TitanMold? player_titan;
    [Key] public CarrierMold[]? enemy_carriers;
    [Key] public CostMold[]? costs;
    [Key] public RequirementMold[]? requirements;
    [Key] public RandomRewardMold[]? rewards;

    public string? GetName() => name;
}
