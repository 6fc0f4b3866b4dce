/*
 * Finds a structure's allowance by its subtype, and throws a NullReferenceException for a null
 * subtype before any lookup takes place.
 */
namespace Solvane.GameModel.Rules;

public static class SharedStructureExtensions
{
    /// <summary>The allowance for a kind of structure.</summary>
    public static StructureAllowance? GetByStructure(this IReadOnlyList<StructureAllowance> allowances, string? structureSubtype) =>
        structureSubtype == null
            ? throw new NullReferenceException("Subtype cannot be null.")
            : allowances.GetByTargetSubtype(structureSubtype);
}
