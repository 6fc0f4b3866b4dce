/*
 * Tells teleporting out from teleporting in, with Idle as the default value.
 */
namespace Solvane.GameModel.Data;

public enum TeleportType
{
    Idle = 0,
    TeleportOut = 1,
    TeleportIn = 2,
}
