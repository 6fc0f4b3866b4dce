/*
 * Counts down to the next periodic reward and, once it is due, turns the sign into a button that
 * claims it. Refresh derives the whole display from the current player and runs each second until
 * the reward can be collected, then stops its own timer. A click starts a task that pending holds
 * until the answer or the failure, which keeps a second click out. The reward itself comes through
 * OnPeriodReward, which hands it to PeriodicRewardPanel or, if the player is busy, grants it
 * directly.
 */
namespace Solvane.Game.Rewards;

/// <summary>The sign of the saucer that comes every few hours. While it circles over the city, a touch has it shot down.</summary>
[LanguageKeys]
public sealed class PeriodicRewardHUDPanel : Component
{
    private const string CollectUfoTag = "collect_ufo_tag";
    private const string UfoNameTag = "basic_ufo_name";
    private const string EpicUfoNameTag = "epic_ufo_name";
    private const string SalvageMessageTag = "ufo_salvage_message";
    private const string IncomingMessageTag = "ufo_incoming_message";
    private const string FindsTag = "saucer_finds";
    /// <summary>
    /// Serves both as the span before the arrival in which the alert may start and as the duration
    /// given to the warning light.
    /// </summary>
    private const int AlertSeconds = 6;

    [Wired] private Image ufoImage = null!;
    [Wired] private Label statusText = null!;
    [Wired] private Label timerText = null!;
    [Wired] private Pulse pulseComponent = null!;
    [Wired] private Sprite? ufoEpicSprite;
    [Wired] private Sprite? ufoSprite;
    [Wired] private Button collectButton = null!;
    [Wired] private CanvasGroup canvasGroup = null!;
    [Wired] private SceneObject spinner = null!;

    private AnimState? animState;
    private bool playedAlertSound;
    private CollectPeriodicRewardTask? pending;

    public PeriodicRewardHUDPanel()
    {
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Refresh);
        this.WhenLanguageChanges(Refresh);
    }

    private enum AnimState
    {
        Idle = 0,
        Collect = 1,
    }

    public void Refresh()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        bool isCollectable = player.CanCollectPeriodReward();
        bool isEpic = player.NextPeriodType == (int)PeriodRewardType.Epic;
        long left = player.NextPeriodTime - TimerManager.GetServerTimeSeconds();
        ufoImage.Sprite = isEpic ? ufoEpicSprite : ufoSprite;
        statusText.Text = LanguageContext.GetText(
            isCollectable ? SalvageMessageTag : IncomingMessageTag, LanguageContext.GetText(isEpic ? EpicUfoNameTag : UfoNameTag));
        timerText.Text = isCollectable ? LanguageContext.GetText(CollectUfoTag) : TimeUtils.GetTimeDurationText(left);
        // A range, not one exact second, so a skipped tick does not lose the alert: 6 down to 1
        // qualify, 7 and 0 do not. The ticks after the first are silenced by playedAlertSound.
        if (left is >= 1 and <= AlertSeconds)
            Alert();
        Show(isCollectable ? AnimState.Collect : AnimState.Idle);
        // Only the countdown needs the timer. Refresh is also called from outside, so the check
        // for a running schedule keeps those calls from starting it anew.
        if (isCollectable)
            Cancel(nameof(Refresh));
        else if (!IsScheduled(nameof(Refresh)))
            this.EachSecond(nameof(Refresh), Refresh);
    }

    /// <summary>Has the saucer shot down, if it is there.</summary>
    public void OnOpenRewardPanelOnClick()
    {
        if (Player.GetCurrentPlayer()?.CanCollectPeriodReward() != true || pending != null)
            return;
        // The grant is left to this side: OnPeriodReward or the window it opens has to call
        // GrantReward.
        var task = new CollectPeriodicRewardTask(delayRewardGrant: true);
        task.PeriodRewardEvent.Add((sender, _) => OnPeriodReward(sender as PeriodRewardEventArgs));
        task.RequestReceivedEvent.Add((_, _) => SetPending(null));
        task.RequestFailedEvent.Add((_, _) => GiveUp());
        if (!this.Try(task))
            return;
        SetPending(task);
    }

    protected override void HandleEnabled() => Refresh();

    protected override void HandleDisabled() => Cancel(nameof(Refresh));

    private void Alert()
    {
        if (playedAlertSound)
            return;
        playedAlertSound = true;
        SoundManager.instance?.PlayPAIncomingUFOVoiceFX();
        SoundManager.instance?.PlayUFOWarningSFX();
        WarningLightController.instance?.SetDanger(AlertSeconds);
    }

    private void Show(AnimState state)
    {
        // Stands before the early return because pending can change while the state stays the
        // same.
        SetTouchable(state == AnimState.Collect && pending == null);
        // animState is null at first, so the first call gets past this whatever the state.
        if (animState == state)
            return;
        animState = state;
        pulseComponent.SetEnabled(state == AnimState.Collect);
        pulseComponent.Transform.LocalScale = Vector3.One;
    }

    /// <summary>While there is nothing to shoot at, the city behind the sign takes touches, but no second click on the button.</summary>
    private void SetTouchable(bool value) => (collectButton.Interactable, canvasGroup.BlocksTouches) = (value, value || pending != null);

    private void SetPending(CollectPeriodicRewardTask? task)
    {
        pending = task;
        // An answer can arrive after the component is gone; pending is still cleared then, but the
        // scene objects are left alone.
        if (this.IsGone())
            return;
        spinner.SetActive(task != null);
        // This can only switch the button off. When pending is cleared, Interactable is already
        // false and stays so until Refresh reaches Show.
        SetTouchable(collectButton.Interactable && task == null);
    }

    private void GiveUp()
    {
        SetPending(null);
        if (!this.IsGone())
            Refresh();
    }

    private void OnPeriodReward(PeriodRewardEventArgs? won)
    {
        // Planned before the checks below, so the reminder for the next saucer does not depend on
        // a window being there.
        UIController.GetUIController()?.PlanReminder(PushPreferenceType.PeriodRewardReady);
        if (won == null || UIController.Window<PeriodicRewardPanel>() is not { } window)
            return;
        if (ActivityManager.HasActivity())
        {
            // The player has turned to something else meanwhile, and goes on with it.
            Player.GetCurrentPlayer()?.Controller?.GrantReward(won.reward, RewardSource.PeriodicReward);
            ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(won.reward, FindsTag));
        }
        else
        {
            // The window must hold the reward before it opens, since it grants what it holds when
            // it is disabled.
            window.Init(won.reward, won.isEpic);
            ActivityManager.NewActivity(window, false);
        }

        Refresh();
    }
}
