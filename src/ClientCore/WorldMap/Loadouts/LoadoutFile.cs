namespace Solvane.ClientCore.WorldMap;

/// <summary>The loadouts of everyone who has played on this device.</summary>
public sealed class LoadoutFile
{
    private List<LoadoutList>? loadoutLists;
    private volatile LoadoutLoadingState loadingState;

    public bool IsLoaded() => loadingState == LoadoutLoadingState.Loaded;

    public LoadoutLoadingState GetLoadingState() => loadingState;

    public void SetLoadingState(LoadoutLoadingState state) => loadingState = state;

    /// <summary>Null until the first list was asked for.</summary>
    public IReadOnlyList<LoadoutList>? GetLoadoutLists() => loadoutLists;

    /// <param name="playerUid">The player.</param>
    /// <param name="create">Begins a list for a player who has none.</param>
    public LoadoutList? GetLoadoutList(long playerUid, bool create)
    {
        loadoutLists ??= [];
        LoadoutList? found = loadoutLists.Find(one => one.GetPlayerUid() == playerUid);
        if (found == null && create)
            loadoutLists.Add(found = new LoadoutList(playerUid));
        return found;
    }

    public void Clear() => loadoutLists?.Clear();
}
