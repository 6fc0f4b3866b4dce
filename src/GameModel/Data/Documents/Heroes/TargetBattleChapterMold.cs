/*
 * Pairs a target subtype with a flag telling whether it is active.
 */
namespace Solvane.GameModel.Data;

[Document("target_battle_chapter", Runtime = typeof(TargetBattleChapter))]
public partial class TargetBattleChapterMold : ServerGameMold
{
    [Key] public string? target_subtype;
    [Key] public bool active;
}
