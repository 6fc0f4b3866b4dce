namespace Solvane.LocalServer.World;

/// <summary>Shows players the challenges around today, and how they stand in them.</summary>
internal static class ChallengeBoard
{
    private const string Settled = "challenges_settled";

    private const long Preview = 3 * CommonTimeUtils.SecondsPerDay;

    public static PlayerChallenges CreateEmpty() => new("_challenges", "_challenges");

    /// <summary>
    /// Brings a player's challenges up to date. Their client must ask for them in the same moment, as both count the points.
    /// </summary>
    public static void Renew(StoreChange store, Player player)
    {
        long now = store.Now;
        long oldest = now - SharedChallengeUtils.GetChallengeRewardsExpireTime();
        ScheduledChallenge[] calendar =
        [
            .. ChallengeCalendar.Between(store, MoldManager.Get()!, oldest, now + Preview)
                .Where(one => one.End > now || HasTakenPart(player, one)),
        ];
        PlayerChallenges board = CreateEmpty();
        foreach (ScheduledChallenge one in calendar)
        {
            Challenge challenge = player.NetworkChallenges?.GetChallenge(one.Uid)
                ?? new Challenge(one.Kind) { UniqueId = one.Uid, StartTime = one.Start, EndTime = one.End, DoubleRewards = Festivals.Find(one.Start) != null };
            challenge.Processed = one.End <= now;
            (one.End <= now ? board.pastChallenges : one.Start <= now ? board.activeChallenges : board.futureChallenges).Add(challenge);
        }

        // As clients put them in order, too.
        SharedChallengeUtils.OrderChallenges(board.activeChallenges, isCurrent: true);
        SharedChallengeUtils.OrderChallenges(board.futureChallenges, isCurrent: false);

        // The headquarters as it is at the start decides what is asked of a player.
        player.challengeContrib.RemoveAll(one => board.GetChallenge(one.Challenge) is not { } challenge || challenge.StartTime > now);
        player.NetworkChallenges = board;
        player.InitChallenges();
        // Who was away all the time has no part of their own, but one in what the alliance has reached.
        board.pastChallenges.ForEach(one => SharedChallengeUtils.FindClaimant(player, one));
        var scores = new ChallengeScores(store);
        foreach (ScheduledChallenge one in calendar.Where(one => one.Start <= now))
        {
            if (player.GetChallengeContribution(one.Uid) is { } contrib && contrib.PositionTime < one.End)
                (contrib.Position, contrib.PositionPoints, contrib.PositionTime) = (FindPlace(scores, player, one, contrib.Points), contrib.Points, now);
        }
    }

    /// <summary>Decides the places of alliances in what has ended since the last time. Nobody may be visited meanwhile.</summary>
    /// <param name="store">Keeps players and alliances.</param>
    /// <param name="design">Has the calendar.</param>
    /// <param name="passTime">Lets time pass for a player up to a second.</param>
    public static void Settle(StoreChange store, MoldManager design, Action<long, long> passTime)
    {
        long last = store.Documents.Read(Settled, 0) is { } known ? (long)known["time"] : 0;
        ScheduledChallenge[] ended = last == 0
            ? []
            : [.. ChallengeCalendar.Between(store, design, last, store.Now).Where(one => last < one.End && one.End <= store.Now)];
        if (last > 0 && ended.Length == 0)
            return;
        store.Documents.Write(Settled, 0, new JsonData { ["time"] = store.Now });
        // What has ended for those who are away counts for their places, and for those of everybody else.
        foreach ((ScheduledChallenge challenge, long player) in ChallengeScores.FindParts(store, ended).OrderBy(one => one.Challenge.End))
            passTime(player, challenge.End);
        var scores = new ChallengeScores(store);
        foreach (ScheduledChallenge challenge in ended.Where(one => one.Kind.require_alliance))
        {
            foreach (JsonData realm in challenge.Kind.cross_realm ? Realms.ReadAll(store).Take(1) : Realms.ReadAll(store))
                scores.KeepAlliances(challenge, (long)realm[WireWords.Uid]);
        }
    }

    private static bool HasTakenPart(Player player, ScheduledChallenge challenge) =>
        player.GetChallengeContribution(challenge.Uid) is { } contrib
            ? contrib.Points > 0 || contrib.RequireAlliance
            : player.AllianceJoinTime < challenge.End && player.NetworkAlliance?.GetChallengePosition(challenge.Uid) != null;

    private static int FindPlace(ChallengeScores scores, Player player, ScheduledChallenge challenge, long points)
    {
        if (challenge.Kind.require_alliance)
            return player.NetworkAlliance is { } alliance ? FindPlace(scores, player, challenge, alliance) : -1;
        return points < 1 ? -1 : 1 + scores.RankPlayers(challenge, player.HomeRealm)
            .Count(one => (long)one.Player[WireWords.Uid] != player.UniqueId && one.Points > points);
    }

    /// <summary>While the challenge runs, the alliance is told its place too; windows show that one.</summary>
    private static int FindPlace(ChallengeScores scores, Player player, ScheduledChallenge challenge, Alliance alliance)
    {
        var ranking = scores.RankAlliances(challenge, player.HomeRealm);
        int index = ranking.FindIndex(one => one.Alliance == alliance.GetUniqueId());
        if (index < 0)
            return -1;
        ChallengePosition? position = alliance.GetChallengePosition(challenge.Uid);
        if (position == null)
            alliance.challengePositions.Add(position = new("challenge_position", "challenge_position") { Challenge = challenge.Uid });
        (position.Position, position.Points, position.PositionTime) = (index + 1, ranking[index].Points, TimerManager.GetServerTimeSeconds());
        return index + 1;
    }
}
