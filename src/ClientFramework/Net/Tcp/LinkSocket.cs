using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>How both ends of the game link treat their sockets.</summary>
public static class LinkSocket
{
    private const int SecondsOfSilence = 15;
    private const int SecondsBetweenQuestions = 5;
    private const int Questions = 3;

    /// <summary>The option of Linux, which has no name here.</summary>
    private const int TcpUserTimeout = 18;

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

    /// <summary>
    /// Ends a link on which nothing has got through for as long as a silent one may last. Linux repeats what was sent after ever longer
    /// pauses, so whoever comes out of a tunnel would go on waiting, though a new link is there at once. Windows gives up by itself.
    /// </summary>
    public static void LimitRepeats(Socket socket)
    {
        if (!OperatingSystem.IsLinux())
            return;
        const int Seconds = SecondsOfSilence + (Questions * SecondsBetweenQuestions);
        try
        {
            socket.SetRawSocketOption((int)SocketOptionLevel.Tcp, TcpUserTimeout, BitConverter.GetBytes(Seconds * 1000));
        }
        catch (SocketException)
        {
            // Systems that only stand in for Linux may not know it. The link works without, and connecting tells of any other fault.
        }
    }
}
