/*
 * Names the screen layouts; UIController.GetResolutionMode answers Mobile on every call.
 */
namespace Solvane.Game.UI;

public enum UIResolutionMode
{
    Mobile = 0,
    PC = 1,
}
