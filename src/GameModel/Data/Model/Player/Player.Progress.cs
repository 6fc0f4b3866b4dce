/*
 * Holds what the player has achieved or has under way: challenge contributions, counters, trials,
 * missions, objectives and battle chapters. Challenges, once set, get a contribution entry each
 * through InitChallengeList, and points are later added to those entries. Missions are replaced as
 * a whole by SetMissions, which also has to stop the old timers. Counters and battle chapters are
 * created on first request.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    [From("challenge_contrib")] public readonly List<ChallengeContrib> challengeContrib = [];
    [From("battle_chapters")] public List<LazyInstance<BattleChapter, BattleChapterMold>>? battleChapters;
    [From("counters")] public readonly List<Counter> counters = [];
    [From("daily_trials")] public readonly List<Trial> dailyTrials = [];
    public readonly List<Mission> missions = [];
    public readonly List<Objective> objectives = [];
    [From("temp_objectives")] public List<Objective>? tempObjectives;
    [From("_challenges")] public PlayerChallenges? NetworkChallenges { get; set; }

    public ChallengeContrib? GetChallengeContribution(Challenge challenge) => GetChallengeContribution(challenge.UniqueId);

    public ChallengeContrib? GetChallengeContribution(long challengeUid) =>
        challengeContrib.Find(one => one.Challenge == challengeUid);

    public void InitChallenges()
    {
        InitChallengeList(NetworkChallenges?.activeChallenges);
        InitChallengeList(NetworkChallenges?.futureChallenges);
    }

    public void InitChallengeList(IReadOnlyList<Challenge>? challenges)
    {
        // A challenge that already has a contribution is passed over, so calling this again keeps
        // the points earned; a null list does nothing.
        foreach (Challenge challenge in challenges ?? [])
        {
            if (GetChallengeContribution(challenge) == null)
                challengeContrib.Add(ChallengeContrib.Create(this, challenge));
        }
    }

    public void SetChallenges(PlayerChallenges? challenges)
    {
        NetworkChallenges = challenges;
        // Runs before the event, so listeners to Reloaded find a contribution for each active
        // challenge.
        InitChallengeList(challenges?.activeChallenges);
        SharedPlayerUtils.Raise(hub => hub.InvokeChallengeEvent(new ChallengeEventArgs(ChallengeEventType.Reloaded)));
    }

    /// <summary>Without an alliance its challenges count no more.</summary>
    public void RetractAllianceChallengeContrib()
    {
        // Runs backwards because RemoveAt shifts later entries down; going forwards would skip the
        // one after each removal.
        for (int i = challengeContrib.Count - 1; i >= 0; i--)
        {
            ChallengeContrib contribution = challengeContrib[i];
            if (!contribution.RequireAlliance)
                continue;
            challengeContrib.RemoveAt(i);
            // Without a controller the entry is still removed, but no event tells of it.
            if (controller == null)
                continue;
            var args = new ChallengeContribEventArgs(ChallengeEventType.ContributionRemove, contribution);
            SharedPlayerUtils.Raise(hub => hub.InvokeChallengeEvent(args));
        }
    }

    public List<Trial> GetDailyTrials() => dailyTrials;

    /// <summary>The player's counter, made at 0 when it is missing; null for a counter without a document.</summary>
    public Counter? GetCounter(string counterSubtype) => Counter.GetOrAdd(counters, counterSubtype);

    /// <summary>
    /// Only reads: a missing counter gives 0 and is not created, unlike in GetCounter.
    /// </summary>
    public long GetCounterQuantity(string counterSubtype) => counters.Get(counterSubtype)?.Quantity ?? 0;

    /// <summary>
    /// A counter that GetCounter can't make is passed over silently.
    /// </summary>
    public void AdjustCounter(string counterSubtype, long amount) => GetCounter(counterSubtype)?.Add(amount);

    public void AddMission(Mission mission) => missions.Add(mission);

    public List<Mission> GetMissions() => missions;

    /// <summary>Takes the missions that the server offers now in place of the old ones.</summary>
    public void SetMissions(IReadOnlyList<Mission> newMissions)
    {
        // The old timers go first, while the old list can still be walked; missions without a
        // timer are filtered out by OfType.
        foreach (GameTimer timer in missions.Select(mission => mission.missionTimer).OfType<GameTimer>())
            TimerManager.RemoveTimer(timer);
        // The player may be about to speed up the one that is under way.
        Mission[] offered = [.. newMissions.Select(mission => missions.Find(one =>
            one.IsStarted() && (one.subtype, one.CompleteTime) == (mission.subtype, mission.CompleteTime)) ?? mission)];
        // The offered array is complete by now, so clearing the list can't lose the started
        // missions carried over from it. One is carried over when subtype and completion time both
        // match; otherwise the newly received object is used.
        missions.Clear();
        missions.AddRange(offered);
        // Resume is called on carried-over missions too, as their timers were removed above.
        Guarded.Each(offered, mission => mission.Resume());
        if (controller == null)
            LogUtils.LogError("Mission refresh fired, but no controller set.");
        else
            controller.RefreshMissions();
    }

    public void AddObjective(Objective objective) => objectives.Add(objective);

    public Objective? GetObjective(string subtype) => objectives.Get(subtype);

    public void AddTempObjective(Objective objective) => (tempObjectives ??= []).Add(objective);

    /// <summary>The chapter as the player has it; one that the player has not begun is made from its document.</summary>
    public BattleChapter? GetBattleChapter(string subtype)
    {
        // Searches by the wrapper's subtype, so chapters that don't match need not be resolved.
        if (battleChapters?.Find(lazy => lazy.GetSubtype() == subtype) is { } known)
            return known.GetInstance();
        // Null is returned only when the player has no such chapter and no document for it is
        // found.
        if (MoldManager.Get()?.GetMold<BattleChapterMold>(subtype) is not { } document)
            return null;
        // The wrapper is stored in the player's list, so the next call finds this chapter instead
        // of making another, and Complete writes it to the document.
        var chapter = new LazyInstance<BattleChapter, BattleChapterMold>(document);
        (battleChapters ??= []).Add(chapter);
        return chapter.GetInstance();
    }
}
