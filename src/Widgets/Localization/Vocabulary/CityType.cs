/*
 * Tells home cities from outposts; home is 0 and so the default value.
 */
namespace Solvane.Widgets.Localization;

public enum CityType
{
    home,
    outpost,
}
