/*
 * Checks each received text and turns it into event arguments. TcpPacketHandler picks the filter:
 * JSON for a text that begins with '{', then ping or pong, and plain text for the rest.
 * ReceivePacket runs inside the reader's own event, so what it throws ends the connection, while
 * listeners are only queued through MessageQueue.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>Takes received texts of one kind, on the reader's thread, and tells its listeners on the main thread.</summary>
public interface ITcpPacketFilter
{
    event EventHandler? PacketReceived;

    void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime);
}

public abstract class TcpPacketFilterEventArgs(long receivedTime) : EventArgs
{
    /// <summary>Client time in milliseconds at which the frame was read.</summary>
    public long ReceivedTime { get; } = receivedTime;
}

public sealed class JsonEventArgs(long receivedTime, JsonData? json) : TcpPacketFilterEventArgs(receivedTime)
{
    /// <summary>
    /// Not null when JsonTcpPacketFilter raises it, since that throws on a text it cannot parse.
    /// </summary>
    public JsonData? Json { get; } = json;
}

public sealed class PingEventArgs(long receivedTime, bool ping) : TcpPacketFilterEventArgs(receivedTime)
{
    /// <summary>True for a "ping", false for a "pong".</summary>
    public bool Ping { get; } = ping;
}

public sealed class TextEventArgs(long receivedTime, string text) : TcpPacketFilterEventArgs(receivedTime)
{
    public string Text { get; } = text;
}

public sealed class JsonTcpPacketFilter : ITcpPacketFilter
{
    public event EventHandler? PacketReceived;

    public void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime)
    {
        if (data is not string text)
            return;
        if (JsonUtils.ConvertToJsonData(text) is not { } json)
        {
            NetLogger.Warning($"Invalid Json Packet: {text}");
            throw new InvalidDataException("The server sent a packet that is not JSON.");
        }
        // The listeners are read here, on the reader's thread; one added later does not hear of
        // this packet.
        MessageQueue.Invoke(PacketReceived, this, new JsonEventArgs(receivedTime, json));
    }
}

public sealed class PingTcpPacketFilter : ITcpPacketFilter
{
    public event EventHandler? PacketReceived;

    public static bool IsPingOrPong(string text) => Is(text, LinkWords.Ping) || Is(text, LinkWords.Pong);

    public void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime)
    {
        if (data is not string text || !IsPingOrPong(text))
            return;
        bool ping = Is(text, LinkWords.Ping);
        // Only a ping is answered, or two sides that answer pongs would never stop. The pong is
        // sent from here at once, unless the handler is paused.
        if (ping)
            packetHandler.HandlePingResponse();
        MessageQueue.Invoke(PacketReceived, this, new PingEventArgs(receivedTime, ping));
    }

    /// <summary>
    /// The whole text has to match, in upper or lower case: "PONG" is a pong, "pong 1" goes to the
    /// text filter.
    /// </summary>
    private static bool Is(string text, string word) => text.Equals(word, StringComparison.OrdinalIgnoreCase);
}

public sealed class TextTcpPacketFilter : ITcpPacketFilter
{
    public event EventHandler? PacketReceived;

    public void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime)
    {
        if (data is string text)
            MessageQueue.Invoke(PacketReceived, this, new TextEventArgs(receivedTime, text));
    }
}
