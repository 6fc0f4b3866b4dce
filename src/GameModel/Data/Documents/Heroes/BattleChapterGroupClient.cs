/*
 * Holds the title and requirement text of a chapter group, and names a hard-mode subtype by string
 * rather than by reference.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_chapter_group", Client = true)]
public partial class BattleChapterGroupClient : ClientGameMold
{
    [Key] public TranslateEntryClient? display_name;
    [Key(Lenient | Quiet)] public string? hard_mode_subtype;
    [Key] public TranslateEntryClient? requirement_description;
}
