/*
 * Holds a condition as plain data: a target's subtype, a quantity and a level.
 */
namespace Solvane.GameModel.Data;

public partial class Requirement : GameData, IRequirement
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("level")] public int Level { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
