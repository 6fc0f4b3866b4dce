/*
 * Removes a mission without duration from the player's list and tells the server its position
 * there. OnExecute must run before the command is built, since it sets that position.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Throws a mission away that takes no time.</summary>
public sealed class MissionDismissTask(Mission? mission) : BaseTask
{
    private int missionId;

    public override bool Validate() =>
        mission is { Duration: 0 } && !MissionRefreshTask.IsListUnknown && Player.GetCurrentPlayer()?.missions.Contains(mission) == true;

    protected override bool OnExecute()
    {
        List<Mission> missions = Player.GetCurrentPlayer()!.missions;
        missionId = missions.IndexOf(mission!);
        missions.RemoveAt(missionId);
        // Raised after the removal, so listeners find the list already without the mission.
        SharedPlayerUtils.Raise(hub => hub.InvokeMissionEvent(new MissionEventArgs(mission, MissionEventType.Dismiss)));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Mission(WireWords.Dismiss).Add(WireWords.MissionId, missionId).Recoverable().Build();
}
