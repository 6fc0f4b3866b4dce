/*
 * Init binds one timer to the row and starts the countdown, whose Ticked callback keeps the button
 * and the text colour in step with TimerLists.CanFinishNow.
 */
namespace Solvane.Game.Hud;

/// <summary>A running timer. When the rest costs nothing, a tap finishes it.</summary>
public sealed class TimerComponentPanel : Component
{
    [Wired] private Label timerText = null!;
    [Wired] private Label targetText = null!;
    [Wired] private Image timerIcon = null!;
    [Wired] private Slider progressBar = null!;
    [Wired] private Button freeCompleteButton = null!;

    private readonly Countdown countdown;

    public TimerComponentPanel() => countdown = new Countdown(this) { Ticked = ShowOffer };

    public GameTimer? Timer { get; private set; }

    public void Init(GameTimer timer)
    {
        // Set before the countdown starts, because ShowOffer reads Timer and takes null as not
        // free.
        Timer = timer;
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetTimerSpriteName(timer.GetTimerType()), timerIcon);
        targetText.Text = new TimerDescriptions().GetTimerDescription(timer);
        countdown.Start(timer.GetTimeRemaining, timer.GetDuration, timerText, progressBar);
    }

    private void ShowOffer()
    {
        bool isFree = Timer != null && TimerLists.CanFinishNow(Timer);
        freeCompleteButton.Object.SetActive(isFree);
        timerText.Colour = isFree ? TextUtils.successColor : TextUtils.mainColor;
    }

    private void FreeComplete()
    {
        // Asked again at the tap, since the button only reflects what held when ShowOffer last
        // ran.
        if (Timer != null && TimerLists.CanFinishNow(Timer))
            this.Try(new InstantFinishTask(GameTimerUtils.GetBoostable(Timer)));
    }

    private void OnTimerClick() => GameHUD.Get()?.ToggleTimerPanel();
}
