/*
 * Pairs a quantity with the structure it allows, named by target_subtype and not by subtype.
 */
namespace Solvane.GameModel.Data;

[Document("structure_allowance", Runtime = typeof(StructureAllowance))]
public partial class StructureAllowanceMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public int quantity;

    public string? GetTargetSubtype() => target_subtype;
}
