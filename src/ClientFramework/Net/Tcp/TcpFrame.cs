using System.Buffers.Binary;
using System.Text;

namespace Solvane.ClientFramework.Net;

/// <summary>
/// Texts on the game link, one after another without anything between them: the length as four bytes, most significant first,
/// then one gzip stream of UTF-8.
/// </summary>
public static class TcpFrame
{
    public const int HeaderLength = 4;

    /// <summary>The longest frame either side takes; a greater length can only come from a damaged stream.</summary>
    public const int MaxLength = 16 << 20;

    /// <summary>The frame of a text's bytes, or null when they could not be compressed.</summary>
    public static byte[]? Pack(byte[] text)
    {
        if (CompressionUtils.CompressData(text) is not { } packed)
            return null;
        byte[] frame = new byte[HeaderLength + packed.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, packed.Length);
        packed.CopyTo(frame, HeaderLength);
        return frame;
    }

    /// <inheritdoc cref="Pack(byte[])"/>
    public static byte[]? Pack(string text) => FileUtils.GetBytes(text) is { } bytes ? Pack(bytes) : null;

    /// <summary>The next text, or null where the stream ends between two frames.</summary>
    /// <param name="stream">The link.</param>
    /// <param name="limit">The greatest length allowed.</param>
    /// <param name="textLimit">The greatest length that it may unpack to.</param>
    /// <param name="stop">Ends the wait.</param>
    /// <exception cref="IOException">The stream holds anything else; the message tells what.</exception>
    public static async ValueTask<string?> ReadAsync(
        Stream stream, int limit = MaxLength, int textLimit = CompressionUtils.LongestText, CancellationToken stop = default)
    {
        byte[] header = new byte[HeaderLength];
        int read = await stream.ReadAtLeastAsync(header, HeaderLength, throwOnEndOfStream: false, stop);
        if (read == 0)
            return null;
        if (read < HeaderLength)
            throw new IOException("The stream ended inside a frame's length.");
        uint length = BinaryPrimitives.ReadUInt32BigEndian(header);
        if (length == 0 || length > limit)
            throw new IOException($"A frame's length is {length}, allowed are 1 to {limit}.");
        byte[] packed = new byte[length];
        if (await stream.ReadAtLeastAsync(packed, packed.Length, throwOnEndOfStream: false, stop) < packed.Length)
            throw new IOException($"The stream ended inside a frame of {length} bytes.");
        try
        {
            return DefaultCompressionImplementation.ReadText(packed, 0, packed.Length, textLimit);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or DecoderFallbackException)
        {
            throw new IOException($"A frame is no gzip stream of UTF-8 text, or too long a one. {fault.Message}");
        }
    }
}
