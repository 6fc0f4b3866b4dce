namespace Solvane.Game.CityPanels;

/// <summary>Leads the player to a structure, and to the window that raises it.</summary>
public static class CityUtils
{
    /// <summary>Opens the upgrade of the highest structure of a kind. Without one, goes to a free plot where it can stand.</summary>
    public static void GoToHighestLevelStructure(City city, StructureType type) => InCity(() => OpenHighestLevelStructure(city, type));

    /// <summary>Does it in the city, which is shown first when the player is out in the world.</summary>
    public static void InCity(Action action)
    {
        if (HudStateManager.Get() is not { State: not HudState.PlayerBase } views)
        {
            action();
            return;
        }

        views.OnStateChanged.Add(OnStateChanged);
        views.ShowCity();

        void OnStateChanged(object? sender, HudState state)
        {
            views.OnStateChanged.Remove(OnStateChanged);
            // The player may have turned elsewhere meanwhile.
            if (state == HudState.PlayerBase)
                action();
        }
    }

    /// <summary>A free plot where such a structure can stand.</summary>
    public static SlotInstance? FindEmptySlot(City city, StructureType type)
    {
        SlotType wanted = EnumUtils.GetStructureSlotType(type);
        return SlotController.GetSlotController()?.GetSlotInstances()
            .FirstOrDefault(slot => slot.GetSlotType() == wanted && city.GetStructureBySlot(slot) == null);
    }

    /// <summary>Goes to a free plot where such a structure can stand; false when there is none.</summary>
    public static bool SelectEmptySlot(City city, StructureType type)
    {
        if (FindEmptySlot(city, type) is not { } free)
            return false;
        ActivityManager.Close(false);
        UIController.Window<BuildStructurePanel>()?.Want(free, type);
        GoToPlot(free);
        return true;
    }

    /// <summary>Goes to a structure of the city and lets it answer.</summary>
    public static void GoToStructure(Structure structure)
    {
        GoToPlot(SlotController.GetSlotController()?.Get(structure));
        CitySelectionController.GetSelectionController()?.GetCurrentSelection().PokeBuilding();
    }

    /// <summary>Opens what begins a research, or what speeds it up while it runs. In the city the laboratory is seen behind it.</summary>
    public static void GoToResearch(string subtype)
    {
        if (HudStateManager.GetHudState() == HudState.PlayerBase
            && Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(StructureType.ResearchLab) is { } laboratory)
            GoToPlot(SlotController.GetSlotController()?.Get(laboratory));
        if (Player.GetCurrentPlayer()?.research.Get(subtype) is { } known && known.IsUpgrading() && SpeedUpPanel.Open(known))
            return;
        // Whoever came from a research that needs this one finds it again in the tree behind this window.
        if (UIController.Window<ResearchPanel>() is { } tree && tree.Choose(subtype)
            && UIController.Window<BaseConfirmPanel>() is { } window && window.SetResearch(subtype))
            ActivityManager.NewActivity([tree, window], false);
    }

    private static void OpenHighestLevelStructure(City city, StructureType type)
    {
        if (SlotController.GetSlotController() is not { } plots)
            return;
        // The highest one that can still rise. Of equal ones, the one that is being raised is soon the highest.
        if (city.structures.Where(one => one.GetStructureType() == type)
            .MaxBy(one => (!one.IsUpgradedToMax(), one.Level, one.IsUpgrading()))
            is not { } structure)
        {
            if (!SelectEmptySlot(city, type))
                ActivityManager.Close(false);
            return;
        }

        SlotInstance? plot = plots.Get(structure);
        GoToPlot(plot);
        if (structure.IsUpgrading() && SpeedUpPanel.Open(structure))
            return;
        if (structure.IsUpgradedToMax())
            ActivityManager.Close(false);
        else if (plot != null)
            UIController.ShowAlone<BaseConfirmPanel>(window => window.SetSlot(city, plot), animate: false);
    }

    /// <summary>Shows a plot of the city and rings it.</summary>
    public static void GoToPlot(SlotInstance? plot)
    {
        if (plot == null || CitySelectionController.GetSelectionController() is not { } selector)
            return;
        selector.GetCurrentSelection().SetSelectedObject(plot.Object, false);
        WorldUIController.ZoomToPosition(plot.Transform.Position);
    }
}
