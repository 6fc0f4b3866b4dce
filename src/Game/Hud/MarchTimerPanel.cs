namespace Solvane.Game.Hud;

/// <summary>Troops that are away, among the timers: what they are up to, and how long that takes. A tap leads to all marches.</summary>
public sealed class MarchTimerPanel : Component
{
    [Wired] private Label timerText = null!;
    [Wired] private Label targetText = null!;
    [Wired] private Image timerIcon = null!;
    [Wired] private Slider progressBar = null!;

    private readonly Countdown countdown;

    public MarchTimerPanel() => countdown = new Countdown(this);

    public void Init(AwayTroops troops)
    {
        SpriteResourceUtils.SetMarchIntentSprite(troops.Intent, timerIcon);
        targetText.Text = troops.Name;
        countdown.Start(() => troops.SecondsLeft, () => troops.Duration, timerText, progressBar);
    }

    private void OnMarchClick() => UIController.Window<DeploymentPanel>()?.Open();
}
