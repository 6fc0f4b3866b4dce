/*
 * Lists the reasons for muting, numbered explicitly, with Other for the rest.
 */
namespace Solvane.GameModel.Data;

public enum MutedReasonType
{
    Swearing = 0,
    Racism = 1,
    Spamming = 2,
    Other = 3,
}
