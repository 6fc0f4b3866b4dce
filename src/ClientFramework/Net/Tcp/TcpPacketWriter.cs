using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>Sends packets in the order in which they were added, on a thread of its own.</summary>
public sealed class TcpPacketWriter : TcpPacketStreamIO
{
    private readonly Queue<TcpPacket> queue = new();

    /// <summary>Raised on the main thread.</summary>
    public event EventHandler<TcpPacketEventArgs>? PacketSent;

    /// <summary>Queues a packet. What is queued while there is no connection is dropped by the next one.</summary>
    public void Add(TcpPacket packet)
    {
        if (IsDisposed)
            return;
        lock (queue)
        {
            queue.Enqueue(packet);
            Monitor.Pulse(queue);
        }
    }

    /// <summary>The frame of a packet, or null when it could not be made.</summary>
    public static byte[]? GetPacketData(TcpPacket packet)
    {
        byte[]? frame = TcpFrame.Pack(packet.Data);
        if (frame == null)
            NetLogger.Error("Failed to zip data");
        return frame;
    }

    public override void Reset()
    {
        lock (queue)
            queue.Clear();
    }

    public override void Cancel()
    {
        base.Cancel();
        lock (queue)
        {
            queue.Clear();
            Monitor.PulseAll(queue);
        }
    }

    protected override string GetThreadName() => "TcpWriter";

    protected override bool WaitForWork()
    {
        lock (queue)
        {
            while (queue.Count == 0 && !IsCancelled)
                Monitor.Wait(queue);
            return !IsCancelled;
        }
    }

    protected override bool Work(NetworkStream current)
    {
        TcpPacket? packet;
        lock (queue)
        {
            // A new connection can have emptied the queue since, and what waits now is for that one.
            if (!IsInUse(current) || !queue.TryDequeue(out packet))
                return true;
        }
        try
        {
            if (GetPacketData(packet) is not { } frame)
                return false;
            current.Write(frame);
        }
        catch (Exception failure)
        {
            if (failure is ObjectDisposedException)
                NetLogger.Warning("Socket has been closed (write)");
            else
                Log(failure);
            (packet as TcpSendPacket)?.FailedToSend();
            return false;
        }
        (packet as TcpSendPacket)?.Sent();
        MessageQueue.InvokeGeneric(ref PacketSent, this, new TcpPacketEventArgs(packet));
        return true;
    }
}
