/*
 * Delivers rankings together with their task. A page holds players or alliances, depending on the
 * constructor, while the leaders come in a dictionary with the ranking as its key.
 */
namespace Solvane.GameModel.Events;

/// <summary>A page of a ranking of players or alliances.</summary>
public sealed class LeaderboardEventArgs(BaseTask task, RealmTopListType topList, int position) : EventArgs
{
    /// <summary>
    /// Leaves Alliance null, just as the alliance constructor leaves Players null. A bare null as
    /// the list fits both overloads and won't compile without a cast.
    /// </summary>
    public LeaderboardEventArgs(BaseTask task, RealmTopListType topList, int position, IReadOnlyList<Player>? players)
        : this(task, topList, position) => Players = players;

    public LeaderboardEventArgs(BaseTask task, RealmTopListType topList, int position, IReadOnlyList<Alliance>? alliance)
        : this(task, topList, position) => Alliance = alliance;

    public int Position { get; } = position;

    public IReadOnlyList<Player>? Players { get; }

    public IReadOnlyList<Alliance>? Alliance { get; }

    public RealmTopListType TopList { get; } = topList;

    public BaseTask Task { get; } = task;
}

/// <summary>The leaders of all rankings have arrived.</summary>
public sealed class TopListFirstEventArgs(BaseTask task, IReadOnlyDictionary<RealmTopListType, GameData> topRanks) : EventArgs
{
    public IReadOnlyDictionary<RealmTopListType, GameData> TopRanks { get; } = topRanks;

    public BaseTask Task { get; } = task;
}
