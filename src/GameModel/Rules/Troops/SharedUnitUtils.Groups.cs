/*
 * Counts the current player's troops by place, and keeps lists of unit groups in which troops are
 * filed under their owner. The counts read the current player or home and give 0 where there is
 * none. AddUnit and RemoveUnit change the caller's list in place: a group is created with its
 * owner's first troops and dropped once removal leaves it without units.
 */
namespace Solvane.GameModel.Rules;

/// <content>Where the current player's troops are, and groups of troops by their owners.</content>
public static partial class SharedUnitUtils
{
    /// <summary>
    /// Null groups count as nothing.
    /// </summary>
    public static long GetUnitCount(IEnumerable<UnitGroup?> unitGroups)
    {
        long count = 0;
        foreach (UnitGroup? group in unitGroups)
            count += group == null ? 0 : GetUnitCount(group);
        return count;
    }

    public static long GetUnitCount(UnitGroup unitGroup) => unitGroup.units.GetTotalCount();

    public static long GetFacilityTroops(string subtype) => Player.GetCurrentHome()?.GetUnitCountByUnit(subtype) ?? 0;

    /// <summary>
    /// Gives 0 when the home, the shelter or the unit in it is missing.
    /// </summary>
    public static long GetBunkeredTroops(string subtype) =>
        Player.GetCurrentHome()?.GetStructureByBuildingSubtype(SharedStructureDefines.ShelterSubtype)?.units.Get(subtype)?.Quantity ?? 0;

    /// <summary>The troops that are neither at home nor in its shelter.</summary>
    public static long GetDeployedTroops(string subtype)
    {
        // The places below must not overlap, or troops would be counted twice; hence the player's
        // own rally is left out of the network rallies.
        if (Player.GetCurrentPlayer() is not { } player)
            return 0;
        // Those in the player's own rally are in its room or its march.
        return player.cities.Where(city => !city.IsHome()).Sum(city => city.GetUnitCountByUnit(subtype))
            + player.marches.Sum(march => march.GetTotalUnitCount(subtype, player.UniqueId))
            + player.stationedUnits.Sum(station => station.GetUnitCount(subtype))
            + (player.NetworkRalliedUnits ?? []).Where(rally => rally.Player != player.UniqueId)
                .Sum(rally => rally.unitGroups.GetByOwner(player.UniqueId)?.GetUnitCount(subtype) ?? 0)
            + (SharedRallyUtils.FindRoom(player)?.GetUnitGroup(player.UniqueId)?.GetUnitCount(subtype) ?? 0);
    }

    public static void AddUnits(List<UnitGroup> unitGroups, UnitGroupOwnerData owner, IEnumerable<Unit?>? units)
    {
        foreach (Unit? unit in units ?? [])
            AddUnit(unitGroups, owner, unit);
    }

    public static void AddUnit(List<UnitGroup> unitGroups, UnitGroupOwnerData owner, Unit? unit)
    {
        // Owner ids start at 1, so troops without an owner never form a group.
        if (unit == null || owner.owner <= 0)
            return;
        // Name, icon and city of origin are set only when the group is created. Later troops of
        // the same owner join it even if they come from another city.
        if (unitGroups.GetByOwner(owner.owner) is not { } group)
        {
            group = new UnitGroup { CityOriginUid = owner.cityOriginUid, Owner = owner.owner };
            group.SetOwnerName(owner.ownerName);
            group.SetOwnerIcon(owner.ownerIcon);
            unitGroups.Add(group);
        }
        group.AddUnit(unit);
    }

    public static void RemoveUnits(List<UnitGroup> unitGroups, long playerUid, IReadOnlyList<Unit?> units)
    {
        foreach (Unit? unit in units)
            RemoveUnit(unitGroups, playerUid, unit);
    }

    /// <summary>Takes the troops out of their owner's groups, the last one first, and drops those that are empty then.</summary>
    public static void RemoveUnit(List<UnitGroup> unitGroups, long playerUid, Unit? unit)
    {
        if (playerUid <= 0 || unit == null)
            return;
        // To take 50 from groups of 40 and 30, the last gives its 30 and is dropped if nothing
        // else is in it, then the first gives 20 and keeps 20. If the groups hold too few, the
        // rest is ignored without notice.
        long remaining = unit.Quantity;
        // Going backwards lets RemoveAt drop a group without shifting those still to be visited.
        for (int i = unitGroups.Count - 1; i >= 0 && remaining > 0; i--)
        {
            if (unitGroups[i].Owner != playerUid)
                continue;
            RemoveUnit(unitGroups[i].units, unit, ref remaining);
            if (unitGroups[i].units.Count == 0)
                unitGroups.RemoveAt(i);
        }
    }

    /// <summary>
    /// Lowers the caller's count by what was taken, so that the next group is asked only for the
    /// rest.
    /// </summary>
    public static void RemoveUnit(List<Unit> units, Unit unit, ref long remainingCount) =>
        remainingCount -= units.TakeStack(one => one.subtype == unit.subtype, remainingCount);
}
