/*
 * Queues an event for received data that is a string, with its receive time; other data is dropped
 * silently.
 */
namespace Solvane.ClientFramework.Net;

public sealed class TextTcpPacketFilter : ITcpPacketFilter
{
    public event EventHandler? PacketReceived;

    public void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime)
    {
        if (data is string text)
            MessageQueue.Invoke(PacketReceived, this, new TextEventArgs(receivedTime, text));
    }
}
