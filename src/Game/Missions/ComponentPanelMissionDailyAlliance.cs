namespace Solvane.Game.Missions;

/// <summary>A mission: the player starts it, waits or speeds it up, and collects what it brings.</summary>
[LanguageKeys]
public sealed class ComponentPanelMissionDailyAlliance : Component
{
    private const string StartKey = "button_start";
    private const string InstantKey = "button_vip_complete";
    private const string CollectKey = "button_collect_reward";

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

    private readonly Countdown countdown;
    private Mission mission = null!;

    public ComponentPanelMissionDailyAlliance() => countdown = new Countdown(this);

    private enum State
    {
        Start = 0,
        InProgress = 1,
        Collect = 2,
        InstantCollect = 3,
    }

    private State Now =>
        mission.IsCompleted() ? State.Collect
        : mission.CanInstantFinish(Player.GetCurrentPlayer()) ? State.InstantCollect
        : mission.IsStarted() ? State.InProgress
        : State.Start;

    public void CreateMissionDailyAlliance(Mission shown)
    {
        mission = shown;
        missionName.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        SpriteResourceUtils.SetMissionRaritySprite(
            EnumUtils.GetMissionRarityType(shown.Rarity?.subtype), MissionCategoryTypeConverter.Get(shown.Category?.subtype), missionIcon);
        rewards.Init(FindRewards);
    }

    /// <param name="canStart">Whether no other mission of the category is under way.</param>
    public void UpdateState(bool canStart)
    {
        State state = Now;
        countdown.Stop();
        dailyAllianceMissionSlider.Object.SetActive(state == State.InProgress);
        speedUpButton.Object.SetActive(state == State.InProgress);
        dailyAllianceMissionStartButton.Object.SetActive(state != State.InProgress);
        dailyAllianceMissionTimeDisplay.Object.SetActive(state == State.Start);
        dailyAllianceMissionTimeDisplay.Text = TimeUtils.GetTimeDurationText(mission.Duration);
        if (state == State.InProgress)
        {
            countdown.Start(
                mission.GetTimerTimeRemaining, mission.GetTimerDuration, dailyAllianceMissionSliderText, dailyAllianceMissionSlider);
            return;
        }

        (ButtonType look, string text) = state switch
        {
            State.Collect => (ButtonType.GreenActive, CollectKey),
            State.InstantCollect => (ButtonType.GreenActive, InstantKey),
            _ => (canStart ? ButtonType.PrimaryActive : ButtonType.Disabled, StartKey),
        };
        ButtonUtils.ChangeButtonType(look, dailyAllianceMissionStartButton);
        dailyAllianceMissionStartButtonText.Text = LanguageContext.GetText(text);
        startSound.buttonType = state == State.Collect ? ButtonManager.ButtonType.CollectReward : ButtonManager.ButtonType.Button;
    }

    private IEnumerable<(string Sprite, string Text, Action? Details)> FindRewards() =>
        RewardLines.Of(mission.Reward).Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item).Select(line => (
            line.SpriteName, line.Kind == RewardKind.HeroXp ? line.NameAndQuantity : MissionRewardCollectedToastPanel.TextOf(line), line.Details));

    private void OnStartClick()
    {
        State state = Now;
        this.Try(state == State.Collect ? new MissionCollectTask(mission) : new MissionStartTask(mission, state == State.InstantCollect));
    }

    private void SpeedUpOnClick() => SpeedUpPanel.Open(mission, animated: false);
}
