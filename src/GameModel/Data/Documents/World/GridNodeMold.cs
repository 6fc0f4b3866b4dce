/*
 * Carries one grid position; MarchMold uses an array of these for its intersects.
 */
namespace Solvane.GameModel.Data;

[Document("grid_node", Runtime = typeof(GridNode))]
public partial class GridNodeMold : JsonGameMold
{
    [Key] public int x;
    [Key] public int y;
}
