/*
 * Opens the city's windows on what the sample player's home already holds. The lookups at the end
 * turn a need, such as a free plot, a structure under upgrade or a speed-up item, into the object
 * a window takes. They are called inside the callbacks, so they see the city as it is when a
 * window is filled. Those for plots also need an active scene with a SlotController.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows that build and manage the city, and those that order troops.</summary>
internal sealed class CitySamples : WindowSamples
{
    public CitySamples()
    {
        Add<BuildStructurePanel>((window, player) => window.SetSlot(Home(player), FreePlot()));
        Add<BaseConfirmPanel>((window, player) => window.SetSlot(Home(player), PlotOf(StructureType.ResearchLab, player)));
        Add<BuildingInfoPanel>((window, player) => window.SetSlot(Home(player), PlotOf(StructureType.HydroponicFarm, player)));
        Add<SpeedUpPanel>((window, player) => window.Init(Building(player)));
        Add<ExtendedInfoPanel>((window, _) => window.Show(() => StructureLevelGrids.Of("barracks", 7)));
        Add<ResearchPanel>((window, _) => window.Init(ResearchCategoryType.Operations));
        Add<UnitProductionPanel>((window, player) => window.SetStructure(Find(StructureType.Barracks, player)));
        Add<TroopBuildingPanel>((window, player) => window.PopulatePanel(Find(StructureType.Barracks, player), FirstUnit(player)));
        Add<UnitDetailsPanel>((window, player) => window.Init(FirstUnit(player).subtype));
        Add<UnitOverviewPanel>((window, _) => window.Init(ProductionQueueType.Infantry));
        Add<DiscardTrapsPanel>((window, player) => window.Init(FirstUnit(player), () => { }));
        Add<TroopStatsHelpPanel>((window, _) => window.Init(defenses: false));
        Add<MedicalBayPanel>((window, player) => window.SetStructure(Find(StructureType.MedicalBay, player)));
        Add<FacilityOverviewStatPanel>((window, _) => window.Init(OverviewPanelType.combat));
        Add<FacilityOverviewArmyPanel>((window, _) => window.Init());
        Add<FacilityOverviewResourcesPanel>((window, _) => window.Init());
        // Shows the level after the player's own, so a player at 3 sees 4.
        Add<VipLevelInfoPanel>((window, player) => window.PopulatePanel(player.GetDisplayVipLevel() + 1));
        // The second argument builds a task only when it is called with a count. It looks up the
        // item and the structure again at that moment, so something must still be upgrading then.
        Add<MultipleUseItemPanel>((window, player) => window.SetItem(
            SpeedUp(player), count =>
                new UseBoostItemTask(SpeedUp(player), Building(player), ActionLocation.Shop, count), Building(player)));
        Add<MultipleBuyItemPanel>((window, player) => window.SetItem(SpeedUp(player), CurrencyType.Shards));
    }

    /// <summary>
    /// A plot is free when no structure object stands on it; First throws if the city is full.
    /// </summary>
    private static SlotInstance FreePlot() => Plots().First(plot => plot.StructureObject == null);

    /// <summary>
    /// Goes from the type to the player's structure, and from there to the slot that holds it.
    /// </summary>
    private static SlotInstance PlotOf(StructureType type, Player player) => Scenes.Active.Find<SlotController>()!.Get(Find(type, player))!;

    private static IReadOnlyList<SlotInstance> Plots() => Scenes.Active.Find<SlotController>()!.GetSlotInstances();

    /// <summary>
    /// The speed-up and multiple-use windows rest on this, and First throws when nothing is
    /// upgrading.
    /// </summary>
    private static Structure Building(Player player) => Home(player).structures.First(structure => structure.IsUpgrading());

    private static Unit FirstUnit(Player player) => Home(player).units[0];

    private static Item SpeedUp(Player player) => player.Inventory.Get("boost_15m")!;
}
