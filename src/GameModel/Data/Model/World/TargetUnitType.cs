/*
 * Points at a unit type by its subtype; UnitType uses such entries for its bonus, weakness and
 * bypass lists.
 */
namespace Solvane.GameModel.Data;

public partial class TargetUnitType : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    public string? GetTargetSubtype() => TargetSubtype;
}
