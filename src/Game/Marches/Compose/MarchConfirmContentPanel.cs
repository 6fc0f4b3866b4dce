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
    private const string InvalidMarch = "march_invalid_validation_result";
    private const string NotEnoughTime = "not_enough_time_text";
    private const string WarningTitle = "warning_text";
    private const string TimeHelpTitle = "deployment_time";
    private const string TimeHelp = "deployment_time_march_info";

    private const float AnswerSeconds = 30;
    private const int ScoutPauseSeconds = 10;

    /// <summary>For results that have no description elsewhere.</summary>
    private static readonly TextKeys<MarchValidationResult> reasons = new TextKeys<MarchValidationResult>
    {
        { MarchValidationResult.NoMarchesAvailable, "march_dropship_assign_info_no_carriers" },
        { MarchValidationResult.UnitsNotAvailable, "march_deploy_units_not_available" },
        { MarchValidationResult.TargetNotHuntable, "target_not_huntable_error" },
        { MarchValidationResult.InsufficientChainAttacks, "insufficient_chain_attacks_error" },
        { MarchValidationResult.InsufficientHeroEnergy, "insufficient_energy_error" },
        { MarchValidationResult.CostsNotMet, "insufficient_currencies" },
    }.AddRest(_ => "order_refused_advice");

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

    private readonly RequestButton request;
    private StagingMarch? stagingMarch;

    /// <summary>Whether the map is what the player comes back to. From the city nothing can be shown on it.</summary>
    private static bool HasMap => WorldMapController.Get() is { IsActiveAndEnabled: true };

    public MarchConfirmContentPanel()
    {
        request = new RequestButton(this);
        this.FollowOrigin(() => stagingMarch, PopulatePanel);
    }

    public override bool IsWide => true;

    public void PopulatePanel(StagingMarch composed)
    {
        stagingMarch = composed;
        March march = composed.March!;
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
        snapToggle.SetSilently(StoredSettings.SnapToDeployedMarch.Value);
        snapToggle.Object.SetActive(HasMap);
        deployLabel.Text = GetText(stagingMarch?.Intent == MarchIntent.JoinRally ? JoinRallyKey : DeployKey);
        ShowWaiting(false);
    }

    protected override void HandleDisabled() => ShowWaiting(false);

    private void OnConfirmButton()
    {
        if (stagingMarch?.March is not { } march)
            return;
        if (stagingMarch.GetTargetRally() is { } rally && rally.GetTimeRemaining() < march.GetStageTimeDuration())
            Notices.Ask(WarningTitle, NotEnoughTime, HandleMarchDeployClick);
        else
            HandleMarchDeployClick();
    }

    private void HandleMarchDeployClick()
    {
        var task = new MarchTask(stagingMarch, ActionLocation.March);
        task.OnMarchCreated += OnMarchCreated;
        if (request.Run(task, deployButton, deploySpinner, () => ActivityManager.Close(true), OnRefused))
            ShowWaiting(true);
        else if (!request.IsPending && SharedMarchValidationUtils.ValidateStagingMarch(stagingMarch!) is not MarchValidationResult.Success and var result)
            Notices.Error(InvalidMarch, ErrorDescriptions.Instance.GetClient(result) ?? reasons.Text(result));
        StoredSettings.SnapToDeployedMarch.Value = snapToggle.IsOn;
    }

    private void OnRefused(Error error)
    {
        ShowWaiting(false);
        WorldMapController.FetchAnew(stagingMarch!.RealmUid);
    }

    /// <summary>Until the server has answered, the player stays here.</summary>
    private void ShowWaiting(bool isWaiting)
    {
        backButton.Interactable = !isWaiting;
        GetWindow()?.CloseButton?.Object.SetActive(!isWaiting);
        GetWindow()?.SetPreventManualClose(isWaiting);
        Cancel(nameof(OnNoAnswer));
        if (isWaiting)
            Schedule(nameof(OnNoAnswer), AnswerSeconds, OnNoAnswer);
    }

    private void OnNoAnswer()
    {
        LogUtils.LogError("Spinner timeout reached on march UI! Time: " + TimerManager.GetServerTimeSeconds());
        GameClient.GetManager()?.GetNetworkStateReporter()?.SendNetworkReport();
    }

    private static void OnMarchCreated(March march)
    {
        if (march.Intent == MarchIntent.AttackScout)
            Player.GetCurrentPlayer()!.NextAllowedScoutTime = TimerManager.GetServerTimeSeconds() + ScoutPauseSeconds;
        if (!HasMap)
            TellDeparture(march);
        else if (StoredSettings.SnapToDeployedMarch.Value)
            WorldMapController.Get()!.SnapToMarch(march);
    }

    /// <summary>From the city nobody sees the dropship leave.</summary>
    private static void TellDeparture(March march) => GenericToastPanel.ShowToast(
        MarchResources.GetOperationText(march.Intent) ?? "",
        GetText(TimeText, TimeUtils.GetTimeDurationText(march.GetStageTimeDuration())),
        ToastStyle.Success,
        isActionResponse: true);

    private void OnBackButton() => GetWindow()?.OnBackClick();

    private void OnToolTipClicked()
    {
        if (GlobalWindowFactory.Instance?.GetTooltipWindow() is not { } tooltip)
            return;
        tooltip.SetTooltip(GetText(TimeHelpTitle), GetText(TimeHelp));
        ActivityManager.Show(tooltip, PanelType.Popup, true);
    }
}
