/*
 * Names the states of a timezone reward; Unavailable is zero and thus the default.
 */
namespace Solvane.GameModel.Data;

public enum TimezoneRewardState
{
    Unavailable = 0,
    Active = 1,
    Claimed = 2,
    Expired = 3,
    Future = 4,
}
