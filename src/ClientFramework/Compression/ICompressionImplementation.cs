/*
 * The gzip operations that CompressionUtils forwards to; a null array or string means failure.
 */
namespace Solvane.ClientFramework.Compression;

public interface ICompressionImplementation
{
    byte[]? CompressData(byte[] data);

    string? DecompressString(byte[] data, int start, int count);

    FileSaveResult DecompressFile(string? path, string? packedExtension, string? unpackedExtension);
}
