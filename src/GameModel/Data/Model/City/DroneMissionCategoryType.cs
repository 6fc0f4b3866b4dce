/*
 * Tells apart the kinds of drone mission, which DroneMissionCategoryTypeConverter ties to subtype
 * strings.
 */
namespace Solvane.GameModel.Data;

public enum DroneMissionCategoryType
{
    Collect = 0,
    Rescue = 1,
    Salvage = 2,
}
