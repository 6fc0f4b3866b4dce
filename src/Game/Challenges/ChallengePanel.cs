namespace Solvane.Game.Challenges;

/// <summary>The events that all players take part in: those that are over, those that run, and those to come.</summary>
public sealed class ChallengePanel : WindowPanel
{
    [Wired] private TabSet tabContainer = null!;

    private enum ChallengeTab
    {
        PastChallenge = 0,
        CurrentChallenge = 1,
        FutureChallenge = 2,
    }

    /// <summary>"1d 03h 05m", "9h 05m 09s", "05m 09s"</summary>
    public static string GetFormattedTime(long seconds) => TimeUtils.GetTimeRemaining(seconds, padsNoHours: true);

    public static string GetChallengeTimeRemaining(Challenge challenge) =>
        GetFormattedTime(challenge.EndTime - TimerManager.GetServerTimeSeconds());

    public static string GetChallengeStartTime(Challenge challenge) =>
        GetFormattedTime(challenge.StartTime - TimerManager.GetServerTimeSeconds());

    /// <summary>Who comes back from another window goes on with the challenge that is open. Who opens this one anew sees all.</summary>
    public override void OnPanelActivityAdd()
    {
        base.OnPanelActivityAdd();
        List<AbstractChallengePanel> pages = [];
        Object.GetAll(pages, inactive: true);
        pages.ForEach(page => page.Forget());
    }

    protected override void HandleEnabled() =>
        this.EachSecond(nameof(PopulatePreviousChallengeText), PopulatePreviousChallengeText, beginsNow: true);

    protected override void HandleDisabled() => CancelAll();

    /// <summary>Counts on its tab the events whose rewards wait.</summary>
    private void PopulatePreviousChallengeText() =>
        tabContainer.Tabs[(int)ChallengeTab.PastChallenge].SetNotificationCount(
            PanelPastChallenge.CalculateRewardCount(), isCappedLow: true);
}
