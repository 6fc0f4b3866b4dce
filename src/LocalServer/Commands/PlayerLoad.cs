namespace Solvane.LocalServer.Commands;

/// <summary>Sends the player's own document: whole, or only the fields asked for.</summary>
public sealed class PlayerLoad : CommandHandler
{
    public override string Path => CommandInterface.Player + WireWords.Load;

    public override bool SettlesChallenges(FormParameters parameters) => true;

    public override ServerReply Handle(CommandCall call)
    {
        if (call.Store.People.IsSetAside(call.Player))
            return ServerReply.Failure(Error.InternalServerError, "The player's record is damaged.");
        List<string> fields = [.. call.Parameters.Texts(WireWords.Fields).Distinct()];
        if (fields.Count == 0)
        {
            JsonData snapshot = call.World.TakeSnapshot(call.Store, call.Player);
            JsonData? untold = Winnings.Tell(call.Store, call.Player, snapshot);
            ServerReply whole = ServerReply.Result(snapshot);
            whole.Winnings = untold;
            return whole;
        }

        JsonData player = call.World.LookUp(call.Store, call.Player, call.Moment, fields);
        // By a clock that is fast this has ended already, and the client would lose what it has counted for it.
        if (call.IsAhead && call.World.FindNextEnd(call.Store, call.Player) <= call.Moment)
            return ServerReply.AskAgain();
        var result = JsonData.NewObject();
        foreach (string field in fields)
            result[field] = player[field];
        // Whatever the client is about to hear has changed the player already.
        if (fields.Contains(WireWords.Untold) && call.Store.Events.FindNewest(call.Player) > 0)
            result[WireWords.Untold] = true;
        return ServerReply.Result(result);
    }
}
