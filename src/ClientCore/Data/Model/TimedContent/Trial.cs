/*
 * Tracks progress towards a trial's goal and whether its reward is claimed. AddProgress and Reset
 * change that state first and then raise a trial event through the shared hub, so listeners see
 * the new values.
 */
namespace Solvane.ClientCore.Data;

public partial class Trial : GameData, INameable, IDataTarget
{
    [From("name")] public string Name { get; set; } = "";
    [From("claimed")] public bool Claimed { get; set; }
    [From("progress")] public long Progress { get; set; }
    [From("max_progress")] public long MaxProgress { get; set; }
    [From("source")] public TrialSource Source { get; set; }
    [From("reset_progress")] public bool ResetProgress { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("alliance")] public bool Alliance { get; set; }
    [From("primary_realm")] public bool PrimaryRealm { get; set; }
    [From("target_race")] public string? TargetRace { get; set; }
    [From("target_subtype")] public string? TargetSubtype { get; set; }
    [From("cache")] public Cache? Cache { get; set; }
    [From("contribute_to_claimed")] public bool ContributeToClaimed { get; set; }
    [From("priority")] public int Priority { get; set; }

    public string? GetName() => Name;

    /// <summary>Counts up to what the trial asks for; a negative amount takes progress back.</summary>
    public void AddProgress(int progress)
    {
        // A full trial ignores further gains without an event, so Complete is not raised again; a
        // negative amount still passes.
        if (progress >= 0 && Progress == MaxProgress)
            return;
        // Keeps progress between 0 and the goal: at 8 of 10, adding 5 gives 10 and adding -20
        // gives 0.
        Progress = Math.Max(0, Math.Min(Progress + progress, MaxProgress));
        Raise(TrialEventType.Progress);
        if (Progress == MaxProgress)
            Raise(TrialEventType.Complete);
    }

    /// <summary>Begins a new day. Progress that was not enough may count on.</summary>
    public void Reset()
    {
        // Unclaimed progress survives unless ResetProgress is set. The test has to come before
        // Claimed is cleared below.
        if (Claimed || ResetProgress)
            Progress = 0;
        Claimed = false;
        Raise(TrialEventType.Reset);
    }

    public string? GetTargetSubtype() => TargetSubtype;

    private void Raise(TrialEventType type) => SharedPlayerUtils.Raise(hub => hub.InvokeTrialEvent(new TrialEventArgs(type, this)));
}
