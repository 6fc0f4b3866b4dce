/*
 * Describes a battle chapter through the races it admits, its missions and its rewards. The lists
 * start empty, while HardSubtype stays null until one is given.
 */
namespace Solvane.ClientCore.Data;

public partial class BattleChapter : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("hard_subtype")] public string? HardSubtype { get; set; }
    [From("races_allowed")] public readonly List<Race> racesAllowed = [];
    [From("missions")] public readonly List<BattleChapterMission> missions = [];
    [From("rewards")] public readonly List<BattleChapterReward> rewards = [];
    [From("active")] public bool Active { get; set; }

    public string? GetName() => Name;
}
