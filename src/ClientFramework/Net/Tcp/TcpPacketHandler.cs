namespace Solvane.ClientFramework.Net;

/// <summary>Sorts what arrives on the link into JSON, pings and plain texts, one filter for each.</summary>
public sealed class TcpPacketHandler
{
    private readonly Dictionary<TcpPacketType, ITcpPacketFilter> packetHandlers = new(new TcpMessageTypeComparer())
    {
        [TcpPacketType.Json] = new JsonTcpPacketFilter(),
        [TcpPacketType.Ping] = new PingTcpPacketFilter(),
        [TcpPacketType.Text] = new TextTcpPacketFilter(),
    };

    private readonly TcpPacketWriter writer;
    private volatile bool paused;

    public TcpPacketHandler(TcpPacketReader reader, TcpPacketWriter writer)
    {
        this.writer = writer;
        reader.PacketReceived += PacketReceived;
        reader.PacketError += PacketError;
        writer.PacketError += PacketError;
    }

    /// <summary>Raised on the main thread for every text, with the text as sender.</summary>
    public event EventHandler? OnStringReceived;

    /// <summary>Raised whenever reading or writing fails.</summary>
    public event EventHandler? OnPacketError;

    public ITcpPacketFilter? GetPacketFilter(TcpPacketType type) => packetHandlers.GetValueOrDefault(type);

    /// <summary>While paused, pings wait for the main thread, so that the server sees whether this client is awake.</summary>
    public void SetPaused(bool isPaused) => paused = isPaused;

    internal void HandlePingResponse()
    {
        if (paused)
            MessageQueue.InvokeAction(SendPong);
        else
            SendPong();
    }

    private void SendPong() => writer.Add(new TcpPacket(LinkWords.Pong));

    private void PacketReceived(object? sender, TcpPacketEventArgs args)
    {
        if (args.TextPacket is not { } packet)
            return;
        if (string.IsNullOrEmpty(packet.Text))
        {
            FrameworkLogger.Error("Received invalid text");
            throw new InvalidDataException("The server sent a frame that holds no text.");
        }
        GetPacketFilter(KindOf(packet.Text))?.ReceivePacket(this, packet.Text, args.PacketTime);
        MessageQueue.Invoke(OnStringReceived, packet.Text);
    }

    private static TcpPacketType KindOf(string text)
    {
        if (text[0] == '{')
            return TcpPacketType.Json;
        return PingTcpPacketFilter.IsPingOrPong(text) ? TcpPacketType.Ping : TcpPacketType.Text;
    }

    private void PacketError(object? sender, EventArgs args) => OnPacketError?.Invoke(sender, args);
}
