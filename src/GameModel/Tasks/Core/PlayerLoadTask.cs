namespace Solvane.GameModel.Tasks;

/// <summary>The signed-in player as the server sent them, or no document when that failed.</summary>
/// <param name="playerData">The player's document.</param>
/// <param name="requestTime">The server second in which it was true; 0 for a failure, -1 when the server did not tell.</param>
public sealed record PlayerLoadResult(JsonData? playerData, long requestTime);

/// <summary>Fetches the signed-in player's whole state, once the link is open.</summary>
public sealed class PlayerLoadTask(IGameManager? gameManager) : AnsweredTask
{
    /// <summary>Raised once for the answer, good or bad, with it as the sender.</summary>
    public EventSlot<PlayerLoadResult> OnPlayerLoaded { get; } = new();

    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() => gameManager != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Load).Build();

    // The document is large, so the main thread does not touch it.
    protected override void OnRequestReceived(NetCommandRequest request) => WorkerPool.Run(() => Extract(request.JsonData));

    protected override void OnRequestFailed(NetCommandRequest request) => Answer(new PlayerLoadResult(null, 0));

    private void Extract(JsonData? reply) => Answer(JsonPath.ResultPath.Get(reply) is { } player
        ? new PlayerLoadResult(player, reply.Get(LinkWords.Time).GetLong(warn: false))
        : new PlayerLoadResult(null, 0));

    private void Answer(PlayerLoadResult result) => OnPlayerLoaded.Post(result, result);
}
