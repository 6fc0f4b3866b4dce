namespace Solvane.Game.Hud;

/// <summary>A march among the timers: what it is up to, and how long that takes. A tap leads to all marches.</summary>
public sealed class MarchTimerPanel : Component
{
    [Wired] private Label timerText = null!;
    [Wired] private Label targetText = null!;
    [Wired] private Image timerIcon = null!;
    [Wired] private Slider progressBar = null!;

    private readonly Countdown countdown;

    public MarchTimerPanel() => countdown = new Countdown(this);

    /// <summary>The player's marches whose end can be told, the next one first.</summary>
    public static List<March> GetRunning() =>
        [.. (Player.GetCurrentPlayer()?.marches ?? []).Where(march => march.GetStageTimeRemaining() > 0).OrderBy(march => march.StageCompleteTime)];

    public void Init(March march)
    {
        SpriteResourceUtils.SetMarchIntentSprite(march.Intent, timerIcon);
        (string stage, string target) = (MarchStageTexts.Of(march), MarchStageTexts.GetTarget(march));
        // There is room for one of them. At the target a raid has no word for the moment before its battle.
        targetText.Text = target.Length > 0 && (stage.Length == 0 || march.Stage == MarchStage.Marching) ? target : stage;
        countdown.Start(march.GetStageTimeRemaining, () => march.StageCompleteTime - march.StageStartTime, timerText, progressBar);
    }

    private void OnMarchClick() => UIController.Window<DeploymentPanel>()?.Open();
}
