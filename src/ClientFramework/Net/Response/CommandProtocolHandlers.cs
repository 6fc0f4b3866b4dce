/*
 * Carries commands over the game link and matches what comes back to the requests that wait for
 * it. Send queues a request as a packet; the reply arrives later through OnPacketReceived, which
 * finds the request by its id and lets the base class complete it. Packets without an id go to the
 * JsonResponseHandler alone. Once IsDestroyed is set, nothing more is sent or handled.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>Carries requests to the server over one protocol.</summary>
public interface ICommandProtocolHandler
{
    /// <summary>False when the request was not taken.</summary>
    bool Send(NetCommandRequest request);
}

/// <summary>Completes requests with their replies, whatever carried them.</summary>
public abstract class BaseCommandProtocolHandler(NetworkHandler networkHandler) : ICommandProtocolHandler
{
    public bool IsDestroyed { get; protected set; }

    protected NetworkHandler NetworkHandler { get; } = networkHandler;

    public abstract bool Send(NetCommandRequest request);

    /// <summary>
    /// The order matters: the received time, reply and error details are stored before
    /// RequestSucceeded or RequestFailed is called, so that whatever these set off finds the
    /// request filled in.
    /// </summary>
    protected virtual void HandleRequestResponse(NetCommandRequest request, JsonData json, long receivedTime)
    {
        request.SetReceivedTime(receivedTime);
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

    /// <summary>
    /// Decides whether the failure also marks the request as desynced. An unrecoverable Sync error
    /// is written to both logs with its command, because it ends the session whatever group its
    /// code belongs to.
    /// </summary>
    private static bool EndsSession(NetCommandRequest request, Error error)
    {
        if (error != Error.Sync || request.NetCommand.RecoverableSyncError)
            return ErrorUtils.IsDesyncError((int)error);
        string report = $"Encountered a desync SYNC error for command: {request.GetApiCommand()}";
        NetLogger.Warning(report);
        KelmLogger.Log(report, LogLevel.Warning, KelmCategory.Networking);
        return true;
    }
}

/// <summary>Writes requests as lines of the game link and finds the replies among what the server sends.</summary>
public sealed class TcpCommandProtocolHandler : BaseCommandProtocolHandler
{
    private static readonly JsonPath requestIdPath = new(LinkWords.Data, LinkWords.RequestId);

    /// <summary>
    /// Reads TcpHandler at once, so the network handler must have created it before this object.
    /// </summary>
    public TcpCommandProtocolHandler(NetworkHandler networkHandler)
        : base(networkHandler) =>
        networkHandler.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Json)!.PacketReceived += OnPacketReceived;

    public override bool Send(NetCommandRequest request)
    {
        if (IsDestroyed)
            return false;
        var packet = new TcpSendPacket(request.GetTcpCommandCall());
        // The callbacks are attached before the packet is added, as the writer may take it from
        // then on and an early result would be missed. A return of true means queued, not sent.
        packet.OnPacketSent += request.PacketSent;
        packet.OnPacketFailedToSend += request.RequestFailedToSend;
        NetworkHandler.TcpHandler.PacketWriter.Add(packet);
        return true;
    }

    private void OnPacketReceived(object? sender, EventArgs args)
    {
        if (IsDestroyed || args is not JsonEventArgs { Json: { } json } packet)
            return;
        // Only an integer id marks a reply; a packet whose id is missing or of another kind is
        // treated as one the server sent by itself.
        if (requestIdPath.Get(json) is { Kind: JsonKind.Int } id)
        {
            // TakeReply hands over the waiting request. A reply that matches none is logged and
            // dropped, without reaching the JsonResponseHandler.
            if (NetworkHandler.CommandHandler.GetRequestQueue().TakeReply((int)id) is { } request)
                HandleRequestResponse(request, json, packet.ReceivedTime);
            else
                NetLogger.Error($"Unable to find request: {(int)id}");
            return;
        }
        // With no request to complete, a retry error is answered by sending the command text named
        // in the response again. That packet has no callbacks, and without a LastCommand nothing
        // is repeated.
        if (NetworkHandler.JsonResponseHandler.HandleResponse(json) is { Success: false } response
            && ErrorUtils.IsRetryError((int)response.Error) && response.LastCommand != null)
        {
            NetLogger.Warning($"Retrying non-request response: {response.Error}");
            NetworkHandler.TcpHandler.PacketWriter.Add(new TcpPacket(response.LastCommand));
        }
    }
}
