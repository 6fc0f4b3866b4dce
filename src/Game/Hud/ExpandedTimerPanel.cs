namespace Solvane.Game.Hud;

/// <summary>All that the player waits for, each with a button to be done sooner.</summary>
public sealed class ExpandedTimerPanel : Component
{
    private const float HeaderHeight = 64;

    [Wired] private ExpandedTimerComponentPanel expandedTimerTemplate = null!;
    [Wired] private UIRect scrollView = null!;

    private readonly RowList<ExpandedTimerComponentPanel, GameTimer> timerPanels = new();

    public ExpandedTimerPanel() => TimerLists.Follow(this, Rebuild);

    /// <summary>The panel grows with its rows, up to five of them.</summary>
    public static float CalculatePanelHeight(int rows) => rows switch
    {
        < 3 => 230,
        > 5 => 460,
        _ => (90 * rows) + 10,
    };

    private void Rebuild()
    {
        timerPanels.Fill(scrollView, expandedTimerTemplate, TimerLists.GetRunning(), (row, timer) => row.Init(timer));
        UIRect!.SetSize(Axis.Vertical, CalculatePanelHeight(timerPanels.Rows.Count) + HeaderHeight);
        if (timerPanels.Rows.Count == 0)
            OnCloseClick();
    }

    private void OnCloseClick() => GameHUD.Get()?.SetTimerPanelState(expanded: false);
}
