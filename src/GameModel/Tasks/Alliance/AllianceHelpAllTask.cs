/*
 * Helps with all open requests of the known subtypes in one order. OnExecute notes the help and
 * takes the pay at once, based on the local list. OnRequestReceived then corrects the pay and
 * notes the help again on the requests the server names.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Helps with every timer that allies wait for.</summary>
public sealed class AllianceHelpAllTask : AllianceBaseHelpTask
{
    /// <summary>
    /// Filters the local requests and is also sent to the server, so both sides choose by the same
    /// subtypes.
    /// </summary>
    public static readonly string[] AllianceHelpSubtypes = ["structure", "research", "production_queue"];

    private AllianceHelp? help;

    /// <summary>The timers that the player can still help with.</summary>
    public static AllianceHelpRequest[] FindOpen(Alliance? alliance, Player player) =>
        [.. alliance?.helpRequests.Where(request => AllianceHelpSubtypes.Contains(request.subtype) && request.IsValidToHelp(player)) ?? []];

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        Alliance? alliance = player.RetrieveAlliance();
        AllianceHelpRequest[] open = FindOpen(alliance, player);
        // Leaves help null, so there is no pay and the answer is ignored later.
        if (open.Length == 0)
            return true;
        help = CreateHelp(1);
        // The same record is put into all of the requests.
        foreach (AllianceHelpRequest request in open)
            request.helpers.Add(help);
        Reward? pay = TakePay(player, open.Length);
        CorePlayerEvents.FireAllianceEvent(new AllianceHelpAllEventArgs(
            alliance, AllianceEventType.HelpAll, open.Length, [.. alliance!.helpRequests], pay));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.HelpAll).AddEach(WireWords.HelpRequestSubtypes, AllianceHelpSubtypes).Recoverable().Build();

    /// <summary>While the order was on its way, others have asked for help or got it. The server tells who was helped.</summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (help == null
            || Player.GetCurrentPlayer() is not { NetworkAlliance: { } alliance } player
            || request.Answer.Get(WireWords.Results) is not { IsArray: true } helped)
            return;
        // If 4 helps were paid and the server names 3, the reward is adjusted by -1 and the
        // counters are set anew for 3.
        CorrectPay(player, helped.Count);
        foreach (JsonData? id in helped.Items)
            NoteAgain(alliance.GetAllianceHelpById(id.GetLong()), help);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.HelpResponseReceived));
    }
}
