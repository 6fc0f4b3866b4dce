/*
 * Holds a battle chapter with its missions, rewards and allowed races. The missions key names
 * AddMission as its Each handler, which links a mission back to this chapter.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_chapter", Runtime = typeof(BattleChapter))]
public partial class BattleChapterMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key(Lenient | Quiet)] public string? hard_subtype;
    [Key] public RaceMold[]? races_allowed;
    [Key(Each = nameof(AddMission))] public BattleChapterMissionMold[]? missions;
    [Key] public BattleChapterRewardMold[]? rewards;
    [Key] public bool active;

    /// <summary>
    /// Needs a non-null mission, since it is dereferenced directly.
    /// </summary>
    public void AddMission(BattleChapterMissionMold mission) => mission.SetChapter(this);

    public string? GetName() => name;
}
