/*
 * Carries the link's coming up and going down to its listeners: TcpHandler gives the stream to
 * reader and writer, and TcpConnectionStateHandler weighs the reason when it drops HTTP
 * connections too.
 */
using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>Why the link is down.</summary>
public enum TcpDisconnectReason
{
    None = 0,
    Error = 1,
    Desync = 2,
    UnableToResolveDns = 3,
    UnableToConnect = 4,
    ConnectionDropped = 5,
    /// <summary>
    /// DisableTcp clears restoreConnection before it passes this, so no retry follows.
    /// </summary>
    ConnectionDisabled = 6,
    TimeOut = 7,
}

public sealed class TcpConnectedEventArgs(NetworkStream networkStream) : EventArgs
{
    public NetworkStream NetworkStream { get; } = networkStream;
}

public sealed class TcpDisconnectedEventArgs(TcpConnection connection, TcpDisconnectReason reason) : EventArgs
{
    public TcpConnection Connection { get; } = connection;

    public TcpDisconnectReason Reason { get; } = reason;
}
