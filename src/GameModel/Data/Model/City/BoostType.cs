/*
 * Names the kinds of timed work for boosts; Any is the default.
 */
namespace Solvane.GameModel.Data;

public enum BoostType
{
    Any = 0,
    Research = 1,
    Structure = 2,
    ProductionQueue = 3,
    Mission = 4,
}
