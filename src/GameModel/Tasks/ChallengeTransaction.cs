namespace Solvane.GameModel.Tasks;

/// <summary>Points in challenges; each step is noted while it is made.</summary>
public sealed class ChallengeTransaction : Transaction
{
    private readonly List<ChallengeTransactionState> states = [];

    /// <summary>Notes a change that is being made.</summary>
    /// <param name="challengeContrib">Where the points go.</param>
    /// <param name="initialQuantity">How many there were.</param>
    /// <param name="change">How many come.</param>
    /// <param name="initialTime">When the last ones before them came.</param>
    public void AddTransaction(ChallengeContrib challengeContrib, long initialQuantity, long change, long? initialTime = null)
    {
        if (states.RemoveAll(one => one.challengeContrib == challengeContrib) > 0)
            LogUtils.LogWarning($"Already contained a transaction state for: {challengeContrib.Challenge} replacing...");
        states.Add(new ChallengeTransactionState(challengeContrib, initialQuantity) { change = change, InitialTime = initialTime });
    }

    protected override void OnStoreChanges(Player player)
    {
        foreach (ChallengeTransactionState state in states)
            state.Set(state.challengeContrib.Points - state.initialQuantity);
    }

    protected override bool OnRevert(Player player)
    {
        foreach (ChallengeTransactionState state in states)
        {
            state.challengeContrib.Points -= state.change;
            // Only the first to reach a place keeps it.
            if (state.InitialTime is { } time && state.challengeContrib.Points == state.initialQuantity)
                state.challengeContrib.PointsTime = time;
        }

        return true;
    }
}
