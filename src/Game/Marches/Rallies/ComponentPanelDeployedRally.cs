/*
 * Keeps one row for a rally on the march up to date. Init takes the rally and its march, writes
 * what stays fixed, and calls ReInit and HandleTimer for the rest. While the row is enabled,
 * HandleTimer runs each second: it lets AskForNews refresh the shared rally cache, then redraws
 * stage, time and progress from the march. Folding is separate and goes through Resize.
 */
namespace Solvane.Game.Marches;

/// <summary>A rally that has left: how far it has come, and who marches. It unfolds to show its troops.</summary>
public sealed class ComponentPanelDeployedRally : AbstractComponentPanelRally, IFoldingRow
{
    private const float CollapsedHeight = 136;
    private const float ExpandedHeight = 232;
    /// <summary>
    /// Grace after the expected end of a stage, and after the last update, before the rallies are
    /// requested again.
    /// </summary>
    private const int SecondsUntilNews = 3;

    private static readonly Colour outgoingColor = new(0.204f, 0.306f, 0.451f);
    private static readonly Colour returningSidebarColor = new(0.596f, 0.651f, 0.753f);
    private static readonly Colour returningIconColor = new(0.137f, 0.165f, 0.251f);

    [Wired] private LayoutElement layout = null!;
    [Wired] private Image sidebar = null!;
    [Wired] private Image iconOutline = null!;
    [Wired] private Label stageLabel = null!;
    [Wired] private Label originLabel = null!;
    [Wired] private Label destinationLabel = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private Slider progressBar = null!;
    [Wired] private UIRect expandIndicator = null!;
    [Wired] private UIRect infoBox = null!;
    [Wired] private Label troopsNumberLabel = null!;
    [Wired] private Label deploymentPowerLabel = null!;
    [Wired] private Label rallyContributorsLabel = null!;

    private Rally rally = null!;
    private March march = null!;

    /// <summary>Everyone leads one at most.</summary>
    public long Owner => rally.GetOwnerUid();

    /// <summary>
    /// The info box itself holds the state, so there is no second flag that could disagree with
    /// what is seen.
    /// </summary>
    public bool IsUnfolded
    {
        get => infoBox.Object.ActiveSelf;
        set => Resize(value);
    }

    public override Rally GetRally() => rally;

    /// <summary>
    /// The rally must already have its march, since everything below reads it. Init also folds the
    /// row, so whoever wants it open sets IsUnfolded afterwards.
    /// </summary>
    public override void Init(Rally shown, RalliesOverviewPanel overview)
    {
        (rally, march) = (shown, shown.GetMarch()!);
        troopsNumberLabel.Text = TextUtils.DisplayShortenedValue(shown.GetUnitCount());
        deploymentPowerLabel.Text = TextUtils.DisplayShortenedValue(shown.GetTotalPower());
        rallyContributorsLabel.Text = TextUtils.DisplayShortenedValue(shown.GetContributorsCount());
        // The name is escaped before the colour tag is put round it, so that markup typed into a
        // name is shown as text.
        originLabel.Text = TextUtils.ColorTag(Label.Escape(shown.GetOwnerName() ?? ""), TextUtils.friendlyHex);
        destinationLabel.Text = TextUtils.AtMarchTile(MarchStageTexts.GetTarget(march), march.DestinationX, march.DestinationY);
        ReInit();
        // Fills timer and bar at once, which would otherwise wait for the next tick.
        HandleTimer();
    }

    public void Collapse() => Resize(isExpanded: false);

    public void Expand() => Resize(isExpanded: true);

    /// <summary>Folds the row, and colours it by the way that the rally is on.</summary>
    public void ReInit()
    {
        Collapse();
        ShowStage();
    }

    protected override void HandleEnabled() => this.EachSecond(nameof(HandleTimer), HandleTimer);

    protected override void HandleDisabled() => Cancel(nameof(HandleTimer));

    private void ShowStage()
    {
        bool isReturning = march.Stage == MarchStage.Returning;
        (sidebar.Colour, iconOutline.Colour) = isReturning ? (returningSidebarColor, returningIconColor) : (outgoingColor, outgoingColor);
        stageLabel.Text = MarchStageTexts.Of(march);
    }

    private void HandleTimer()
    {
        // The ticks begin when the row is enabled, which may be before Init has given it a march.
        if (march == null)
            return;
        AskForNews();
        // A march can turn around between two ticks, so text and colours are set anew each time.
        ShowStage();
        timerLabel.Text = TimeUtils.GetTimeDurationText(march.GetStageTimeRemaining());
        bool isOnItsWay = march.Stage is MarchStage.Marching or MarchStage.Returning;
        // Only a moving march has a way to measure; in other stages the bar is empty.
        progressBar.SetSilently(isOnItsWay ? march.GetProgress() : 0);
    }

    /// <summary>
    /// Allies hear of battles. In silence a rally is sped up or called back, or turns around where it has found nobody to fight.
    /// </summary>
    private void AskForNews()
    {
        if (Player.GetCurrentPlayer()?.Controller?.GetRallyCache() is not { } rallies)
            return;
        // With a stage due to end at 1000 and an update at 990, the request goes out once the time
        // is past 1003. When LastUpdated has moved to 1004, the next waits until past 1007, so an
        // overdue march does not cause a request each second. A returning march leaves it to
        // KeepUpToDate.
        if (march.Stage != MarchStage.Returning
            && TimerManager.GetServerTimeSeconds() > Math.Max(march.StageCompleteTime, rallies.LastUpdated) + SecondsUntilNews)
            rallies.RequestRallies();
        else
            rallies.KeepUpToDate();
    }

    private void Resize(bool isExpanded)
    {
        // Both heights are set together, so the layout neither squeezes the row nor leaves it at
        // its former size.
        layout.MinHeight = layout.PreferredHeight = isExpanded ? ExpandedHeight : CollapsedHeight;
        EngineUIUtils.Unfold(isExpanded, expandIndicator, infoBox);
    }

    private void OnExpandClick() => IsUnfolded = !IsUnfolded;

    private void OnInfoClick() => ShowTroops();

    private void OnGoToClick() => MapJump.To(march);
}
