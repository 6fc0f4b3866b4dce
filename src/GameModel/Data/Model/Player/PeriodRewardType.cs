/*
 * Tells the regular series of period rewards from the epic one.
 */
namespace Solvane.GameModel.Data;

public enum PeriodRewardType
{
    Regular = 0,
    Epic = 1,
}
