/*
 * Times the reloads of the player's challenges with the timers and retries of ContestManager.
 * Begin plans the first reload and then announces the challenges, while Track updates the tracker
 * before it derives the next delay from the lists.
 */
namespace Solvane.ClientCore.TimedContent;

/// <summary>Keeps the challenges current.</summary>
public sealed class ChallengeManager : ContestManager
{
    private const float ResultsDelay = 40;
    private const float ChangeDelay = 20;

    private readonly ChallengeTracker tracker = new();

    public static int GetChallengeRefreshMaximumTime() => ServerConfigKeys.ChallengeRefreshMax.Value;

    protected override void Begin()
    {
        TrackAndSchedule();
        SharedPlayerUtils.Raise(hub => hub.InvokeChallengeEvent(new ChallengeChallengeEventArgs(ChallengeEventType.ChallengesInit, null)));
    }

    protected override float? Track()
    {
        tracker.UpdateChallenges(fireEvents: true);
        if (Player.GetCurrentPlayer()?.NetworkChallenges is not { } challenges)
            return null;
        float random = RandomUpTo(50);
        // Results still to be processed take precedence over starts and ends, and bring a reload
        // in 40 to 90 seconds.
        if (challenges.pastChallenges.Exists(challenge => challenge.IsFinished() && !challenge.Processed))
            return random + ResultsDelay;
        long next = Math.Min(
            SecondsUntilFirst(challenges.futureChallenges.Select(challenge => challenge.StartTime)),
            SecondsUntilFirst(challenges.activeChallenges.Select(challenge => challenge.EndTime)));
        // A start in 100 seconds gives 120 to 170, unless the configured maximum is lower. That
        // maximum also applies when nothing lies ahead.
        return Math.Min(random + next + ChangeDelay, GetChallengeRefreshMaximumTime());
    }

    protected override BaseTask CreateReloadTask() => new PlayerReloadChallengesTask();
}
