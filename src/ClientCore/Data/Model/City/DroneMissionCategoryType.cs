/*
 * Lists the drone mission categories; an unset value reads as Collect.
 */
namespace Solvane.ClientCore.Data;

public enum DroneMissionCategoryType
{
    Collect = 0,
    Rescue = 1,
    Salvage = 2,
}
