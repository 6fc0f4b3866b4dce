/*
 * Names a target subtype; AssignedCarrier keeps a list of these.
 */
namespace Solvane.ClientCore.Data;

public partial class ActiveStat : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    public string? GetTargetSubtype() => TargetSubtype;
}
