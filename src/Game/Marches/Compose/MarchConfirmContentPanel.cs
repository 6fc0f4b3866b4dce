/*
 * Shows the composed march for a last look and sends it when the player confirms. PopulatePanel
 * stores the composition and fills this panel, the header and the operation part; changes of
 * origin, dropship or bonuses run it again. OnConfirmButton may ask a question first, and
 * HandleMarchDeployClick then stores the snap setting and passes the composition to the sender.
 * The composition must already have its March when PopulatePanel gets it.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The march as it will leave, and the button that sends it.</summary>
[LanguageKeys]
public sealed class MarchConfirmContentPanel : SolvaneContentPanel
{
    private const string OperationText = "confirm_march_operation_text";
    private const string TimeText = "confirm_march_time_text";
    private const string DeployKey = "march_deploy_button";
    private const string JoinRallyKey = "march_rally_button";
    private const string NotEnoughTime = "not_enough_time_text";
    private const string WarningTitle = "warning_text";
    private const string TimeHelpTitle = "deployment_time";
    private const string TimeHelp = "deployment_time_march_info";

    [Wired] private MarchConfirmHeaderPanel headerPanel = null!;
    [Wired] private MarchConfirmOperationPanel operationPanel = null!;
    [Wired] private Image marchIcon = null!;
    [Wired] private Label operationText = null!;
    [Wired] private Label marchTimeText = null!;
    [Wired] private Toggle snapToggle = null!;
    [Wired] private Button deployButton = null!;
    [Wired] private Label deployLabel = null!;
    [Wired] private SceneObject deploySpinner = null!;
    [Wired] private Button backButton = null!;

    private readonly MarchSender sender;
    private StagingMarch? stagingMarch;

    public MarchConfirmContentPanel()
    {
        // Blocks the way back while the sender is waiting and frees it when the wait is over.
        sender = new MarchSender(this, isWaiting => backButton.Interactable = !isWaiting);
        this.FollowOrigin(() => stagingMarch, PopulatePanel);
        this.FollowDropship(() => stagingMarch?.March, () => PopulatePanel(stagingMarch!));
        this.WhenBonusesChange(() =>
        {
            // Also fails to match when there is no composition or no march yet. Once the march has
            // left staging, a change of bonuses no longer redraws it.
            if (stagingMarch is { March.Stage: MarchStage.Staging })
                PopulatePanel(stagingMarch);
        });
        this.FollowRally(() => stagingMarch);
    }

    public override bool IsWide => true;

    public void PopulatePanel(StagingMarch composed)
    {
        stagingMarch = composed;
        // The sender is given this button too, so each new filling of the panel starts with it
        // usable.
        deployButton.Interactable = true;
        March march = composed.March!;
        // A target that is not a Location gives no subtype, and the icon is then looked up with
        // the intent and null.
        marchIcon.Sprite = ResourceManager.GetMarchResources()?.GetIconForMarch(composed.Intent, composed.GetTarget<Location>()?.subtype);
        operationText.Text = GetText(OperationText, $"<color=white>{MarchResources.GetOperationText(composed.Intent)}</color>");
        marchTimeText.Text = GetText(TimeText, $"<color=#9ad5fe>{TimeUtils.GetTimeDurationText(march.GetStageTimeDuration())}</color>");
        headerPanel.Populate(march, composed.Target);
        operationPanel.Populate(composed);
    }

    /// <summary>The header of the frame says it already.</summary>
    protected override void SetHeader()
    {
    }

    protected override void HandleEnabled()
    {
        // The stored setting is read here and written on deployment, so changing the toggle and
        // going back leaves the setting as it was.
        snapToggle.SetSilently(StoredSettings.SnapToDeployedMarch.Value);
        snapToggle.Object.SetActive(MarchSender.HasMap);
        // Reads the composition once, on enabling, so PopulatePanel has to come first for a rally
        // to get its own label.
        deployLabel.Text = GetText(stagingMarch?.Intent == MarchIntent.JoinRally ? JoinRallyKey : DeployKey);
    }

    private void OnConfirmButton()
    {
        if (stagingMarch?.March is not { } march)
            return;
        // Asks when the march would arrive after the rally's time is up. With 300 seconds left, a
        // way of 400 asks and a way of exactly 300 does not. Agreeing continues in the same method
        // as a march that needs no question.
        if (stagingMarch.GetTargetRally() is { } rally && rally.GetTimeRemaining() < march.GetStageTimeDuration())
            Notices.Ask(WarningTitle, NotEnoughTime, HandleMarchDeployClick);
        else
            HandleMarchDeployClick();
    }

    /// <summary>
    /// Sends the composition held at this moment, which may have been refreshed while the question
    /// was open.
    /// </summary>
    private void HandleMarchDeployClick()
    {
        // First, because it decides what the player sees when the march leaves.
        StoredSettings.SnapToDeployedMarch.Value = snapToggle.IsOn;
        sender.Send(stagingMarch!, deployButton, deploySpinner);
    }

    private void OnBackButton() => GetWindow()?.OnBackClick();

    private void OnToolTipClicked()
    {
        if (GlobalWindowFactory.Instance?.GetTooltipWindow() is not { } tooltip)
            return;
        tooltip.SetTooltip(GetText(TimeHelpTitle), GetText(TimeHelp));
        ActivityManager.Show(tooltip, PanelType.Popup, true);
    }
}
