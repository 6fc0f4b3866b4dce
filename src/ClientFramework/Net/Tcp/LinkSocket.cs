using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>How both ends of the game link treat their sockets.</summary>
public static class LinkSocket
{
    private const int SecondsOfSilence = 15;
    private const int SecondsBetweenQuestions = 5;
    private const int Questions = 3;

    /// <summary>
    /// Sends short lines at once, and after a silence lets the system ask whether the other side is still there: a network that is gone
    /// does not say so, and whoever only watches would go on as if nothing happened in the world.
    /// </summary>
    public static void Prepare(Socket socket)
    {
        socket.NoDelay = true;
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, SecondsOfSilence);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, SecondsBetweenQuestions);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, Questions);
        }
        catch (SocketException fault) when (fault.SocketErrorCode == SocketError.ProtocolOption)
        {
            // The first releases of Windows 10 ask as often as they like. That is no reason to go without a link.
        }
    }
}
