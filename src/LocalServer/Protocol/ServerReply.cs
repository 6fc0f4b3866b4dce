namespace Solvane.LocalServer.Protocol;

/// <summary>
/// One JSON packet to the client: the answer to a request, or something the server says on its own.
/// "type", "time", "error" and "data" are always there, since clients take a missing one for a fault.
/// </summary>
public sealed class ServerReply
{
    private readonly string type;
    private readonly string? message;

    private ServerReply(string type, Error error, string? message, JsonData? data)
    {
        this.type = type;
        this.message = message;
        Error = error;
        Data = data ?? JsonData.NewObject();
    }

    public Error Error { get; }

    public JsonData Data { get; }

    /// <summary>
    /// What the player has won by chance and hears of with this reply. Should it never arrive, they are told at their next start.
    /// </summary>
    public JsonData? Winnings { get; set; }

    public bool IsSuccess => type == LinkWords.Success;

    /// <summary>The request was done; <paramref name="data"/> holds what its reader expects under "data".</summary>
    public static ServerReply Success(JsonData? data = null) => new(LinkWords.Success, Error.None, null, data);

    /// <summary>The request was done, and this is its "result".</summary>
    public static ServerReply Result(JsonData? result) => Success(new JsonData { [LinkWords.Result] = result });

    /// <summary>
    /// The request was refused and changed nothing. Players' mistakes need a code that <see cref="ErrorUtils.IsClientSafeError"/>
    /// knows; every other code makes the client reload the game.
    /// </summary>
    public static ServerReply Failure(Error error, string message, JsonData? data = null) => new(LinkWords.Error, error, message, data);

    /// <summary>The client asks once more in a second, when there may be another answer.</summary>
    public static ServerReply AskAgain() => Failure(Error.RetryRequest, "The answer may be another one in a second.");

    /// <summary>Something the client did not ask for, such as a chat line.</summary>
    public static ServerReply Push(string type, JsonData data) => new(type, Error.None, null, data);

    /// <summary>The same refusal under another code.</summary>
    public ServerReply As(Error error) => Failure(error, message!, Data);

    /// <summary>The packet as it goes out. Only answers to commands carry a request id.</summary>
    public string ToJson(long time, int? requestId = null)
    {
        if (requestId is { } id)
            Data[LinkWords.RequestId] = id;
        var packet = new JsonData
        {
            [LinkWords.Type] = type,
            [LinkWords.Time] = time,
            [LinkWords.Error] = (int)Error,
            [LinkWords.Data] = Data,
        };
        if (message != null)
            packet[LinkWords.Debug] = new JsonData { [LinkWords.Message] = message };
        return packet.ToJson();
    }
}
