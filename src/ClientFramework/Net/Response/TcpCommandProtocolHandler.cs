namespace Solvane.ClientFramework.Net;

/// <summary>Writes requests as lines of the game link and finds the replies among what the server sends.</summary>
public sealed class TcpCommandProtocolHandler
{
    private static readonly JsonPath requestIdPath = new(LinkWords.Data, LinkWords.RequestId);
    private readonly NetworkHandler networkHandler;

    public TcpCommandProtocolHandler(NetworkHandler networkHandler)
    {
        this.networkHandler = networkHandler;
        networkHandler.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Json)!.PacketReceived += OnPacketReceived;
    }

    public void Send(NetCommandRequest request)
    {
        var packet = new TcpSendPacket(request.GetTcpCommandCall());
        packet.OnPacketSent += request.PacketSent;
        packet.OnPacketFailedToSend += request.RequestFailedToSend;
        networkHandler.TcpHandler.PacketWriter.Add(packet);
    }

    private void OnPacketReceived(object? sender, EventArgs args)
    {
        if (args is not JsonEventArgs { Json: { } json } packet)
            return;
        if (requestIdPath.Get(json) is { Kind: JsonKind.Int } id)
        {
            if (networkHandler.CommandHandler.GetRequestQueue().GetByRequestId((int)id) is { } request)
                HandleRequestResponse(request, json, packet.ReceivedTime);
            else
                NetLogger.Error($"Unable to find request: {(int)id}");
            return;
        }
        if (networkHandler.JsonResponseHandler.HandleResponse(json) is { Success: false } response
            && ErrorUtils.IsRetryError((int)response.Error) && response.LastCommand != null)
        {
            NetLogger.Warning($"Retrying non-request response: {response.Error}");
            networkHandler.TcpHandler.PacketWriter.Add(new TcpPacket(response.LastCommand));
        }
    }

    private void HandleRequestResponse(NetCommandRequest request, JsonData json, long receivedTime)
    {
        request.SetReceivedTime(receivedTime);
        if (networkHandler.JsonResponseHandler.HandleResponse(json) is not { } response)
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
        if (error != Error.Sync || request.NetCommand.RecoverableSyncError)
            return ErrorUtils.IsDesyncError((int)error);
        string report = $"Encountered a desync SYNC error for command: {request.GetApiCommand()}";
        NetLogger.Warning(report);
        KelmLogger.Log(report, LogLevel.Warning, KelmCategory.Networking);
        return true;
    }
}
