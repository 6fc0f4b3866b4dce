/*
 * Follows a trial from progress to claim and on to the next day. AddProgress counts locally,
 * Follow replaces the state with the server's, Claim pays once and Reset opens the trial again.
 * Each change is announced through the shared event hub. Claiming can itself advance other trials,
 * those that count claims.
 */
namespace Solvane.GameModel.Data;

public partial class Trial : GameData, INameable, IDataTarget
{
    private const string TrialsClaimed = "daily_trials_claimed";

    [From("name")] public string Name { get; set; } = "";
    [From("claimed")] public bool Claimed { get; set; }
    [From("progress")] public long Progress { get; set; }
    [From("max_progress")] public long MaxProgress { get; set; }
    [From("source")] public TrialSource Source { get; set; }
    [From("reset_progress")] public bool ResetProgress { get; set; }
    [From("reward", IsFixed = true)] public Reward? Reward { get; set; }
    [From("alliance")] public bool Alliance { get; set; }
    [From("primary_realm")] public bool PrimaryRealm { get; set; }
    [From("target_race")] public string? TargetRace { get; set; }
    [From("target_subtype")] public string? TargetSubtype { get; set; }
    [From("cache")] public Cache? Cache { get; set; }
    [From("contribute_to_claimed")] public bool ContributeToClaimed { get; set; }
    [From("priority")] public int Priority { get; set; }

    /// <summary>
    /// Looks at progress alone, so a claimed trial still counts as complete until it is reset.
    /// </summary>
    public bool IsComplete => Progress >= MaxProgress;

    public string? GetName() => Name;

    /// <summary>Counts up to what the trial asks for; a negative amount takes progress back.</summary>
    public void AddProgress(int progress)
    {
        // A full trial raises no further events on gains, so Complete is not repeated. A negative
        // amount still passes.
        if (progress >= 0 && Progress == MaxProgress)
            return;
        // Stays between 0 and MaxProgress: with 8 of 10, adding 5 gives 10 and taking 20 gives 0.
        Progress = Math.Max(0, Math.Min(Progress + progress, MaxProgress));
        Raise(TrialEventType.Progress);
        if (Progress == MaxProgress)
            Raise(TrialEventType.Complete);
    }

    /// <summary>Takes over what the server knows. There a claim from the end of the day may have counted for the next one.</summary>
    public void Follow(Trial? known)
    {
        (long progress, bool isClaimed) = (known?.Progress ?? 0, known?.Claimed == true);
        // A trial the server does not know counts as 0 and unclaimed. Nothing is raised when both
        // values already agree.
        if ((Progress, Claimed) == (progress, isClaimed))
            return;
        (Progress, Claimed) = (progress, isClaimed);
        // Also raised when only the claim changed, and no Complete event follows even if the trial
        // is now full.
        Raise(TrialEventType.Progress);
    }

    /// <summary>Begins a new day. Progress that was not enough may count on.</summary>
    public void Reset()
    {
        // An unclaimed trial at 7 of 10 keeps its 7 unless ResetProgress is set. This must come
        // before Claimed is cleared, since it reads that flag.
        if (Claimed || ResetProgress)
            Progress = 0;
        Claimed = false;
        Raise(TrialEventType.Reset);
    }

    /// <summary>Pays a complete trial, once; null when there is nothing to pay.</summary>
    public TransactionSet? Claim(bool doubleReward, bool fireTrialEvent)
    {
        if (!IsComplete)
        {
            LogUtils.LogError("Attempted to claim a Trial that has not yet been completed.");
            return null;
        }
        // A repeated claim ends quietly, unlike one that comes too early, which is logged.
        if (Claimed || Player.GetCurrentPlayer() is not { } player)
            return null;
        var progress = new TrialTransaction();
        var changes = new TransactionSet();
        // The transactions are set up while the trial is still unclaimed and the reward not yet
        // granted.
        changes.AddTransaction(new ClaimedTransaction(this));
        changes.AddTransaction(new CurrencyTransaction(player.CurrencySet));
        changes.AddTransaction(progress);
        changes.AddTransaction(new BattlePassPointsTransaction());
        if (ContributeToClaimed)
            CountClaim(player, changes, progress);
        // Comes after CountClaim, which may still fill this transaction, and is also called when
        // nothing was counted.
        progress.SetCommitted();
        // Set before the reward and the event, so code they reach already sees the trial as
        // claimed.
        Claimed = true;
        // The reward itself is not changed for doubling; the number of payments goes to
        // GrantReward and into the event.
        int payments = doubleReward ? 2 : 1;
        if (Reward != null)
            player.Controller?.GrantReward(Reward, RewardSource.DailyTrial, payments);
        // Stored once the reward has been granted, so that the set covers everything done above.
        changes.StoreChanges();
        if (fireTrialEvent)
            Raise(TrialEventType.Claimed, payments);
        return changes;
    }

    public string? GetTargetSubtype() => TargetSubtype;

    // Some trials ask for claiming others.
    private void CountClaim(Player player, TransactionSet changes, TrialTransaction progress)
    {
        // A personal trial advances the player's own trials, an alliance trial those of the
        // alliance, and only if the player has one.
        if (!Alliance)
            player.AddTrialProgress(TrialSource.ClaimTrials, 1, transaction: progress);
        else if (player.HasAlliance())
            player.NetworkAlliance?.AddTrialProgress(TrialSource.ClaimTrials, 1, player.IsInPrimaryRealm(), null, progress, null);
        // The daily counter rises in both cases, even for an alliance trial claimed without an
        // alliance.
        changes.AddTransaction(new CounterTransaction(TrialsClaimed));
        player.AdjustCounter(TrialsClaimed, 1);
    }

    /// <summary>
    /// Payments stays 0 except for Claimed, where it is 1 or 2.
    /// </summary>
    private void Raise(TrialEventType type, int payments = 0) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeTrialEvent(new TrialEventArgs(type, this) { Payments = payments }));
}
