namespace Solvane.GameModel.Data;

/// <summary>What someone did, as far as trials count it.</summary>
/// <param name="Source">The kind of action.</param>
/// <param name="Amount">How much of it was done.</param>
/// <param name="IsInPrimaryRealm">Whether it was done in the primary realm.</param>
/// <param name="TargetRace">The race aimed at, where there is one.</param>
/// <param name="TargetSubtype">What was aimed at, where there is something.</param>
internal sealed record TrialProgress(TrialSource Source, int Amount, bool IsInPrimaryRealm, string? TargetRace, string? TargetSubtype)
{
    /// <summary>Counts it in a player's trials or in an alliance's. Whoever has not begun a trial yet begins it.</summary>
    public void AddTo(List<Trial> trials, bool ofAlliance, TrialTransaction? transaction)
    {
        MoldManager? molds = MoldManager.Get();
        if (molds?.HasMoldsLoaded() != true || molds.GetMolds<TrialMold>() is not { } documents)
        {
            LogUtils.LogError(molds?.HasMoldsLoaded() == true ? "Missing trial molds" : "Molds are not loaded");
            return;
        }
        foreach (TrialMold document in documents.Where(one => one.alliance == ofAlliance))
        {
            if (trials.Get(document.subtype) is not { } trial)
            {
                trial = new Trial(document) { Progress = 0 };
                trials.Add(trial);
            }
            if (!Counts(document, trial))
                continue;
            long before = trial.Progress;
            trial.AddProgress(Amount);
            // A trial that is full takes less, and what it did not take must not be taken back.
            transaction?.AddTransaction(trial.subtype, before, trial.Progress - before);
        }
    }

    private bool Counts(TrialMold document, Trial trial) =>
        document.source == (int)Source
        && (IsInPrimaryRealm || !document.primary_realm)
        && (string.IsNullOrEmpty(trial.TargetRace) || trial.TargetRace == TargetRace)
        && (string.IsNullOrEmpty(trial.TargetSubtype) || trial.TargetSubtype == TargetSubtype);
}
