/*
 * Collects a finished mission and removes it from the player's list before the server answers.
 * OnExecute keeps the transactions and the mission's position, which the command and a later
 * failure rely on.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Collects what a finished mission pays.</summary>
public sealed class MissionCollectTask(Mission? mission) : BaseTask
{
    private int missionId;
    private TransactionSet? transactionSet;

    public override bool Validate() =>
        mission?.IsCompleted() == true && !MissionRefreshTask.IsListUnknown
        && Player.GetCurrentPlayer()?.missions.Contains(mission) == true;

    protected override bool OnExecute()
    {
        List<Mission> missions = Player.GetCurrentPlayer()!.missions;
        transactionSet = mission!.Collect();
        // The position must be read before the removal: the third mission is sent as 2.
        missionId = missions.IndexOf(mission);
        missions.RemoveAt(missionId);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Mission(WireWords.Collect).Add(WireWords.MissionId, missionId).Recoverable().Build();

    /// <summary>
    /// Only a sync error is undone here, by reverting the kept transactions after both reloads.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (request.Error != Error.Sync || Player.GetCurrentPlayer() == null)
            return;
        new MissionRefreshTask().Execute();
        new PlayerReloadChallengesTask().Execute();
        transactionSet?.Revert();
    }
}
