/*
 * Raises an event for each change in the state of the current player's challenges, and has the
 * alliance refreshed when an alliance challenge gets its results. UpdateChallenges passes the
 * active, future and past challenges to the tracker in one sequence, and GetChallengeState derives
 * the state of each from its own flags.
 */
namespace Solvane.GameModel.Rules;

public enum ChallengeState
{
    Future = 0,
    Active = 1,
    Calculating = 2,
    Ended = 3,
}

/// <summary>Tells when challenges appear, start, end and have their results.</summary>
public sealed class ChallengeTracker
{
    private readonly StateTracker<Challenge, ChallengeState> tracker = new(challenge => challenge.UniqueId, GetChallengeState);

    /// <summary>
    /// A finished challenge stays in Calculating until it is processed, and only then counts as
    /// Ended.
    /// </summary>
    public static ChallengeState GetChallengeState(Challenge challenge) =>
        challenge.IsFinished() ? challenge.Processed ? ChallengeState.Ended : ChallengeState.Calculating
        : challenge.IsActive() ? ChallengeState.Active : ChallengeState.Future;

    /// <param name="fireEvents">Whether anyone is told; what is seen now is not new the next time.</param>
    public void UpdateChallenges(bool fireEvents)
    {
        Player? player = Player.GetCurrentPlayer();
        if (player == null)
            LogUtils.LogWarning("Missing player when tracking challenges");
        if (player?.NetworkChallenges is not { } challenges)
        {
            tracker.Clear();
            return;
        }
        var changes = tracker.Update(challenges.activeChallenges.Concat(challenges.futureChallenges).Concat(challenges.pastChallenges));
        // The tracker has taken in the new states by now, so a silent update skips the events and
        // the alliance refresh but not the bookkeeping.
        if (!fireEvents)
            return;
        changes.ForEach(one => Raise(one.Item, one.State));
        // The results have changed the alliance, too.
        long allianceUid = player.GetAllianceUid();
        // One refresh per update is enough, however many alliance challenges have ended in it.
        if (allianceUid > 0 && changes.Exists(one => one is { State: ChallengeState.Ended, Item.RequireAlliance: true }))
            Player.GetAllianceContainer(allianceUid)?.ForceAllianceRefresh();
    }

    private static void Raise(Challenge challenge, ChallengeState? state)
    {
        // A missing state and Future both mean that the challenge has only appeared.
        ChallengeEventType type = state switch
        {
            ChallengeState.Active => ChallengeEventType.ChallengeStart,
            ChallengeState.Calculating => ChallengeEventType.ChallengeCalculating,
            ChallengeState.Ended => ChallengeEventType.ChallengeEnd,
            _ => ChallengeEventType.ChallengeAdded,
        };
        SharedPlayerUtils.Raise(hub => hub.InvokeChallengeEvent(new ChallengeChallengeEventArgs(type, challenge)));
    }
}
