namespace Solvane.Game.CityScene;

/// <content>Bubbles over producers that have something to collect.</content>
public sealed partial class WorldUIController
{
    private readonly List<FacilityResourceIndicator> resourceBuildingIndicators = [];

    public FacilityResourceIndicator? GetFacilityResourceIndicator(Structure structure) =>
        resourceBuildingIndicators.Find(one => ReferenceEquals(one.GetStructure(), structure));

    private void InitResourceIndicators()
    {
        if (Player.GetCurrentHome() is not { } city)
            return;
        foreach (Structure structure in city.GetGeneratingStructures())
            SpawnResourceIndicator(structure);
        if (FacilityResourceIndicator.GetHarvestOutposts().Any() && city.GetStructureByBuildingType(StructureType.Engineering) is { } engineers)
            SpawnResourceIndicator(engineers);
    }

    private void SpawnResourceIndicator(Structure structure)
    {
        if (structure.IsOutpost() || StructureTypeConverter.Get(structure.subtype) == StructureType.Headquarters
            || GetFacilityResourceIndicator(structure) != null || SlotController.GetSlotController()?.Get(structure) is not { } slot)
            return;
        FacilityResourceIndicator indicator = Spawn(resourceIndicatorTemplate);
        indicator.SetResourceIcon(structure.subtype);
        indicator.SetStructure(structure);
        indicator.Transform.Position = GetAnchor(slot);
        indicator.SetShown(indicator.IsWorthCollecting());
        resourceBuildingIndicators.Add(indicator);
    }

    private void RefreshResourceIndicators()
    {
        foreach (FacilityResourceIndicator indicator in resourceBuildingIndicators)
            indicator.SetShown(indicator.IsWorthCollecting());
    }
}
