/*
 * Claims the trial on the player at once and keeps the resulting transactions, so that they can be
 * reverted if the server answers with a sync error.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Collects what a completed trial of the day pays.</summary>
public sealed class ClaimDailyTrialTask(string? trialSubtype, bool doubleReward) : BaseTask
{
    private TransactionSet? transactionSet;

    /// <summary>
    /// Looked up anew at each use, so it follows the current player; null without a player.
    /// </summary>
    private Trial? Trial => Player.GetCurrentPlayer()?.dailyTrials.Get(trialSubtype);

    public override bool Validate() => Trial is { Claimed: false, IsComplete: true };

    protected override bool OnExecute()
    {
        transactionSet = Trial!.Claim(doubleReward, fireTrialEvent: true);
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.ClaimDailyTrial)
        .Add(WireWords.TrialSubtype, trialSubtype)
        .Add(WireWords.Double, doubleReward)
        .Recoverable()
        .Build();

    /// <summary>
    /// Any error other than Sync leaves the claim as it stands.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (request.Error == Error.Sync)
            transactionSet?.Revert();
    }
}
