namespace Solvane.ClientFramework.Net;

/// <summary>
/// Applies the rules that hold for every reply, whoever asked for it: which errors end the session, and what sets the clock.
/// </summary>
public sealed class JsonResponseHandler(NetworkHandler networkHandler)
{
    private static readonly HashSet<string> knownMembers =
        [LinkWords.LastCommand, LinkWords.RequestId, LinkWords.SecondsRemaining, LinkWords.LockedFor];

    private bool syncTime;

    /// <summary>Raised on the main thread for every failed reply, with the <see cref="JsonResponse"/> as sender.</summary>
    public event EventHandler? ErrorReceived;

    /// <summary>Called at once when a reply ends the session.</summary>
    public event DesyncEvent? OnDesyncDelegate;

    /// <summary>Called at once when the server no longer knows this login.</summary>
    public event Action? OnDeauthenticateDelegate;

    /// <summary>Lets the next reply that is ahead of the server clock set it, be it by less than a second.</summary>
    public void TriggerTimeSync() => syncTime = true;

    public JsonResponse? HandleResponse(JsonData? json)
    {
        if (json == null)
        {
            NetLogger.Error("JsonData was null when attempting to parse the Json Response");
            return null;
        }
        var response = new JsonResponse(json);
        if (response.Repeated && networkHandler.GetGameInformationProvider()?.GetServerEnvironment().IsDevEnvironment() == true)
            NetLogger.Warning($"Repeated response: {response.LastCommand}");
        if (response.Error != Error.None)
            HandleError(response, json.Get(LinkWords.Data));
        else if (syncTime && response.Time > Math.Max(0, TimerManager.GetServerTimeMilliSeconds()) / 1000.0)
            SyncTime(response.Time);
        return response;
    }

    /// <summary>The request in flight that a reply's "data" names.</summary>
    public NetCommandRequest? GetNetworkRequestFromJson(JsonData? data) =>
        data.Get(LinkWords.RequestId) is { Kind: JsonKind.Int } id
            ? networkHandler.CommandHandler.GetRequestQueue().GetByRequestId((int)id)
            : null;

    /// <summary>Whether a failed reply's "data" tells more than every reply does.</summary>
    public static bool HasExtraData(JsonData? data) => data != null && data.Members.Any(member => !knownMembers.Contains(member.Name));

    /// <summary>That additional data as compact JSON.</summary>
    public static string GetExtraData(JsonData data)
    {
        var extra = JsonData.NewObject();
        foreach (var (name, value) in data.Members)
        {
            if (!knownMembers.Contains(name))
                extra[name] = value;
        }
        return extra.ToJson();
    }

    private void SyncTime(long time)
    {
        syncTime = false;
        TimerManager.Instance()?.SetServerTime(time);
    }

    private void HandleError(JsonResponse response, JsonData? data)
    {
        Error error = response.Error;
        NetCommandRequest? request = GetNetworkRequestFromJson(data);
        if (HasExtraData(data))
        {
            string command = request == null ? "" : $", Command: {request.GetApiCommand()}";
            Report($"Error: {error}{command}, Error Data: {GetExtraData(data!)}");
        }
        if (error is Error.ReLoginRequired or Error.HwidKeyNotActive)
            OnDeauthenticateDelegate?.Invoke();
        if (ErrorUtils.IsHttpError((int)error))
            NetLogger.Error($"Http Error: {error}{(request == null ? "" : $" request: {request.GetTcpCommandCall()}")}");
        if (ErrorUtils.IsDesyncError((int)error))
            ThrowDesync(error, data, request);
        MessageQueue.Invoke(ErrorReceived, response);
    }

    private void ThrowDesync(Error error, JsonData? data, NetCommandRequest? request)
    {
        if (error == Error.InvalidRequest && request != null)
        {
            string report = $"Invalid Request by command: {request.GetTcpCommandCall()}";
            FrameworkLogger.Error(report);
            Report(report);
        }
        int seconds = error is Error.PlayerMaintenance or Error.Suspended ? data.Get(LinkWords.SecondsRemaining).GetInt(warn: false) : 0;
        bool instantReload = error == Error.CallHistoryLost;
        OnDesyncDelegate?.Invoke(
            this, new DesyncEventArgs(error, instantReload, seconds, request?.GetApiCommand(), request?.DesyncMessage));
    }

    private static void Report(string message) => KelmLogger.Log(message, LogLevel.Error, KelmCategory.Networking);
}
