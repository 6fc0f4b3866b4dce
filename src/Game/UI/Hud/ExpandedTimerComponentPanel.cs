/*
 * Shows one running timer and a button that finishes it for free or leads to speeding it up. Init
 * hands over the timer, fills the texts and starts the countdown that feeds label and slider.
 * While the panel is enabled, ShowOffer is repeated so that the button follows what
 * TimerLists.CanFinishNow says, and a click asks the same question again.
 */
namespace Solvane.Game.UI;

/// <summary>A running timer with a button: finish for free, ask the alliance, or speed up.</summary>
public sealed class ExpandedTimerComponentPanel : Component
{
    [Wired] private Image timerImage = null!;
    [Wired] private Slider timerProgressSlider = null!;
    [Wired] private Label taskLabel = null!;
    [Wired] private Label targetLabel = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private Button speedUpButton = null!;
    [Wired] private Label speedUpText = null!;
    [Wired] private Image speedUpIcon = null!;

    private readonly Countdown countdown;

    public ExpandedTimerComponentPanel() => countdown = new Countdown(this);

    public GameTimer? Timer { get; private set; }

    public void Init(GameTimer timer)
    {
        Timer = timer;
        var descriptions = new TimerDescriptions();
        taskLabel.Text = descriptions.GetTimerName(timer) + ":";
        targetLabel.Text = descriptions.GetTimerDescription(timer);
        SpriteResourceUtils.SetSprite(EnumUtils.GetTimerSpriteName(timer.GetTimerType()), timerImage);
        speedUpButton.Object.SetActive(timer.IsBoostingAllowed());
        countdown.Start(timer.GetTimeRemaining, timer.GetDuration, timerLabel, timerProgressSlider);
        // Sets the button for the new timer at once instead of waiting for the repeated call.
        ShowOffer();
    }

    protected override void HandleEnabled() => Repeat(nameof(ShowOffer), 1, 1, ShowOffer);

    protected override void HandleDisabled() => Cancel(nameof(ShowOffer));

    private void ShowOffer()
    {
        // Enabling may come before Init; without a timer nothing counts as free, and the icon is
        // shown instead of the text.
        bool isFree = Timer != null && TimerLists.CanFinishNow(Timer);
        ButtonUtils.SetButtonBackground(isFree ? ButtonType.GreenActiveSmall : ButtonType.PrimaryActiveSmall, speedUpButton);
        speedUpText.Object.SetActive(isFree);
        speedUpIcon.Object.SetActive(!isFree);
    }

    private void OnSpeedUpClick()
    {
        if (Timer == null || GameTimerUtils.GetBoostable(Timer) is not { } boostable || UIController.GetUIController() is not { } ui)
            return;
        // If the free finish reports false, the click goes on to the speed-up panel below.
        if (TimerLists.CanFinishNow(Timer) && new InstantFinishTask(boostable).Execute())
            return;
        if (ui.speedUpPanel == null)
            return;
        ui.speedUpPanel.Init(boostable);
        ActivityManager.NewActivity(ui.speedUpPanel, true);
        ui.mainHudPanel?.ToggleTimerPanel();
    }
}
