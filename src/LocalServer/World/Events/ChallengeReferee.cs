namespace Solvane.LocalServer.World;

/// <summary>Lets challenges begin and end for everybody, also for those who are away, and decides who has reached which place.</summary>
/// <param name="store">Keeps players and alliances.</param>
/// <param name="design">Has the calendar.</param>
/// <param name="visit">Lets time pass for a player up to a second, and does something to them then.</param>
internal sealed class ChallengeReferee(StoreChange store, MoldManager design, Action<long, long, Action<Player>> visit)
{
    private const string Announced = "challenges_announced";

    private const string Settled = "challenges_settled";

    private bool IsNewWorld => ReadTime(Announced) == 0;

    /// <summary>When the next challenge begins or ends.</summary>
    public long FindNext() =>
        ChallengeCalendar.Between(store, design, store.Now, store.Now + ChallengeCalendar.Week)
            .SelectMany(one => new[] { one.Start, one.End }).Where(time => time > store.Now)
            .DefaultIfEmpty(store.Now + ChallengeCalendar.Week).Min();

    /// <summary>Whom <see cref="Begin()"/> and <see cref="End()"/> are going to visit now, with those who are away first.</summary>
    public IEnumerable<long> FindWaiting()
    {
        long[] strangers = IsNewWorld ? [] : ChallengeScores.FindStrangers(store, FindBegun());
        var parts = ChallengeScores.FindParts(store, FindEnded()).OrderBy(one => one.End);
        return strangers.Union(parts.Select(one => one.Player));
    }

    /// <summary>
    /// Whoever is away for long takes part in what begins meanwhile: their work may end in it. Time must not have passed for them yet.
    /// </summary>
    public void Begin()
    {
        ScheduledChallenge[] begun = FindBegun();
        if (begun.Length == 0 && !IsNewWorld)
            return;
        Enter(begun);
        new ChallengeScores(store).KeepLevels(begun);
        WriteTime(Announced);
    }

    /// <summary>The same for one player, ahead of all others.</summary>
    public void Begin(long player) => Enter(FindBegun(), player);

    /// <summary>
    /// Decides the places of alliances, and of players who are away, in what has ended since the last time. Nobody may be visited
    /// meanwhile.
    /// </summary>
    public void End()
    {
        ScheduledChallenge[] ended = FindEnded();
        if (ended.Length == 0 && ReadTime(Settled) > 0)
            return;
        PassTime(ended);
        var scores = new ChallengeScores(store);
        ListPlaces(ended, scores).ForEach(Keep);
        foreach (ScheduledChallenge challenge in ended.Where(one => one.Kind.require_alliance))
        {
            foreach (long realm in ListRealms(challenge))
                scores.KeepAlliances(challenge, realm);
        }

        WriteTime(Settled);
    }

    /// <summary>
    /// Adds what a member did for an alliance in the last seconds, if it was still on its way when the places were decided.
    /// </summary>
    public void AddLate(long alliance, long challengeUid, long points)
    {
        if (ChallengeCalendar.Find(store, design, challengeUid) is { } ended && ended.End <= ReadTime(Settled))
            new ChallengeScores(store).AddLate(ended, alliance, points);
    }

    /// <summary>Lets time pass for one player, ahead of all others, while nothing is decided yet.</summary>
    public void End(long player) => PassTime(FindEnded(), player);

    /// <summary>
    /// The places that players have reached in what had ended by some second, and that are not noted yet. Since then time must have passed
    /// for everyone.
    /// </summary>
    public List<PlacesOfPlayer> ListPlaces(long until) =>
        ListPlaces(Array.FindAll(FindEnded(), one => one.End <= until), new ChallengeScores(store));

    /// <summary>
    /// Notes places for whoever is away: the points of the others may be forgotten when they come back. Those who are here ask for them.
    /// </summary>
    public void Keep(PlacesOfPlayer reached)
    {
        if (store.Players.GetLeaveTime(reached.Player, store.Now) < store.Now)
            visit(reached.Player, reached.Places.Max(one => one.Challenge.End), reached.Note);
    }

    private void Enter(ScheduledChallenge[] begun, long? only = null)
    {
        if (IsNewWorld)
            return;
        long oldest = ChallengeBoard.GetOldest(store.Now);
        foreach (long stranger in ChallengeScores.FindStrangers(store, begun, only))
            visit(stranger, 0, player => ChallengeBoard.Enter(player, begun, oldest));
    }

    /// <summary>What has ended for those who are away counts for their places, and for those of everybody else.</summary>
    private void PassTime(ScheduledChallenge[] ended, long? only = null)
    {
        foreach ((long end, long player) in ChallengeScores.FindParts(store, ended, only).OrderBy(one => one.End))
            visit(player, end, _ => { });
    }

    private List<PlacesOfPlayer> ListPlaces(ScheduledChallenge[] ended, ChallengeScores scores)
    {
        if (ended.Length == 0)
            return [];
        scores.KeepLevels(ended);
        HashSet<(long Challenge, long Player)> known = ChallengeScores.FindPlaced(store, ended);
        return
        [
            .. ended.Where(challenge => !challenge.Kind.require_alliance)
                .SelectMany(challenge => ListRealms(challenge).SelectMany(realm => scores.RankPlayers(challenge, realm).Index()
                    .Select(one => (Player: (long)one.Item.Player[WireWords.Uid], Place: (challenge, one.Index + 1, one.Item.Points)))))
                .Where(one => !Neighbours.IsNeighbour(one.Player) && !known.Contains((one.Place.challenge.Uid, one.Player)))
                .GroupBy(one => one.Player, one => one.Place)
                .Select(one => new PlacesOfPlayer(one.Key, [.. one])),
        ];
    }

    private IEnumerable<long> ListRealms(ScheduledChallenge challenge) =>
        Realms.ReadAll(store).Take(challenge.Kind.cross_realm ? 1 : int.MaxValue).Select(realm => (long)realm[WireWords.Uid]);

    /// <summary>
    /// What has begun since players were told last. That may be long ago: while nobody was here, nobody has asked. What was won then is
    /// paid with the next sign-in.
    /// </summary>
    private ScheduledChallenge[] FindBegun()
    {
        (long last, long oldest) = (ReadTime(Announced), ChallengeBoard.GetOldest(store.Now));
        long first = last == 0 ? oldest : Math.Max(last, oldest - ChallengeBoard.SharedWait);
        return [.. ChallengeCalendar.Between(store, design, first, store.Now).Where(challenge => last < challenge.Start)];
    }

    /// <summary>What has ended since places were decided last; nothing in a new world.</summary>
    private ScheduledChallenge[] FindEnded() => ReadTime(Settled) is > 0 and var last
        ? [.. ChallengeCalendar.Between(store, design, last, store.Now).Where(one => last < one.End && one.End <= store.Now)]
        : [];

    private long ReadTime(string step) => store.Documents.Read(step, 0) is { } known ? (long)known["time"] : 0;

    private void WriteTime(string step) => store.Documents.Write(step, 0, new JsonData { ["time"] = store.Now });

    /// <summary>What a player has reached.</summary>
    /// <param name="Player">Who it is.</param>
    /// <param name="Places">Counted from 1, in each challenge in which they have points.</param>
    internal sealed record PlacesOfPlayer(long Player, (ScheduledChallenge Challenge, int Place, long Points)[] Places)
    {
        public void Note(Player player)
        {
            foreach (var (challenge, place, points) in Places)
                player.GetChallengeContribution(challenge.Uid)?.SetPosition(place, points, challenge.End);
        }
    }
}
