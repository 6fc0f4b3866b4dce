namespace Solvane.ClientFramework.Net;

/// <summary>How far the client has come with its server.</summary>
public enum TcpConnectionState
{
    Disconnected = 0,
    Authenticating = 1,
    Connecting = 2,
    Connected = 3,
    LoginRequest = 4,
    Ready = 5,
}

public sealed class TcpConnectionStateEventArgs(TcpConnectionState state, TcpDisconnectReason reason) : EventArgs
{
    public TcpConnectionState State { get; } = state;

    /// <summary>Why the link is down; <see cref="TcpDisconnectReason.None"/> for every other state.</summary>
    public TcpDisconnectReason Reason { get; } = reason;
}
