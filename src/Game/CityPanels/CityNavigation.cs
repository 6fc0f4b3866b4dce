namespace Solvane.Game.CityPanels;

/// <summary>Leads the player to a structure, and to the window that raises it.</summary>
public static class CityNavigation
{
    /// <summary>Opens the upgrade of the highest structure of a kind. Without one, goes to a free plot where it can stand.</summary>
    public static void GoToHighestLevelStructure(City city, StructureType type)
    {
        if (SlotController.GetSlotController() is not { } plots || UIController.GetUIController() is not { } ui)
            return;
        if (city.GetHighestLevelStructureByBuildingType(type) is not { } structure)
        {
            SlotType wanted = EnumUtils.GetStructureSlotType(type);
            ActivityManager.Close(false);
            ZoomTo(plots.GetSlotInstances().FirstOrDefault(slot => slot.GetSlotType() == wanted && city.GetStructureBySlot(slot) == null));
            return;
        }

        SlotInstance? plot = plots.Get(structure);
        ZoomTo(plot);
        if (structure.IsUpgrading() && SpeedUpPanel.Open(structure))
            return;
        if (plot != null && ui.baseConfirmPanel != null)
        {
            ui.baseConfirmPanel.SetSlot(city, plot);
            ActivityManager.NewActivity(ui.baseConfirmPanel, false);
        }
    }

    private static void ZoomTo(SlotInstance? plot)
    {
        if (plot == null || CitySelectionController.GetSelectionController() is not { } selector)
            return;
        selector.GetCurrentSelection().SetSelectedObject(plot.Object, false);
        WorldUIController.ZoomToPosition(plot.Transform.Position);
    }
}
