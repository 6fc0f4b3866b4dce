/*
 * Client-side document with a territory node's width, height and sprite; the sprite is marked
 * NotCloned.
 */
namespace Solvane.GameModel.Data;

[Document("territory_node", Client = true)]
public partial class TerritoryNodeClient : ClientGameMold
{
    [Key] public int width;
    [Key] public int height;
    [Key, NotCloned] public SpriteRefClient? sprite;
}
