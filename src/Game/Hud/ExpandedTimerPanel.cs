namespace Solvane.Game.Hud;

/// <summary>Everything that the player waits for, each with a button to be done sooner.</summary>
public sealed class ExpandedTimerPanel : Component
{
    private const float HeaderHeight = 64;

    [Wired] private ExpandedTimerComponentPanel expandedTimerTemplate = null!;
    [Wired] private MarchTimerPanel marchTemplate = null!;
    [Wired] private UIRect scrollView = null!;

    /// <summary>Asks the alliance to help with everything at once.</summary>
    [Wired] private Button askAllButton = null!;

    private readonly RowList<ExpandedTimerComponentPanel, GameTimer> timerPanels = new();
    private readonly RowList<MarchTimerPanel, AwayTroops> marchPanels = new();

    public ExpandedTimerPanel()
    {
        TimerLists.Follow(this, Rebuild);
        // What is sped up may end before what stood above it.
        this.Follow(hub => hub.BoostEvent, Rebuild);
        this.Follow(hub => hub.MarchEvent, Rebuild);
        this.Follow(hub => hub.RallyEvent, Rebuild);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Rebuild);
        this.Follow(hub => hub.AllianceEvent, ShowHelp);
    }

    private static IEnumerable<GameTimer> Helpable => TimerLists.GetRunning().Where(TimerLists.CanAskForHelp);

    /// <summary>The panel grows with its rows, up to five of them.</summary>
    public static float CalculatePanelHeight(int rows) => rows switch
    {
        < 3 => 230,
        > 5 => 460,
        _ => (90 * rows) + 10,
    };

    private void Rebuild()
    {
        int rows = timerPanels.Fill(scrollView, expandedTimerTemplate, TimerLists.GetRunning(), (row, timer) => row.Init(timer))
            + marchPanels.Fill(scrollView, marchTemplate, AwayTroops.GetAll(), (row, troops) => row.Init(troops));
        UIRect!.SetSize(Axis.Vertical, CalculatePanelHeight(rows) + HeaderHeight);
        ShowHelp();
        if (rows == 0)
            OnCloseClick();
    }

    private void ShowHelp() => askAllButton.Object.SetActive(Helpable.Any());

    private void OnHelpClick()
    {
        this.RequestHelp([.. Helpable]);
        Rebuild();
    }

    private void OnCloseClick() => GameHUD.Get()?.SetTimerPanelState(expanded: false);
}
