/*
 * Tells regular period rewards from epic ones; Regular is the default.
 */
namespace Solvane.ClientCore.Data;

public enum PeriodRewardType
{
    Regular = 0,
    Epic = 1,
}
