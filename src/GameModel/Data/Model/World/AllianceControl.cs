/*
 * One alliance's points at a location; Location looks entries up by Alliance and ranks them by
 * Points.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceControl : GameData
{
    [From("points")] public int Points { get; set; }
    [From("alliance")] public long Alliance { get; set; }
    [From("_alliance_name")] public string? networkAllianceName;
    [From("_alliance_tag")] public string? networkAllianceTag;
    [From("_alliance_icon")] public int networkAllianceIcon;
}
