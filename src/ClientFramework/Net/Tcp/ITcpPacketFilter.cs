namespace Solvane.ClientFramework.Net;

/// <summary>Takes received texts of one kind, on the reader's thread, and tells its listeners on the main thread.</summary>
public interface ITcpPacketFilter
{
    event EventHandler? PacketReceived;

    void ReceivePacket(TcpPacketHandler packetHandler, object data, long receivedTime);
}
