namespace Solvane.Game.Support;

/// <summary>Opens the window in which players write to support, and tells them whether their words have arrived.</summary>
[LanguageKeys]
public static class SupportUtils
{
    private const string ProductTag = "Solvane";
    private const string SupportError = "support_error";
    private const string SupportErrorAlone = "support_error_alone";
    private const string MessageKept = "support_message_kept";

    public static string GetSupportPlatformTag() => HostPlatform.Current.PlatformWord;

    public static List<string> GetDefaultTags() => AddDefaultTags(null);

    /// <summary>Platform and product stand before all others.</summary>
    public static List<string> AddDefaultTags(IEnumerable<string>? tags) => [GetSupportPlatformTag(), ProductTag, .. tags ?? []];

    /// <summary>A ticket that has something to say already.</summary>
    public static void SendSupportRequest(IEnumerable<string> tags, IReadOnlyDictionary<string, string>? data, Action? onClosed = null)
    {
        UIController.Show<SupportPanel>(window => window.Init(AddDefaultTags(tags), data, onClosed), PanelType.Popup);
    }

    /// <param name="isTaken">Whether the letter has arrived.</param>
    /// <param name="thanks">What somebody who answers letters has to say.</param>
    /// <param name="whenRead">Called when the player has read that it has arrived.</param>
    public static void Tell(bool isTaken, string thanks, Action whenRead)
    {
        if (!isTaken && DeploymentSettings.Current.SupportPage is { } page)
            Notices.Error(SupportError, page);
        else if (!isTaken)
            Notices.Error(SupportErrorAlone);
        else if (Notices.Show(NotificationBoxStyle.Success, "success_text", DeploymentSettings.Current.IsOwnServer
            ? MessageKept
            : thanks) is { } box)
            box.ResultEvent += (_, _) => whenRead();
        else
            whenRead();
    }
}
