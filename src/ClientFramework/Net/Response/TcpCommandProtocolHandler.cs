/*
 * Sends requests as packets over the link and matches incoming JSON to them by the integer under
 * data and request_id. A match takes the request out of the queue and hands it on with the
 * packet's arrival time. JSON without such an id goes through the rules for every reply and may
 * cause a line to be sent again. Once destroyed, it neither sends nor handles anything.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>Writes requests as lines of the game link and finds the replies among what the server sends.</summary>
public sealed class TcpCommandProtocolHandler : BaseCommandProtocolHandler
{
    private static readonly JsonPath requestIdPath = new(LinkWords.Data, LinkWords.RequestId);

    public TcpCommandProtocolHandler(NetworkHandler networkHandler)
        : base(networkHandler) =>
        networkHandler.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Json)!.PacketReceived += OnPacketReceived;

    public override bool Send(NetCommandRequest request)
    {
        if (IsDestroyed)
            return false;
        var packet = new TcpSendPacket(request.GetTcpCommandCall());
        // Both listeners are attached before the packet is queued, so neither outcome can come
        // before the request listens.
        packet.OnPacketSent += request.PacketSent;
        packet.OnPacketFailedToSend += request.RequestFailedToSend;
        NetworkHandler.TcpHandler.PacketWriter.Add(packet);
        return true;
    }

    private void OnPacketReceived(object? sender, EventArgs args)
    {
        if (IsDestroyed || args is not JsonEventArgs { Json: { } json } packet)
            return;
        if (requestIdPath.Get(json) is { Kind: JsonKind.Int } id)
        {
            if (NetworkHandler.CommandHandler.GetRequestQueue().TakeReply((int)id) is { } request)
                HandleRequestResponse(request, json, packet.ReceivedTime);
            else
                NetLogger.Error($"Unable to find request: {(int)id}");
            // An id that matches no queued request ends here too, and is never retried below.
            return;
        }
        // Resends the very line that the server reports back, and only for a failure with a
        // retryable code.
        if (NetworkHandler.JsonResponseHandler.HandleResponse(json) is { Success: false } response
            && ErrorUtils.IsRetryError((int)response.Error) && response.LastCommand != null)
        {
            NetLogger.Warning($"Retrying non-request response: {response.Error}");
            NetworkHandler.TcpHandler.PacketWriter.Add(new TcpPacket(response.LastCommand));
        }
    }
}
