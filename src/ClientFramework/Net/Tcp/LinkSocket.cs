using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>How both ends of the game link treat their sockets.</summary>
public static class LinkSocket
{
    private const int SecondsOfSilence = 15;
    private const int SecondsBetweenQuestions = 5;
    private const int Questions = 3;

    /// <summary>Longer than any answer takes on a slow network, which would else be crowded with repeats.</summary>
    private const int MostSecondsBetweenRepeats = 5;

    /// <summary>Options of Linux, which have no names here.</summary>
    private const int TcpUserTimeout = 18;
    private const int TcpLongestPause = 44;

    /// <summary>
    /// Sends short lines at once, and after a silence lets the system ask whether the other side is still there: a network that is gone
    /// does not say so, and whoever only watches would go on as if nothing happened in the world. What got lost is repeated every few
    /// seconds, where Linux makes ever longer pauses: after a tunnel of 14 seconds an order would wait for 12 more.
    /// </summary>
    public static void Prepare(Socket socket)
    {
        socket.NoDelay = true;
        SetOnLinux(socket, TcpLongestPause, MostSecondsBetweenRepeats);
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
    /// Ends a link on which nothing has got through for as long as a silent one may last: a new one is there at once. Windows gives up by
    /// itself.
    /// </summary>
    public static void LimitRepeats(Socket socket) =>
        SetOnLinux(socket, TcpUserTimeout, SecondsOfSilence + (Questions * SecondsBetweenQuestions));

    private static void SetOnLinux(Socket socket, int option, int seconds)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            socket.SetRawSocketOption((int)SocketOptionLevel.Tcp, option, BitConverter.GetBytes(seconds * 1000));
        }
        catch (SocketException)
        {
            // Older kernels, and systems that only stand in for Linux, may not know it. The link works without, and connecting tells of
            // any other fault.
        }
    }
}
