/*
 * Shows one mission as a row and turns its state into what the player sees and can do.
 * CreateMissionDailyAlliance binds the mission and must run first, since the other members read
 * it; UpdateState has to follow, because it sets the button, slider and countdown. The state is
 * not stored: Now works it out from the mission, once for drawing and again at the click. A click
 * then becomes a task that starts or collects the mission, or a video whose end completes it.
 */
namespace Solvane.Game.Missions;

/// <summary>
/// A mission: the player starts it, waits or speeds it up, and collects what it brings. One that takes no time is done by watching a video.
/// </summary>
[LanguageKeys]
public sealed class ComponentPanelMissionDailyAlliance : Component, IFoldingRow
{
    private const string StartKey = "button_start";
    private const string InstantKey = "button_vip_complete";
    private const string CollectKey = "button_collect_reward";
    private const string WatchKey = "view_video_ad";
    private const string OneAtATime = "mission_one_at_a_time";
    private const string InfoText = "info_text";
    private const string NoVideoAvailable = "daily_reward_no_video_available";

    [Wired] private Image missionIcon = null!;
    [Wired] private Label missionName = null!;
    [Wired] private RewardFold rewards = null!;
    [Wired] private Label dailyAllianceMissionTimeDisplay = null!;
    [Wired] private Slider dailyAllianceMissionSlider = null!;
    [Wired] private Label dailyAllianceMissionSliderText = null!;
    [Wired] private Button dailyAllianceMissionStartButton = null!;
    [Wired] private Label dailyAllianceMissionStartButtonText = null!;
    [Wired] private ButtonManager startSound = null!;
    [Wired] private Button speedUpButton = null!;
    [Wired] private Button dismissButton = null!;

    private readonly Countdown countdown;
    private Mission mission = null!;

    public ComponentPanelMissionDailyAlliance() => countdown = new Countdown(this);

    private enum State
    {
        Start = 0,
        InProgress = 1,
        Collect = 2,
        InstantCollect = 3,
        Watch = 4,
    }

    /// <summary>
    /// String hash codes differ from one run of the program to the next, so this value holds within
    /// a run and is no key to save. Missions with equal subtypes get the same owner.
    /// </summary>
    long IFoldingRow.Owner => mission.subtype.GetHashCode(StringComparison.Ordinal);

    bool IFoldingRow.IsUnfolded
    {
        get => rewards.IsUnfolded;
        set => rewards.Unfold(value);
    }

    /// <summary>
    /// The first condition that holds wins, so the order carries meaning. A Duration of 0 gives
    /// Watch before anything else is asked. A mission with Duration 3600 that has been started, but
    /// that the player can finish at once, gives InstantCollect and not InProgress, so it shows the
    /// button instead of the slider.
    /// </summary>
    private State Now =>
        mission.Duration == 0 ? State.Watch
        : mission.IsCompleted() ? State.Collect
        : mission.CanInstantFinish(Player.GetCurrentPlayer()) ? State.InstantCollect
        : mission.IsStarted() ? State.InProgress
        : State.Start;

    public void CreateMissionDailyAlliance(Mission shown)
    {
        mission = shown;
        missionName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetMissionRaritySprite(
            EnumUtils.GetMissionRarityType(shown.Rarity?.subtype), MissionCategoryTypeConverter.Get(shown.Category?.subtype), missionIcon);
        rewards.Init(FindRewards());
    }

    /// <param name="isBusy">Whether a mission of the category is under way.</param>
    /// <param name="isLeaving">Whether the list is over.</param>
    /// <param name="isKnown">False while a new list is on its way.</param>
    public void UpdateState(bool isBusy, bool isLeaving, bool isKnown)
    {
        bool canStart = !isBusy && !isLeaving;
        State state = Now;
        // Stopped before the state is acted on, so that a countdown from an earlier call does not
        // go on writing to the label and slider once the mission has left InProgress.
        countdown.Stop();
        dailyAllianceMissionSlider.Object.SetActive(state == State.InProgress);
        speedUpButton.Object.SetActive(state == State.InProgress);
        dismissButton.Object.SetActive(state == State.Watch);
        dailyAllianceMissionStartButton.Object.SetActive(state != State.InProgress);
        dailyAllianceMissionTimeDisplay.Object.SetActive(state == State.Start);
        string time = TimeUtils.GetTimeDurationText(mission.Duration);
        dailyAllianceMissionTimeDisplay.Text = isBusy ? $"{time}   {LanguageContext.GetText(OneAtATime)}" : time;
        if (state == State.InProgress)
        {
            countdown.Start(
                mission.GetTimerTimeRemaining, mission.GetTimerDuration, dailyAllianceMissionSliderText, dailyAllianceMissionSlider);
            // The button is hidden in this state, so its look, text and sound need no update.
            return;
        }

        (ButtonType look, string text) = state switch
        {
            State.Collect => (ButtonType.GreenActive, CollectKey),
            // A mission that is under way may end at once, but keeps the others waiting.
            State.InstantCollect => (canStart || mission.IsStarted() ? ButtonType.GreenActive : ButtonType.Disabled, InstantKey),
            State.Watch => (ButtonType.PrimaryActive, WatchKey),
            _ => (canStart ? ButtonType.PrimaryActive : ButtonType.Disabled, StartKey),
        };
        // An unknown list overrides whatever look was chosen. Otherwise isBusy and isLeaving count
        // through canStart: with isBusy true a mission in Start is disabled, while Collect and
        // Watch stay active.
        ButtonUtils.ChangeButtonType(isKnown ? look : ButtonType.Disabled, dailyAllianceMissionStartButton);
        dailyAllianceMissionStartButtonText.Text = LanguageContext.GetText(text);
        startSound.buttonType = state == State.Collect ? ButtonManager.ButtonType.CollectReward : ButtonManager.ButtonType.Button;
    }

    private IEnumerable<MissionReward> FindRewards() =>
        RewardLines.Of(mission.Reward).Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item).Select(line => new MissionReward(
            line.SpriteName, line.ShortQuantity,
            line.Kind == RewardKind.HeroXp ? line.NameAndQuantity : MissionRewardCollectedToastPanel.TextOf(line), line.Details));

    private void OnStartClick()
    {
        switch (Now)
        {
            case State.Watch:
                WatchVideo();
                break;
            case State.Collect:
                this.Try(new MissionCollectTask(mission));
                break;
            // Start, InstantCollect and InProgress end up here, though the button is hidden for
            // the last. InstantCollect alone asks the task to complete the mission at once.
            case var state:
                this.Try(new MissionStartTask(mission, state == State.InstantCollect));
                break;
        }
    }

    private void WatchVideo()
    {
        // Kept in a local, since CreateMissionDailyAlliance can give this row another mission
        // before Complete runs.
        Mission watched = mission;
        // The list promised a video. When there is none after all, the player gets the reward without.
        if (!AdManager.Instance.ShowVideoAd(VideoPlacements.DailyMissionReward, Complete))
            Notices.Tell(InfoText, NoVideoAvailable).OnOk(Complete);

        void Complete()
        {
            // During the video other missions may have come, and one for which a video is watched is always among them.
            List<Mission> offered = Player.GetCurrentPlayer()?.missions ?? [];
            // Prefers the mission that the video was started for. If the list has changed
            // meanwhile, the first one with Duration 0 takes its place; Find gives null when there
            // is none.
            Mission? paid = offered.Contains(watched) ? watched : offered.Find(one => one.Duration == 0);
            this.Try(new MissionStartTask(paid, isInstantComplete: true));
        }
    }

    private void OnDismissClick() => this.Try(new MissionDismissTask(mission));

    private void SpeedUpOnClick() => SpeedUpPanel.Open(mission, animated: false);
}
