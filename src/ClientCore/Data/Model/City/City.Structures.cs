namespace Solvane.ClientCore.Data;

/// <content>The structures that stand in the city.</content>
public partial class City
{
    /// <summary>Completes a city that has just been read, on the loading thread.</summary>
    public void Init() => throw new NotImplementedException();

    public Structure? GetCoreStructure() =>
        subtype == "outpost" ? structures.At(0) : SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetHQStructure(this);

    public int GetLevel() => GetCoreStructure()?.Level ?? 0;

    /// <summary>Whether as many structures of the kind have reached the level; at least one has to.</summary>
    public bool HasStructureCount(string subtype, int level, int quantity) =>
        structures.Count(one => one.subtype == subtype && one.Level >= level) >= Math.Max(quantity, 1);

    public Structure? GetStructureByBuildingSubtype(string subtype) => structures.Get(subtype);

    /// <summary>The earliest one of those at the highest level.</summary>
    public Structure? GetHighestLevelStructureByBuildingType(string subtype) =>
        structures.Where(one => one.subtype == subtype).MaxBy(one => one.Level);

    public Structure? GetStructureBySlot(string slotSubtype, int slotPosition) =>
        structures.Find(one => one.Slot?.subtype == slotSubtype && one.Position == slotPosition);

    public bool HasStructure(string subtype) => GetStructureByBuildingSubtype(subtype) != null;

    /// <summary>Whether there is exactly one structure of the kind, just built.</summary>
    public bool HasOneLevelOneStructure(string subtype) => structures.FindAll(one => one.subtype == subtype) is [{ Level: 1 }];
}
