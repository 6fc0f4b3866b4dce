namespace Solvane.ClientCore.Data;

/// <content>The troops on the way, the player's own and those of others.</content>
public partial class March
{
    public long GetTotalUnitCount() => units.GetTotalCount() + SharedUnitUtils.GetUnitCount(unitGroups);

    /// <summary>How many of a kind belong to one player.</summary>
    public long GetTotalUnitCount(string unitSubtype, long ownerUid)
    {
        long count = ownerUid == owner?.UniqueId ? units.GetCount(unitSubtype) : 0;
        foreach (UnitGroup group in unitGroups)
            count += group.Owner == ownerUid ? group.GetUnitCount(unitSubtype) : 0;
        return count;
    }
}
