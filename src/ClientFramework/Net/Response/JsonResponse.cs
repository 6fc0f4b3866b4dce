namespace Solvane.ClientFramework.Net;

/// <summary>What every reply of the server has in common.</summary>
public sealed class JsonResponse
{
    public const string SuccessResponse = LinkWords.Success;
    public const string ErrorResponse = LinkWords.Error;

    public static readonly JsonPath ErrorMessagePath = new(LinkWords.Debug, LinkWords.Message);

    private static readonly JsonPath lastCommandPath = new(LinkWords.Data, LinkWords.LastCommand);

    public JsonResponse(JsonData json)
    {
        Type = json.Get(LinkWords.Type).GetString(warn: false);
        Success = Type == SuccessResponse;
        Error = Success ? Error.None : GetError(json);
        ErrorMessage = Error == Error.None ? null : GetDebugErrorMessage(json);
        Time = json.Get(LinkWords.Time) is { } time ? time.GetLong(warn: false) : 0;
        LastCommand = lastCommandPath.Get(json).GetString(warn: false);
        Repeated = json.Get(LinkWords.Repeated).GetBoolean(warn: false);
    }

    public bool Success { get; }

    /// <summary><see cref="Error.None"/> for a success, and for a failure that names no code.</summary>
    public Error Error { get; }

    public string? ErrorMessage { get; }

    /// <summary>Server time in seconds; 0 when the reply tells none.</summary>
    public long Time { get; }

    public string? Type { get; }

    /// <summary>The last line that the server received from this client.</summary>
    public string? LastCommand { get; }

    /// <summary>The server had answered this command before.</summary>
    public bool Repeated { get; }

    /// <summary>The server says something that nobody asked for.</summary>
    public bool IsPush => Type is LinkWords.EventPacket or LinkWords.ChatPacket or LinkWords.RealmPacket;

    public static string? GetDebugErrorMessage(JsonData json) => ErrorMessagePath.Get(json).GetString(warn: false);

    private Error GetError(JsonData json)
    {
        if (json.Get(LinkWords.Error) is { } code)
            return ErrorUtils.GetError(code.GetInt());
        // Pushes carry chat and battles, which have no place in an error log.
        if (json.Get(LinkWords.Version) == null && !IsPush)
            FrameworkLogger.Error($"Failure happened without error code: {json.ToJson()}");
        return Error.None;
    }
}
