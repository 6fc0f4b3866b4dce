/*
 * Tells three actions apart by fixed numbers; Register is the default.
 */
namespace Solvane.ClientCore.Data;

public enum ThirdPartyAction
{
    Register = 0,
    MoveDevice = 1,
    MoveId = 2,
}
