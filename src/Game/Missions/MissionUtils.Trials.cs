namespace Solvane.Game.Missions;

/// <content>From a task of the day to where it goes on.</content>
public static partial class MissionUtils
{
    private const string NoAllianceTitle = "no_alliance_header";
    private const string NoAllianceMessage = "item_request_with_when_no_alliance";

    /// <summary>Leads the player on; null where there is no such place.</summary>
    public static Action? FindTrialHelp(Trial trial) => trial.Source switch
    {
        TrialSource.GatherCurrency =>
            () => Surroundings.GoTo(places => places.FirstOrDefault(one => one.CanGather() && !one.IsPremiumResourceTile())),
        TrialSource.KillNpcPower => () => GoToWeakest(one => one.IsUnitTile() && !one.RequireRally && !one.IsLandmark()),
        TrialSource.HeroEnergy or TrialSource.HuntLocations => () => GoToWeakest(one => one.IsMonsterTile() && !one.RequireRally),
        TrialSource.AllianceHelp when Player.GetCurrentPlayer()?.HasAlliance() != true =>
            () => Notices.Show(NotificationBoxStyle.Attention, NoAllianceTitle, NoAllianceMessage)
                .OnOk(AllianceRecommendedPanel.OnAllianceButtonClick),
        TrialSource.AllianceHelp => () => UIController.Part<AllianceHelpPanel>()?.OnHelpClicked(),
        TrialSource.CollectSoloMissions => () => ToTab(MissionPanel.PanelType.DailyMissions),
        TrialSource.CollectAllianceMissions => () => ToTab(MissionPanel.PanelType.AllianceMissions),
        TrialSource.TrainUnitPower or TrialSource.TrainUnits => () => ToStructure(SlotButtonType.Train, StructureType.Barracks),
        TrialSource.HealUnit => () => ToStructure(SlotButtonType.Heal, StructureType.MedicalBay),
        TrialSource.UpgradeResearch => () => ToStructure(SlotButtonType.Research, StructureType.ResearchLab),
        TrialSource.UpgradeStructure => ToUpgrade,
        TrialSource.UseItems => InventoryPanel.Open,
        TrialSource.PurchasableReward => () => UIController.GetUIController()?.OpenShop(ShopShelf.DailyOffers),
        TrialSource.CollectDailyReward => ToWindow(nameof(DailyRewardGuidePanel)),
        TrialSource.CollectPeriodReward => GoToSaucer,
        _ => null,
    };

    /// <summary>False when there is nothing left in the game that would count.</summary>
    public static bool CanGoOn(Trial trial) => trial.Source switch
    {
        TrialSource.UpgradeResearch => !ResearchUtils.IsComplete(),
        TrialSource.UpgradeStructure =>
            Player.GetCurrentPlayer()?.cities.TrueForAll(city => city.structures.TrueForAll(one => one.IsUpgradedToMax())) != true,
        _ => true,
    };

    /// <summary>Of several that are as weak, the nearest.</summary>
    private static void GoToWeakest(Func<Location, bool> fits) => Surroundings.GoTo(places => places.Where(fits).MinBy(one => one.Level));

    private static Action ToWindow(string name) => () => ActivityManager.NewActivity(UIController.Window(name)!, false);

    /// <summary>Back to the city, where its sign stands; one that has come down is salvaged at once.</summary>
    private static void GoToSaucer()
    {
        ActivityManager.Back();
        CityUtils.InCity(() => UIController.Part<PeriodicRewardHUDPanel>()?.OnOpenRewardPanelOnClick());
    }

    private static void ToTab(MissionPanel.PanelType tab) => UIController.Window<MissionPanel>()?.SetSelectedPanel(tab);

    /// <summary>To the headquarters, on which all else depends, or to what can still rise when they are complete.</summary>
    private static void ToUpgrade()
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        Structure? next = home.structures.Where(one => !one.IsUpgradedToMax())
            .MaxBy(one => one.IsStructureType(StructureType.Headquarters));
        CityUtils.GoToHighestLevelStructure(home, next?.GetStructureType() ?? StructureType.Headquarters);
    }

    /// <summary>Without the structure, the way leads to where it can be built.</summary>
    private static void ToStructure(SlotButtonType action, StructureType type)
    {
        if (Player.GetCurrentHome() is not { } home)
            return;
        if (home.GetHighestLevelStructureByBuildingType(type) is not { Level: > 0 })
            CityUtils.GoToHighestLevelStructure(home, type);
        else
            SlotSelectionPanel.OpenFromHighest(action, type);
    }
}
