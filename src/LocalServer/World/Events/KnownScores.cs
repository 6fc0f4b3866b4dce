namespace Solvane.LocalServer.World;

/// <summary>
/// The points in challenges as they stand until somebody's change. As an event ends, all who are here ask for their places. To read and
/// order the points of thousands for each of them would keep the server busy for minutes.
/// </summary>
internal sealed class KnownScores(List<JsonData> players)
{
    private readonly Dictionary<(long Challenge, long Realm), (long Time, List<(JsonData Player, long Points, long Time)> All)> known = [];

    /// <summary>As much of the players' documents as is needed.</summary>
    public List<JsonData> Players => players;

    /// <summary>A ranking as it was last made, or anew. That of a running challenge changes with time.</summary>
    public List<(JsonData Player, long Points, long Time)> Rank(
        ScheduledChallenge challenge, long realm, long now, Func<IEnumerable<(JsonData Player, long Points, long Time)>> rank)
    {
        long time = Math.Min(now, challenge.End);
        if (!known.TryGetValue((challenge.Uid, realm), out var last) || last.Time != time)
            known[(challenge.Uid, realm)] = last = (time, [.. rank()]);
        return last.All;
    }
}
