/*
 * Finds a clip's length from a few bytes of its file and makes the clip from it. Ogg files are
 * measured by their first and last pages, all others by walking the chunks of a WAV file. Both
 * ways answer 0 for what they cannot measure, and Read turns that, like a file that cannot be
 * opened, into an entry in the error list and null.
 */
using System.Buffers.Binary;

namespace Solvane.Engine;

/// <summary>Reads how long the sounds of the content folder are, without decoding them.</summary>
internal static class SoundFiles
{
    private const int OggPageHeader = 27;

    // The last page of an Ogg file starts within its last 64 KiB.
    private const int LongestOggPage = OggPageHeader + 255 + (255 * 255);

    public static AudioClip? Read(string name, string path, ContentErrors errors)
    {
        try
        {
            using var stream = File.OpenRead(path);
            var length = Path.GetExtension(path) == ".ogg" ? ReadOgg(stream) : ReadWave(stream);
            if (length > 0)
                return new AudioClip(name, length, path);
            errors.Add(new FilePlace(ContentFolder.Shown(path), 0, 0), "This is no sound that can be played (Ogg Vorbis or WAV)");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            errors.Add(new FilePlace(ContentFolder.Shown(path), 0, 0), e.Message);
        }

        return null;
    }

    /// <summary>The place of the last sample, divided by the rate that the first packet tells.</summary>
    private static float ReadOgg(Stream stream)
    {
        var head = Read(stream, 0, 64);
        // The rate stands 12 bytes after the start of this mark, behind the mark's 7 bytes, 4 of
        // version and 1 of channels, so 16 bytes must be there.
        var start = head.AsSpan().IndexOf("\u0001vorbis"u8);
        if (!head.AsSpan().StartsWith("OggS"u8) || start < 0 || start + 16 > head.Length)
            return 0;
        var rate = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(start + 12));
        var tail = Read(stream, Math.Max(0, stream.Length - LongestOggPage), LongestOggPage);
        var last = tail.AsSpan().LastIndexOf("OggS"u8);
        if (rate <= 0 || last < 0 || last + OggPageHeader > tail.Length)
            return 0;
        // A page header holds its end position, counted in samples, from byte 6 on: 96000 at a
        // rate of 48000 is 2 seconds.
        return BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(last + 6)) / (float)rate;
    }

    private static float ReadWave(Stream stream)
    {
        var head = Read(stream, 0, 12);
        if (head.Length < 12 || !head.AsSpan().StartsWith("RIFF"u8) || !head.AsSpan(8).SequenceEqual("WAVE"u8))
            return 0;
        var bytesPerSecond = 0u;
        for (var at = 12L; at + 8 <= stream.Length;)
        {
            // Enough for the chunk's own 8 bytes and the 16 of a format chunk, whose bytes per
            // second stand at 16. The loop's condition ensures that at least the 8 are there.
            var chunk = Read(stream, at, 24);
            var size = BinaryPrimitives.ReadUInt32LittleEndian(chunk.AsSpan(4));
            if (chunk.AsSpan().StartsWith("fmt "u8) && chunk.Length >= 20)
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(chunk.AsSpan(16));
            else if (chunk.AsSpan().StartsWith("data"u8))
                return bytesPerSecond == 0 ? 0 : Math.Min(size, stream.Length - at - 8) / (float)bytesPerSecond;
            // Chunks are padded to an even length: one of 5 bytes takes 8 + 5 + 1 = 14.
            at += 8 + size + (size & 1);
        }

        return 0;
    }

    /// <summary>
    /// Gives fewer bytes than asked for near the end of the stream, so callers check the length
    /// before they read fields.
    /// </summary>
    private static byte[] Read(Stream stream, long at, int count)
    {
        stream.Position = at;
        var bytes = new byte[(int)Math.Min(count, stream.Length - at)];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
