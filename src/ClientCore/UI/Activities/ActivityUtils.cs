namespace Solvane.ClientCore.UI;

public static class ActivityUtils
{
    /// <summary>What the top window shows, when it is a frame with exchangeable content.</summary>
    public static ContentPanel? GetActivePanel() =>
        (ActivityManager.GetCurrentPanel() as ContentWindow)?.GetContentPanel();
}
