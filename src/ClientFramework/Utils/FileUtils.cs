using System.Text;

namespace Solvane.ClientFramework.Utils;

/// <summary>Whole files, UTF-8 text and download addresses; failures are logged and end in null or a result code.</summary>
public static class FileUtils
{
    private const int ReadBlock = 8192;
    private const int DiskFull = unchecked((int)0x80070070);
    private const int HandleDiskFull = unchecked((int)0x80070027);
    private const int UnixNoSpace = 28;
    private const int LinuxQuotaExceeded = 122;
    private const int WriteProtected = unchecked((int)0x80070013);
    private const int UnixReadOnly = 30;

    /// <summary>UTF-8 without a byte order mark; invalid bytes are an error, never replaced.</summary>
    public static readonly Encoding DefaultEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string? GetString(byte[] data, int start, int count)
    {
        try
        {
            return DefaultEncoding.GetString(data, start, count);
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    public static string? GetString(byte[]? data)
    {
        try
        {
            return data == null ? null : DefaultEncoding.GetString(data);
        }
        catch (DecoderFallbackException)
        {
            return null;
        }
    }

    public static byte[]? GetBytes(string? text)
    {
        try
        {
            return text == null ? null : DefaultEncoding.GetBytes(text);
        }
        catch (EncoderFallbackException)
        {
            return null;
        }
    }

    public static Uri? GetSafeUri(string? text)
    {
        if (text == null)
            return null;
        try
        {
            // Some systems take a path without a scheme for a file's address.
            return text.StartsWith('/')
                ? throw new UriFormatException($"Not an absolute address: {text}")
                : new Uri(text, UriKind.Absolute);
        }
        catch (UriFormatException e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    public static string? GetFileNameFromUri(Uri? uri) => uri?.Segments.LastOrDefault();

    public static string? GetFileNameFromUriString(string? text) => GetFileNameFromUri(GetSafeUri(text));

    /// <summary>Everything before the last dot, one in a directory's name included.</summary>
    public static string StripExtension(string text)
    {
        int dot = text.LastIndexOf('.');
        return dot < 0 ? text : text[..dot];
    }

    /// <summary>The file's bytes; null when there is none. A read error reaches the caller.</summary>
    public static byte[]? ReadFileSimple(string? path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public static string? ReadTextFile(string? path) => ReadFileSimple(path) is { } data ? GetString(data, 0, data.Length) : null;

    public static byte[]? ReadFile(string? path, IStreamProgress? progress = null)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read);
            return GetByteArrayFromStream(stream, progress, 0);
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    /// <summary>Everything up to the stream's end; the expected length only sizes the buffer and is passed on to the receiver.</summary>
    public static byte[]? GetByteArrayFromStream(Stream? stream, IStreamProgress? progress, long expectedLength)
    {
        if (stream == null)
            return null;
        try
        {
            byte[] block = new byte[ReadBlock];
            int read = stream.Read(block);
            using var all = new MemoryStream(expectedLength is > 0 and < int.MaxValue ? (int)expectedLength : read);
            long received = 0;
            while (read > 0)
            {
                received += read;
                progress?.UpdateProgress(received, expectedLength);
                all.Write(block, 0, read);
                read = stream.Read(block);
            }
            return all.ToArray();
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    /// <summary>Puts the bytes in the place of the file; after a failure the old file is still there.</summary>
    public static FileSaveResult Save(byte[] data, string path) =>
        FileReplacement.Write(path, stream =>
        {
            stream.Write(data);
            return true;
        });

    /// <summary>Writes into a folder a file that goes again at once. An exception tells why that is not possible.</summary>
    public static void Probe(string folder) =>
        File.Create(Path.Combine(folder, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();

    /// <summary>Tells whether anything can be written into a folder.</summary>
    public static FileSaveResult TryFolder(string folder)
    {
        try
        {
            Probe(folder);
            return FileSaveResult.Success;
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return FileReplacement.ResultOf(e);
        }
    }

    public static bool IsExceptionDiskFull(Exception? failure) => failure?.HResult switch
    {
        DiskFull or HandleDiskFull => true,
        UnixNoSpace => !OperatingSystem.IsWindows(),
        LinuxQuotaExceeded => OperatingSystem.IsLinux(),
        _ => false,
    };

    /// <summary>Systems turn a disk that fails into one that can only be read.</summary>
    public static bool IsExceptionReadOnly(Exception? failure) => failure?.HResult switch
    {
        WriteProtected => true,
        UnixReadOnly => !OperatingSystem.IsWindows(),
        _ => false,
    };
}
