/*
 * Names two screen layouts, of which UIController.GetResolutionMode returns only Mobile.
 */
namespace Solvane.Game.Hud;

public enum UIResolutionMode
{
    Mobile = 0,
    PC = 1,
}
