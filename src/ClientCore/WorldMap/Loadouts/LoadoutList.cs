namespace Solvane.ClientCore.WorldMap;

/// <summary>The loadouts of one player, in the order in which they were added.</summary>
public sealed class LoadoutList(long playerUid) : PlayerList<Loadout>(playerUid)
{
    /// <summary>Null until there has been one.</summary>
    public IReadOnlyList<Loadout>? GetLoadouts() => Entries;

    public void AddLoadout(Loadout? loadout)
    {
        if (loadout == null)
            LogUtils.LogError("Loadout is null in AddLoadout().");
        else
            Add(loadout);
    }

    public void RemoveLoadout(Loadout loadout) => Entries?.Remove(loadout);
}
