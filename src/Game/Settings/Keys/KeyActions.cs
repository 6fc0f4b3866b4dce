namespace Solvane.Game.Settings;

/// <summary>What each action does. <see cref="TabInputHandler"/> has those for players who write.</summary>
internal static class KeyActions
{
    /// <summary>The number of the one called Alpha; the home has the first.</summary>
    private const int FirstOutpost = 2;

    /// <summary>The view moves by so many steps while a key is held, however many frames the machine draws.</summary>
    private const float StepsInSecond = 60;

    private static readonly Dictionary<KeybindType, string> windows = new()
    {
        [KeybindType.OpenAlliance] = nameof(AllianceRecommendedPanel),
        [KeybindType.OpenNotifications] = nameof(NotificationsPanel),
        [KeybindType.OpenItems] = nameof(InventoryPanel),
        [KeybindType.OpenEvents] = nameof(ChallengePanel),
        [KeybindType.OpenShop] = nameof(ShopPanel),
        [KeybindType.OpenHero] = nameof(HeroPanel),
        [KeybindType.OpenVIP] = nameof(VipPanel),
        [KeybindType.OpenLeaderboards] = nameof(RankingsCategoryPanel),
        [KeybindType.OpenEngineering] = nameof(OutpostEngineeringPanel),
        [KeybindType.OpenMissions] = nameof(MissionPanel),
        [KeybindType.OpenBuffs] = nameof(BuffPanel),
        [KeybindType.OpenCasino] = nameof(CasinoPanel),
        [KeybindType.OpenBookmarks] = nameof(BookmarkPanel),
        [KeybindType.OpenDeployments] = nameof(DeploymentPanel),
        [KeybindType.OpenSilos] = nameof(ActiveMissileSilosPanel),
    };

    private static readonly Dictionary<KeybindType, (SlotButtonType Button, StructureType Structure)> structures = new()
    {
        [KeybindType.OpenFactory] = (SlotButtonType.Production, StructureType.Factory),
        [KeybindType.OpenTroops] = (SlotButtonType.Train, StructureType.Barracks),
        [KeybindType.OpenDrone] = (SlotButtonType.Scan, StructureType.SatelliteUplink),
        [KeybindType.OpenResearch] = (SlotButtonType.Research, StructureType.ResearchLab),
        [KeybindType.OpenDefense] = (SlotButtonType.Defenses, StructureType.Wall),
        [KeybindType.OpenMedicalBay] = (SlotButtonType.Heal, StructureType.MedicalBay),
        [KeybindType.OpenSecurityStation] = (SlotButtonType.Reinforcements, StructureType.SecurityStation),
        [KeybindType.OpenContainment] = (SlotButtonType.Harvest, StructureType.Containment),
        [KeybindType.OpenHangarBay] = (SlotButtonType.Hangarbay, StructureType.Airstrip),
    };

    /// <summary>Actions that go on while their keys are held, and where they lead.</summary>
    public static (KeybindType Action, Vector3 Direction)[] Movements { get; } =
    [
        (KeybindType.MoveUp, new Vector3(0, 0, 1)),
        (KeybindType.MoveDown, new Vector3(0, 0, -1)),
        (KeybindType.MoveLeft, new Vector3(-1, 0, 0)),
        (KeybindType.MoveRight, new Vector3(1, 0, 0)),
    ];

    /// <summary>Whether the game has what the action leads to.</summary>
    public static bool IsOffered(KeybindType action) =>
        !structures.TryGetValue(action, out var place) || SlotSelectionPanel.CanDo(place.Button);

    public static void Run(KeybindType action)
    {
        if (action == KeybindType.OpenMissions)
        {
            MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Objective, playSound: true);
            return;
        }

        if (windows.TryGetValue(action, out string? window))
        {
            ToggleWindow(window);
            return;
        }

        if (structures.TryGetValue(action, out var place))
        {
            if (SlotSelectionPanel.OpenFromHighest(place.Button, place.Structure))
                SoundManager.instance?.PlayButtonSFX(ButtonManager.ButtonType.WindowOpen);
            else
                TellMissing(action, place.Structure);
            return;
        }

        switch (action)
        {
            case KeybindType.SwitchView:
                HudStateManager.Get()?.Toggle();
                break;
            case KeybindType.CollectAll when CollectButtonPanel.CanCollect():
                UIController.Part<CollectButtonPanel>()?.OnButtonPress();
                break;
            case KeybindType.CenterFacility:
                GoTo(Player.GetCurrentHome());
                break;
            case KeybindType.CenterAlpha or KeybindType.CenterBravo or KeybindType.CenterCharlie:
                GoTo(GetOutpost(action - KeybindType.CenterAlpha));
                break;
        }
    }

    /// <summary>Moves the view as far as it gets in a frame.</summary>
    public static void Move(Vector3 direction)
    {
        if (HudStateManager.Get() is { } views
            && views.GetCameraFromState(views.State)?.Object.Get<CameraController>() is { } camera && !camera.IsCameraLocked())
        {
            camera.ApplyKeyboardMovement(direction * (StepsInSecond * Clock.Delta));
        }
    }

    /// <summary>The city has no such structure yet.</summary>
    private static void TellMissing(KeybindType action, StructureType structure) => GenericToastPanel.ShowToast(
        KeybindDefault.GetKeybindDefaultString(action),
        LanguageContext.GetText("structure_panel_requires") + LanguageContextHelper.GetStructureNameFromMold(structure),
        isActionResponse: true);

    /// <summary>The keys are called like the outposts, which keep their names when another one is lost.</summary>
    private static City? GetOutpost(int index) =>
        Player.GetCurrentPlayer()?.cities.Find(city => city.IsOutpost() && city.Tag == FirstOutpost + index);

    /// <summary>
    /// From every view; whoever is in their city is at home already. Like the arrows it moves nothing under an open window.
    /// </summary>
    private static void GoTo(City? city)
    {
        if (city != null && !ActivityManager.HasActivity() && !(city.IsHome() && HudStateManager.GetHudState() == HudState.PlayerBase))
            MapJump.To(city);
    }

    /// <summary>Does what the HUD's button does, which may ask for a structure first.</summary>
    private static void ToggleWindow(string window)
    {
        List<HudPlace> places = [];
        UIController.GetUIController()?.Object.GetAll(places, inactive: true);
        places.RemoveAll(place => place.window != window);
        if (places.Count > 0 && !places.Exists(place => place.IsUseful))
            return;
        bool hadWindow = ActivityManager.HasActivity();
        if (window == nameof(AllianceRecommendedPanel))
            AllianceRecommendedPanel.OnAllianceButtonClick();
        else
            HudPlace.ToggleWindow(window);
        SoundManager.instance?.PlayButtonSFX(
            hadWindow && !ActivityManager.HasActivity() ? ButtonManager.ButtonType.WindowClose : ButtonManager.ButtonType.WindowOpen);
    }
}
