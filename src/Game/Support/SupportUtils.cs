namespace Solvane.Game.Support;

/// <summary>Opens the window in which players write to support.</summary>
public static class SupportUtils
{
    private const string ProductTag = "Solvane";

    public static string GetSupportPlatformTag() => HostPlatform.Current.PlatformWord;

    public static List<string> GetDefaultTags() => AddDefaultTags(null);

    /// <summary>Platform and product stand before all others.</summary>
    public static List<string> AddDefaultTags(IEnumerable<string>? tags) => [GetSupportPlatformTag(), ProductTag, .. tags ?? []];

    /// <summary>A ticket that has something to say already.</summary>
    public static void SendSupportRequest(IEnumerable<string> tags, IReadOnlyDictionary<string, string>? data, Action? onClosed = null)
    {
        if (UIController.Window<SupportPanel>() is not { } window)
            return;
        window.Init(AddDefaultTags(tags), data, onClosed);
        ActivityManager.Show(window, PanelType.Popup, true);
    }
}
