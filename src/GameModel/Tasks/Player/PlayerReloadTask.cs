namespace Solvane.GameModel.Tasks;

/// <summary>Fetches some fields of the signed-in player and replaces only what hangs on them.</summary>
public abstract class PlayerReloadTask(params string[] fields) : AnsweredTask
{
    private readonly string[] fields = fields;
    private readonly Question question = new();

    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    /// <summary>
    /// A new list is on its way, asked for or bought with an item. The server knows what is in it by the places, so nothing
    /// can be named until it is here.
    /// </summary>
    protected static bool IsOnItsWay(string list) => Orders.IsUnderWay(command =>
        command.Command is CommandInterface.Player + WireWords.Load or CommandInterface.Player + WireWords.Item
        && command.Params.Contains(list, StringComparison.Ordinal));

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Load).AddEach(WireWords.Fields, fields).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        bool isOld = question.IsAnswerOld;
        Replace(player, JsonPath.ResultPath.Get(request.JsonData));
        if (isOld)
            Question.AskAnew(() => new Again(this).Execute());
    }

    /// <param name="player">Whose fields they are.</param>
    /// <param name="result">The fields, as in the player's whole document.</param>
    protected abstract void Replace(Player player, JsonData? result);

    /// <summary>The document in a field; null when there is none to read.</summary>
    protected static T? Read<T>(JsonData? field)
        where T : JsonGameMold => field is { IsObject: true } ? MoldManager.Get()?.MergeWithMold<T>(field) : null;

    /// <summary>Asks for the same fields once more.</summary>
    private sealed class Again(PlayerReloadTask first) : PlayerReloadTask(first.fields)
    {
        protected override void Replace(Player player, JsonData? result) => first.Replace(player, result);
    }
}
