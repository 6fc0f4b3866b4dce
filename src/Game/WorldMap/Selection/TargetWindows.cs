namespace Solvane.Game.WorldMap;

/// <summary>Windows about something that stands on the world map, where others can change it or take it away.</summary>
public static class TargetWindows
{
    /// <summary>
    /// Declared in the window's constructor. The window shows what the map knows now, and closes with a word when its target has gone.
    /// </summary>
    /// <param name="window">The window.</param>
    /// <param name="isGone">Whether nothing is left to show.</param>
    /// <param name="refresh">Looks at the target again.</param>
    public static void FollowTarget(this WindowPanel window, Func<bool> isGone, Action refresh) => window.WhenMapChanges(() =>
    {
        if (!isGone())
        {
            refresh();
            return;
        }

        ActivityManager.Remove(window.GetType(), includeContentPanels: false);
        Notices.Error(Error.LocationMismatch);
    });
}
