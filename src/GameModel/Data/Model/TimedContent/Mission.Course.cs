/*
 * Runs a mission from start to payment. CompleteTime carries the state: 0 means not started, a
 * later second means in progress, and one that has been reached means completed. Start and Resume
 * create a timer from it, Boost moves both, and Collect or Instant pays and then raises an event.
 * Paying books currency, trial progress, challenge points and counters in one transaction set.
 */
namespace Solvane.GameModel.Data;

/// <content>From the start to the reward.</content>
public partial class Mission : IBoost
{
    string IBoost.Subtype => subtype;

    /// <summary>Allies cannot help with missions.</summary>
    public long HelpRequestId
    {
        // Reads as 0 and ignores what is set, so the interface is met without storing a request.
        get => 0;
        set { }
    }

    private static long Now => TimerManager.GetServerTimeSeconds();

    public bool IsStarted() => CompleteTime > 0;

    public bool IsCompleted() => IsStarted() && Now >= CompleteTime;

    /// <summary>
    /// With a CompleteTime of 1600 this holds up to second 1599; from 1600 on IsCompleted holds
    /// instead.
    /// </summary>
    public bool IsInProgress() => IsStarted() && Now < CompleteTime;

    public GameTimer? GetTimer() => missionTimer;

    /// <summary>
    /// Without a timer the timer queries give 0, even when CompleteTime is set, as before Resume
    /// has run.
    /// </summary>
    public long GetTimerDuration() => missionTimer?.GetDuration() ?? 0;

    public long GetTimerCompletionTime() => missionTimer?.GetCompletionTime() ?? 0;

    public long GetTimerTimeRemaining() => missionTimer?.GetTimeRemaining() ?? 0;

    public BoostType GetBoostType() => BoostType.Mission;

    public void ApplyHelp()
    {
    }

    /// <summary>Whether the player's bonuses finish missions of this category at once.</summary>
    public bool CanInstantFinish(Player? owner) =>
        Duration > 0
        && owner != null
        && Category is { } category
        && (int)owner.GetStatValue($"mission_{category.subtype}_instant_finish") > 0;

    public void Start()
    {
        // A second start would push the end back and leave the first timer running beside a new
        // one.
        if (IsInProgress())
        {
            LogUtils.LogError("Mission already in progress.");
            return;
        }
        // Has to be set before StartTimer, which builds the timer from it. Started at second 1000
        // with a Duration of 600, the mission ends at 1600.
        CompleteTime = Now + Duration;
        StartTimer();
        Raise(MissionEventType.Start);
    }

    /// <summary>The mission has never begun, and its dropships are free again.</summary>
    public void TakeStartBack()
    {
        // Stopped before the reference is dropped, since nothing could reach the timer afterwards.
        missionTimer?.Cancel();
        (CompleteTime, missionTimer) = (0, null);
        Carriers.Clear();
        Raise(MissionEventType.TakenBack);
    }

    /// <summary>Goes on with a mission that is under way.</summary>
    public void Resume()
    {
        // A mission that has not started or has already ended gets no timer and no event.
        if (!IsInProgress())
            return;
        StartTimer();
        Raise(MissionEventType.Resume);
    }

    public void Boost(long seconds)
    {
        // TryBoost gets the messages for a refused boost; on refusal CompleteTime stays untouched
        // and no event follows.
        if (!this.TryBoost(seconds, Name + " is not currently upgrading so cannot be boosted.", Name + " cannot be boosted."))
            return;
        // The boost acts on the timer, so its new end is copied back; otherwise IsCompleted would
        // still go by the old one.
        CompleteTime = missionTimer!.GetCompletionTime();
        Raise(MissionEventType.Boost);
    }

    /// <summary>Pays a mission that has ended.</summary>
    public TransactionSet? Collect() => CollectAndTell(MissionEventType.Collect);

    /// <summary>Pays a mission before its time, whether it was under way or not.</summary>
    public TransactionSet? Instant()
    {
        // The running timer is stopped before payment, so that the mission is not also reported as
        // complete later.
        missionTimer?.Cancel();
        return CollectAndTell(MissionEventType.InstantComplete);
    }

    /// <summary>Pays without an event of the mission's own; null without a player.</summary>
    public TransactionSet? HandleCollect() => Player.GetCurrentPlayer() is { } player ? Pay(player) : null;

    private void StartTimer()
    {
        missionTimer = new MissionTimer(CompleteTime, Duration, this);
        // Only the event is raised when time runs out; payment waits for a call to Collect.
        missionTimer.TimerCompleted += (_, _) => Raise(MissionEventType.Complete);
    }

    private TransactionSet? CollectAndTell(MissionEventType type)
    {
        TransactionSet? changes = HandleCollect();
        // Raised after the payment, so listeners find it done. Without a player the event still
        // goes out and the result is null.
        Raise(type);
        return changes;
    }

    private TransactionSet Pay(Player player)
    {
        // Each transaction joins the set before the change it covers is made, and StoreChanges
        // comes after all of them. Keep that order when adding another kind of change.
        var changes = new TransactionSet();
        if (Reward != null)
        {
            changes.AddTransaction(new CurrencyTransaction(player.CurrencySet));
            player.Controller?.GrantReward(Reward, RewardSource.Mission);
        }

        var trials = new TrialTransaction();
        changes.AddTransaction(trials);
        player.AddTrialProgress(GetTrialSource(), 1, transaction: trials);
        trials.SetCommitted();

        var challenges = new ChallengeTransaction();
        changes.AddTransaction(challenges);
        // The amount is the mission's Duration, so one of 3600 passes 3600 where one of 600 passes
        // 600.
        player.AddChallengePoints(ChallengePoint.CollectMissions, Duration, transaction: challenges);
        challenges.SetCommitted();

        // One counter goes by category and one by rarity, as in missions_category2_collected for
        // an alliance mission.
        string[] collected = [$"missions_{Category?.subtype}_collected", $"missions_{Rarity?.subtype}_collected"];
        changes.AddTransaction(new CounterTransaction(collected));
        foreach (string counter in collected)
            player.AdjustCounter(counter, 1);
        changes.StoreChanges();
        return changes;
    }

    /// <summary>
    /// Solo missions take the default arm. An unmapped subtype does not end up there, because the
    /// converter throws first.
    /// </summary>
    private TrialSource GetTrialSource() => MissionCategoryTypeConverter.Get(Category?.subtype) switch
    {
        MissionCategoryType.Alliance => TrialSource.CollectAllianceMissions,
        MissionCategoryType.Training => TrialSource.CollectTrainingMissions,
        _ => TrialSource.CollectSoloMissions,
    };

    private void Raise(MissionEventType type) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeMissionEvent(new MissionEventArgs(this, type)));
}
