namespace Solvane.ClientCore.WorldMap;

/// <summary>What a file of this device holds: a list for everyone who has played here.</summary>
public abstract class PlayerLists<TList>
    where TList : class, IPlayerList
{
    private const int NotLoaded = 0;
    private const int Loading = 1;
    private const int Loaded = 2;

    // Another thread fills the lists before it says so here.
    private volatile int state = NotLoaded;

    /// <summary>Null until the first list was asked for.</summary>
    internal List<TList>? Lists { get; private set; }

    /// <summary>How far the file has been read, as the enumerations of both kinds count it.</summary>
    protected int State
    {
        get => state;
        set => state = value;
    }

    public bool IsLoaded() => state == Loaded;

    public void Clear() => Lists?.Clear();

    /// <param name="playerUid">The player.</param>
    /// <param name="create">Begins a list for a player who has none.</param>
    internal TList? Find(long playerUid, bool create)
    {
        Lists ??= [];
        TList? found = Lists.Find(one => one.GetPlayerUid() == playerUid);
        if (found == null && create)
            Lists.Add(found = Begin(playerUid));
        return found;
    }

    /// <summary>False when the file is being read, or has been. Ask it under a lock.</summary>
    internal bool TryBeginLoading()
    {
        if (state != NotLoaded)
            return false;
        state = Loading;
        return true;
    }

    /// <param name="isRead">Else the next one who asks reads the file.</param>
    internal void EndLoading(bool isRead) => state = isRead ? Loaded : NotLoaded;

    protected abstract TList Begin(long playerUid);
}
