/*
 * Claims either the tier rewards or the position rewards of a finished challenge. The base class
 * checks that the player has a contribution and that the claim falls in the allowed time, then
 * asks CanCollect of the subclass for what its kind of reward needs. The command differs only in
 * its word, chosen by the collect type.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Claims rewards of a challenge that is over. Whoever runs it grants them.</summary>
public abstract class ChallengeCollectRewardsTask(Challenge? challenge, ChallengeCollectType collectType) : AnsweredTask
{
    public readonly ChallengeCollectType collectType = collectType;
    public readonly long challengeUid = challenge?.UniqueId ?? -1;
    public readonly Challenge? challenge = challenge;

    /// <summary>The reward is granted as soon as the order has left.</summary>
    protected override bool CountsAtOnce => true;

    public override bool Validate()
    {
        if (challenge == null
            || Player.GetCurrentPlayer() is not { } player
            || SharedChallengeUtils.FindClaimant(player, challenge) is not { } contrib)
            return false;
        long now = TimerManager.GetServerTimeSeconds();
        // Both ends are included: with an end at 1000 and 500 seconds to expire, a claim passes
        // from 1000 to 1500.
        return contrib.EndTime <= now
            && contrib.EndTime >= now - SharedChallengeUtils.GetChallengeRewardsExpireTime()
            && CanCollect(player, challenge, contrib);
    }

    protected abstract bool CanCollect(Player player, Challenge finished, ChallengeContrib contrib);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Challenge(collectType == ChallengeCollectType.Tiers ? WireWords.CollectTiers : WireWords.CollectPosition)
            .Add(WireWords.ChallengeUid, challengeUid).Build();
}

public sealed class ChallengeCollectTiersTask(Challenge? challenge) : ChallengeCollectRewardsTask(challenge, ChallengeCollectType.Tiers)
{
    /// <summary>
    /// Where there is a toplist, the position must date from the end or later. A combined bracket
    /// also needs an alliance challenge and a player in an alliance; a missing bracket passes.
    /// </summary>
    protected override bool CanCollect(Player player, Challenge finished, ChallengeContrib contrib) =>
        (finished.NoToplist || contrib.PositionTime >= contrib.EndTime)
        && (finished.GetChallengeBracket(contrib.CoreLevel) is not { Combined: true }
            || (finished.RequireAlliance && player.HasAlliance()));
}

public sealed class ChallengeCollectPositionsTask(Challenge? challenge)
    : ChallengeCollectRewardsTask(challenge, ChallengeCollectType.Position)
{
    /// <summary>
    /// A position noted before the end is refused, as is one that earns no bonus.
    /// </summary>
    protected override bool CanCollect(Player player, Challenge finished, ChallengeContrib contrib) =>
        !finished.NoToplist
        && !contrib.ClaimedPosition
        && contrib.Position > 0
        && contrib.PositionTime >= contrib.EndTime
        && finished.GetChallengePositionBonus(contrib.Position) != null;
}
