/*
 * Drives the window for the drone of one structure. SetStructure or Init keeps the structure,
 * HandleEnabled writes tabs, tier and choice, and InitDroneState turns to the page of the drone's
 * state and starts the countdown that belongs to it. Each countdown gets InitDroneState as its
 * callback, so the page can move on without a click. DispatchOnClick sends the chosen mission;
 * CheckRewardOnClick asks for the reward, whose content arrives separately as a drone event. The
 * flag isCollecting joins that request to its event.
 */
namespace Solvane.Game.Marches;

/// <summary>The drone of the satellite uplink: what it is sent for, how it gets on, and what it has found.</summary>
[LanguageKeys]
public sealed class DroneDeploymentPanel : WindowPanel, IStructurePanel
{
    /// <summary>The drone rests, flies, is back, or can be sent: one page for each state, in the order of the states.</summary>
    [Wired] private List<UIRect> statePanels = [];

    [Wired] private TabSet intentTabs = null!;
    [Wired] private TabSet durationTabs = null!;
    [Wired] private Image selectionIcon = null!;
    [Wired] private Label selectionLabel = null!;
    [Wired] private Label successChanceLabel = null!;
    [Wired] private Label droneLevelLabel = null!;

    [Wired] private Image missionTypeIcon = null!;
    [Wired] private Label missionTypeLabel = null!;
    [Wired] private Label missionRewardLabel = null!;
    [Wired] private Label inProgressSuccessChanceLabel = null!;
    [Wired] private Label missionProgressLabel = null!;
    [Wired] private Slider missionProgressBar = null!;

    [Wired] private Button collectRewardButton = null!;
    [Wired] private UIRect spinner = null!;

    [Wired] private Label cooldownLabel = null!;
    [Wired] private Slider cooldownBar = null!;

    private readonly Countdown countdown;
    private readonly RequestButton request;
    private Structure? structure;
    /// <summary>
    /// True from the click that asks for the reward until the event brings it or the request fails.
    /// OnCollected passes over events that come while it is false.
    /// </summary>
    private bool isCollecting;

    public DroneDeploymentPanel()
    {
        (countdown, request) = (new Countdown(this), new RequestButton(this));
        // Chances and drone level are read from player stats, so changed bonuses redraw the window
        // by the same path as opening it.
        this.WhenBonusesChange(HandleEnabled);
        // A function is handed over, as the field is still null here and changes with each Init.
        this.CloseWithStructure(() => structure);
    }

    public override bool BlockInput => true;

    /// <summary>"Collect", for a category such as "collect".</summary>
    public static string GetMissionLabel(string category) => DroneMissionTexts.GetMissionLabel(category);

    /// <summary>"2 days", for a duration code such as "48h".</summary>
    public static string GetDurationText(string code) => DroneMissionTexts.GetDurationText(code);

    /// <summary>The chance to bring something home, from 0 to 1.</summary>
    public static double GetMissionSuccessChance(string failureStat) => 1 - (Player.GetCurrentPlayer()?.GetStatValue(failureStat) ?? 0);

    public void SetStructure(Structure structure) => Init(structure);

    public void Init(Structure shown)
    {
        structure = shown;
        // A window that is not active yet only remembers the structure, and HandleEnabled draws it
        // later. An active one gets no such call, so it is redrawn here.
        if (IsActiveAndEnabled)
            HandleEnabled();
    }

    /// <summary>What the player has chosen, such as "rescue_24h".</summary>
    public string GetMission() =>
        $"{DroneMissions.Kinds[intentTabs.SelectedIndex].Category}_{DroneMissions.Durations[durationTabs.SelectedIndex]}";

    protected override void HandleCreated()
    {
        // What the drone has found counts for the player even if they have turned elsewhere meanwhile.
        this.ListenAlways(hub => hub.DroneEvent, (_, args) =>
        {
            if (args is DroneCollectEventArgs collected)
                OnCollected(collected.reward);
        });
    }

    protected override void HandleEnabled()
    {
        // Tab number and array index must agree: GetMission and ShowChoice use SelectedIndex
        // directly on Kinds, and GetMission does the same with Durations. A new kind or duration
        // needs its tab at the same place.
        for (int kind = 0; kind < DroneMissions.Kinds.Length; kind++)
            intentTabs.Tabs[kind].SetTitleText(GetMissionLabel(DroneMissions.Kinds[kind].Category));
        for (int duration = 0; duration < DroneMissions.Durations.Length; duration++)
            durationTabs.Tabs[duration].SetTitleText(GetDurationText(DroneMissions.Durations[duration]));
        // The cast cuts off any fraction, so a tier of 2.9 is shown as 2. Without a player it is
        // 0.
        droneLevelLabel.Text = SharedTextUtils.ToString((long)(Player.GetCurrentPlayer()?.GetStatValue("drone_mission_tier") ?? 0));
        ShowChoice();
        InitDroneState();
    }

    private static void ShowKind(DroneMissionKind kind, Image icon, Label objective, Label chance)
    {
        SpriteResourceUtils.SetBundleSprite(kind.SpriteName, icon);
        objective.Text = LanguageContext.GetText(kind.ObjectiveKey);
        // The stat holds the chance of failure, so 0.25 there gives a success chance of 0.75.
        chance.Text = FormatUtils.DisplayDoublePercentage(GetMissionSuccessChance(kind.FailureStat));
    }

    private void ShowChoice() => ShowKind(DroneMissions.Kinds[intentTabs.SelectedIndex], selectionIcon, selectionLabel, successChanceLabel);

    private void InitDroneState()
    {
        if (structure?.Drone is not { } drone)
            return;
        Drone.DroneState state = drone.GetState();
        // The number of the state is the index of its page. Reordering either the enum or the
        // wired list would show the wrong page.
        for (int one = 0; one < statePanels.Count; one++)
            statePanels[one].Object.SetActive(one == (int)state);
        // Two of the states have no countdown. Without this stop, the one from the former state
        // could go on writing to its labels and calling back.
        countdown.Stop();
        if (state == Drone.DroneState.OnCooldown)
            countdown.Start(drone.GetTimeRemaining, Drone.GetRechargeSeconds, cooldownLabel, cooldownBar, InitDroneState);
        else if (state == Drone.DroneState.OnMission)
            ShowMission(drone);
    }

    private void ShowMission(Drone drone)
    {
        // "rescue_24h" splits into "rescue", which finds the kind, and "24h", which gives the full
        // length of the flight for the bar. A drone on a mission must have a subtype of this form,
        // and FindKind throws for an unknown category.
        string[] parts = drone.TargetMissionSubtype!.Split('_');
        missionTypeLabel.Text = DroneMissionTexts.GetName(drone.TargetMissionSubtype);
        ShowKind(DroneMissions.FindKind(parts[0]), missionTypeIcon, missionRewardLabel, inProgressSuccessChanceLabel);
        countdown.Start(drone.GetTimeRemaining, () => StartDroneTask.GetMissionTime(parts[1]),
            missionProgressLabel, missionProgressBar, InitDroneState);
    }

    private void DispatchOnClick()
    {
        // The page changes only if the task was accepted; otherwise the player keeps the choice.
        if (this.Try(new StartDroneTask(structure, GetMission())))
            InitDroneState();
    }

    /// <summary>
    /// With |= a request that is turned down, such as a second click, does not clear the flag that
    /// an earlier one has set.
    /// </summary>
    private void CheckRewardOnClick() => isCollecting |= request.Ask(
        new CollectDroneTask(structure), collectRewardButton, spinner.Object, onFailure: _ => isCollecting = false, tell: Errors.All);

    private void OnCollected(DroneMissionRewardContainer? found)
    {
        // The listener also runs while this window is closed, so collections that were not asked
        // for here must not open a result.
        if (!isCollecting || UIController.Window<DroneMissionResultPanel>() is not { } result)
            return;
        isCollecting = false;
        request.Forget();
        // A null reward is a regular outcome: the drone came back with nothing.
        if (found != null)
            result.InitSuccess(found);
        else
            result.InitFailure();
        // Over this window the result opens at once. If the player has gone elsewhere it waits in
        // the queue, and the returned bool tells the queue whether the window did open.
        if (IsActiveAndEnabled)
            ActivityManager.Show(result, true);
        else
            ActivityQueue.ShowActivityQueued(() => ActivityManager.NewActivity(result, true) != null);
        InitDroneState();
    }

    private void OpenHelpPanel() => UIController.Show<DroneMissionTypeHelpPanel>(type: PanelType.Popup);

    private void ClosePanel() => ActivityManager.Close(true);
}
