/*
 * Ties troop groups to a tile and a player id, and leaves finding a group by owner and summing
 * power to the list's helpers.
 */
namespace Solvane.GameModel.Data;

public partial class RalliedUnits : GameData, IPowerContributor
{
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("player")] public long Player { get; set; }
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];

    public UnitGroup? GetUnitGroup(long ownerUid) => unitGroups.GetByOwner(ownerUid);

    public long GetCurrentPower() => unitGroups.GetCurrentPower();
}
