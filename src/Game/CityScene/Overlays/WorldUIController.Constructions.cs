namespace Solvane.Game.CityScene;

/// <content>Over each structure that is being built or upgraded stands how far it is.</content>
public sealed partial class WorldUIController
{
    /// <summary>As many as there were constructions at once; those without a structure wait for the next.</summary>
    private readonly List<BuildingProgressPanel> constructionCanvases = [];

    /// <summary>Null while nobody works on the structure.</summary>
    public BuildingProgressPanel? GetConstructionCanvas(Structure structure) =>
        constructionCanvases.Find(one => one.IsInProgressStructure(structure));

    private void SpawnConstructionUI(Structure structure)
    {
        if (SlotController.GetSlotController()?.Get(structure) is not { } slot)
            return;
        BuildingProgressPanel? panel = GetConstructionCanvas(structure) ?? constructionCanvases.Find(one => !one.HasStructure());
        if (panel == null)
            constructionCanvases.Add(panel = Spawn(buildingProgressTemplate));
        places.Put(panel, GetAnchor(slot));
        panel.SetShown(true);
        panel.Init(slot);
        if (slot == selectedSlot)
            selectionCanvas.Object.SetActive(false);
        UpdateOverlays();
    }
}
