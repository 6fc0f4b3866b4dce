/*
 * Picks out ping and pong lines, ignoring case, and passes over other data. Both kinds are queued
 * for the listeners, marked as ping or not.
 */
namespace Solvane.ClientFramework.Net;

public sealed class PingTcpPacketFilter : ITcpPacketFilter
{
    public event EventHandler? PacketReceived;

    public static bool IsPingOrPong(string text) => Is(text, LinkWords.Ping) || Is(text, LinkWords.Pong);

    public void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime)
    {
        if (data is not string text || !IsPingOrPong(text))
            return;
        bool ping = Is(text, LinkWords.Ping);
        // Runs on the reader's thread, so handling a ping does not wait for the main thread.
        if (ping)
            packetHandler.HandlePingResponse();
        MessageQueue.Invoke(PacketReceived, this, new PingEventArgs(receivedTime, ping));
    }

    private static bool Is(string text, string word) => text.Equals(word, StringComparison.OrdinalIgnoreCase);
}
