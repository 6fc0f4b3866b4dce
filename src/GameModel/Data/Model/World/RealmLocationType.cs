/*
 * Sorts what stands on a tile into kinds; StagingMarch checks its target for TerritoryNode.
 */
namespace Solvane.GameModel.Data;

public enum RealmLocationType
{
    City = 0,
    Location = 1,
    TerritoryNode = 2,
    Placeholder = 3,
}
