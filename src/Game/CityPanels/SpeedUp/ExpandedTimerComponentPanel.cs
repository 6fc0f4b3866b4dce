/*
 * Shows a timer with its texts, its progress and a button whose meaning can change as time runs.
 * Init takes the timer, fills the fixed parts and starts the countdown, whose ticks call ShowOffer
 * to choose what the button offers. The choice is kept in a field, by which OnSpeedUpClick tells a
 * request for help from the rest.
 */
namespace Solvane.Game.CityPanels;

/// <summary>What the button of a timer does.</summary>
public enum TimerButtonState
{
    Speedup = 0,
    AllianceHelp = 1,
    FreeComplete = 2,
}

/// <summary>A running timer with a button: finish for free, ask the alliance, or speed up.</summary>
public sealed class ExpandedTimerComponentPanel : Component
{
    /// <summary>
    /// Where the icon is null, the button shows its text instead.
    /// </summary>
    private static readonly Dictionary<TimerButtonState, (ButtonType Look, string? Icon)> looks = new()
    {
        [TimerButtonState.Speedup] = (ButtonType.PrimaryActiveSmall, "icon_speedup"),
        [TimerButtonState.AllianceHelp] = (ButtonType.BlueGlow, "icon_helpally"),
        [TimerButtonState.FreeComplete] = (ButtonType.GreenActiveSmall, null),
    };

    [Wired] private Image timerImage = null!;
    [Wired] private Slider timerProgressSlider = null!;
    [Wired] private Label taskLabel = null!;
    [Wired] private Label targetLabel = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private Button speedUpButton = null!;

    /// <summary>The whole row does what its button does.</summary>
    [Wired] private Button clickableArea = null!;
    [Wired] private Label speedUpText = null!;
    [Wired] private Image speedUpIcon = null!;

    private readonly Countdown countdown;
    private TimerButtonState state;

    public ExpandedTimerComponentPanel() => countdown = new Countdown(this) { Ticked = ShowOffer };

    public GameTimer? Timer { get; private set; }

    public void Init(GameTimer timer)
    {
        Timer = timer;
        var descriptions = new TimerDescriptions();
        taskLabel.Text = TextUtils.Heading(descriptions.GetTimerName(timer));
        targetLabel.Text = descriptions.GetTimerDescription(timer);
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetTimerSpriteName(timer.GetTimerType()), timerImage);
        // Button and row follow the same test, or the row would still take clicks while the button
        // is hidden.
        speedUpButton.Object.SetActive(timer.IsBoostingAllowed());
        clickableArea.Interactable = timer.IsBoostingAllowed();
        countdown.Start(timer.GetTimeRemaining, timer.GetDuration, timerLabel, timerProgressSlider);
    }

    private void ShowOffer()
    {
        if (Timer == null)
            return;
        // The order is a ranking: a timer that can be finished now is offered for free even if the
        // alliance could also be asked.
        state = TimerLists.CanFinishNow(Timer) ? TimerButtonState.FreeComplete
            : TimerLists.CanAskForHelp(Timer) ? TimerButtonState.AllianceHelp
            : TimerButtonState.Speedup;
        var (look, icon) = looks[state];
        ButtonUtils.SetButtonBackground(look, speedUpButton);
        speedUpText.Object.SetActive(icon == null);
        speedUpIcon.Object.SetActive(icon != null);
        if (icon != null)
            SpriteResourceUtils.SetBundleSprite(icon, speedUpIcon);
    }

    private void OnSpeedUpClick()
    {
        if (Timer == null || GameTimerUtils.GetBoostable(Timer) is not { } boostable)
            return;
        if (state == TimerButtonState.AllianceHelp)
        {
            Timer.RequestHelp(this);
            // Chosen anew at once, without waiting for the next tick, so the button shows what is
            // possible after the request.
            ShowOffer();
            Input.NoteRenewed(Object);
            return;
        }

        // Tested again and not read from the state, since time has passed since the last tick and
        // the offer may have changed.
        if (TimerLists.CanFinishNow(Timer))
            this.Try(new InstantFinishTask(boostable), explain: () => ShowSpeedUps(boostable));
        else
            ShowSpeedUps(boostable);
    }

    private static bool ShowSpeedUps(IBoost boostable)
    {
        // The timer panel of the main view is folded only when the window has opened; the result
        // tells the caller whether it did.
        if (!SpeedUpPanel.Open(boostable))
            return false;
        UIController.GetUIController()?.mainHudPanel?.SetTimerPanelState(expanded: false);
        return true;
    }
}
