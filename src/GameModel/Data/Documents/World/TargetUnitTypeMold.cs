/*
 * Document that wraps one target subtype as an IDataTarget; UnitTypeMold uses lists of these.
 */
namespace Solvane.GameModel.Data;

[Document("target_unit_type", Runtime = typeof(TargetUnitType))]
public partial class TargetUnitTypeMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;

    public string? GetTargetSubtype() => target_subtype;
}
