/*
 * Lists the reasons for suspending a player, with Other for the rest.
 */
namespace Solvane.GameModel.Data;

public enum SuspendedReasonType
{
    Swearing = 0,
    Racism = 1,
    Spamming = 2,
    Cheating = 3,
    UnauthorisedAccess = 4,
    Other = 5,
}
