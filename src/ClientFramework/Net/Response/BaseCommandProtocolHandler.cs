/*
 * Turns a parsed reply into the end of its request. HandleRequestResponse has the
 * JsonResponseHandler read the reply, copies the result onto the request and then reports success
 * or failure, while subclasses supply Send and call it when a reply arrives.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>Completes requests with their replies, whatever carried them.</summary>
public abstract class BaseCommandProtocolHandler(NetworkHandler networkHandler) : ICommandProtocolHandler
{
    public bool IsDestroyed { get; protected set; }

    protected NetworkHandler NetworkHandler { get; } = networkHandler;

    public abstract bool Send(NetCommandRequest request);

    protected virtual void HandleRequestResponse(NetCommandRequest request, JsonData json, long receivedTime)
    {
        request.SetReceivedTime(receivedTime);
        // A reply that yields no response fails the request without setting its JsonData or Error.
        if (NetworkHandler.JsonResponseHandler.HandleResponse(json) is not { } response)
        {
            request.RequestFailed();
            return;
        }
        request.JsonData = json;
        if (response.Success)
        {
            request.RequestSucceeded();
            return;
        }
        if (EndsSession(request, response.Error))
        {
            request.IsDesynced = true;
            request.DesyncMessage = response.ErrorMessage;
        }
        request.Error = response.Error;
        request.RequestFailed();
    }

    private static bool EndsSession(NetCommandRequest request, Error error)
    {
        // A Sync error ends the session unless the command declares it recoverable; then, as for
        // other errors, the code's group decides. Code 10012, for example, is client-safe and does
        // not.
        if (error != Error.Sync || request.NetCommand.RecoverableSyncError)
            return ErrorUtils.IsDesyncError((int)error);
        string report = $"Encountered a desync SYNC error for command: {request.GetApiCommand()}";
        NetLogger.Warning(report);
        KelmLogger.Log(report, LogLevel.Warning, KelmCategory.Networking);
        return true;
    }
}
