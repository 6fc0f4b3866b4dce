namespace Solvane.ClientCore.WorldMap;

/// <summary>The loadouts of one player, in the order in which they were added.</summary>
public sealed class LoadoutList(long playerUid)
{
    private List<Loadout>? loadouts;

    public long GetPlayerUid() => playerUid;

    /// <summary>Null until there has been one.</summary>
    public IReadOnlyList<Loadout>? GetLoadouts() => loadouts;

    public void AddLoadout(Loadout? loadout)
    {
        if (loadout == null)
            LogUtils.LogError("Loadout is null in AddLoadout().");
        else
            (loadouts ??= []).Add(loadout);
    }

    public void RemoveLoadout(Loadout loadout) => loadouts?.Remove(loadout);
}
