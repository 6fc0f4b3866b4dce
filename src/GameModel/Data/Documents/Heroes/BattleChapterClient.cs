/*
 * Gives the display side of a battle chapter; BattleChapterMold declares the same "battle_chapter"
 * document name for the runtime side.
 */
namespace Solvane.GameModel.Data;

[Document("battle_chapter", Client = true)]
public partial class BattleChapterClient : ClientGameMold
{
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public BattleChapterGroupClient? group;
    [Key] public int visual_index;
    [Key] public SpriteRefClient? hud_sprite;
}
