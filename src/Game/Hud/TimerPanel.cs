namespace Solvane.Game.Hud;

/// <summary>What the player waits for: three timers, and how many more there are.</summary>
public sealed class TimerPanel : Component
{
    private const int MaxTimers = 3;

    [Wired] private TimerComponentPanel timerPanelTemplate = null!;
    [Wired] private UIRect parent = null!;
    [Wired] private Button overflowPanel = null!;
    [Wired] private Label overflowText = null!;

    private readonly RowList<TimerComponentPanel, GameTimer> timerPanels = new();
    private readonly List<GameTimer> timers = [];

    public TimerPanel() => TimerLists.Follow(this, Rebuild);

    public IReadOnlyList<TimerComponentPanel> TimerPanels => timerPanels.Rows;

    /// <summary>The timers keep the order in which they came, so that what moves up takes the last place.</summary>
    private void Rebuild()
    {
        List<GameTimer> running = TimerLists.GetRunning();
        timers.RemoveAll(timer => !running.Contains(timer));
        timers.AddRange(running.Except(timers).ToList());

        timerPanels.Fill(parent, timerPanelTemplate, timers.Take(MaxTimers), (row, timer) => row.Init(timer));
        int waiting = timers.Count - MaxTimers;
        overflowPanel.Object.SetActive(waiting > 0);
        overflowPanel.Transform.SetLast();
        overflowText.Text = LanguageContext.GetText("timer_overflow_indication", waiting);
    }

    private void OnOverflowClick() => GameHUD.Get()?.ToggleTimerPanel();
}
