/*
 * Lists the missions of one category and keeps their rows in step with the game's events. Refresh
 * picks, sorts and fills the rows anew, then hands over to UpdateRows, which gives each row its
 * state. Events that can change which missions are listed go through Refresh, while changes of
 * bonuses or items need just UpdateRows. The rows themselves hold the listed missions, and whether
 * one is in progress is read from there.
 */
namespace Solvane.Game.Missions;

/// <summary>The missions of a category. What can be claimed comes first, and one is under way at a time.</summary>
public sealed class MissionPage : Component
{
    [Wired] private MissionCategoryType missionCategoryType;
    [Wired] private ScrollView listView = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelMissionDailyAlliance dailyAllianceMissionComponent = null!;
    [Wired] private UIRect emptyNote = null!;

    /// <summary>In place of the missions that only members of an alliance can start.</summary>
    [Wired] private UIRect? allianceMissionsBlocker;

    /// <summary>Beside it for who has started one before leaving their alliance.</summary>
    [Wired] private UIRect? waitingNote;

    private readonly RowList<ComponentPanelMissionDailyAlliance, Mission> rows = new();

    public MissionPage()
    {
        this.Listen(hub => hub.MissionEvent, (_, args) => OnMissionEvent(args));
        this.WhenBonusesChange(UpdateRows);
        this.Follow(hub => hub.ItemEvent, UpdateRows);
        this.Follow(hub => hub.AllianceEvent, Refresh);
        this.Listen(() => AdManager.Instance.VideoAvailabilityChanged, (_, _) => FollowVideos());
        this.WhenDayBegins(FollowVideos);
    }

    private bool IsBlocked => Player.GetCurrentPlayer() is not { } player || !MissionUtils.IsOpen(player, missionCategoryType);

    protected override void HandleEnabled()
    {
        Refresh();
        listView.ResetVertical(1);
    }

    private void Refresh()
    {
        // Taken before the block is applied, because waitingNote must also see started missions
        // that a blocked page does not list.
        Mission[] known = [.. (Player.GetCurrentPlayer()?.missions ?? [])
            .Where(one => MissionCategoryTypeConverter.Get(one.Category?.subtype) == missionCategoryType)];
        allianceMissionsBlocker?.Object.SetActive(IsBlocked);
        waitingNote?.Object.SetActive(Array.Exists(known, mission => mission.IsStarted()));
        // False sorts before true, so Duration 0 comes ahead of longer missions. An idle one, a
        // video one, one in progress and a completed one end up as completed, video, in progress,
        // idle.
        IEnumerable<Mission> missions = (IsBlocked ? [] : known)
            .Where(one => one.Duration > 0 || AdManager.Instance.HasVideoFor(VideoPlacements.DailyMissionReward))
            .OrderByDescending(mission => mission.IsCompleted())
            .ThenBy(mission => mission.Duration > 0)
            .ThenByDescending(mission => mission.IsInProgress());
        rows.Fill(scrollView, dailyAllianceMissionComponent, missions, (row, mission) => row.CreateMissionDailyAlliance(mission));
        UpdateRows();
    }

    /// <summary>The mission for which a video is being watched stays until its end.</summary>
    private void FollowVideos()
    {
        if (!AdManager.Instance.IsVideoShowing)
            Refresh();
    }

    private void UpdateRows()
    {
        bool areLeaving = Player.GetCurrentPlayer()?.Controller?.GetMissionController().IsExpired() == true;
        // Looks at the listed missions, so one in progress in another category does not hold these
        // up.
        bool isBusy = rows.Items.Any(mission => mission.IsInProgress());
        foreach (ComponentPanelMissionDailyAlliance row in rows.Rows)
            row.UpdateState(isBusy, areLeaving, isKnown: !MissionRefreshTask.IsListUnknown);
        emptyNote.Object.SetActive(rows.Rows.Count == 0 && !IsBlocked);
    }

    private void OnMissionEvent(MissionEventArgs? args)
    {
        switch (args)
        {
            case { EventType: MissionEventType.Refresh }:
                Refresh();
                break;
            // Takes out one row without sorting the list anew. UpdateRows has to follow, since the
            // mission may have been the one that kept the others waiting, or the last in the list.
            case { EventType: MissionEventType.Collect or MissionEventType.InstantComplete
                or MissionEventType.Dismiss, Mission: { } mission }:
                rows.Remove(mission);
                UpdateRows();
                break;
            default:
                UpdateRows();
                break;
        }
    }

    private void OnBlockerButtonClick() => AllianceRecommendedPanel.OnAllianceButtonClick();
}
