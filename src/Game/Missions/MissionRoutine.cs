/*
 * Shows one daily trial with its progress, its rewards and a button whose meaning follows from the
 * trial's state. Init binds the trial, fills the rewards and draws the rest through
 * UpdateUIElements, which can be called again whenever the trial has changed. State is worked out
 * on each use from the trial and isHeader, so drawing and clicking follow the same rules. A click
 * claims the reward or opens the help for the trial.
 */
namespace Solvane.Game.Missions;

/// <summary>A task of the day: how far it is, what it brings, and a button that claims it or leads to where it goes on.</summary>
[LanguageKeys]
public sealed class MissionRoutine : Component
{
    private const string ClaimedKey = "claimed";
    private const string ClaimKey = "claim";
    private const string CollectKey = "collect_reward";
    private const string ShowMeKey = "show_me";

    [Wired] private Label missionName = null!;
    [Wired] private Slider slider = null!;
    [Wired] private Label sliderText = null!;
    [Wired] private Image missionImage = null!;
    [Wired] private Image missionTick = null!;
    [Wired] private UIRect rewardPanel = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;
    [Wired] private Button button = null!;
    [Wired] private Label buttonText = null!;
    [Wired] private ButtonManager buttonManager = null!;

    /// <summary>The task that asks for the others has no place to lead to.</summary>
    [Wired] private bool isHeader;

    private readonly RowList<RewardItemPanel, RewardLine> rewards = new();
    private Trial trial = null!;

    private enum TrialButtonState
    {
        Claimed = 0,
        ShowMe = 1,
        Collect = 2,
        Claim = 3,
        UnableToClaim = 4,
    }

    public bool IsClaimed => trial.Claimed;

    /// <summary>
    /// The pattern also gives false before Init, when there is no trial yet; IsClaimed has no such
    /// check and needs Init first.
    /// </summary>
    public bool CanClaim => trial is { Claimed: false, IsComplete: true };

    /// <summary>
    /// Claimed is asked first, because a claimed trial may still be complete. At 5 of 5 and
    /// unclaimed, a header gives Claim and another row Collect; while incomplete, the header gives
    /// UnableToClaim and the other ShowMe.
    /// </summary>
    private TrialButtonState State =>
        trial.Claimed ? TrialButtonState.Claimed
        : trial.IsComplete ? (isHeader ? TrialButtonState.Claim : TrialButtonState.Collect)
        : isHeader ? TrialButtonState.UnableToClaim
        : TrialButtonState.ShowMe;

    public void Init(Trial shown)
    {
        trial = shown;
        missionName.Text = shown.GetTitle();
        var lines = RewardLines.Of(shown.Reward).Order(RewardKind.Item, RewardKind.Currency);
        rewards.Fill(rewardPanel, rewardTemplate, lines, (row, line) => row.Init(line.SpriteName, line.ShortQuantity, line.Details));
        UpdateUIElements();
    }

    public void UpdateUIElements()
    {
        TrialButtonState state = State;
        (string text, ButtonType look, string icon) = state switch
        {
            TrialButtonState.Claimed => (ClaimedKey, ButtonType.Disabled, "icon_collect"),
            TrialButtonState.ShowMe => (ShowMeKey, ButtonType.SecondaryActive, "icon_target"),
            TrialButtonState.Collect => (CollectKey, ButtonType.GreenActive, "icon_chest"),
            TrialButtonState.Claim => (ClaimKey, ButtonType.PrimaryActive, "icon_chest"),
            _ => (ClaimKey, ButtonType.Disabled, "icon_mission"),
        };
        SpriteResourceUtils.SetBundleSprite(icon, missionImage);
        buttonText.Text = LanguageContext.GetText(text);
        ButtonUtils.ChangeButtonType(look, button);
        // ShowMe is the one state that can hide the button, namely when no help is found for the
        // trial. Claimed and UnableToClaim keep it visible but disabled.
        button.Object.SetActive(state != TrialButtonState.ShowMe || MissionUtils.FindTrialHelp(trial) != null);
        buttonManager.buttonType = state is TrialButtonState.Claim or TrialButtonState.Collect
            ? ButtonManager.ButtonType.CollectReward
            : ButtonManager.ButtonType.Button;

        // The maximum goes first, so that the progress is set against this trial's range and not
        // that of the one shown before.
        slider.Max = trial.MaxProgress;
        slider.SetSilently(trial.Progress);
        sliderText.Text = $"{SharedCostUtils.LargeValueFormat(trial.Progress)} / {SharedCostUtils.LargeValueFormat(trial.MaxProgress)}";
        missionTick.Object.SetActive(trial.Claimed);
        missionName.Colour = sliderText.Colour = trial.Claimed ? TextUtils.inactiveColor : TextUtils.mainColor;
    }

    public void Claim(bool doubleReward)
    {
        // The failure handler is attached before the task is tried, so that a refusal during the
        // attempt is not missed.
        var task = new ClaimDailyTrialTask(trial.subtype, doubleReward);
        // A refusal takes the reward back.
        task.RequestFailedEvent.Add((_, _) =>
        {
            // The answer can arrive after this row has gone, and then there is nothing left to
            // redraw.
            if (!this.IsGone())
                UpdateUIElements();
        });
        this.Try(task);
    }

    private void ButtonClaimClicked()
    {
        // Asks for the state anew, so a click acts on the trial as it is now and not as it was
        // last drawn. Claimed and UnableToClaim match no case and do nothing.
        switch (State)
        {
            case TrialButtonState.Claim or TrialButtonState.Collect:
                Claim(doubleReward: false);
                break;
            case TrialButtonState.ShowMe:
                MissionUtils.FindTrialHelp(trial)?.Invoke();
                break;
        }
    }
}
