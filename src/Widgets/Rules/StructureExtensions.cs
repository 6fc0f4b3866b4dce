namespace Solvane.Widgets;

public static class StructureExtensions
{
    public static StructureType GetStructureType(this Structure structure) => StructureTypeConverter.Get(structure.subtype);

    /// <summary>Structures that only newer clients know are of no type.</summary>
    public static bool IsStructureType(this Structure structure, StructureType type) =>
        structure.subtype == StructureTypeConverter.Get(type);

    /// <summary>The allowances for what stands in one kind of plot.</summary>
    public static List<StructureAllowance> GetAll(this IEnumerable<StructureAllowance> allowances, SlotType slotType) =>
        [.. allowances.Where(one =>
            StructureTypeConverter.Subtypes.TryGet(one.TargetSubtype, out var type) && EnumUtils.GetStructureSlotType(type) == slotType)];
}
