/*
 * Tells how an alliance admits members; an unset status is Closed.
 */
namespace Solvane.GameModel.Data;

public enum AllianceStatus
{
    Closed = 0,
    InviteOnly = 1,
    Open = 2,
}
