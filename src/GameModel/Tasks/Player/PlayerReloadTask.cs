namespace Solvane.GameModel.Tasks;

/// <summary>Fetches some fields of the signed-in player and replaces only what hangs on them.</summary>
public abstract class PlayerReloadTask(params string[] fields) : AnsweredTask
{
    private readonly string[] fields = fields;

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Load).AddEach(WireWords.Fields, fields).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        Replace(player, JsonPath.ResultPath.Get(request.JsonData));
        // What the player has done since is not in the answer.
        if (GameClient.GetManager()?.GetNetworkHandler()?.CommandHandler.ContainsCommand(IsDeed) == true)
            new Again(this).Execute();
    }

    /// <param name="player">Whose fields they are.</param>
    /// <param name="result">The fields, as in the player's whole document.</param>
    protected abstract void Replace(Player player, JsonData? result);

    /// <summary>The document in a field; null when there is none to read.</summary>
    protected static T? Read<T>(JsonData? field)
        where T : JsonGameMold => field is { IsObject: true } ? MoldManager.Get()?.MergeWithMold<T>(field) : null;

    private static bool IsDeed(NetCommand command) =>
        !command.Command.EndsWith("/" + WireWords.Load, StringComparison.Ordinal)
        && !command.Command.StartsWith(CommandInterface.Event, StringComparison.Ordinal);

    /// <summary>Asks for the same fields once more.</summary>
    private sealed class Again(PlayerReloadTask first) : PlayerReloadTask(first.fields)
    {
        protected override void Replace(Player player, JsonData? result) => first.Replace(player, result);
    }
}
