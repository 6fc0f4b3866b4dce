/*
 * Holds the checks and the command start shared by the tasks on a rally structure, with the tasks
 * that send a rally off early or cancel it. The subclasses call the base Validate first, as it
 * rules out a null room that they and Command then use unchecked.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>What the leader of a rally does at the structure where it gathers.</summary>
public abstract class RallyTask(Structure? situationRoom) : AnsweredTask
{
    protected readonly Structure? situationRoom = situationRoom;

    public override bool Validate() =>
        Player.GetCurrentPlayer() != null
        && situationRoom != null
        && SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.IsRallyStructure(situationRoom) == true;

    protected TaskCommand Command(string verb) => TaskCommand.Structure(verb).Uid(WireWords.StructureUid, situationRoom!.uniqueId);
}

/// <summary>Lets the rally leave before its time.</summary>
public sealed class StartRallyTask(Structure? situationRoom) : RallyTask(situationRoom)
{
    /// <summary>
    /// Needs both a high enough structure level and enough unit groups gathered in the room.
    /// </summary>
    public override bool Validate() =>
        base.Validate()
        && situationRoom!.Level >= SharedRallyUtils.GetRallyGoLevel()
        && situationRoom.unitGroups.Count >= SharedRallyUtils.GetMinimumRallyMembers(0);

    protected override NetCommand CreateNetCommand() => Command("rally_go").Recoverable().Build();
}

/// <summary>Sends everyone home again.</summary>
public sealed class CancelRallyTask(Structure? situationRoom) : RallyTask(situationRoom)
{
    public override bool Validate() => base.Validate() && SharedRallyUtils.IsRallyInProgress();

    protected override NetCommand CreateNetCommand() => Command("rally_cancel").Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // The local rally is dropped only once the server has answered.
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() is not { } home)
            return;
        if (player.Controller?.GetRallyCache() is { } cache && cache.GetBriefingRally(player.UniqueId) is { } rally)
        {
            cache.RemoveRally(rally);
            SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.Cancelled, rally)));
        }
        // Runs even when the cache holds no such rally; in that case just the event is left out.
        SharedRallyUtils.FindRoom(home)?.ClearRally();
    }
}
