/*
 * Holds a battle mission's limits and the progress made in it, with costs, requirements, rewards
 * and waves nested below. The owning chapter is not a keyed value: BattleChapterMold.AddMission
 * passes itself to SetChapter.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_chapter_mission", Runtime = typeof(BattleChapterMission))]
public partial class BattleChapterMissionMold : JsonGameMold, INameable
{
    [Key] public int stars;
    [Key(Lenient | Quiet)] public long last_completed_ts;
    [Key] public int daily_completed;
    [Key] public int total_completed;
    [Key(Lenient | Quiet)] public int fewest_turns;
    [Key] public string? name;
    [Key] public RewardMold? first_time_reward;
    [Key] public CostMold[]? costs;
    [Key] public RequirementMold[]? requirements;
    [Key] public RandomRewardMold[]? rewards;
    [Key] public BattleChapterMissionWaveMold[]? waves;
    [Key] public int maximum_carriers;
    [Key] public int daily_resets;
    [Key] public bool block_autocomplete;
    [Key] public bool block_reset;
    [Key] public int daily_completed_limit;
    /// <summary>
    /// Back-reference to the parent chapter, marked NotCloned and without a Key, so it is null
    /// until SetChapter has run.
    /// </summary>
    [NotCloned] public BattleChapterMold? chapter;

    public void SetChapter(BattleChapterMold value) => chapter = value;

    public string? GetName() => name;
}
