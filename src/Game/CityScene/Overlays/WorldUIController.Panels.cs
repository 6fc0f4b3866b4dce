/*
 * Ties each panel to its structure and works out which panels may be seen. BindPanels fills the
 * panels that are still empty and then calls UpdateOverlays, which other handlers also call after
 * a change. UpdateOverlays gives each kind of panel its own conditions, and UpdatePanel combines
 * them with the selection, the level and a running upgrade.
 */
namespace Solvane.Game.CityScene;

/// <content>The panels that belong to one structure each.</content>
public sealed partial class WorldUIController
{
    /// <summary>Gives panels that have no structure yet the one of their kind, once the city has it.</summary>
    private void BindPanels()
    {
        City? city = Player.GetCurrentHome();
        Bind(researchCanvas, city.GetStructureByBuildingType(StructureType.ResearchLab));
        Bind(cityHealthWarningCanvas, city.GetStructureByBuildingType(StructureType.Headquarters));
        Bind(droneCanvas, city.GetStructureByBuildingType(StructureType.SatelliteUplink));
        Bind(heroCanvas, city.GetStructureByBuildingType(StructureType.CommandPost));
        Bind(rallyCanvas, city.GetStructureByBuildingType(StructureType.SituationRoom));
        foreach (var (type, panel) in productionCanvases)
            Bind(panel, city?.GetHighestLevelStructureByBuildingType(type));
        UpdateOverlays();
    }

    /// <summary>
    /// The name over the selection and the resource bubbles are not among these, so Forget deals
    /// with them separately.
    /// </summary>
    private IEnumerable<StructureWorldPanel> GetPanels() =>
        [researchCanvas, droneCanvas, heroCanvas, rallyCanvas, cityHealthWarningCanvas,
            .. productionCanvases.Values, .. constructionCanvases];

    private void Bind(StructureWorldPanel panel, Structure? structure)
    {
        // A panel keeps the structure it has, which lets BindPanels run again after any change. To
        // bind it to another one, release it first.
        if (panel.HasStructure() || structure == null)
            return;
        panel.SetStructure(structure);
        if (panel.GetSlot() is { } slot)
            places.Put(panel, GetAnchor(slot));
    }

    private void UpdateOverlays()
    {
        // Research that is running keeps this panel in view during an upgrade of the lab; without
        // it the construction's panel stands alone.
        UpdatePanel(researchCanvas, ResearchUtils.GetCurrentResearch() != null, isNeeded: !ResearchUtils.IsComplete());
        foreach (var (type, panel) in productionCanvases)
            UpdatePanel(panel, panel.IsWorking(),
                isNeeded: !panel.ShouldHideCanvas() && (type != StructureType.Wall || HasRoomOnWalls(panel)));
        UpdatePanel(droneCanvas, worksWhileUpgrading: false);
        UpdatePanel(heroCanvas, worksWhileUpgrading: false);
        UpdatePanel(rallyCanvas, worksWhileUpgrading: false);
        UpdatePanel(cityHealthWarningCanvas, worksWhileUpgrading: true, isNeeded: CityHealthWarningPanel.IsCritical());
        RefreshResourceIndicators();
    }

    /// <summary>
    /// Over the selected structure its name stands instead. Over one that is being upgraded the panel takes turns with the construction's,
    /// if it has something to tell.
    /// </summary>
    private void UpdatePanel(StructureWorldPanel panel, bool worksWhileUpgrading, bool isNeeded = true)
    {
        if (panel.GetStructure() is not { } structure)
            return;
        bool isUpgrading = structure.IsUpgrading();
        // Level 0 is a structure still under its first construction. A level 2 lab that is
        // upgraded while research runs is shown and fades in turn with the construction's panel;
        // without research it is hidden.
        bool isShown = isNeeded && panel.GetSlot() != selectedSlot && structure.Level > 0 && (!isUpgrading || worksWhileUpgrading);
        panel.SetShown(isShown);
        if (isShown)
            panel.SetFading(isUpgrading);
        // Runs for hidden panels too, so that the construction's panel stops fading once it has
        // the place to itself.
        GetConstructionCanvas(structure)?.SetFading(isShown);
    }

    private static bool HasRoomOnWalls(ProductionStructureWorldPanel panel) =>
        panel.GetStructure()?.GetFreeDefencesCapacity() > 0;
}
