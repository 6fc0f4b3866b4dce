namespace Solvane.ClientCore.Session;

/// <summary>One kind of ranking, kept for a while for the realm that was asked for last.</summary>
public sealed class LeaderboardContainer(RealmTopListType topList, int refreshTime)
{
    private RealmFetchRankingTask? toplistLookupTask;
    private IReadOnlyList<Player>? players;
    private IReadOnlyList<Alliance>? alliances;
    private long realmUID;
    private long fetchTime;
    private int position;

    /// <summary>A ranking has come, perhaps an empty one, or the server did not give it; the container is the sender.</summary>
    public EventSlot<EventArgs?> ToplistRetrieved { get; } = new();

    /// <summary>The ranking as far as it is fresh; else null, and the server is asked.</summary>
    public IReadOnlyList<Player>? LookupPlayerToplist(long realm) => Lookup(realm, () => GetPlayers());

    /// <inheritdoc cref="LookupPlayerToplist"/>
    public IReadOnlyList<Alliance>? LookupAllianceToplist(long realm) => Lookup(realm, () => GetAlliances());

    public IReadOnlyList<Player>? GetPlayers() => players is { Count: > 0 } ? players : null;

    public IReadOnlyList<Alliance>? GetAlliances() => alliances is { Count: > 0 } ? alliances : null;

    /// <summary>Where the signed-in player or their alliance stands.</summary>
    public int GetPosition() => position;

    public RealmTopListType GetToplistType() => topList;

    public bool ContainerRefreshNeeded(long newRealmUID) =>
        fetchTime + refreshTime < TimerManager.GetServerTimeSeconds() || newRealmUID != realmUID;

    private T? Lookup<T>(long realm, Func<T?> find)
        where T : class
    {
        if (ContainerRefreshNeeded(realm))
            (realmUID, players, alliances, toplistLookupTask) = (realm, null, null, null);
        if (find() is { } known)
            return known;
        if (toplistLookupTask == null)
            Ask();
        return null;
    }

    private void Ask()
    {
        var task = new RealmFetchRankingTask(realmUID, topList);
        if (!task.Execute())
            return;
        toplistLookupTask = task;
        task.OnRankingsReceived.Add((_, ranking) => Take(task, ranking));
        task.RequestFailedEvent.Add((_, _) => Take(task, null));
    }

    // The answer for a realm that nobody looks at any more must not show in the next one's place.
    private void Take(RealmFetchRankingTask task, LeaderboardEventArgs? ranking)
    {
        if (toplistLookupTask != task)
            return;
        if (ranking == null)
            toplistLookupTask = null;
        else
            (players, alliances, position, fetchTime) = (ranking.Players, ranking.Alliance, ranking.Position, TimerManager.GetServerTimeSeconds());
        ToplistRetrieved.Post(this, null);
    }
}

/// <summary>The rankings that this session knows, by their kind.</summary>
public sealed class TopListSystemCache : BaseSystemCache<LeaderboardContainer>
{
    protected override LeaderboardContainer CreateContainer(long uid, long refreshTime) => new((RealmTopListType)uid, (int)refreshTime);
}
