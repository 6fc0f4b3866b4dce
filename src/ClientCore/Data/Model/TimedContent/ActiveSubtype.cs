/*
 * Ties a target subtype to a multiplier and to a start and end in seconds; IDataTarget callers get
 * the subtype through GetTargetSubtype.
 */
namespace Solvane.ClientCore.Data;

public partial class ActiveSubtype : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("start_seconds")] public long StartSeconds { get; set; }
    [From("end_seconds")] public long EndSeconds { get; set; }
    [From("multiplier")] public double Multiplier { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
