/*
 * Tells listeners about challenges, with a class for each kind of payload: the bare type, a
 * challenge, a contribution or a claimed reward. A handler that is given the base class has to
 * test for the derived one to reach the payload.
 */
namespace Solvane.GameModel.Events;

public enum ChallengeEventType
{
    ChallengeStart = 0,
    ChallengeEnd = 1,
    ChallengeCalculating = 2,
    ChallengeAdded = 3,
    Reloaded = 4,
    ContributionUpdate = 5,
    ContributionRemove = 6,
    RewardClaimed = 7,
    ChallengesInit = 8,
    ChallengeShopBuyItem = 9,
    ChallengeDonateItem = 10,
}

public class ChallengeEventArgs(ChallengeEventType eventType) : EventArgs
{
    public readonly ChallengeEventType eventType = eventType;
}

public class ChallengeChallengeEventArgs(ChallengeEventType eventType, Challenge? challenge) : ChallengeEventArgs(eventType)
{
    public readonly Challenge? challenge = challenge;
}

/// <summary>
/// Derives straight from ChallengeEventArgs, so a test for ChallengeChallengeEventArgs doesn't
/// match it.
/// </summary>
public sealed class ChallengeContribEventArgs(ChallengeEventType eventType, ChallengeContrib contribution) : ChallengeEventArgs(eventType)
{
    public readonly ChallengeContrib contribution = contribution;
}

/// <summary>
/// Is a ChallengeChallengeEventArgs as well, so a handler that tests for both classes must test for
/// this one first.
/// </summary>
public sealed class ChallengeClaimedEventArgs(
    Challenge challenge,
    Reward? reward,
    ChallengeContrib? contribution,
    ChallengeCollectType collectType) : ChallengeChallengeEventArgs(ChallengeEventType.RewardClaimed, challenge)
{
    public readonly Reward? reward = reward;
    public readonly ChallengeContrib? contribution = contribution;
    public readonly ChallengeCollectType collectType = collectType;
}

/// <summary>
/// Stands outside the ChallengeEventArgs family and has no event type, so handlers of that family
/// can't receive it.
/// </summary>
public sealed class AllianceContributionsEventArgs(Challenge challenge, IReadOnlyList<Player>? players) : EventArgs
{
    public readonly Challenge challenge = challenge;
    public readonly IReadOnlyList<Player>? players = players;
}
