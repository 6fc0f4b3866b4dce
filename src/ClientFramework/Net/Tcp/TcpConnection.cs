using System.Net;
using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>The socket of the game link. Every outcome reaches its listeners on the main thread.</summary>
/// <param name="resolve">Finds the addresses of a server's name; the system does without one.</param>
public sealed class TcpConnection(Func<string, CancellationToken, Task<IPAddress[]>>? resolve = null) : IDisposable
{
    private const int FirstTimeout = 5000;
    private const int LaterTimeout = 15000;

    private readonly Func<string, CancellationToken, Task<IPAddress[]>> resolve = resolve ?? Dns.GetHostAddressesAsync;
    private readonly Lock clientLock = new();
    private TcpClient? client;
    private NetworkStream? stream;
    private CancellationTokenSource connecting = new();
    private int connectionId;
    private int timeout = FirstTimeout;
    private bool defaultTimeout = true;
    private bool timedOut;
    private volatile bool multipleDnsLogging = true;
    private volatile bool disposed;

    public event EventHandler<TcpConnectedEventArgs>? ConnectedEvent;

    public event EventHandler<TcpDisconnectedEventArgs>? DisconnectedEvent;

    /// <summary>An attempt failed, so the login code may be worth nothing any more.</summary>
    public event EventHandler? DeauthenticateEvent;

    /// <summary>What came of one address.</summary>
    private enum Attempt
    {
        Settled,
        Failed,

        /// <summary>The system itself gave up waiting.</summary>
        TimedOut,
        RetrySilently,
    }

    public bool IsDisposed => disposed;

    /// <summary>Ends when nothing more can come of the last <see cref="Connect"/>.</summary>
    internal Task LastAttempt { get; private set; } = Task.CompletedTask;

    /// <summary>Starts to connect; false when the link is up already or disposed of.</summary>
    public bool Connect(string url, int port)
    {
        if (disposed || IsConnected())
            return false;
        // An attempt that still runs must not come up beside this one.
        CancellationToken abandoned = CloseClient();
        LastAttempt = Task.Run(() => ConnectAsync(url, port, abandoned), CancellationToken.None);
        return true;
    }

    /// <summary>Closes the link, gives up an attempt that still runs, and tells why.</summary>
    public void Disconnect(TcpDisconnectReason reason)
    {
        if (disposed)
            return;
        CloseClient();
        MessageQueue.InvokeGeneric(ref DisconnectedEvent, this, new TcpDisconnectedEventArgs(this, reason));
    }

    public bool IsConnected() => !disposed && client is { Client: not null, Connected: true };

    public bool IsFullyDisconnected() => disposed || client is not { Client: not null };

    /// <summary>Whether this stream belongs to the connection of now.</summary>
    public bool Owns(Stream? candidate) => !IsFullyDisconnected() && candidate == stream;

    /// <summary>Sets the time limit of an attempt in milliseconds; it is not raised on its own any more.</summary>
    public void SetConnectTimeout(int milliseconds) => (timeout, defaultTimeout) = (milliseconds, false);

    /// <summary>Whether host names with several addresses are reported.</summary>
    public void SetMultipleDnsLogging(bool enabled) => multipleDnsLogging = enabled;

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        CloseClient();
    }

    /// <summary>Returns what gives up the next attempt.</summary>
    private CancellationToken CloseClient()
    {
        TcpClient? closed;
        CancellationToken abandoned;
        lock (clientLock)
        {
            connecting.Cancel();
            connecting = new CancellationTokenSource();
            abandoned = connecting.Token;
            (closed, client, stream) = (client, null, null);
            if (closed != null)
                connectionId++;
        }
        closed?.Dispose();
        return abandoned;
    }

    private async Task ConnectAsync(string url, int port, CancellationToken abandoned)
    {
        IPAddress[] addresses = [];
        try
        {
            addresses = await resolve(url, abandoned);
        }
        catch (Exception failure)
        {
            if (!abandoned.IsCancellationRequested)
                NetLogger.Exception(failure);
        }
        if (abandoned.IsCancellationRequested)
            return;
        if (addresses.Length == 0)
        {
            Disconnect(TcpDisconnectReason.UnableToResolveDns);
            return;
        }
        if (addresses.Length > 1 && multipleDnsLogging && KelmLogger.IsInitialized())
            KelmLogger.Log(DescribeAddresses(url, addresses), LogLevel.Message, KelmCategory.Networking);

        Attempt last = Attempt.RetrySilently;
        for (int pass = 0; pass < 2 && last == Attempt.RetrySilently; pass++)
        {
            foreach (IPAddress address in addresses)
            {
                last = await TryAsync(address, port, abandoned);
                if (last == Attempt.Settled || abandoned.IsCancellationRequested)
                    return;
            }
        }
        Disconnect(last == Attempt.TimedOut ? TcpDisconnectReason.TimeOut : TcpDisconnectReason.UnableToConnect);
    }

    private static string DescribeAddresses(string url, IPAddress[] addresses) =>
        $"Multiple Dns Records for: {url}{string.Concat(addresses.Select(address => $"\nAddress: {address}"))}";

    private async Task<Attempt> TryAsync(IPAddress address, int port, CancellationToken abandoned)
    {
        try
        {
            var attempt = new TcpClient(address.AddressFamily);
            LinkSocket.Prepare(attempt.Client);
            LinkSocket.LimitRepeats(attempt.Client);
            if (!TryTakeOver(attempt, abandoned, out int id))
                return Attempt.Settled;
            Task connect = attempt.ConnectAsync(address, port, CancellationToken.None).AsTask();
            if (await Task.WhenAny(connect, Task.Delay(TimeSpan.FromMilliseconds(timeout), TimerManager.Clock, abandoned)) == connect)
                return Conclude(connect, new IPEndPoint(address, port), id);
            // Nobody waits for how it ends.
            _ = connect.ContinueWith(static late => late.Exception, TaskScheduler.Default);
            return abandoned.IsCancellationRequested ? Attempt.Settled : TimeOut();
        }
        catch (Exception failure)
        {
            MessageQueue.Invoke(DeauthenticateEvent);
            NetLogger.Exception(failure);
            return Attempt.Failed;
        }
    }

    /// <summary>Makes the new client the current one, unless connecting was given up.</summary>
    private bool TryTakeOver(TcpClient attempt, CancellationToken abandoned, out int id)
    {
        TcpClient? previous;
        lock (clientLock)
        {
            id = connectionId;
            if (abandoned.IsCancellationRequested)
            {
                attempt.Dispose();
                return false;
            }
            (previous, client, stream) = (client, attempt, null);
            id = ++connectionId;
        }
        if (previous is { Client: not null, Connected: true })
            NetLogger.Message("Client already connected, closing...");
        previous?.Dispose();
        return true;
    }

    private Attempt TimeOut()
    {
        if (defaultTimeout)
            SetConnectTimeout(LaterTimeout);
        if (timedOut)
        {
            Disconnect(TcpDisconnectReason.TimeOut);
            return Attempt.Settled;
        }
        timedOut = true;
        NetLogger.Warning("Connection Timed Out, retrying silently");
        return Attempt.RetrySilently;
    }

    /// <summary>The system has answered. A refusal leaves it to the other addresses of the server.</summary>
    private Attempt Conclude(Task connect, IPEndPoint target, int id)
    {
        if (disposed)
            return Attempt.Settled;
        lock (clientLock)
        {
            if (id != connectionId)
            {
                NetLogger.Error("Ignoring old connect response.");
                return Attempt.Settled;
            }
            if (client is { Client: not null, Connected: true })
            {
                stream = client.GetStream();
                MessageQueue.InvokeGeneric(ref ConnectedEvent, this, new TcpConnectedEventArgs(stream));
                return Attempt.Settled;
            }
        }

        MessageQueue.Invoke(DeauthenticateEvent);
        if (connect.Exception?.InnerException is not { } failure)
        {
            NetLogger.Error("Client did not connect after EndConnect.");
            return Attempt.Failed;
        }
        NetLogger.Exception(failure);
        return failure is SocketException refusal && DescribeError(refusal.SocketErrorCode, target) ? Attempt.TimedOut : Attempt.Failed;
    }

    /// <summary>True when the system itself gave up waiting.</summary>
    private static bool DescribeError(SocketError error, IPEndPoint target)
    {
        NetLogger.Error($"Socket Error Code: {error}");
        if (error != SocketError.TimedOut)
            return false;
        NetLogger.Error($"Socket Address: {target.Address}, port: {target.Port} Family: {target.AddressFamily}");
        return true;
    }
}
