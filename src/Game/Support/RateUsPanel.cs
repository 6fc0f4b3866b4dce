using System.Globalization;

namespace Solvane.Game.Support;

/// <summary>
/// Asks the player to rate the game where it is offered. It asks at most once a week, and nobody who has rated this version; it
/// waits until no window is open.
/// </summary>
public sealed class RateUsPanel : WindowPanel
{
    private const long ReviewPromptDelay = 604_800;

    private static readonly StoredSetting<string> lastReviewVersion = new("lastReviewVersion", "");
    private static readonly StoredSetting<string> lastReviewPromptTime = new("lastReviewPromptTime", "0");

    /// <summary>Nobody is asked twice in a week.</summary>
    public static bool IsDue =>
        TimerManager.GetServerTimeSeconds() - (long.TryParse(lastReviewPromptTime.Value, out long last) ? last : 0) >= ReviewPromptDelay;

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>Where players can say what they think of the game.</summary>
    private static string? ReviewPage => DeploymentSettings.Current.DownloadPage;

    /// <summary>Does nothing where the game is offered nowhere, or when the player has been asked lately.</summary>
    public static void Show()
    {
        if (ReviewPage == null || lastReviewVersion.Value == GameBuildInfo.buildVersion || !IsDue)
            return;
        UIController.ShowWhenFree<RateUsPanel>(_ => NoteAsked(), animate: false);
    }

    internal static void NoteAsked() =>
        lastReviewPromptTime.Value = TimerManager.GetServerTimeSeconds().ToString(CultureInfo.InvariantCulture);

    /// <summary>Does nothing where the game is offered nowhere.</summary>
    internal static void OpenReviewPage()
    {
        if (ReviewPage is not { } page)
            return;
        lastReviewVersion.Value = GameBuildInfo.buildVersion;
        Application.OpenAddress(page);
    }

    private void RateNow()
    {
        OpenReviewPage();
        ActivityManager.Close(false);
    }
}
