/*
 * Shows who takes part in a rally and with which troops, both while it gathers and after it has
 * left. An Init overload sets the rally and march fields, HandleEnabled draws them through
 * Refresh, and troop, name and rally events draw them again. A march that is already under way can
 * be shown without a Rally, so the two fields together tell the state: no march means gathering.
 * OnRallyEvent swaps in newer records or closes the window when the rally is over.
 */
namespace Solvane.Game.Marches;

/// <summary>The participants of a rally, and their troops.</summary>
public sealed class RallyTroopInformationPanel : WindowPanel, IWorldTargetPanel
{
    /// <summary>Shown while the rally gathers.</summary>
    [Wired] private UIRect openRallyContainer = null!;
    [Wired] private Label rallyUnitsValue = null!;
    [Wired] private Slider rallyCapacitySlider = null!;

    /// <summary>Shown once it has left.</summary>
    [Wired] private UIRect deployedRallyContainer = null!;
    [Wired] private Label marchUnitsValue = null!;
    [Wired] private Label contributorsValue = null!;
    [Wired] private Label powerValue = null!;
    [Wired] private ComponentPanelRallyTroopHeader contributorListElement = null!;
    [Wired] private UIRect spawnArea = null!;
    [Wired] private UIRect noTroopsNote = null!;
    [Wired] private RallyInfoNoTroopsComponent joinRallyComponent = null!;
    [Wired] private Button backButton = null!;

    private readonly RowList<ComponentPanelRallyTroopHeader, UnitGroup> scrollingElements = new();
    /// <summary>
    /// Null when the window was opened for a march alone; then there is no joining, no capacity and
    /// no update of the record by events.
    /// </summary>
    private Rally? rally;
    private March? march;

    public RallyTroopInformationPanel()
    {
        this.ListenAlways(hub => hub.RallyEvent, (_, args) => OnRallyEvent(args));
        // Not everyone survives the battle.
        this.WhenTroopsChange(Refresh);
        this.WhenNamesChange(Refresh);
    }

    /// <summary>
    /// The rally's own groups come first, the march's serve when there is no rally, and with
    /// neither the list is empty, so Refresh needs no null checks.
    /// </summary>
    private IReadOnlyList<UnitGroup> Groups => rally?.GetUnitGroups() ?? march?.unitGroups ?? [];

    /// <param name="fill">Calls Init.</param>
    public static void Open(Action<RallyTroopInformationPanel> fill) => UIController.Show<RallyTroopInformationPanel>(fill);

    /// <summary>
    /// Sets the fields without drawing. Refresh shows them when the window is enabled.
    /// </summary>
    public void Init(Rally shown, bool showBackButton)
    {
        (rally, march) = (shown, shown.GetMarch());
        backButton.Object.SetActive(showBackButton);
    }

    /// <summary>
    /// Clears rally, so that Groups does not go on reading one from an earlier opening.
    /// </summary>
    public void Init(March shown, bool showBackButton)
    {
        (rally, march) = (null, shown);
        backButton.Object.SetActive(showBackButton);
    }

    /// <summary>
    /// Expects a target with a march; a place without one does not fit this window.
    /// </summary>
    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.March!, showBackButton: false);

    protected override void HandleEnabled()
    {
        Refresh();
        this.EachSecond(nameof(KeepUpToDate), KeepUpToDate);
    }

    protected override void HandleDisabled()
    {
        // Ends what HandleEnabled started, so the cache is not asked every second for a closed
        // window.
        Cancel(nameof(KeepUpToDate));
        scrollingElements.Clear();
    }

    private void KeepUpToDate()
    {
        // Only a gathering rally needs this. Once it has left, or with a march alone, the tick
        // does nothing.
        if (rally?.GetState() == Rally.RallyState.Briefing)
            Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.KeepUpToDate();
    }

    private void OnRallyEvent(RallyEventArgs args)
    {
        // Rallies are matched by their leader, not by record, since the same rally can come in
        // another object. With a march alone its owner is compared, and a march without an owner
        // matches nothing.
        if (args is { eventType: RallyEventType.Cancelled or RallyEventType.Completed, rally: { } over }
            && over.GetOwnerUid() == (rally?.GetOwnerUid() ?? march?.owner?.UniqueId))
        {
            CloseAlone();
            return;
        }

        if (rally == null)
            return;
        // The server's list brings records of its own.
        if (args.eventType == RallyEventType.CacheUpdated
            && Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.GetRallies() is { } known)
            rally = known.Find(one => one.GetOwnerUid() == rally.GetOwnerUid()) ?? rally;
        // Read again after each event, as a rally that sets out gains its march, and this switches
        // Refresh to the other container.
        march = rally.GetMarch();
        // The fields above are updated even when the window is not active; drawing is left to
        // HandleEnabled then.
        if (IsActiveAndEnabled)
            Refresh();
    }

    private void Refresh()
    {
        IReadOnlyList<UnitGroup> groups = Groups;
        long count = SharedUnitUtils.GetUnitCount(groups);
        openRallyContainer.Object.SetActive(march == null);
        deployedRallyContainer.Object.SetActive(march != null);
        marchUnitsValue.Text = SharedCostUtils.LargeValueFormat(count);
        contributorsValue.Text = SharedTextUtils.ToString(groups.Count);
        powerValue.Text = TextUtils.DisplayShortenedValue(groups.GetCurrentPower());
        // Capacity matters only while the rally gathers. The slider is set silently because this
        // is a display and not the player's input.
        if (march == null && rally != null)
        {
            long capacity = rally.GetRallyCapacity();
            rallyUnitsValue.Text = $"{SharedCostUtils.LargeValueFormat(count)}/{SharedCostUtils.LargeValueFormat(capacity)}";
            rallyCapacitySlider.SetSilently(EngineUtils.UpdateProgressSlider(capacity, rally.GetRemainingRallyCapacity()));
        }

        bool canJoin = rally != null && RallyUtils.CanJoin(rally);
        joinRallyComponent.Object.SetActive(canJoin);
        if (canJoin)
            joinRallyComponent.Init(rally!);
        // Without a player this is 0, and the groups then keep their order unless one has that
        // owner.
        long own = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        // Empty groups get no row. True sorts before false and the sort is stable, so the player's
        // group leads and the rest keep their order: owners 5, 9, 7 become 9, 5, 7 for player 9.
        scrollingElements.Fill(
            spawnArea, contributorListElement, groups.Where(group => group.GetUnitCount() > 0)
                .OrderByDescending(group => group.Owner == own),
            (row, group) => row.Init(group));
        // Must follow Fill, since it counts the rows. The note gives way to the invitation when
        // the player can join.
        noTroopsNote.Object.SetActive(scrollingElements.Rows.Count == 0 && !canJoin);
    }

    private void OnButtonBackClick()
    {
        // Goes back first, because the check below asks whether the overview is the current panel.
        ActivityManager.Back();
        // Meanwhile the rally may have left for the other tab.
        if (rally?.GetState() != Rally.RallyState.Deployed
            || UIController.Window<RalliesOverviewPanel>() is not { } overview || !ActivityManager.IsCurrentPanelActive(overview))
            return;
        // Selects the tab first, then shows its rallies from the cache if there are some.
        overview.SetDeployedRalliesTab();
        overview.DisplayRallies(RalliesOverviewPanel.PanelState.Deployed, forceReload: false);
    }
}
