/*
 * Looks windows up among those the UI controller already knows; without a controller Known gives
 * null and IsOpen false.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Asks for windows without making them.</summary>
internal static class TutorialWindows
{
    public static T? Known<T>()
        where T : WindowPanel => UIController.GetUIController()?.Windows.Known<T>();

    public static bool IsOpen<T>()
        where T : WindowPanel => Known<T>() is { Object.ActiveInHierarchy: true };
}
