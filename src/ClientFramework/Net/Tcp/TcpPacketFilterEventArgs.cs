namespace Solvane.ClientFramework.Net;

public abstract class TcpPacketFilterEventArgs(long receivedTime) : EventArgs
{
    /// <summary>Client time in milliseconds at which the frame was read.</summary>
    public long ReceivedTime { get; } = receivedTime;
}

public sealed class JsonEventArgs(long receivedTime, JsonData? json) : TcpPacketFilterEventArgs(receivedTime)
{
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
