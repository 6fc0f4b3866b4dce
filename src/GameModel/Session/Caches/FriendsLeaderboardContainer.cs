namespace Solvane.GameModel.Session;

/// <summary>What one kind of ranking tells of the player's friends, the best first.</summary>
public sealed class FriendsLeaderboardContainer(RealmTopListType topList, int refreshTime)
{
    public RealmTopListType TopList => topList;

    public int RefreshTime => refreshTime;

    public IReadOnlyList<Player> Players { get; private set; } = [];

    /// <summary>Takes over the friends from the ranking of a realm.</summary>
    public void SetToplist(LeaderboardContainer ranking, Player reader) => Players =
        [.. (ranking.GetPlayers() ?? []).Where(one => reader.friends.Exists(friend => friend.Target == one.UniqueId && !friend.Removed))];
}

/// <summary>The rankings among friends that this session knows, by their kind.</summary>
public sealed class FriendsTopListSystemCache : BaseSystemCache<FriendsLeaderboardContainer>
{
    protected override FriendsLeaderboardContainer CreateContainer(long uid, long refreshTime) =>
        new((RealmTopListType)uid, (int)refreshTime);
}
