/*
 * Gives each stance a fixed number; an unset value reads as Friendly.
 */
namespace Solvane.GameModel.Data;

public enum PlayerAlignmentType
{
    Friendly = 0,
    Enemy = 1,
    NonAggression = 2,
}
