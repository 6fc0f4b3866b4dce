/*
 * Keeps a single DefaultCompressionImplementation for the process, which CompressionUtils reaches
 * through Implementation; the private constructor rules out a second context from elsewhere.
 */
namespace Solvane.ClientFramework.Compression;

/// <summary>Holds the process's one way of compressing.</summary>
public sealed class CompressionContext
{
    private static readonly CompressionContext only = new();

    private readonly ICompressionImplementation compressionImplementation = new DefaultCompressionImplementation();

    private CompressionContext()
    {
    }

    public static ICompressionImplementation Implementation => only.compressionImplementation;

    public static CompressionContext Instance() => only;
}
