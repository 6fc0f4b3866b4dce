namespace Solvane.ClientFramework.Net;

/// <summary>A packet to send.</summary>
public class TcpPacket
{
    public TcpPacket(byte[] data) => Data = data;

    public TcpPacket(string text) => Data = FileUtils.GetBytes(text) ?? [];

    public byte[] Data { get; }
}

/// <summary>A text that was received.</summary>
public sealed class TcpTextPacket(string? text) : TcpPacket([])
{
    /// <summary>Null when the frame could not be read.</summary>
    public string? Text { get; } = text;
}

/// <summary>
/// A packet whose sender wants to hear whether it left. One of the two events is raised, once; neither when a
/// new connection drops the packet.
/// </summary>
public sealed class TcpSendPacket(string text) : TcpPacket(text)
{
    public event Action? OnPacketFailedToSend;

    public event Action? OnPacketSent;

    public void Sent() => End(OnPacketSent);

    public void FailedToSend() => End(OnPacketFailedToSend);

    public void ClearEvents() => OnPacketFailedToSend = OnPacketSent = null;

    private void End(Action? outcome)
    {
        ClearEvents();
        outcome?.Invoke();
    }
}

/// <summary>A packet that was sent or received.</summary>
public sealed class TcpPacketEventArgs : EventArgs
{
    public TcpPacketEventArgs(TcpTextPacket packet) => TextPacket = packet;

    public TcpPacketEventArgs(TcpPacket packet) => Packet = packet;

    /// <summary>Client time in milliseconds.</summary>
    public long PacketTime { get; } = TimerManager.GetClientTimeMilliseconds();

    public TcpPacket? Packet { get; }

    public TcpTextPacket? TextPacket { get; }
}
