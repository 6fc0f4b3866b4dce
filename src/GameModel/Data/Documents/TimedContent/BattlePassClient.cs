/*
 * Adds two sprite references under the document name that BattlePassMold also uses.
 */
namespace Solvane.GameModel.Data;

[Document("battle_pass", Client = true)]
public partial class BattlePassClient : ClientGameMold
{
    [Key] public SpriteRefClient? sprite;
    [Key] public SpriteRefClient? icon_sprite;
}
