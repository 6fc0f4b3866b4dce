namespace Solvane.LocalServer.World;

/// <summary>Who has how many points in a challenge, the best first. Who has none has no place.</summary>
internal sealed class ChallengeScores(StoreChange store)
{
    private const string Positions = "challenge_positions";

    /// <summary>An alliance keeps its places for as long as somebody can claim something for them.</summary>
    private const int MostPositions = 30;

    /// <summary>Few neighbours come far: the middle one reaches a sixteenth of the last tier.</summary>
    private const int Reluctance = 4;

    private readonly Lazy<List<JsonData>> players = new(() => store.Documents.ReadAll(WireWords.Player).ConvertAll(one => one.Document));

    /// <summary>Who takes part in which of them, with points or without. Nobody plays the neighbours' days.</summary>
    public static IEnumerable<(ScheduledChallenge Challenge, long Player)> FindParts(StoreChange store, ScheduledChallenge[] challenges) =>
        store.Documents.ReadAll(WireWords.Player).Where(one => !Neighbours.IsNeighbour(one.Id))
            .SelectMany(one => challenges.Where(challenge => FindPart(one.Document, challenge) != null).Select(challenge => (challenge, one.Id)));

    public List<(JsonData Player, long Points)> RankPlayers(ScheduledChallenge challenge, long realm) =>
    [
        .. players.Value.Where(player => challenge.Kind.cross_realm || player.GetHomeRealm() == realm)
            .Select(player => (Player: player, Points: GetPoints(player, challenge)))
            .Where(one => one.Points > 0)
            .OrderByDescending(one => one.Points).ThenBy(one => (long)one.Player[WireWords.Uid]),
    ];

    /// <summary>Alliances by the points of their members. When a challenge is over, nobody who comes or goes changes them.</summary>
    public List<(long Alliance, long Points)> RankAlliances(ScheduledChallenge challenge, long realm) => challenge.End > store.Now
        ? SumMembers(challenge, realm)
        :
        [
            .. store.Documents.ReadAll(Alliances.Kind)
                .Where(one => challenge.Kind.cross_realm || one.Document.GetRealm() == realm)
                .SelectMany(one => (one.Document[Positions]?.Items ?? [])
                    .Where(position => (long)position!["challenge"] == challenge.Uid)
                    .Select(position => (Alliance: one.Id, Points: (long)position!["points"])))
                .OrderByDescending(one => one.Points).ThenBy(one => one.Alliance),
        ];

    /// <summary>Notes in the documents of the alliances which places they have reached.</summary>
    public void KeepAlliances(ScheduledChallenge ended, long realm)
    {
        foreach (var (index, (uid, points)) in SumMembers(ended, realm).Index())
        {
            if (store.Documents.Read(Alliances.Kind, uid) is not { } alliance)
                continue;
            var position = new JsonData
            {
                ["challenge"] = ended.Uid, ["points"] = points, ["position"] = index + 1, ["position_ts"] = store.Now,
            };
            IEnumerable<JsonData?> others = (alliance[Positions]?.Items ?? []).Where(one => (long)one!["challenge"] != ended.Uid);
            alliance[Positions] = JsonData.NewArray(others.Append(position).TakeLast(MostPositions));
            store.Documents.Write(Alliances.Kind, uid, alliance);
        }
    }

    private List<(long Alliance, long Points)> SumMembers(ScheduledChallenge challenge, long realm) =>
    [
        .. RankPlayers(challenge, realm).Where(one => one.Player.HasAlliance())
            .GroupBy(one => one.Player.GetAlliance())
            .Select(members => (Alliance: members.Key, Points: members.Sum(one => one.Points)))
            .OrderByDescending(one => one.Points).ThenBy(one => one.Alliance),
    ];

    private long GetPoints(JsonData player, ScheduledChallenge challenge) => Neighbours.IsNeighbour((long)player[WireWords.Uid])
        ? GuessPoints(player, challenge)
        : FindPart(player, challenge).Get("points").GetLong(warn: false);

    private static JsonData? FindPart(JsonData player, ScheduledChallenge challenge) =>
        (player["challenge_contrib"]?.Items ?? []).FirstOrDefault(one => one.Get("challenge").GetLong(warn: false) == challenge.Uid);

    /// <summary>How eager each neighbour is, is drawn for each challenge, and their points come evenly.</summary>
    private long GuessPoints(JsonData neighbour, ScheduledChallenge challenge)
    {
        int level = neighbour.GetCoreLevel();
        long most = challenge.Kind.brackets?.FirstOrDefault(one => one.min_core_level <= level && level <= one.max_core_level)
            ?.tiers?.LastOrDefault()?.points_required ?? 0;
        double eagerness = new Random(HashCode((long)neighbour[WireWords.Uid], challenge.Uid)).NextDouble();
        double passed = Math.Clamp((store.Now - challenge.Start) / (double)(challenge.End - challenge.Start), 0, 1);
        return (long)(most * Math.Pow(eagerness, Reluctance) * passed);
    }

    // The same in every run of the server.
    private static int HashCode(long player, long challenge) => unchecked((int)((player * 7919) + (challenge * 104_729)));
}
