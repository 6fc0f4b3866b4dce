using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>The stream on which reading or writing failed; by the time this is heard, another one may be in use.</summary>
public sealed class PacketErrorEventArgs(Stream? stream) : EventArgs
{
    public Stream? Stream { get; } = stream;
}

/// <summary>Reads or writes the link on a thread of its own. One object serves every connection of a run, one after another.</summary>
public abstract class TcpPacketStreamIO : IDisposable
{
    private readonly Lock streamLock = new();
    private readonly Lock threadLock = new();
    private readonly CancelToken cancelToken = new();
    private volatile NetworkStream? stream;
    private volatile bool disposed;
    private Thread? thread;

    /// <summary>Raised on the main thread.</summary>
    public event EventHandler? PacketError;

    protected bool IsDisposed => disposed;

    protected bool IsCancelled => cancelToken.IsCancelRequest;

    /// <summary>Takes over the stream of a new connection.</summary>
    public void SetStream(NetworkStream? newStream)
    {
        if (newStream == null)
            return;
        // What still waits was meant for the last connection.
        Reset();
        NetworkStream? oldStream;
        lock (streamLock)
            (oldStream, stream) = (stream, newStream);
        oldStream?.Dispose();
        if (newStream.CanRead)
            Start();
        else
            RaisePacketError(newStream);
    }

    /// <summary>Drops what is pending, and starts the thread unless it runs.</summary>
    public void Start()
    {
        lock (threadLock)
        {
            if (disposed)
                return;
            Reset();
            if (thread != null)
                return;
            thread = new Thread(Run) { Name = GetThreadName(), IsBackground = true };
            thread.Start();
        }
    }

    public virtual void Reset()
    {
    }

    public virtual void Cancel() => cancelToken.Cancel();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (disposed)
            return;
        disposed = true;
        if (!disposing)
            return;
        Cancel();
        stream?.Dispose();
    }

    protected abstract string GetThreadName();

    /// <summary>Waits until there is something to do; false when the thread is to end.</summary>
    protected virtual bool WaitForWork() => true;

    /// <summary>Reads or writes once. False when this stream has come to its end.</summary>
    protected abstract bool Work(NetworkStream current);

    /// <summary>Whether anyone still cares for what happens to this stream.</summary>
    protected bool IsInUse(NetworkStream current) => !disposed && !IsCancelled && current == stream;

    private void Run()
    {
        while (true)
        {
            bool works = WaitForWork();
            NetworkStream current = stream!;
            if (!(works && !IsCancelled && WorkSafely(current)) && EndsThread(current))
                return;
        }
    }

    private bool WorkSafely(NetworkStream current)
    {
        try
        {
            return Work(current);
        }
        catch (Exception failure)
        {
            if (!IsInUse(current))
                return false;
            Log(failure);
            return false;
        }
    }

    /// <summary>
    /// The link may be closed while another thread reads from it or writes to it, so errors of the socket are only warnings.
    /// </summary>
    protected static void Log(Exception failure)
    {
        if (failure is SocketException or ObjectDisposedException || failure.InnerException is SocketException)
            NetLogger.Warning($"Socket exception: {failure.Message}");
        else
            NetLogger.Exception(failure);
    }

    /// <summary>A thread whose stream was replaced meanwhile goes on with the new one, since nobody starts another thread for it.</summary>
    private bool EndsThread(NetworkStream failed)
    {
        lock (threadLock)
        {
            if (!IsCancelled && !disposed)
            {
                if (stream != failed)
                    return false;
                RaisePacketError(failed);
            }
            thread = null;
            return true;
        }
    }

    private void RaisePacketError(Stream failed) => MessageQueue.Invoke(PacketError, this, new PacketErrorEventArgs(failed));
}
