namespace Solvane.GameModel.Session;

/// <summary>What a session keeps of someone else, whether or not the server has told about it yet.</summary>
public abstract class CachedContainer
{
    /// <summary>The server second in which it was last asked for.</summary>
    public long LastAccess { get; internal set; }
}

/// <summary>A few containers; a new one takes the place of the one that nobody has asked for the longest.</summary>
public abstract class RecentCache<T> : BaseSystemCache<T>
    where T : CachedContainer
{
    private const int MostContainers = 6;

    protected RecentCache() => Limit = MostContainers;

    /// <summary>The entry that always stays: the signed-in player's own.</summary>
    protected abstract long? ProtectedUid { get; }

    public override T GetContainer(long uid, long refreshTime)
    {
        if (!HasContainer(uid))
            MakeRoom();
        T container = base.GetContainer(uid, refreshTime);
        container.LastAccess = TimerManager.GetServerTimeSeconds();
        return container;
    }

    private void MakeRoom()
    {
        if (cache.Count < Limit)
            return;
        long? own = ProtectedUid;
        RemoveFromCache(cache.Where(entry => entry.Key != own).MinBy(entry => entry.Value.LastAccess).Key);
    }
}
