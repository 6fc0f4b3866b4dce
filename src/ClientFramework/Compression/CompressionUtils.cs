namespace Solvane.ClientFramework.Compression;

/// <summary>Gzip for bytes, text and downloaded files; failures are logged and end in null or a result code.</summary>
public static class CompressionUtils
{
    /// <summary>A few packed kilobytes from the link could otherwise unpack to more than the memory holds.</summary>
    public const int LongestText = 256 << 20;

    public static byte[]? CompressData(byte[] data) => CompressionContext.Implementation.CompressData(data);

    /// <param name="data">Holds the packed text.</param>
    /// <param name="start">Where it begins.</param>
    /// <param name="count">Its bytes.</param>
    public static string? DecompressString(byte[] data, int start, int count) =>
        CompressionContext.Implementation.DecompressString(data, start, count);

    /// <summary>Unpacks beside the packed file, which is kept; a file with another extension is left as it is.</summary>
    public static FileSaveResult DecompressFile(string? path, string? unpackedExtension = ".json") =>
        DecompressFile(path, ".gz", unpackedExtension);

    /// <inheritdoc cref="DecompressFile(string?, string?)"/>
    public static FileSaveResult DecompressFile(string? path, string? packedExtension, string? unpackedExtension) =>
        CompressionContext.Implementation.DecompressFile(path, packedExtension, unpackedExtension);
}
