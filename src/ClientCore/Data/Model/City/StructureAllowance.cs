/*
 * Pairs a target subtype with a quantity, exposing the target through IDataTarget.
 */
namespace Solvane.ClientCore.Data;

public partial class StructureAllowance : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
