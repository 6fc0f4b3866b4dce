/*
 * Holds the mission window's tabs, opens or closes it, and keeps the count on each tab current.
 * The chosen tab lives in selectedPanel: Init stores it while the window is still closed, and
 * HandleEnabled applies it through SetSelectedPanel, which a click on a tab uses too. Events about
 * missions, objectives, trials, bonuses and the alliance lead to UpdateNotifications. An expired
 * mission list is requested anew from here, on the event or when a tab is selected.
 */
namespace Solvane.Game.Missions;

/// <summary>What there is to do: long aims, the tasks of the day, and missions alone or with the alliance.</summary>
public sealed class MissionPanel : WindowPanel
{
    [Wired] private TabSet tabs = null!;
    [Wired] private MissionRefreshPanel refreshPanel = null!;

    private PanelType selectedPanel;

    public MissionPanel()
    {
        this.Listen(hub => hub.MissionEvent, (_, args) => OnMissionEvent(args));
        this.Listen(hub => hub.ObjectiveEvent, (_, args) => OnObjectiveEvent(args));
        this.Follow(hub => hub.ObjectiveMultipleClaimEvent, UpdateNotifications);
        this.Follow(hub => hub.TrialEvent, UpdateNotifications);
        // VIP players finish some missions at once.
        this.WhenBonusesChange(UpdateNotifications);
        this.Follow(hub => hub.AllianceEvent, UpdateNotifications);
        this.TellTutorials();
    }

    /// <summary>The tabs, in their order.</summary>
    public enum PanelType
    {
        /// <summary>
        /// The numbers double as tab positions: they are passed to tabs.Select, index tabs.Tabs,
        /// and are cast back from SelectedIndex. Changing one means changing the order of the tabs
        /// as well.
        /// </summary>
        Objective = 0,
        Routine = 1,
        DailyMissions = 2,
        AllianceMissions = 3,
    }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>Opens the window with a tab, or closes it when it is the one that is looked at.</summary>
    public static MissionPanel? ToggleMissionsPanel(PanelType panelType, bool playSound)
    {
        if (UIController.Window<MissionPanel>() is not { } window)
            return null;
        // Read before the window is opened or closed, as the sound below depends on what it was.
        // An active window closes whichever tab was asked for; panelType matters just for opening.
        bool isOpen = ActivityManager.IsCurrentPanelActive(window);
        if (isOpen)
        {
            ActivityManager.Close(true);
        }
        else
        {
            // Must come before the activity starts, because HandleEnabled reads the stored tab.
            window.Init(panelType);
            ActivityManager.NewActivity(window, true);
        }

        if (playSound)
            SoundManager.instance?.PlayButtonSFX(isOpen ? ButtonManager.ButtonType.WindowClose : ButtonManager.ButtonType.WindowOpen);
        return window;
    }

    /// <summary>Chooses the tab that the window opens with.</summary>
    public void Init(PanelType panelType) => selectedPanel = panelType;

    public void OpenDailyPanel() => SetSelectedPanel(PanelType.DailyMissions);

    public void SetSelectedPanel(PanelType panelType)
    {
        selectedPanel = panelType;
        // Covers a list that ran out while no Expired event was handled here, for example before
        // the window was opened. Without a player or controller nothing is requested.
        if (Player.GetCurrentPlayer()?.Controller?.GetMissionController() is { } missions && missions.IsExpired())
            missions.RequestMissions();
        tabs.Select((int)panelType);
        refreshPanel.Init(panelType);
    }

    /// <summary>The objectives that are listed, for whoever points at one.</summary>
    public IReadOnlyList<ComponentMissionExpanded> GetMainScrollElements() =>
        Object.GetInChildren<ObjectivePage>(inactive: true)?.Rows ?? [];

    /// <summary>Counts on each tab what can be claimed.</summary>
    public void UpdateNotifications()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        Show(PanelType.Objective, MissionUtils.Objectives?.GetCompletedObjectiveCount() ?? 0);
        Show(PanelType.Routine, MissionUtils.CountClaimableTrials(player));
        // Counts missions that can be finished at once as well as completed ones. The alliance
        // count below is 0 for a player without an alliance, even if a completed mission waits.
        Show(PanelType.DailyMissions, MissionUtils.CountClaimableMissions(player, MissionCategoryType.Solo));
        Show(PanelType.AllianceMissions, MissionUtils.CountClaimableMissions(player, MissionCategoryType.Alliance));

        void Show(PanelType tab, int count) => tabs.Tabs[(int)tab].SetNotificationCount(count, isCappedLow: true);
    }

    protected override void HandleEnabled()
    {
        SetSelectedPanel(selectedPanel);
        UpdateNotifications();
    }

    private void OnTab() => SetSelectedPanel((PanelType)tabs.SelectedIndex);

    private void OnMissionEvent(MissionEventArgs? args)
    {
        // The counts below are still taken from the present list; a later mission event brings
        // them up to date.
        if (args?.EventType == MissionEventType.Expired)
            Player.GetCurrentPlayer()?.Controller?.GetMissionController().RequestMissions();
        UpdateNotifications();
    }

    private void OnObjectiveEvent(ObjectiveEventArgs? args)
    {
        if (args is { EventType: ObjectiveEventType.Collect, Objective: { } objective })
            CorePlayerEvents.FireTutorialEvent(new TutorialEventRewardArgs(objective));
        UpdateNotifications();
    }
}
