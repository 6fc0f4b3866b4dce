namespace Solvane.Game.CityScene;

/// <content>What the buttons do.</content>
public sealed partial class SlotSelectionPanel
{
    /// <summary>The windows that buttons open. Each is told of the structure or plot that it is about.</summary>
    private static readonly Dictionary<SlotButtonType, Func<UIController, MainHUDPanel, WindowPanel?>> windows = new()
    {
        [SlotButtonType.Upgrade] = (ui, _) => ui.baseConfirmPanel,
        [SlotButtonType.Build] = (ui, _) => ui.structureSelectPanel,
        [SlotButtonType.Speedup] = (ui, _) => ui.speedUpPanel,
        [SlotButtonType.Research] = (ui, _) => ui.researchOverviewPanel,
        [SlotButtonType.Train] = (_, hud) => hud.productionPanel,
        [SlotButtonType.Production] = (_, hud) => hud.productionPanel,
        [SlotButtonType.Defenses] = (_, hud) => hud.productionPanel,
        [SlotButtonType.Heal] = (_, hud) => hud.medicalBayPanel,
        [SlotButtonType.Trade] = (_, hud) => hud.tradePanel,
        [SlotButtonType.Harvest] = (_, hud) => hud.containmentPanel,
        [SlotButtonType.Outposts] = (_, hud) => hud.outpostPanel,
        [SlotButtonType.Reinforcements] = (_, hud) => hud.reinforcementsPanel,
        [SlotButtonType.Operations] = (_, hud) => hud.operationsPanel,
        [SlotButtonType.Scan] = (_, hud) => hud.droneDeploymentPanel,
        [SlotButtonType.Overview] = (_, hud) => hud.overviewPanel,
        [SlotButtonType.Hangarbay] = (_, hud) => hud.hangarBayPanel,
        [SlotButtonType.Rally] = (_, hud) => hud.ralliesOverviewPanel,
        [SlotButtonType.Shelter] = (_, hud) => hud.shelterPanel,
        [SlotButtonType.Condenser] = (_, hud) => hud.shardReactorLoadingPanel,
        [SlotButtonType.HeroArmory] = (_, hud) => hud.heroArmoryPanel,
        [SlotButtonType.SpecializedProduction] = (_, hud) => hud.specializedProductionPanel,
    };

    public void OnClick(SlotButtonType action)
    {
        if (slotIdentifier is not { } slot || Player.GetCurrentHome() is not { } city
            || UIController.GetUIController() is not { mainHudPanel: { } hud } ui)
            return;
        if (!windows.TryGetValue(action, out var find) || find(ui, hud) is not { } window)
        {
            FrameworkLogger.Warning($"There is no window for {action} yet.");
            return;
        }

        if (window is ISlotPanel plot)
            plot.SetSlot(city, slot);
        else if (window is IStructurePanel panel && GetStructure() is { } structure)
            panel.SetStructure(structure);
        ActivityManager.Show(window, true);
    }
}
