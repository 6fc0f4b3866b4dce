/*
 * Shows the first daily trial in the header and the others as rows, with the season and a button
 * that doubles the header's reward for a video. Enabling the page and the start of a day build the
 * rows anew through Fill, while trial events only refresh those already there. The video button
 * reads the header's state, so it is updated after Fill.
 */
namespace Solvane.Game.Missions;

/// <summary>The tasks of the day. The first one is for doing the others, and stands above them.</summary>
public sealed class TrialPage : Component
{
    [Wired] private MissionRoutine header = null!;
    [Wired] private SeasonRow season = null!;
    [Wired] private Button watchButton = null!;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect trialView = null!;
    [Wired] private MissionRoutine routineObjectiveComponent = null!;

    private readonly RowList<MissionRoutine, Trial> rows = new();

    public TrialPage()
    {
        this.Follow(hub => hub.TrialEvent, UpdateRows);
        // Midnight begins them anew, in their first order.
        this.WhenDayBegins(Fill);
        this.WhenDayBegins(UpdateVideoButton);
        this.Follow(hub => hub.BattlePassEvent, ShowSeason);
        this.Listen(() => AdManager.Instance.VideoAvailabilityChanged, (_, _) => UpdateVideoButton());
    }

    protected override void HandleEnabled()
    {
        Fill();
        listView.ResetVertical(1);
        UpdateVideoButton();
        ShowSeason();
    }

    private void Fill()
    {
        List<Trial> trials = Player.GetCurrentPlayer()?.GetDailyTrials() ?? [];
        header.Object.SetActive(trials.Count > 0);
        if (trials.Count > 0)
            header.Init(trials[0]);
        // Leaves out the header's trial and those that are neither complete nor can go on. True
        // sorts before false and the sort is stable: of A unfinished, B complete but unclaimed and
        // C claimed, B comes first, then A and C in their old order.
        IEnumerable<Trial> others = trials.Skip(1).Where(trial => trial.IsComplete || MissionUtils.CanGoOn(trial))
            .OrderByDescending(trial => trial is { IsComplete: true, Claimed: false });
        rows.Fill(trialView, routineObjectiveComponent, others, (row, trial) => row.Init(trial));
    }

    private void ShowSeason() => season.Refresh();

    /// <summary>
    /// Neither sorts nor filters again, so a row keeps its place after its claim until the next
    /// Fill.
    /// </summary>
    private void UpdateRows()
    {
        UpdateVideoButton();
        // Fill hides the header when there are no trials and does not initialise it then, so it
        // must not be refreshed.
        if (header.Object.ActiveSelf)
            header.UpdateUIElements();
        foreach (MissionRoutine row in rows.Rows)
            row.UpdateUIElements();
    }

    private void UpdateVideoButton()
    {
        bool isOffered = header.Object.ActiveSelf && !header.IsClaimed
            && AdManager.Instance.HasVideoFor(VideoPlacements.DailyTrialDoubler);
        watchButton.Object.SetActive(isOffered);
        if (isOffered)
            ButtonUtils.ChangeButtonType(header.CanClaim ? ButtonType.GreenActive : ButtonType.Disabled, watchButton);
    }

    private void OnClaimDoubleClick() => AdManager.Instance.ShowVideoAd(VideoPlacements.DailyTrialDoubler, () =>
    {
        // The end of the day may have claimed it meanwhile.
        if (header.CanClaim)
            header.Claim(doubleReward: true);
    });
}
