/*
 * Pays out challenges that are over and answers questions about their standings. Collecting runs
 * through one shared Handle, which checks the claim, grants a task and only then fills and hands
 * out the reward; the subclasses supply the claim test, the task and the amounts. Lookups settle
 * the challenges first, then find the one asked for and let the subclass describe it from
 * ChallengeScores. The verb given to the base constructor completes the path, and for collecting
 * it also tells the kinds of payment apart.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Pays for a challenge that is over: for the tiers that the player has reached, or for the place.</summary>
public abstract class ChallengeCollect(string verb) : PlayerCommand
{
    public sealed override string Path => CommandInterface.Challenge + verb;

    /// <summary>A player whom the alliance has just sent away has not heard of it yet.</summary>
    protected sealed override bool CanGoOn(Error refusal) => refusal == Error.AllianceRequired;

    protected sealed override ServerReply Handle(CommandCall call, Player player)
    {
        // The version with doubled rewards replaces the stored one from here on, so the claim
        // test, the task and the payment all work from the same numbers.
        Challenge challenge = SharedChallengeUtils.WithDoubledRewards(
            Known(player.NetworkChallenges?.GetChallenge(call.Parameters.Long(WireWords.ChallengeUid)), "challenge"));
        if (challenge.RequireAlliance && !player.HasAlliance())
            return ServerReply.Failure(Error.AllianceRequired, "The challenge was one of an alliance.");
        // IsPaid gets the same verb that Note is given further down, so collecting the tiers and
        // collecting the place are told apart.
        if (!IsDue(SharedChallengeUtils.CanClaim(challenge)) || AlliancePrizes.IsPaid(call.Store, player, challenge, verb))
            return OutOfStep($"There is nothing to collect for {challenge.subtype}."); // The client has the reward already.
        ChallengeContrib contrib = player.GetChallengeContribution(challenge)!;
        ServerReply reply = Grant(CreateTask(challenge));
        if (reply.IsSuccess)
        {
            // Starts empty; Collect adds to this same object.
            Reward reward = Reward.Create([], [], [], []);
            // C# evaluates the arguments before it makes the call, so Collect has already filled
            // the reward when GrantReward receives it. Its return value only names the source.
            player.Controller!.GrantReward(reward, Collect(player, challenge, contrib, reward));
            // Has to follow Collect, since the caches are empty until then.
            Spoils.Share(call, player, reward.caches);
            // Noted only after a successful grant, so a refused attempt does not block a later one
            // through IsPaid.
            AlliancePrizes.Note(call.Store, player, challenge, verb);
        }

        return reply;
    }

    protected abstract bool IsDue(ChallengeClaimResult due);

    protected abstract BaseTask CreateTask(Challenge challenge);

    /// <summary>Adds what is due to the reward, and tells what it is for.</summary>
    protected abstract RewardSource Collect(Player player, Challenge challenge, ChallengeContrib contrib, Reward reward);
}

public sealed class ChallengeCollectTiers() : ChallengeCollect(WireWords.CollectTiers)
{
    protected override bool IsDue(ChallengeClaimResult due) => due.canClaimTier;

    protected override BaseTask CreateTask(Challenge challenge) => new ChallengeCollectTiersTask(challenge);

    protected override RewardSource Collect(Player player, Challenge challenge, ChallengeContrib contrib, Reward reward)
    {
        SharedChallengeUtils.CollectTierReward(player, challenge, contrib, reward);
        return RewardSource.ChallengeTier;
    }
}

public sealed class ChallengeCollectPosition() : ChallengeCollect(WireWords.CollectPosition)
{
    protected override bool IsDue(ChallengeClaimResult due) => due.canClaimPosition;

    protected override BaseTask CreateTask(Challenge challenge) => new ChallengeCollectPositionsTask(challenge);

    protected override RewardSource Collect(Player player, Challenge challenge, ChallengeContrib contrib, Reward reward)
    {
        SharedChallengeUtils.CollectPositionReward(player, challenge, contrib, reward);
        return RewardSource.ChallengePosition;
    }
}

/// <summary>Tells something about the points in a challenge.</summary>
public abstract class ChallengeLookup(string verb) : CommandHandler
{
    protected const int MostResults = 100;

    public sealed override string Path => CommandInterface.Challenge + verb;

    public sealed override bool SettlesChallenges(FormParameters parameters) => true;

    public sealed override ServerReply Handle(CommandCall call)
    {
        // Players look at a result as soon as the challenge is over, before anybody has asked for the new ones.
        call.World.SettleChallenges(call.Store);
        long uid = call.Parameters.Long(WireWords.ChallengeUid);
        // The player's document may be missing; Describe then gets null and has to answer without
        // it.
        return ChallengeCalendar.Find(call.Store, call.World.Design.Documents, uid) is { } challenge
            ? ServerReply.Success(Describe(call, challenge, call.Store.Documents.Read(WireWords.Player, call.Player)))
            : ServerReply.Failure(Error.LookupNotFound, $"There is no challenge {uid}.");
    }

    private protected abstract JsonData Describe(CommandCall call, ScheduledChallenge challenge, JsonData? player);
}

/// <summary>The first places, and the player's own or that of their alliance, counted from 1.</summary>
public sealed class ChallengeToplist() : ChallengeLookup(WireWords.Toplist)
{
    private protected override JsonData Describe(CommandCall call, ScheduledChallenge challenge, JsonData? player)
    {
        // The realm comes from the call here, whereas ChallengeAllianceContrib uses the player's
        // home realm.
        long realm = call.Parameters.Long(WireWords.RealmUid);
        var scores = new ChallengeScores(call.Store);
        return challenge.Kind.require_alliance
            ? Write(call, scores.RankAlliances(challenge, realm), one => one.Alliance == player?.GetAlliance(),
                (one, place) => RankingEntry.OfAlliance(call.Store, one.Alliance, one.Points, place))
            : Write(call, scores.RankPlayers(challenge, realm), one => (long)one.Player[WireWords.Uid] == call.Player,
                (one, place) => RankingEntry.OfPlayer(call.Store, call.World.Profiles, one.Player, one.Points, place));
    }

    /// <summary>
    /// Builds the answer from a ranking whose order gives the places. With the player at index 4,
    /// Position is 5; the OwnPlace flag then yields just that entry, described with place 5, and
    /// without the flag the first 100 entries are told.
    /// </summary>
    private static JsonData Write<T>(CommandCall call, List<T> ranking, Predicate<T> isOwn, Func<T, int, JsonData?> describe)
    {
        int own = ranking.FindIndex(isOwn);
        // Index pairs each entry with its position before anything is skipped, so places stay
        // right. When nobody matches, own is -1: Skip(-1) skips nothing, and Take(0) keeps the
        // list empty instead of telling the leader.
        IEnumerable<(int Index, T Item)> told = call.Parameters.Flag(WireWords.OwnPlace)
            ? ranking.Index().Skip(own).Take(own < 0 ? 0 : 1)
            : ranking.Index().Take(MostResults);
        // FindIndex gives -1 when nobody matches, so a Position of 0 means that the player or
        // alliance is not ranked.
        return new()
        {
            [WireWords.Position] = own + 1, [WireWords.Results] = JsonData.NewArray(told.Select(one => describe(one.Item, one.Index + 1))),
        };
    }
}

/// <summary>What each member has done for the player's alliance.</summary>
public sealed class ChallengeAllianceContrib() : ChallengeLookup(WireWords.AllianceContrib)
{
    private protected override JsonData Describe(CommandCall call, ScheduledChallenge challenge, JsonData? player)
    {
        // Without a player document, -1 stands for both the alliance and the realm.
        long alliance = player?.GetAlliance() ?? -1;
        long realm = player?.GetHomeRealm() ?? -1;
        // Numbered after the filter, so places count within the alliance: members who are third
        // and eighth in the realm are told as 1 and 2.
        IEnumerable<JsonData> members = new ChallengeScores(call.Store).RankPlayers(challenge, realm)
            .Where(one => one.Player["alliance"] is { } uid && (long)uid == alliance)
            .Select((one, index) => RankingEntry.OfPlayer(call.Store, call.World.Profiles, one.Player, one.Points, index + 1));
        return new JsonData { [WireWords.Results] = JsonData.NewArray(members) };
    }
}
