namespace Solvane.Game.Hud;

/// <summary>Troops that are away, among the timers: what they are up to, and how long that takes. A tap leads to all marches.</summary>
public sealed class MarchTimerPanel : Component
{
    [Wired] private Label timerText = null!;
    [Wired] private Label targetText = null!;
    [Wired] private Image timerIcon = null!;
    [Wired] private Slider progressBar = null!;

    private readonly Countdown countdown;
    private AwayTroops? shown;

    public MarchTimerPanel() => countdown = new Countdown(this);

    public void Init(AwayTroops troops)
    {
        shown = troops;
        SpriteResourceUtils.SetMarchIntentSprite(troops.Intent, timerIcon);
        targetText.Text = troops.Name;
        countdown.Start(() => troops.SecondsLeft, () => troops.Duration, timerText, progressBar);
    }

    protected override void HandleEnabled() => this.EachSecond(nameof(AskForNews), AskForNews);

    protected override void HandleDisabled() => Cancel(nameof(AskForNews));

    /// <summary>
    /// No news tells when a rally arrives that its leader has sped up or called back, and the player's troops march with it.
    /// </summary>
    private void AskForNews()
    {
        if (shown is { March: not null, Rally: not null })
            Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.KeepUpToDate();
    }

    private void OnMarchClick() => UIController.Window<DeploymentPanel>()?.Open();
}
