/*
 * Holds groups of troops under an alliance and a territory node, with their coordinates. Their
 * power is summed from the groups at each call, so it follows changes to them.
 */
namespace Solvane.GameModel.Data;

public partial class ReinforcedUnits : GameData, IPowerContributor
{
    [From("alliance")] public long Alliance { get; set; }
    [From("territory_node_uid")] public long TerritoryNodeUid { get; set; }
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];

    public long GetCurrentPower() => unitGroups.GetCurrentPower();
}
