/*
 * Describes a battle chapter with its missions, star rewards and allowed races. Missions point
 * back to their chapter, so the link has to be set whenever one joins the list.
 */
namespace Solvane.GameModel.Data;

public partial class BattleChapter : GameData, INameable
{
    public BattleChapter(BattleChapterMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        // CopyFrom fills the list without going through AddMission, so the back links are set
        // here, once the missions are there.
        missions.ForEach(one => one.SetChapter(this));
    }

    [From("name")] public string Name { get; set; } = "";
    [From("hard_subtype")] public string? HardSubtype { get; set; }
    [From("races_allowed")] public readonly List<Race> racesAllowed = [];
    [From("missions")] public readonly List<BattleChapterMission> missions = [];
    [From("rewards")] public readonly List<BattleChapterReward> rewards = [];
    [From("active")] public bool Active { get; set; }

    public string? GetName() => Name;

    public void AddMission(BattleChapterMission mission)
    {
        missions.Add(mission);
        mission.SetChapter(this);
    }
}
