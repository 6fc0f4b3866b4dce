/*
 * Names the three actions on a third-party link: register, move device, move id.
 */
namespace Solvane.GameModel.Data;

public enum ThirdPartyAction
{
    Register = 0,
    MoveDevice = 1,
    MoveId = 2,
}
