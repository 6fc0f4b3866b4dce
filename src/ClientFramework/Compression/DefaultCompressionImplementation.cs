/*
 * Packs and unpacks gzip data in memory or from file to file. Both unpacking paths run through
 * Unpack, which limits the size and checks the length at the end of the data, and throws when
 * either is wrong. The byte and text methods catch exceptions, log them and return null, while
 * DecompressFile hands its work to FileReplacement as a callback.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Solvane.ClientFramework.Compression;

public sealed class DefaultCompressionImplementation : ICompressionImplementation
{
    private const int Block = 16 * 1024;

    public byte[]? CompressData(byte[] data)
    {
        try
        {
            using var packed = new MemoryStream();
            // The inner using must end before ToArray, because disposing the gzip stream writes
            // its last block and trailer; without that the result would be cut off.
            using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
                gzip.Write(data);
            return packed.ToArray();
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    public string? DecompressString(byte[] data, int start, int count)
    {
        try
        {
            return ReadText(data, start, count, CompressionUtils.LongestText);
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    public FileSaveResult DecompressFile(string? path, string? packedExtension, string? unpackedExtension)
    {
        // File.Exists is also false for a null path, so null ends here.
        if (!File.Exists(path))
            return FileSaveResult.Failed;
        if (packedExtension == null)
            return Refuse("No zip extension provided!");
        if (unpackedExtension == null)
            return Refuse("No unzip extension provided!");
        if (packedExtension == unpackedExtension)
            return Refuse("Zip extension is the same as the unzip extension!");
        // GetExtension includes the dot, so the expected extension needs one too: "map.GZ" matches
        // ".gz" and is unpacked to "map.json", while "map.txt" is left alone and counts as
        // success.
        if (!packedExtension.Equals(Path.GetExtension(path), StringComparison.OrdinalIgnoreCase))
        {
            FrameworkLogger.Warning("Zip extension does not match, ignoring...");
            return FileSaveResult.Success;
        }
        return FileReplacement.Write(Path.ChangeExtension(path, unpackedExtension), target =>
        {
            using FileStream packed = File.OpenRead(path);
            // An archive with no content unpacks to 0 bytes and so reports false.
            return Unpack(packed, target, CompressionUtils.LongestText) > 0;
        });
    }

    /// <summary>The packed text, or an exception for what is none.</summary>
    internal static string ReadText(byte[] data, int start, int count, int longest)
    {
        using var text = new MemoryStream();
        Unpack(new MemoryStream(data, start, count), text, longest);
        // GetBuffer avoids a copy but can be longer than what was written, hence the explicit
        // length.
        return FileUtils.DefaultEncoding.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    /// <summary>
    /// The platform takes data that ends too early for complete, so its length is compared with the one it names at its end.
    /// </summary>
    private static long Unpack(Stream packed, Stream target, long longest)
    {
        byte[] block = new byte[Block];
        long length = 0;
        // The packed stream has to stay open, since its last four bytes are read after the gzip
        // stream is gone.
        using (var gzip = new GZipStream(packed, CompressionMode.Decompress, leaveOpen: true))
        {
            int read;
            while ((read = gzip.Read(block)) > 0)
            {
                length += read;
                // Checked before writing, so the target never receives more than the limit.
                if (length > longest)
                    throw new InvalidDataException($"The data unpacks to more than {longest} bytes");
                target.Write(block, 0, read);
            }
        }
        // Gzip ends with the unpacked length as four little-endian bytes, taken modulo 2^32, which
        // is why the count is cast to uint. The stream must be seekable, and input shorter than
        // four bytes makes the seek throw.
        packed.Seek(-sizeof(uint), SeekOrigin.End);
        packed.ReadExactly(block, 0, sizeof(uint));
        if (BinaryPrimitives.ReadUInt32LittleEndian(block) != (uint)length)
            throw new InvalidDataException("The packed data is cut off");
        return length;
    }

    private static FileSaveResult Refuse(string reason)
    {
        FrameworkLogger.Warning(reason);
        return FileSaveResult.Failed;
    }
}
