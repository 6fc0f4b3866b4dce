/*
 * Tells solo, alliance and training missions apart by fixed numbers.
 */
namespace Solvane.GameModel.Data;

public enum MissionCategoryType
{
    Solo = 0,
    Alliance = 1,
    Training = 2,
}
