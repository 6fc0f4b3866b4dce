/*
 * Groups a chapter's missions under a name, with a flag for whether it is active.
 */
namespace Solvane.GameModel.Data;

public partial class TitanChapter : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("active")] public bool Active { get; set; }
    [From("missions")] public readonly List<TitanChapterMission> missions = [];

    public string? GetName() => Name;
}
