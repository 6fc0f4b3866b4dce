/*
 * Helps with one request and takes the pay for it before the server answers. When the answer
 * comes, the help is noted again on the request as the alliance then holds it.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Helps with one timer.</summary>
public sealed class AllianceHelpSingleTask(AllianceHelpRequest helpRequest) : AllianceBaseHelpTask
{
    private AllianceHelp? help;

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        Alliance? alliance = player.RetrieveAlliance();
        // The request is looked up by id, as it may have closed or been replaced since the task
        // was created. If it is no longer valid, help stays null, nothing is paid and the answer
        // changes nothing.
        if (alliance?.GetAllianceHelpById(helpRequest.Id) is not { } asked || !asked.IsValidToHelp(player))
        {
            LogUtils.LogError("Invalid help request");
            return true;
        }

        asked.helpers.Add(help = CreateHelp(1));
        Reward? pay = TakePay(player, 1);
        CorePlayerEvents.FireAllianceEvent(
            new AllianceSingleHelpRequestEventArgs(alliance, AllianceEventType.HelpSingle, helpRequest, 1, pay));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Help).Add(WireWords.HelpRequestUid, helpRequest.Id).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // NoteAgain does nothing if the request is gone by now.
        if (help != null)
            NoteAgain(Player.GetCurrentPlayer()?.NetworkAlliance?.GetAllianceHelpById(helpRequest.Id), help);
    }
}
