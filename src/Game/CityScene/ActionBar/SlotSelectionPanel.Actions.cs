namespace Solvane.Game.CityScene;

/// <content>What the buttons do.</content>
public sealed partial class SlotSelectionPanel
{
    /// <summary>The windows that buttons open. Each is told of the structure or plot that it is about.</summary>
    private static readonly Dictionary<SlotButtonType, Func<UIController, MainHUDPanel, WindowPanel?>> windows = new()
    {
        [SlotButtonType.Upgrade] = (ui, _) => ui.baseConfirmPanel,
        [SlotButtonType.Build] = (ui, _) => ui.structureSelectPanel,
        [SlotButtonType.Information] = (ui, _) => ui.buildingInfoPanel,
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
        [SlotButtonType.SpecializedProduction] = (_, hud) => hud.productionPanel,
    };

    public void OnClick(SlotButtonType action)
    {
        switch (action)
        {
            case SlotButtonType.Collect:
                Collect();
                break;
            case SlotButtonType.RequestHelp:
                GetStructure()?.GetUpgradeTimer().RequestHelp();
                Refresh();
                break;
            case SlotButtonType.VipComplete when GetStructure() is { } structure && new InstantFinishTask(structure).Execute():
                break;
            case SlotButtonType.VipComplete:
                Open(SlotButtonType.Speedup);
                break;
            default:
                Open(action);
                break;
        }
    }

    /// <summary>Opens the window of the city's highest structure of a kind, as keys and missions do; false when there is none.</summary>
    public static bool OpenFromHighest(SlotButtonType action, StructureType type)
    {
        if (Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(type) is not { Level: > 0 } structure || FindWindow(action) is not { } window)
            return false;
        (window as IStructurePanel)?.SetStructure(structure);
        ActivityManager.Show(window, true);
        return true;
    }

    private static WindowPanel? FindWindow(SlotButtonType action) =>
        UIController.GetUIController() is { mainHudPanel: { } hud } ui && windows.TryGetValue(action, out var find) ? find(ui, hud) : null;

    /// <summary>A button whose window is not part of the scene would do nothing.</summary>
    private static bool CanDo(SlotButtonType action) =>
        action is SlotButtonType.Collect or SlotButtonType.VipComplete or SlotButtonType.RequestHelp || FindWindow(action) != null;

    private void Open(SlotButtonType action)
    {
        if (slotIdentifier is not { } slot || Player.GetCurrentHome() is not { } city || FindWindow(action) is not { } window)
            return;
        if (window is ISlotPanel plot)
            plot.SetSlot(city, slot);
        else if (window is IStructurePanel panel && GetStructure() is { } structure)
            panel.SetStructure(structure);
        ActivityManager.Show(window, true);
    }

    private void Collect()
    {
        if (GetStructure() is { } structure && GetButton(SlotButtonType.Collect) is { } button
            && !request.Run(new CollectResourcesTask(structure), button, turning: null, tell: Errors.None))
            Shake(button);
    }

    /// <summary>Says no: there is nothing to collect, or no room for it.</summary>
    private static void Shake(Button button) => button.Transform.PunchTurn(new Vector3(0, 0, 8), 0.4f);
}
