namespace Solvane.Game.Tutorials;

/// <summary>
/// Explains something when the player first meets it: one card, and one step of its record. Whoever meets it makes one and activates it.
/// </summary>
public abstract class FeatureTutorial(string stageName, string serverString, Func<TutorialController, TutorialBaseUIPanel?> card)
    : TutorialBase(stageName, serverString)
{
    /// <summary>Its record has this many steps.</summary>
    public static readonly int[] serverSteps = [1];

    public override void Activate()
    {
        if (HasRecord())
            return;
        Report(serverSteps.Length);
        if (HasRecord())
            ShowCard();
    }

    public override bool IsComplete() => HasRecord();

    protected virtual void ShowCard()
    {
        if (tutorialController != null)
            card(tutorialController)?.ShowTutorialBasePanel();
    }
}

public sealed class Tutorial7CommandPost()
    : FeatureTutorial("command_post", "7_command_post_and_hero_skills", controller => controller.tutorial7CommandPostPanel)
{
    public override void Activate()
    {
        RaiseStage("Start");
        base.Activate();
    }
}

/// <summary>Comes back at each milestone as long as the player has no allies.</summary>
public sealed class Tutorial9JoinAnAlliance() : FeatureTutorial("join_an_alliance", "9_join_an_alliance", one => one.tutorial9AlliancePanel)
{
    public override void Activate()
    {
        Report(serverSteps.Length);
        ShowCard();
    }
}

/// <summary>Tells of the world map. Who has been told and never gone there is taken there the next time.</summary>
public sealed class Tutorial10WorldMap() : FeatureTutorial("world_map", "10_world_map", controller => controller.tutorial10WorldMapPanel)
{
    public override void Activate()
    {
        if (Player.GetCurrentPlayer() != null)
            ActivityQueue.ShowActivityQueued(typeof(Tutorial10WorldMap), ActivityDuplicateBehaviour.Ignore, Show);
    }

    private bool Show()
    {
        RaiseStage("Start");
        bool isKnown = HasRecord();
        Report(serverSteps.Length);
        if (HudStateManager.HasVisitedRealm())
            return false;
        if (isKnown)
            HudStateManager.Get()?.ShowWorld();
        else
            ShowCard();
        return ActivityManager.HasActivity();
    }
}

/// <summary>Lies over the window that it explains.</summary>
public sealed class Tutorial11VIP() : FeatureTutorial("vip", "11_vip", controller => controller.tutorial11VIPPanel)
{
    protected override void ShowCard() => ActivityManager.Show(tutorialController?.tutorial11VIPPanel, PanelType.Popup, false);
}

public sealed class Tutorial12HangerBay() : FeatureTutorial("hangar_bay", "12_hangar_bay", one => one.tutorial12HangarBayPanel);

public sealed class Tutorial13WorldAndCombat()
    : FeatureTutorial("world_map", tutorialServerString, one => one.tutorial13WorldandCombatPanel)
{
    public const string tutorialServerString = "13_world_map";

    /// <summary>The player has not been told yet.</summary>
    public static bool DisplayTutorial() => Player.GetCurrentPlayer() is { } player && player.tutorials.Get(tutorialServerString) == null;

    /// <summary>If the player has gone back to the city before its turn has come, it is shown the next time.</summary>
    public override void Activate() => ActivityQueue.ShowActivityQueued(typeof(Tutorial13WorldAndCombat), ActivityDuplicateBehaviour.Ignore, () =>
    {
        if (HudStateManager.GetHudState() != HudState.WorldMap)
            return false;
        base.Activate();
        return ActivityManager.HasActivity();
    });
}

public sealed class Tutorial15Factory() : FeatureTutorial("factory", "15_factory", controller => controller.tutorial14FactoryPanel)
{
    public override void Activate()
    {
        RaiseStage("Start");
        base.Activate();
    }
}

public sealed class Tutorial16Operations() : FeatureTutorial("operations", "16_operations", one => one.tutorial15OperationsPanel);

public sealed class Tutorial17SatelliteUplink()
    : FeatureTutorial("satellite_uplink", "17_satellite_uplink", controller => controller.tutorial16SatelliteUplinkPanel);

public sealed class Tutorial18MedicalBay() : FeatureTutorial("medical_bay", "18_medical_bay", one => one.tutorial17MedicalBayPanel);

public sealed class Tutorial19GlobalNetwork()
    : FeatureTutorial("global_network", "19_global_network", one => one.tutorial18GlobalNetworkPanel);

public sealed class Tutorial20HostileContainment()
    : FeatureTutorial("hostile_containment", "20_hostile_containment", controller => controller.tutorial19HostileContainmentPanel);

public sealed class Tutorial21Engineering() : FeatureTutorial("engineering", "21_engineering", one => one.tutorial20EngineeringPanel);

public sealed class Tutorial22SecurityStation()
    : FeatureTutorial("security_stations", "22_security_stations", controller => controller.tutorial21SecurityStationsPanel);

public sealed class Tutorial29RegionTransferWarning()
    : FeatureTutorial("region_transfer_warning", tutorial29ServerString, controller => controller.tutorial29NoRegionTransferPanel)
{
    public const string tutorial29ServerString = "29_region_transfer_warning";
}
