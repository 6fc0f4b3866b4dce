/*
 * Tells two UI modes apart; an unset value reads as Mobile.
 */
namespace Solvane.Widgets;

public enum UIResolutionMode
{
    Mobile = 0,
    PC = 1,
}
