namespace Solvane.LocalServer.World;

/// <summary>Lets challenges begin and end for everybody, also for those who are away, and decides who has reached which place.</summary>
internal static class ChallengeReferee
{
    private const string Announced = "challenges_announced";

    private const string Settled = "challenges_settled";

    /// <summary>
    /// For whom <see cref="Announce"/> and <see cref="Settle"/> are going to let time pass now, with those who are away first.
    /// </summary>
    public static IEnumerable<long> FindWaiting(StoreChange store, MoldManager design)
    {
        long[] strangers = ReadTime(store, Announced) == 0 ? [] : ChallengeScores.FindStrangers(store, FindBegun(store, design));
        var parts = ChallengeScores.FindParts(store, FindEnded(store, design)).OrderBy(one => one.End);
        return strangers.Union(parts.Select(one => one.Player));
    }

    /// <summary>When the next challenge begins or ends.</summary>
    public static long FindNext(StoreChange store, MoldManager design) =>
        ChallengeCalendar.Between(store, design, store.Now, store.Now + ChallengeCalendar.Week)
            .SelectMany(one => new[] { one.Start, one.End }).Where(time => time > store.Now)
            .DefaultIfEmpty(store.Now + ChallengeCalendar.Week).Min();

    /// <summary>
    /// Whoever is away for long takes part in what begins meanwhile: their work may end in it. Time must not have passed for them yet.
    /// </summary>
    /// <param name="store">Keeps players.</param>
    /// <param name="design">Has the calendar.</param>
    /// <param name="visit">Does something to a player at the last second that has passed for them.</param>
    /// <param name="only">A player who is visited ahead of all others; null for everybody.</param>
    public static void Announce(StoreChange store, MoldManager design, Action<long, Action<Player>> visit, long? only = null)
    {
        ScheduledChallenge[] begun = FindBegun(store, design);
        (bool isFirst, long oldest) = (ReadTime(store, Announced) == 0, ChallengeBoard.GetOldest(store.Now));
        if (begun.Length == 0 && !isFirst)
            return;
        if (only == null)
        {
            WriteTime(store, Announced);
            new ChallengeScores(store).KeepLevels(begun);
        }

        foreach (long stranger in isFirst ? [] : ChallengeScores.FindStrangers(store, begun, only))
            visit(stranger, player => ChallengeBoard.Enter(player, begun, oldest));
    }

    /// <summary>
    /// Decides the places of alliances, and of players who are away, in what has ended since the last time. Nobody may be visited
    /// meanwhile.
    /// </summary>
    /// <param name="store">Keeps players and alliances.</param>
    /// <param name="design">Has the calendar.</param>
    /// <param name="visit">Lets time pass for a player up to a second, and does something to them then.</param>
    /// <param name="only">A player for whom time passes ahead of all others, while nothing is decided yet; null for everybody.</param>
    public static void Settle(StoreChange store, MoldManager design, Action<long, long, Action<Player>> visit, long? only = null)
    {
        ScheduledChallenge[] ended = FindEnded(store, design);
        if (ended.Length == 0 && ReadTime(store, Settled) > 0)
            return;
        if (only == null)
            WriteTime(store, Settled);
        // What has ended for those who are away counts for their places, and for those of everybody else.
        foreach ((long end, long player) in ChallengeScores.FindParts(store, ended, only).OrderBy(one => one.End))
            visit(player, end, _ => { });
        if (only != null)
            return;
        var scores = new ChallengeScores(store);
        foreach (PlacesOfPlayer one in ListPlaces(store, ended, scores))
            one.Keep(store, visit);
        foreach (ScheduledChallenge challenge in ended.Where(one => one.Kind.require_alliance))
        {
            foreach (long realm in ListRealms(store, challenge))
                scores.KeepAlliances(challenge, realm);
        }
    }

    /// <summary>
    /// The places that players have reached in what had ended by some second, and that are not noted yet. Since then time must have passed
    /// for everyone.
    /// </summary>
    public static List<PlacesOfPlayer> ListPlaces(StoreChange store, MoldManager design, long until) =>
        ListPlaces(store, Array.FindAll(FindEnded(store, design), one => one.End <= until), new ChallengeScores(store));

    private static List<PlacesOfPlayer> ListPlaces(StoreChange store, ScheduledChallenge[] ended, ChallengeScores scores)
    {
        if (ended.Length == 0)
            return [];
        scores.KeepLevels(ended);
        HashSet<(long Challenge, long Player)> known = ChallengeScores.FindPlaced(store, ended);
        return
        [
            .. ended.Where(challenge => !challenge.Kind.require_alliance)
                .SelectMany(challenge => ListRealms(store, challenge).SelectMany(realm => scores.RankPlayers(challenge, realm).Index()
                    .Select(one => (Player: (long)one.Item.Player[WireWords.Uid], Place: (challenge, one.Index + 1, one.Item.Points)))))
                .Where(one => !Neighbours.IsNeighbour(one.Player) && !known.Contains((one.Place.challenge.Uid, one.Player)))
                .GroupBy(one => one.Player, one => one.Place)
                .Select(one => new PlacesOfPlayer(one.Key, [.. one])),
        ];
    }

    private static IEnumerable<long> ListRealms(StoreChange store, ScheduledChallenge challenge) =>
        Realms.ReadAll(store).Take(challenge.Kind.cross_realm ? 1 : int.MaxValue).Select(realm => (long)realm[WireWords.Uid]);

    /// <summary>
    /// What has begun since players were told last. That may be long ago: while nobody was here, nobody has asked. What was won then is
    /// paid with the next sign-in.
    /// </summary>
    private static ScheduledChallenge[] FindBegun(StoreChange store, MoldManager design)
    {
        (long last, long oldest) = (ReadTime(store, Announced), ChallengeBoard.GetOldest(store.Now));
        long first = last == 0 ? oldest : Math.Max(last, oldest - ChallengeBoard.SharedWait);
        return [.. ChallengeCalendar.Between(store, design, first, store.Now).Where(challenge => last < challenge.Start)];
    }

    /// <summary>What has ended since places were decided last; nothing in a new world.</summary>
    private static ScheduledChallenge[] FindEnded(StoreChange store, MoldManager design) => ReadTime(store, Settled) is > 0 and var last
        ? [.. ChallengeCalendar.Between(store, design, last, store.Now).Where(one => last < one.End && one.End <= store.Now)]
        : [];

    private static long ReadTime(StoreChange store, string step) => store.Documents.Read(step, 0) is { } known ? (long)known["time"] : 0;

    private static void WriteTime(StoreChange store, string step) => store.Documents.Write(step, 0, new JsonData { ["time"] = store.Now });

    /// <summary>What a player has reached.</summary>
    /// <param name="Player">Who it is.</param>
    /// <param name="Places">Counted from 1, in each challenge in which they have points.</param>
    internal sealed record PlacesOfPlayer(long Player, (ScheduledChallenge Challenge, int Place, long Points)[] Places)
    {
        /// <summary>
        /// Notes it for whoever is away: the points of the others may be forgotten when they come back. Those who are here ask for it.
        /// </summary>
        /// <param name="store">Knows who is here.</param>
        /// <param name="visit">Lets time pass for a player up to a second, and does something to them then.</param>
        public void Keep(StoreChange store, Action<long, long, Action<Player>> visit)
        {
            if (store.Players.GetLeaveTime(Player, store.Now) < store.Now)
                visit(Player, Places.Max(one => one.Challenge.End), Note);
        }

        private void Note(Player player)
        {
            foreach (var (challenge, place, points) in Places)
            {
                if (player.GetChallengeContribution(challenge.Uid) is { } own)
                    (own.Position, own.PositionPoints, own.PositionTime) = (place, points, challenge.End);
            }
        }
    }
}
