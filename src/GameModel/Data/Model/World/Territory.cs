/*
 * Ties a list of grid nodes to the uid of one territory.
 */
namespace Solvane.GameModel.Data;

public partial class Territory : GameData
{
    [From("grid")] public readonly List<GridNode> grid = [];
    [From("uid")] public long UniqueId { get; set; }
}
