/*
 * Carries out what the bar's buttons stand for. OnClick is the way in for the buttons and for
 * OpenPurpose: it runs some actions at once and leaves the others to Open, which finds the window
 * in a table, tells it the plot or structure and then shows it. OpenFromHighest does the same for
 * a structure that it looks up itself, so it needs no selected plot. CanDo must agree with the
 * cases of OnClick and with the table, since the bar hides each button that it denies.
 */
namespace Solvane.Game.CityScene;

/// <content>What the buttons do.</content>
public sealed partial class SlotSelectionPanel
{
    /// <summary>The windows that buttons open. Each is told of the structure or plot that it is about.</summary>
    private static readonly Dictionary<SlotButtonType, string> windows = new()
    {
        [SlotButtonType.Upgrade] = nameof(BaseConfirmPanel),
        [SlotButtonType.Build] = nameof(BuildStructurePanel),
        [SlotButtonType.Information] = nameof(BuildingInfoPanel),
        [SlotButtonType.Speedup] = nameof(SpeedUpPanel),
        [SlotButtonType.Research] = nameof(ResearchOverviewPanel),
        [SlotButtonType.Train] = nameof(UnitProductionPanel),
        [SlotButtonType.Production] = nameof(UnitProductionPanel),
        [SlotButtonType.Defenses] = nameof(UnitProductionPanel),
        [SlotButtonType.Heal] = nameof(MedicalBayPanel),
        [SlotButtonType.Trade] = nameof(TradePanel),
        [SlotButtonType.Hero] = nameof(HeroPanel),
        [SlotButtonType.Harvest] = nameof(ContainmentPanel),
        [SlotButtonType.Outposts] = nameof(OutpostEngineeringPanel),
        [SlotButtonType.Reinforcements] = nameof(SecurityStationPanel),
        [SlotButtonType.Operations] = nameof(OperationsPanel),
        [SlotButtonType.Scan] = nameof(DroneDeploymentPanel),
        [SlotButtonType.Overview] = nameof(FacilityOverviewMainPanel),
        [SlotButtonType.Hangarbay] = nameof(HangerBayPanel),
        [SlotButtonType.Rally] = nameof(RalliesOverviewPanel),
        [SlotButtonType.Shelter] = nameof(ShelterPanel),
        [SlotButtonType.Condenser] = nameof(ShardReactorLoadingPanel),
        [SlotButtonType.HeroArmory] = nameof(HeroArmoryPanelController),
        [SlotButtonType.SpecializedProduction] = nameof(UnitProductionPanel),
    };

    public void OnClick(SlotButtonType action)
    {
        // Demolish without a structure fails its condition and falls to the default case, where it
        // has no window and so does nothing.
        switch (action)
        {
            case SlotButtonType.Collect:
                Collect();
                break;
            case SlotButtonType.Demolish when GetStructure() is { } structure:
                this.Try(new DemolishStructureTask(structure.City, structure));
                // Init runs again for the same plot, so the buttons match what stands there after
                // the task.
                Refresh();
                break;
            case SlotButtonType.SupplyShop:
                SupplyShopPanel.Open();
                break;
            case SlotButtonType.RequestHelp:
                GetStructure()?.GetUpgradeTimer().RequestHelp(this);
                Refresh();
                break;
            // The condition belongs to Speedup alone; VipComplete gets here in any case. A Speedup
            // button can still be showing when the rest of the upgrade has just become free, and
            // then the click finishes the work instead of opening SpeedUpPanel.
            case SlotButtonType.VipComplete:
            case SlotButtonType.Speedup when GetStructure() is { } site && SlotActions.CanFinishNow(site):
                FinishNow();
                break;
            default:
                Open(action);
                // Tutorials hear of this click here, and of VipComplete in FinishNow once its task
                // has succeeded.
                if (action == SlotButtonType.Build)
                    TellClick(action);
                break;
        }
    }

    /// <summary>Opens what the selected structure is there for.</summary>
    public void OpenPurpose()
    {
        // Going through OnClick lets a purpose without a window work too: for an OilRig it is
        // Collect, which collects at once.
        if (GetStructure() is { Level: > 0 } structure && SlotActions.GetPurpose(structure) is { } purpose)
            OnClick(purpose);
    }

    /// <summary>Opens the window of the city's highest structure of a kind, as keys and missions do; false when there is none.</summary>
    public static bool OpenFromHighest(SlotButtonType action, StructureType type)
    {
        // A highest structure of level 0 counts as none. The window is looked up before anything
        // is told or shown, so a false result leaves the screen as it was.
        if (Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(type) is not { Level: > 0 } structure
            || FindWindow(action) is not { } window)
            return false;
        (window as IStructurePanel)?.SetStructure(structure);
        // Must come after SetStructure, which windows expect before they open. A window that is
        // not an IStructurePanel opens without being told.
        ActivityManager.Show(window, true);
        return true;
    }

    /// <summary>A button without a window would do nothing.</summary>
    public static bool CanDo(SlotButtonType action) =>
        action is SlotButtonType.Collect or SlotButtonType.Demolish or SlotButtonType.VipComplete or SlotButtonType.RequestHelp
        || windows.ContainsKey(action);

    /// <summary>
    /// Null for an action that has no entry in the table, which callers take as nothing to open.
    /// </summary>
    private static WindowPanel? FindWindow(SlotButtonType action) => windows.TryGetValue(action, out string? name)
        ? UIController.Window(name)
        : null;

    private void Open(SlotButtonType action)
    {
        // The guard is asked last, so CheckEntry runs only when there is a plot, a city and a
        // window to enter. If it says no, nothing is told or shown.
        if (slotIdentifier is not { } slot || Player.GetCurrentHome() is not { } city || FindWindow(action) is not { } window
            || (window is IGuardedWindow guarded && !guarded.CheckEntry()))
            return;
        // The plot goes first because an empty one has no structure to hand over. A window that
        // implements both interfaces is told of the plot only.
        if (window is ISlotPanel plot)
            plot.SetSlot(city, slot);
        else if (window is IStructurePanel panel && GetStructure() is { } structure)
            panel.SetStructure(structure);
        ActivityManager.Show(window, true);
    }

    private void FinishNow()
    {
        // The work may have ended while the player made up their mind.
        if (GetStructure() is not { } structure || structure.GetUpgradeTimeRemaining() <= 0)
            return;
        // The lambda keeps this structure, so it opens SpeedUpPanel for the right one even if
        // another plot has been selected by then.
        if (this.Try(new InstantFinishTask(structure), explain: () => SpeedUpPanel.Open(structure)) && UIController.IsTutorialInProgress())
            TellClick(SlotButtonType.VipComplete);
    }

    private void TellClick(SlotButtonType action)
    {
        // Finds hidden buttons too, as the list holds them all. A bar without such a button sends
        // no event.
        if (GetButton(action) is { } button)
            CorePlayerEvents.FireTutorialEvent(new TutorialEventClickArgs(button));
    }

    private void Collect()
    {
        // The task runs only when both the structure and the button are there. A false result from
        // Run is answered by Refuse with a shake and a sound.
        if (GetStructure() is { } structure && GetButton(SlotButtonType.Collect) is { } button
            && !request.Run(new CollectResourcesTask(structure), button, turning: null, tell: Errors.None))
            Refuse(structure, button);
    }

    /// <summary>Says no: there is nothing to collect, or no room for it.</summary>
    private static void Refuse(Structure structure, Button button)
    {
        button.Transform.PunchTurn(new Vector3(0, 0, 8), 0.4f);
        // Goods that are still waiting mean that the storage had no room. With 120 of a currency
        // left, the player is told that the storage is full; with 0 of each, or without
        // production, only the error sound plays.
        if (structure.GetResourceProduction() is { } made && structure.CurrencySet.GetCurrencies().Exists(one => one.Quantity > 0))
        {
            ResourceSoundUtils.TryPlayStorageFullVoiceFX(made.GetCurrencyType(), playAtOnce: true);
            FloatingMessagePanelController.TellStorageFull();
        }
        else
        {
            SoundManager.instance?.PlayErrorSFX();
        }
    }
}
