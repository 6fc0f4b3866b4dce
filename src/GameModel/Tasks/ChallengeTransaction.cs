namespace Solvane.GameModel.Tasks;

/// <summary>Points in challenges; each step is noted while it is made.</summary>
public sealed class ChallengeTransaction : Transaction
{
    private readonly List<ChallengeTransactionState> states = [];

    public ChallengeTransactionState? GetTransactionState(ChallengeContrib challengeContrib) =>
        states.Find(one => one.challengeContrib == challengeContrib);

    /// <summary>Notes a change that is being made.</summary>
    public void AddTransaction(ChallengeContrib challengeContrib, long initialQuantity, long change)
    {
        if (states.RemoveAll(one => one.challengeContrib == challengeContrib) > 0)
            LogUtils.LogWarning($"Already contained a transaction state for: {challengeContrib.Challenge} replacing...");
        states.Add(new ChallengeTransactionState(challengeContrib, initialQuantity) { change = change });
    }

    protected override void OnStoreChanges(Player player)
    {
        foreach (ChallengeTransactionState state in states)
            state.Set(state.challengeContrib.Points - state.initialQuantity);
    }

    protected override bool OnRevert(Player player)
    {
        foreach (ChallengeTransactionState state in states)
            state.challengeContrib.Points -= state.change;
        return true;
    }
}
