namespace Solvane.GameModel.Data;

/// <content>The plots of the city, and how many structures of each kind it may have.</content>
public partial class City
{
    public readonly List<Slot> slots = [];
    public readonly List<StructureAllowance> structureAllowances = [];

    public Slot? GetSlot(string subtype)
    {
        ThrowIfNull(subtype);
        return slots.Get(subtype);
    }

    /// <summary>Replaces what the city was allowed of the kind.</summary>
    public void AddStructureAllowance(StructureAllowance? allowance)
    {
        if (allowance == null)
            return;
        if (structureAllowances.GetByStructure(allowance.TargetSubtype) is { } known)
            known.Quantity = allowance.Quantity;
        else
            // The given one belongs to a level that all cities share.
            structureAllowances.Add(allowance.Duplicate());
    }

    public void AddStructureAllowances(IReadOnlyList<StructureAllowance>? allowances)
    {
        for (int i = 0; i < (allowances?.Count ?? 0); i++)
            AddStructureAllowance(allowances![i]);
    }

    /// <summary>Allows what the structure's levels up to its own have brought; the highest one has the last word.</summary>
    public void AddStructureAllowances(Structure structure)
    {
        for (int level = 0; level <= structure.Level; level++)
            AddStructureAllowances(structure.GetLevelAt(level)?.structureAllowances);
    }

    public StructureValidationResult IsStructureAllowed(string structureSubtype)
    {
        if (structureAllowances.GetByStructure(structureSubtype) is not { } allowance)
            return StructureValidationResult.StructureNotUnlocked;
        return GetStructureCount(structureSubtype) >= allowance.Quantity
            ? StructureValidationResult.StructureLimitReached
            : StructureValidationResult.Success;
    }
}
