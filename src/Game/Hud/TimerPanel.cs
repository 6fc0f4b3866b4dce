namespace Solvane.Game.Hud;

/// <summary>
/// What the player waits for: three timers, and how many more there are. One place is kept for the march that arrives next.
/// </summary>
public sealed class TimerPanel : Component
{
    private const int MaxTimers = 3;

    [Wired] private TimerComponentPanel timerPanelTemplate = null!;
    [Wired] private MarchTimerPanel marchTemplate = null!;
    [Wired] private UIRect parent = null!;
    [Wired] private Button overflowPanel = null!;
    [Wired] private Label overflowText = null!;

    private readonly RowList<TimerComponentPanel, GameTimer> timerPanels = new();
    private readonly RowList<MarchTimerPanel, AwayTroops> marchPanels = new();
    private readonly List<GameTimer> timers = [];

    public TimerPanel()
    {
        TimerLists.Follow(this, Rebuild);
        this.Follow(hub => hub.MarchEvent, Rebuild);
        this.Follow(hub => hub.RallyEvent, Rebuild);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Rebuild);
    }

    /// <summary>The timers keep the order in which they came, so that what moves up takes the last place.</summary>
    private void Rebuild()
    {
        List<GameTimer> running = TimerLists.GetRunning();
        timers.RemoveAll(timer => !running.Contains(timer));
        timers.AddRange(running.Except(timers).ToList());

        List<AwayTroops> marches = AwayTroops.GetAll();
        int rows = timerPanels.Fill(
            parent, timerPanelTemplate, timers.Take(marches.Count > 0 ? MaxTimers - 1 : MaxTimers), (row, timer) => row.Init(timer));
        rows += marchPanels.Fill(parent, marchTemplate, marches.Take(MaxTimers - rows), (row, troops) => row.Init(troops));
        int waiting = timers.Count + marches.Count - rows;
        overflowPanel.Object.SetActive(waiting > 0);
        overflowPanel.Transform.SetLast();
        overflowText.Text = LanguageContext.GetText("timer_overflow_indication", waiting);
    }

    private void OnOverflowClick() => GameHUD.Get()?.ToggleTimerPanel();
}
