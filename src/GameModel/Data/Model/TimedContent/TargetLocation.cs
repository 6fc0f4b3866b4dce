/*
 * Describes what an overwrite spawns: the target subtype, the amount, the chance as a
 * fraction-capable number and the zones.
 */
namespace Solvane.GameModel.Data;

public partial class TargetLocation : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("spawn_amount")] public int SpawnAmount { get; set; }
    [From("spawn_chance")] public double SpawnChance { get; set; }
    [From("spawn_zones")] public readonly List<Zone> spawnZones = [];

    public string? GetTargetSubtype() => TargetSubtype;
}
