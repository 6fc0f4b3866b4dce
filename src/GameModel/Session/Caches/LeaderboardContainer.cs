namespace Solvane.GameModel.Session;

/// <summary>
/// One kind of ranking, kept for a while for the realm that was asked for last, and no longer than the player's alliance.
/// </summary>
public sealed class LeaderboardContainer(RealmTopListType topList, int refreshTime)
{
    private Fetched<LeaderboardEventArgs>? ranking;
    private long realmUID;
    private long allianceUid;
    private long fetchTime;

    /// <summary>A ranking has come, perhaps an empty one, or the server did not give it; the container is the sender.</summary>
    public EventSlot<EventArgs?> ToplistRetrieved { get; } = new();

    /// <summary>False while there is no answer, and after the server has not given one.</summary>
    public bool IsKnown => ranking?.Value != null;

    /// <summary>The ranking as far as it is fresh; else null, and the server is asked.</summary>
    public IReadOnlyList<Player>? LookupPlayerToplist(long realm) => Lookup(realm) ? GetPlayers() : null;

    /// <inheritdoc cref="LookupPlayerToplist"/>
    public IReadOnlyList<Alliance>? LookupAllianceToplist(long realm) => Lookup(realm) ? GetAlliances() : null;

    public IReadOnlyList<Player>? GetPlayers() => ranking?.Value?.Players is { Count: > 0 } players ? players : null;

    public IReadOnlyList<Alliance>? GetAlliances() => ranking?.Value?.Alliance is { Count: > 0 } alliances ? alliances : null;

    /// <summary>Where the signed-in player or their alliance stands.</summary>
    public int GetPosition() => ranking?.Value?.Position ?? 0;

    public bool ContainerRefreshNeeded(long newRealmUID) =>
        fetchTime + refreshTime < TimerManager.GetServerTimeSeconds() || newRealmUID != realmUID;

    private bool Lookup(long realm)
    {
        // The place that comes with a ranking of alliances is that of the player's own.
        long alliance = Player.GetCurrentPlayer()?.GetAllianceUid() ?? 0;
        if (ranking == null || (realm, alliance) != (realmUID, allianceUid) || (ranking.Value != null && ContainerRefreshNeeded(realm)))
        {
            (ranking, realmUID, allianceUid) =
                (Watch(new(() => new RealmFetchRankingTask(realm, topList), forgetsOnFailure: true)), realm, alliance);
        }

        return ranking.Lookup() != null;
    }

    // What comes for a realm that nobody looks at any more is no news.
    private Fetched<LeaderboardEventArgs> Watch(Fetched<LeaderboardEventArgs> asked)
    {
        asked.Retrieved.Add((_, _) => Tell());
        asked.Failed.Add((_, _) => Tell());
        return asked;

        void Tell()
        {
            if (ranking != asked)
                return;
            fetchTime = TimerManager.GetServerTimeSeconds();
            ToplistRetrieved.RaiseNow(this, null);
        }
    }
}

/// <summary>The rankings that this session knows, by their kind.</summary>
public sealed class TopListSystemCache : BaseSystemCache<LeaderboardContainer>
{
    protected override LeaderboardContainer CreateContainer(long uid, long refreshTime) => new((RealmTopListType)uid, (int)refreshTime);
}
