using System.Buffers.Binary;
using System.Net.Sockets;

namespace Solvane.ClientFramework.Net;

/// <summary>Puts the frames of the link together and hands each text on, on the reader's own thread.</summary>
public sealed class TcpPacketReader : TcpPacketStreamIO
{
    private const int BufferSize = 8192;

    private readonly byte[] buffer = new byte[BufferSize];
    private MemoryStream readBuffer = new();
    private volatile NetworkStream? source;

    /// <summary>Raised at once for each frame, on the reader's thread. A handler that throws ends the connection.</summary>
    public event EventHandler<TcpPacketEventArgs>? PacketReceived;

    private int preventDiscard;
    private int invalidBufferLength;

    public int GetInvalidBufferCount() => invalidBufferLength;

    public int GetPreviouslyDiscardedBuffers() => preventDiscard;

    /// <summary>The bytes that wait for the rest of their frame.</summary>
    public int GetBufferLength() => (int)GetMemoryStreamLength();

    public long GetMemoryStreamLength() => readBuffer.Length;

    /// <summary>Pending bytes are dropped before the next read.</summary>
    public override void Reset() => source = null;

    protected override string GetThreadName() => "TcpReader";

    protected override bool Work(NetworkStream current)
    {
        if (source != current)
        {
            source = current;
            readBuffer = new MemoryStream();
        }
        int read = current.Read(buffer);
        if (read == 0)
        {
            if (IsInUse(current))
                NetLogger.Warning("Socket has been closed (read)");
            return false;
        }
        readBuffer.Write(buffer, 0, read);
        // A server that sends without a pause is read no further than to the end of the longest frame.
        while (readBuffer.Length < TcpFrame.HeaderLength + TcpFrame.MaxLength && current.DataAvailable && (read = current.Read(buffer)) > 0)
            readBuffer.Write(buffer, 0, read);
        return TakeFrames();
    }

    /// <summary>Takes every whole frame and keeps the rest. False when what follows can never become a frame.</summary>
    private bool TakeFrames()
    {
        byte[] pending = readBuffer.GetBuffer();
        int start = 0;
        int end = (int)readBuffer.Length;
        bool sound = true;
        while (start < end && !IsCancelled && (sound = ReadLength(pending.AsSpan(start, end - start), out int length)) && length > 0)
        {
            start += TcpFrame.HeaderLength;
            string? text = CompressionUtils.DecompressString(pending, start, length);
            start += length;
            PacketReceived?.Invoke(this, new TcpPacketEventArgs(new TcpTextPacket(text)));
        }

        if (start > 0)
        {
            var rest = new MemoryStream();
            rest.Write(pending, start, end - start);
            readBuffer = rest;
        }
        return sound;
    }

    /// <summary>The length of the frame at the beginning, or 0 while it is incomplete. False for a length that no frame has.</summary>
    private bool ReadLength(ReadOnlySpan<byte> pending, out int length)
    {
        length = 0;
        if (pending.Length < TcpFrame.HeaderLength)
        {
            preventDiscard++;
            return true;
        }
        int announced = BinaryPrimitives.ReadInt32BigEndian(pending);
        if (pending[0] != 0 && pending[1] != 0)
            invalidBufferLength++;
        if (announced < 1)
            preventDiscard++;
        if (announced is < 1 or > TcpFrame.MaxLength)
        {
            FrameworkLogger.Error($"Incorrect message length: {(uint)announced}");
            return false;
        }
        if (pending.Length - TcpFrame.HeaderLength >= announced)
            length = announced;
        return true;
    }
}
