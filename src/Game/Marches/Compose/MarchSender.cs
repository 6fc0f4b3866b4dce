using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Sends the march that a window has put together. Until the server has answered, the player stays there.</summary>
[LanguageKeys]
internal sealed class MarchSender
{
    /// <summary>Says why not.</summary>
    internal const string InvalidMarch = "march_invalid_validation_result";

    private const string TimeText = "confirm_march_time_text";
    private const string Rally = "rally_text";
    private const string Joined = "rally_rallied";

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

    private readonly SolvaneContentPanel content;
    private readonly Action<bool>? onWaiting;
    private readonly RequestButton request;

    /// <param name="content">What is in the window. It makes this in its constructor.</param>
    /// <param name="onWaiting">Hears when it begins to wait for the answer, and when it ends.</param>
    public MarchSender(SolvaneContentPanel content, Action<bool>? onWaiting = null)
    {
        (this.content, this.onWaiting) = (content, onWaiting);
        request = new RequestButton(content);
        content.WhileEnabled(() => ShowWaiting(false), () => ShowWaiting(false));
    }

    /// <summary>Whether the march can be shown to the player on the map, which is not so from the city or over another region.</summary>
    public static bool HasMap => HudStateManager.GetHudState() == HudState.WorldMap;

    public void Send(StagingMarch stagingMarch, Button pressed, SceneObject spinner)
    {
        // Allies may have set out for the same tile while the player chose.
        if (stagingMarch.Intent == MarchIntent.Secure)
            stagingMarch.SetDestination(
                WorldActions.FindFreeGround(new WorldTarget(stagingMarch.RealmUid, stagingMarch.Destination, March: null)).Position);
        var task = new MarchTask(stagingMarch, ActionLocation.March);
        task.OnMarchCreated += OnMarchCreated;
        if (request.Run(task, pressed, spinner, () => Leave(pressed), _ => OnRefused(stagingMarch)))
            ShowWaiting(true);
        else if (!request.IsPending
            && SharedMarchValidationUtils.ValidateStagingMarch(stagingMarch) is not MarchValidationResult.Success and var result)
            Notices.Error(InvalidMarch, Explain(stagingMarch, result));
    }

    private static string? Explain(StagingMarch march, MarchValidationResult result) =>
        ErrorDescriptions.Instance.Get(march.GetOverflow()) ?? ErrorDescriptions.Instance.GetClient(result) ?? reasons.Text(result);

    /// <summary>While the window closes there is nothing more to send.</summary>
    private static void Leave(Button pressed)
    {
        pressed.Interactable = false;
        ActivityManager.CloseWindows(true);
    }

    private void OnRefused(StagingMarch stagingMarch)
    {
        ShowWaiting(false);
        WorldMapController.FetchAnew(stagingMarch.RealmUid);
        AskForRoom(stagingMarch);
    }

    /// <summary>Others may have taken the room that the ally had.</summary>
    private void AskForRoom(StagingMarch march)
    {
        if (march.GetTargetRally() != null)
            Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.RequestRallies();
        if (march.GetStationCity() is not { Owner: { } host } station || Player.GetContainer(host.UniqueId) is not { } known)
            return;
        known.ForcePlayerLookup();
        content.AwaitLatest(known.Player, latest => march.SetStationCity(latest?.GetCity(station.X, station.Y) ?? station));
    }

    private void ShowWaiting(bool isWaiting)
    {
        onWaiting?.Invoke(isWaiting);
        content.GetWindow()?.CloseButton?.Object.SetActive(!isWaiting);
        content.GetWindow()?.SetPreventManualClose(isWaiting);
        content.Cancel(nameof(OnNoAnswer));
        if (isWaiting)
            content.Schedule(nameof(OnNoAnswer), AnswerSeconds, OnNoAnswer);
    }

    private static void OnNoAnswer()
    {
        LogUtils.LogError("Spinner timeout reached on march UI! Time: " + TimerManager.GetServerTimeSeconds());
        GameClient.GetManager()?.GetNetworkStateReporter()?.SendNetworkReport();
    }

    private static void OnMarchCreated(March march)
    {
        if (march.Intent == MarchIntent.AttackScout)
            Player.GetCurrentPlayer()!.NextAllowedScoutTime = TimerManager.GetServerTimeSeconds() + ScoutPauseSeconds;
        // Nobody sees a dropship leave from the city, nor troops that only cross their own yard.
        if (march.IsInstant())
            Tell(GetText(Rally), GetText(Joined));
        else if (!HasMap)
            Tell(MarchResources.GetOperationText(march.Intent) ?? "",
                GetText(TimeText, TimeUtils.GetTimeDurationText(march.GetStageTimeDuration())));
        else if (StoredSettings.SnapToDeployedMarch.Value)
            WorldMapController.Get()!.SnapToMarch(march);
    }

    private static void Tell(string title, string message) =>
        GenericToastPanel.ShowToast(title, message, ToastStyle.Success, isActionResponse: true);
}
