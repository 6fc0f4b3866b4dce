/*
 * Describes one mission of a battle chapter: its costs, requirements, waves and rewards, along
 * with the player's progress on it. Construction copies the mold and then drops an outdated reset
 * count. The owning BattleChapter sets the back link afterwards, so chapter is null until then.
 */
namespace Solvane.GameModel.Data;

public partial class BattleChapterMission : GameData, INameable
{
    public BattleChapterMission(BattleChapterMissionMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        // Yesterday's resets do not count today.
        if (LastCompletedYesterday())
            DailyResets = 0;
    }

    [From("stars")] public int Stars { get; set; }
    [From("last_completed_ts")] public long LastCompletedTime { get; set; }
    [From("daily_completed")] public int DailyCompleted { get; set; }
    [From("total_completed")] public int TotalCompleted { get; set; }
    [From("fewest_turns")] public int FewestTurns { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("first_time_reward")] public Reward? FirstTimeReward { get; set; }
    [From("costs")] public readonly List<Cost> costs = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("rewards")] public readonly List<RandomReward> rewards = [];
    [From("waves")] public readonly List<BattleChapterMissionWave> waves = [];
    [From("maximum_carriers")] public int MaximumCarriers { get; set; }
    [From("daily_resets")] public int DailyResets { get; set; }
    [From("block_autocomplete")] public bool BlockAutocomplete { get; set; }
    [From("block_reset")] public bool BlockReset { get; set; }
    /// <summary>
    /// Not read from the data by a From mark; BattleChapter sets it through SetChapter.
    /// </summary>
    public BattleChapter? chapter;
    [From("daily_completed_limit")] public int DailyCompletedLimit { get; set; }

    public string? GetName() => Name;

    /// <summary>Whether the mission has not been completed today.</summary>
    public bool LastCompletedYesterday() => LastCompletedTime < CommonTimeUtils.GetMidnightYesterday();

    public void SetChapter(BattleChapter value) => chapter = value;
}
