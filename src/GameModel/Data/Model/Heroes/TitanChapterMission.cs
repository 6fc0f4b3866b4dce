/*
 * Carries one mission of a titan chapter: its costs and requirements, the titans and carriers that
 * take part, its rewards, and the record of its completions.
 */
namespace Solvane.GameModel.Data;

public partial class TitanChapterMission : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("last_completed_ts")] public long LastCompletedTime { get; set; }
    [From("total_completed")] public int TotalCompleted { get; set; }
    /// <summary>
    /// Null when there is none; kept apart from rewards, whose entries are of type RandomReward.
    /// </summary>
    [From("first_time_reward")] public Reward? FirstTimeReward { get; set; }
    [From("enemy_titan")] public Titan? EnemyTitan { get; set; }
    [From("player_titan")] public Titan? PlayerTitan { get; set; }
    [From("enemy_carriers")] public readonly List<Carrier> enemyCarriers = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("rewards")] public readonly List<RandomReward> rewards = [];

    public string? GetName() => Name;
}
