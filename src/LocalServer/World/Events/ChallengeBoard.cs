namespace Solvane.LocalServer.World;

/// <summary>Shows players the challenges around today, and how they stand in them.</summary>
internal static class ChallengeBoard
{
    private const string Announced = "challenges_announced";

    private const string Settled = "challenges_settled";

    private const long Preview = 3 * CommonTimeUtils.SecondsPerDay;

    /// <summary>What allies have won waits no longer for members who have done nothing for it, or it would pile up for ever.</summary>
    private const long SharedWait = 28 * CommonTimeUtils.SecondsPerDay;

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
        PlayerChallenges board = CreateEmpty();
        foreach (ScheduledChallenge one in calendar)
        {
            Challenge challenge = player.NetworkChallenges?.GetChallenge(one.Uid) ?? Create(one);
            challenge.Processed = one.End <= now;
            (one.End <= now ? board.pastChallenges : one.Start <= now ? board.activeChallenges : board.futureChallenges).Add(challenge);
        }

        // As clients put them in order, too.
        SharedChallengeUtils.OrderChallenges(board.activeChallenges, isCurrent: true);
        SharedChallengeUtils.OrderChallenges(board.futureChallenges, isCurrent: false);

        // The headquarters as it is at the start decides what is asked of a player.
        player.challengeContrib.RemoveAll(one =>
            board.GetChallenge(one.Challenge) is { } challenge ? challenge.StartTime > now : !IsLeft(one, GetOldest(now)));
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

    /// <summary>A player gets what they have earned in challenges and not collected in time, and reads of it in the inbox.</summary>
    /// <param name="store">Keeps everyone.</param>
    /// <param name="player">Who is visited.</param>
    /// <param name="isHere">Their game goes on, while that of others is about to load the whole player.</param>
    /// <returns>What each of their allies gets.</returns>
    public static IReadOnlyList<Cache> GrantLeft(StoreChange store, Player player, bool isHere)
    {
        ChallengeContrib[] left = [.. player.challengeContrib.Where(one => IsLeft(one, GetOldest(store.Now)))];
        Reward? earned = Collect(store, player, left, out Cache[] forAllies);
        player.challengeContrib.RemoveAll(left.Contains);
        if (earned == null)
            return forAllies;
        if (isHere)
        {
            Inbox.Tell(store, player, NotificationType.Misc, NotificationSource.GrantItem, About(earned));
            return forAllies;
        }

        player.Controller!.GrantReward(earned, RewardSource.ChallengeTier);
        Inbox.Leave(player, NotificationType.Misc, NotificationSource.GrantItem, About(earned));
        return forAllies;
    }

    /// <summary>
    /// The alliance sends a member away. Nobody has warned them, so what they have earned with it and not collected comes with a letter.
    /// </summary>
    /// <returns>What each of their allies gets.</returns>
    public static IReadOnlyList<Cache> GrantParting(StoreChange store, Player player)
    {
        // They collect nothing.
        if (Neighbours.IsNeighbour(player.UniqueId))
            return [];
        IEnumerable<ScheduledChallenge> over = ChallengeCalendar.Between(store, MoldManager.Get()!, GetOldest(store.Now), store.Now)
            .Where(one => one.Kind.require_alliance && one.End <= store.Now);
        ChallengeContrib[] parts =
            [.. over.Select(one => SharedChallengeUtils.FindClaimant(player, Create(one))).OfType<ChallengeContrib>()];
        if (Collect(store, player, parts, out Cache[] forAllies) is { } earned)
            Inbox.Tell(store, player, NotificationType.Misc, NotificationSource.GrantItem, About(earned));
        return forAllies;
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
        (bool isFirst, long oldest) = (ReadTime(store, Announced) == 0, GetOldest(store.Now));
        if (begun.Length == 0 && !isFirst)
            return;
        if (only == null)
        {
            WriteTime(store, Announced);
            new ChallengeScores(store).KeepLevels(begun);
        }

        foreach (long stranger in isFirst ? [] : ChallengeScores.FindStrangers(store, begun, only))
            visit(stranger, player => Add(player, begun, oldest));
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

    /// <summary>Takes what is due for parts in challenges that are over; null when that is nothing.</summary>
    private static Reward? Collect(StoreChange store, Player player, ChallengeContrib[] parts, out Cache[] forAllies)
    {
        var scores = new ChallengeScores(store);
        Reward earned = Reward.Create([], [], [], []);
        bool isAny = false;
        foreach (ChallengeContrib part in parts)
        {
            if (ChallengeCalendar.Find(store, MoldManager.Get()!, part.Challenge) is not { } over)
                continue;
            if (over.Kind.require_alliance)
                Rank(scores, player, over, part);
            else if (part.PositionTime < over.End)
                (part.Position, part.PositionTime) = (-1, over.End); // Nobody knows any more who was better.
            Challenge challenge = Create(over);
            challenge.Processed = true;
            challenge = SharedChallengeUtils.WithDoubledRewards(challenge);
            ChallengeClaimResult due = SharedChallengeUtils.CanClaim(challenge);
            isAny |= Pay(due.canClaimTier, WireWords.CollectTiers, SharedChallengeUtils.CollectTierReward);
            isAny |= Pay(due.canClaimPosition, WireWords.CollectPosition, SharedChallengeUtils.CollectPositionReward);

            bool Pay(bool isDue, string prize, Action<Player, Challenge, ChallengeContrib, Reward> collect)
            {
                if (!isDue || AlliancePrizes.IsPaid(store, player, challenge, prize))
                    return false;
                collect(player, challenge, part, earned);
                AlliancePrizes.Note(store, player, challenge, prize);
                return true;
            }
        }

        forAllies = [.. earned.caches];
        earned.caches.Clear();
        return isAny ? earned : null;
    }

    private static Report About(Reward earned) => new Report().Add(NotificationWords.Reward, Goods.Of(earned).ToJson());

    /// <summary>While nobody was here, nobody has asked. What was won then is paid with the next sign-in.</summary>
    private static ScheduledChallenge[] FindBegun(StoreChange store, MoldManager design)
    {
        (long last, long oldest) = (ReadTime(store, Announced), GetOldest(store.Now));
        long first = last == 0 ? oldest : Math.Max(last, oldest - SharedWait);
        return [.. ChallengeCalendar.Between(store, design, first, store.Now).Where(challenge => last < challenge.Start)];
    }

    /// <summary>What has ended since places were decided last; nothing in a new world.</summary>
    private static ScheduledChallenge[] FindEnded(StoreChange store, MoldManager design) => ReadTime(store, Settled) is > 0 and var last
        ? [.. ChallengeCalendar.Between(store, design, last, store.Now).Where(one => last < one.End && one.End <= store.Now)]
        : [];

    private static long ReadTime(StoreChange store, string step) => store.Documents.Read(step, 0) is { } known ? (long)known["time"] : 0;

    private static void WriteTime(StoreChange store, string step) => store.Documents.Write(step, 0, new JsonData { ["time"] = store.Now });

    /// <summary>Nobody can collect what has ended before.</summary>
    private static long GetOldest(long now) => now - SharedChallengeUtils.GetChallengeRewardsExpireTime();

    private static Challenge Create(ScheduledChallenge one) =>
        new(one.Kind) { UniqueId = one.Uid, StartTime = one.Start, EndTime = one.End, DoubleRewards = Festivals.Find(one.Start) != null };

    /// <summary>
    /// The lists are stored when another record takes their place. For whoever never comes back they must not grow for ever.
    /// </summary>
    private static void Add(Player player, ScheduledChallenge[] begun, long oldest)
    {
        // What they knew may have ended long ago, but their work in it is still to count.
        oldest = Math.Min(oldest, TimerManager.GetServerTimeSeconds());
        PlayerChallenges known = player.NetworkChallenges ?? CreateEmpty();
        PlayerChallenges board = CreateEmpty();
        board.pastChallenges.AddRange(known.pastChallenges.Where(challenge => challenge.EndTime >= oldest));
        board.activeChallenges.AddRange(known.activeChallenges.Concat(known.futureChallenges).Where(one => one.EndTime >= oldest));
        board.activeChallenges.AddRange(begun.Where(challenge => known.GetChallenge(challenge.Uid) == null).Select(Create));
        player.challengeContrib.RemoveAll(one => one.EndTime < oldest && !IsLeft(one, oldest));
        player.NetworkChallenges = board;
        player.InitChallenges();
    }

    /// <summary>Whether the player may have earned something that can be collected no more. It waits until they sign in.</summary>
    private static bool IsLeft(ChallengeContrib part, long oldest) =>
        part.EndTime < oldest && (part.Points > 0 || (part.RequireAlliance && part.EndTime >= oldest - SharedWait));

    private static bool HasTakenPart(Player player, ScheduledChallenge challenge) =>
        player.GetChallengeContribution(challenge.Uid) is { } contrib
            ? contrib.Points > 0 || contrib.RequireAlliance
            : player.AllianceJoinTime < challenge.End && player.NetworkAlliance?.GetChallengePosition(challenge.Uid) != null;

    private static void Rank(ChallengeScores scores, Player player, ScheduledChallenge challenge, ChallengeContrib own)
    {
        if (own.PositionTime < challenge.End)
            (own.Position, own.PositionPoints, own.PositionTime) =
                (FindPlace(scores, player, challenge, own), own.Points, TimerManager.GetServerTimeSeconds());
    }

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
