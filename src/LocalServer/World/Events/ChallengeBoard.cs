namespace Solvane.LocalServer.World;

/// <summary>Shows players the challenges around today, and how they stand in them.</summary>
internal static class ChallengeBoard
{
    /// <summary>What allies have won waits no longer for members who have done nothing for it, or it would pile up for ever.</summary>
    public const long SharedWait = 28 * CommonTimeUtils.SecondsPerDay;

    private const long Preview = 3 * CommonTimeUtils.SecondsPerDay;

    public static PlayerChallenges CreateEmpty() => new("_challenges", "_challenges");

    /// <summary>
    /// Brings a player's challenges up to date. Their client must ask for them in the same moment, as both count the points.
    /// </summary>
    public static void Renew(StoreChange store, Player player)
    {
        long now = store.Now;
        ScheduledChallenge[] calendar =
        [
            .. ChallengeCalendar.Between(store, MoldManager.Get()!, GetOldest(now), now + Preview)
                .Where(one => one.End > now || HasTakenPart(player, one)),
        ];
        PlayerChallenges board = Sort(calendar, player.NetworkChallenges, now);
        // The headquarters as it is at the start decides what is asked of a player.
        player.challengeContrib.RemoveAll(one =>
            board.GetChallenge(one.Challenge) is { } challenge ? challenge.StartTime > now : !IsOwed(one, GetOldest(now)));
        player.NetworkChallenges = board;
        player.InitChallenges();
        // A player who was away all the time has no part of their own, but one in what the alliance has reached.
        board.pastChallenges.ForEach(one => SharedChallengeUtils.FindClaimant(player, one));
        var scores = new ChallengeScores(store);
        foreach (ScheduledChallenge one in calendar.Where(one => one.Start <= now))
        {
            if (player.GetChallengeContribution(one.Uid) is { } contrib)
                Rank(scores, player, one, contrib);
        }
    }

    /// <summary>Notes the place that a player's part in a challenge has now, or had at the end.</summary>
    public static void Rank(ChallengeScores scores, Player player, ScheduledChallenge challenge, ChallengeContrib own)
    {
        if (own.PositionTime < challenge.End)
            own.SetPosition(FindPlace(scores, player, challenge, own), own.Points, TimerManager.GetServerTimeSeconds());
    }

    /// <summary>
    /// The player is about to leave the realm, and has competed there in what is over. Clients ask for their places by themselves, but one
    /// of somebody's own could wait until it is where nobody has points.
    /// </summary>
    public static void KeepPlaces(StoreChange store, Player player)
    {
        var scores = new ChallengeScores(store);
        // An order that has come late was given before the end, but the others know their places by now.
        foreach (ScheduledChallenge over in ChallengeCalendar.Between(
            store, MoldManager.Get()!, GetOldest(store.Present), store.Present).Where(one => one.End <= store.Present))
        {
            if (player.GetChallengeContribution(over.Uid) is { RequireAlliance: false } own && own.PositionTime < over.End)
                own.SetPosition(scores.FindPlace(over, player, own), own.Points, over.End);
        }
    }

    /// <summary>Counts something toward challenges that the player's client doesn't count by itself.</summary>
    public static void Score(
        StoreChange store, Player player, ChallengePoint source, long points, RaceMold? race = null, string? multiplier = null)
    {
        player.AddChallengePoints(source, points, race, realmWarMultiplierConfig: multiplier);
        store.Events.Add(player.UniqueId, WireWords.PlayerChallengeContrib, new JsonData
        {
            ["source"] = (int)source, ["points"] = points, ["target_race"] = race?.subtype, ["realm_war_multiplier"] = multiplier,
        });
    }

    /// <summary>Lets a player who is away take part in what has begun, and forgets what nobody can collect any more.</summary>
    public static void Enter(Player player, ScheduledChallenge[] begun, long oldest)
    {
        // What they knew may have ended long ago, but their work in it is still to count.
        oldest = Math.Min(oldest, TimerManager.GetServerTimeSeconds());
        PlayerChallenges known = player.NetworkChallenges ?? CreateEmpty();
        // The lists are stored when another record takes their place. For whoever never comes back they must not grow for ever.
        PlayerChallenges board = CreateEmpty();
        board.pastChallenges.AddRange(known.pastChallenges.Where(challenge => challenge.EndTime >= oldest));
        board.activeChallenges.AddRange(known.activeChallenges.Concat(known.futureChallenges).Where(one => one.EndTime >= oldest));
        board.activeChallenges.AddRange(begun.Where(challenge => known.GetChallenge(challenge.Uid) == null).Select(Create));
        player.challengeContrib.RemoveAll(one => one.EndTime < oldest && !IsOwed(one, oldest));
        player.NetworkChallenges = board;
        player.InitChallenges();
    }

    /// <summary>Whether the player may have earned something that can be collected no more. It waits until they sign in.</summary>
    public static bool IsOwed(ChallengeContrib part, long oldest) =>
        part.EndTime < oldest && (part.Points > 0 || (part.RequireAlliance && part.EndTime >= oldest - SharedWait));

    /// <summary>Nobody can collect what has ended before.</summary>
    public static long GetOldest(long now) => now - SharedChallengeUtils.GetChallengeRewardsExpireTime();

    public static Challenge Create(ScheduledChallenge one) =>
        new(one.Kind) { UniqueId = one.Uid, StartTime = one.Start, EndTime = one.End, DoubleRewards = Festivals.Find(one.Start) != null };

    /// <summary>Lists what is over, runs or is to come, with the records that the player has already.</summary>
    private static PlayerChallenges Sort(ScheduledChallenge[] calendar, PlayerChallenges? known, long now)
    {
        PlayerChallenges board = CreateEmpty();
        foreach (ScheduledChallenge one in calendar)
        {
            Challenge challenge = known?.GetChallenge(one.Uid) ?? Create(one);
            challenge.Processed = one.End <= now;
            (one.End <= now ? board.pastChallenges : one.Start <= now ? board.activeChallenges : board.futureChallenges).Add(challenge);
        }

        // As clients put them in order, too.
        SharedChallengeUtils.OrderChallenges(board.activeChallenges, isCurrent: true);
        SharedChallengeUtils.OrderChallenges(board.futureChallenges, isCurrent: false);
        return board;
    }

    private static bool HasTakenPart(Player player, ScheduledChallenge challenge) =>
        player.GetChallengeContribution(challenge.Uid) is { } contrib
            ? contrib.Points > 0 || contrib.RequireAlliance
            : player.AllianceJoinTime < challenge.End && player.NetworkAlliance?.GetChallengePosition(challenge.Uid) != null;

    private static int FindPlace(ChallengeScores scores, Player player, ScheduledChallenge challenge, ChallengeContrib own)
    {
        if (!challenge.Kind.require_alliance)
            return scores.FindPlace(challenge, player, own);
        return player.NetworkAlliance is { } alliance ? FindPlace(scores, player, challenge, alliance) : -1;
    }

    /// <summary>While the challenge runs, the alliance is told its place too; windows show that one.</summary>
    private static int FindPlace(ChallengeScores scores, Player player, ScheduledChallenge challenge, Alliance alliance)
    {
        ChallengePosition? position = alliance.GetChallengePosition(challenge.Uid);
        // That of the end stays, although its realm may have closed since, and others live beside it.
        if (position?.PositionTime >= challenge.End)
            return position.Position;
        var ranking = scores.RankAlliances(challenge, RealmClosing.GetHomeRealm(player));
        int index = ranking.FindIndex(one => one.Alliance == alliance.GetUniqueId());
        if (index < 0)
        {
            alliance.challengePositions.RemoveAll(one => one.Challenge == challenge.Uid);
            return -1;
        }

        if (position == null)
            alliance.challengePositions.Add(position = new("challenge_position", "challenge_position") { Challenge = challenge.Uid });
        (position.Position, position.Points, position.PositionTime) =
            (index + 1, ranking[index].Points, TimerManager.GetServerTimeSeconds());
        return index + 1;
    }
}
