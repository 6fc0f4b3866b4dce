/*
 * Groups titan missions under a named chapter that can be active or not.
 */
namespace Solvane.GameModel.Data;

[Document("titan_chapter", Runtime = typeof(TitanChapter))]
public partial class TitanChapterMold : ServerGameMold, INameable
{
    [Key] public string? name;
    [Key] public bool active;
    [Key] public TitanChapterMissionMold[]? missions;

    public string? GetName() => name;
}
