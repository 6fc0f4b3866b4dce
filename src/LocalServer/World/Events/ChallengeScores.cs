using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>The points of the players in a challenge, the best first. Players without any have no place.</summary>
internal sealed class ChallengeScores(StoreChange store)
{
    private const string Positions = "challenge_positions";

    private const string Levels = "challenge_levels";

    /// <summary>Results are kept for as long as somebody can claim something for them.</summary>
    private const int MostResults = 60;

    /// <summary>Few neighbours come far: the middle one reaches a sixteenth of the last tier.</summary>
    private const int Reluctance = 4;

    private readonly Lazy<KnownScores> scores = new(store.People.ReadScores);

    /// <summary>How large the headquarters of neighbours were as challenges began.</summary>
    private readonly Lazy<Dictionary<long, JsonData>> levels =
        new(() => ReadLevels(store).ToDictionary(json => (long)json!["challenge"], json => json!["levels"]!));

    /// <summary>
    /// The players who take part in any of them, with points or without, and for whom time has not passed up to its end. Nobody plays the
    /// neighbours' days.
    /// </summary>
    /// <param name="store">Keeps them.</param>
    /// <param name="ended">What is over.</param>
    /// <param name="only">The one player who is looked at; null for all.</param>
    public static IEnumerable<(long End, long Player)> FindParts(StoreChange store, ScheduledChallenge[] ended, long? only = null) =>
        ended.Length == 0 ? [] : store.Documents.FindParts(only)
            .SelectMany(one => ended.Where(challenge => FindPart(one.Document, challenge) != null
                && one.Document["last_accessed_ts"].GetLong(warn: false) < challenge.End).Select(challenge => (challenge.End, one.Id)))
            .Distinct();

    /// <summary>
    /// Players who are away, could take part and have not heard of it. Those who are here ask for them, and count from then on.
    /// </summary>
    public static long[] FindStrangers(StoreChange store, ScheduledChallenge[] begun, long? only = null) => begun.Length == 0 ? [] :
    [
        .. store.Documents.FindParts(only)
            .Where(one => Array.Exists(begun, challenge =>
                (one.Document.HasAlliance() || !challenge.Kind.require_alliance) && FindPart(one.Document, challenge) == null))
            .Select(one => one.Id)
            .Where(player => store.Players.GetLeaveTime(player, store.Now) < store.Now),
    ];

    /// <summary>Whose place in which challenge is noted already as it was at the end.</summary>
    public static HashSet<(long Challenge, long Player)> FindPlaced(StoreChange store, ScheduledChallenge[] ended) =>
    [
        .. store.Documents.FindParts(player: null)
            .SelectMany(one => ended
                .Where(challenge => FindPart(one.Document, challenge).Get("position_ts").GetLong(warn: false) >= challenge.End)
                .Select(challenge => (challenge.Uid, one.Id))),
    ];

    /// <summary>Of players with as many points, those come first who have had them first.</summary>
    public List<(JsonData Player, long Points, long Time)> RankPlayers(ScheduledChallenge challenge, long realm) =>
        scores.Value.Rank(challenge, realm, store.Now, () => scores.Value.Players
            .Where(player => challenge.Kind.cross_realm || player.GetHomeRealm() == realm)
            .Select(player => GetScore(player, challenge))
            .Where(one => one.Points > 0)
            .OrderByDescending(one => one.Points).ThenBy(one => one.Time).ThenBy(one => (long)one.Player[WireWords.Uid]));

    /// <summary>The place of a player whose newest points are not stored yet.</summary>
    public int FindPlace(ScheduledChallenge challenge, Player player, ChallengeContrib own) => own.Points < 1
        ? -1
        : 1 + RankPlayers(challenge, RealmClosing.GetHomeRealm(player)).Count(one =>
            (-one.Points, one.Time, (long)one.Player[WireWords.Uid]).CompareTo((-own.Points, own.PointsTime, player.UniqueId)) < 0);

    /// <summary>Alliances by the points of their members. When a challenge is over, nobody who comes or goes changes them.</summary>
    public List<(long Alliance, long Points)> RankAlliances(ScheduledChallenge challenge, long realm) => challenge.End > store.Now
        ? SumMembers(challenge, realm)
        : Order(store.Documents.ReadAll(AllianceRegister.Kind)
            .Where(one => challenge.Kind.cross_realm || one.Document.GetRealm() == realm)
            .SelectMany(one => (one.Document[Positions]?.Items ?? [])
                // What was noted while it ran may be the work of those who have left since.
                .Where(position => (long)position!["challenge"] == challenge.Uid
                    && position.Get("position_ts").GetLong(warn: false) >= challenge.End)
                .Select(position => (one.Id, (long)position!["points"]))));

    /// <summary>Notes in the documents of the alliances which places they have reached.</summary>
    public void KeepAlliances(ScheduledChallenge ended, long realm) => KeepAlliances(ended, SumMembers(ended, realm));

    /// <summary>Adds points to what an alliance is known to have reached, which may change the places of others, too.</summary>
    public void AddLate(ScheduledChallenge ended, long alliance, long points)
    {
        if (store.Documents.Read(AllianceRegister.Kind, alliance) is not { } document)
            return;
        var known = RankAlliances(ended, document.GetRealm());
        long before = known.Find(one => one.Alliance == alliance).Points;
        KeepAlliances(ended, Order(known.Where(one => one.Alliance != alliance).Append((alliance, before + points))));
    }

    private void KeepAlliances(ScheduledChallenge ended, List<(long Alliance, long Points)> ranking)
    {
        foreach (var (index, (uid, points)) in ranking.Index())
        {
            if (store.Documents.Read(AllianceRegister.Kind, uid) is not { } alliance)
                continue;
            var position = new JsonData
            {
                ["challenge"] = ended.Uid, ["points"] = points, ["position"] = index + 1, ["position_ts"] = store.Now,
            };
            IEnumerable<JsonData?> others = (alliance[Positions]?.Items ?? []).Where(json => (long)json!["challenge"] != ended.Uid);
            alliance[Positions] = JsonData.NewArray(others.Append(position).TakeLast(MostResults));
            store.Documents.Write(AllianceRegister.Kind, uid, alliance);
        }
    }

    /// <summary>
    /// Notes how far neighbours have grown, unless that is known: as for everybody, the headquarters at the start counts.
    /// </summary>
    public void KeepLevels(ScheduledChallenge[] challenges)
    {
        var now = JsonData.NewObject();
        foreach (JsonData neighbour in scores.Value.Players.Where(json => Neighbours.IsNeighbour((long)json[WireWords.Uid])))
            now[Name(neighbour)] = neighbour.GetCoreLevel();
        IEnumerable<JsonData?> added = challenges.Where(one => !levels.Value.ContainsKey(one.Uid))
            .Select(one => new JsonData { ["challenge"] = one.Uid, ["levels"] = now });
        // What ended long ago is noted last after a long pause, and must not push out what still counts.
        IEnumerable<JsonData?> all = ReadLevels(store).Concat(added).OrderBy(json => (long)json!["challenge"]);
        store.Documents.Write(Levels, 0, new JsonData { [Levels] = JsonData.NewArray(all.TakeLast(MostResults)) });
    }

    private static IEnumerable<JsonData?> ReadLevels(StoreChange store) => store.Documents.Read(Levels, 0)?[Levels]?.Items ?? [];

    private static string Name(JsonData player) => ((long)player[WireWords.Uid]).ToString(CultureInfo.InvariantCulture);

    private List<(long Alliance, long Points)> SumMembers(ScheduledChallenge challenge, long realm) =>
        Order(RankPlayers(challenge, realm).Where(one => one.Player.HasAlliance())
            .GroupBy(one => one.Player.GetAlliance())
            .Select(members => (members.Key, members.Sum(one => one.Points))));

    private static List<(long Alliance, long Points)> Order(IEnumerable<(long Alliance, long Points)> alliances) =>
        [.. alliances.OrderByDescending(one => one.Points).ThenBy(one => one.Alliance)];

    private (JsonData Player, long Points, long Time) GetScore(JsonData player, ScheduledChallenge challenge)
    {
        if (Neighbours.IsNeighbour((long)player[WireWords.Uid]))
            return (player, GuessPoints(player, challenge), long.MaxValue);
        JsonData? part = FindPart(player, challenge);
        return (player, part.Get("points").GetLong(warn: false), part.Get("points_ts").GetLong(warn: false));
    }

    private static JsonData? FindPart(JsonData player, ScheduledChallenge challenge) =>
        (player["challenge_contrib"]?.Items ?? []).FirstOrDefault(json => json.Get("challenge").GetLong(warn: false) == challenge.Uid);

    /// <summary>How eager each neighbour is, is drawn for each challenge, and their points come evenly.</summary>
    private long GuessPoints(JsonData neighbour, ScheduledChallenge challenge)
    {
        int level = levels.Value.GetValueOrDefault(challenge.Uid)?[Name(neighbour)] is { } last ? (int)last : neighbour.GetCoreLevel();
        long most = challenge.Kind.brackets?.FirstOrDefault(one => one.min_core_level <= level && level <= one.max_core_level)
            ?.tiers?.LastOrDefault()?.points_required ?? 0;
        double eagerness = new Random(HashCode((long)neighbour[WireWords.Uid], challenge.Uid)).NextDouble();
        double passed = Math.Clamp((store.Now - challenge.Start) / (double)(challenge.End - challenge.Start), 0, 1);
        return (long)(most * Math.Pow(eagerness, Reluctance) * passed);
    }

    // The same in every run of the server.
    private static int HashCode(long player, long challenge) => unchecked((int)((player * 7919) + (challenge * 104_729)));
}
