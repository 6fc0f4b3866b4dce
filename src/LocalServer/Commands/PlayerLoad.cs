namespace Solvane.LocalServer.Commands;

/// <summary>Sends the player's own document: whole, or only the fields asked for.</summary>
public sealed class PlayerLoad : CommandHandler
{
    public override string Path => CommandInterface.Player + WireWords.Load;

    public override ServerReply Handle(CommandCall call)
    {
        // What was due while the player was away has happened before they look.
        JsonData player = call.World.Look(call.Store, call.Player);
        List<string> fields = call.Parameters.Texts(WireWords.Fields);
        if (fields.Count == 0)
        {
            call.Store.Players.SnapshotTaken(call.Player, call.Store.Now);
            return ServerReply.Result(player);
        }
        var result = JsonData.NewObject();
        foreach (string field in fields)
            result[field] = player[field];
        return ServerReply.Result(result);
    }
}
