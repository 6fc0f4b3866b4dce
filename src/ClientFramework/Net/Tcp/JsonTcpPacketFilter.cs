/*
 * Parses received text on the reader's thread and queues the JSON, with its arrival time, for the
 * listeners on the main thread.
 */
namespace Solvane.ClientFramework.Net;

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
            // Leaves through the caller, so listeners hear nothing of the bad text.
            throw new InvalidDataException("The server sent a packet that is not JSON.");
        }
        MessageQueue.Invoke(PacketReceived, this, new JsonEventArgs(receivedTime, json));
    }
}
