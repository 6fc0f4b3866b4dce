using System.Security;

namespace Solvane.ClientFramework.Utils;

/// <summary>Writes a file aside and moves it into place, so that a failure or crash leaves the old one whole.</summary>
internal static class FileReplacement
{
    /// <summary>Virus scanners and backups hold a file for a moment.</summary>
    private const int Tries = 10;

    private const int MillisecondsBetweenTries = 100;

    private static readonly Lock writing = new();

    /// <summary>The writer answers whether there was anything to write; if not, the old file stays.</summary>
    public static FileSaveResult Write(string path, Func<Stream, bool> write)
    {
        lock (writing)
        {
            string aside = path + ".new";
            try
            {
                bool written;
                using (FileStream stream = WhenFree(() => Create(aside)))
                {
                    written = write(stream);
                    stream.Flush(flushToDisk: true);
                }
                if (!written)
                {
                    File.Delete(aside);
                    return FileSaveResult.Failed;
                }
                return WhenFree(() =>
                {
                    File.Move(aside, path, overwrite: true);
                    return FileSaveResult.Success;
                });
            }
            catch (Exception e)
            {
                FrameworkLogger.Exception(e);
                Discard(aside);
                return ResultOf(e);
            }
        }
    }

    public static FileSaveResult ResultOf(Exception failure) => failure switch
    {
        UnauthorizedAccessException or SecurityException => FileSaveResult.MissingPermission,
        IOException when FileUtils.IsExceptionReadOnly(failure) => FileSaveResult.MissingPermission,
        IOException when FileUtils.IsExceptionDiskFull(failure) => FileSaveResult.NoDiskSpace,
        _ => FileSaveResult.Failed,
    };

    /// <summary>Tries again for a moment while another program holds the file.</summary>
    public static T WhenFree<T>(Func<T> work)
    {
        for (int tries = Tries; ; tries--)
        {
            try
            {
                return work();
            }
            catch (Exception e) when (tries > 1 && IsHeld(e))
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>Windows also denies access to a file that another program has open.</summary>
    private static bool IsHeld(Exception failure) =>
        (failure is UnauthorizedAccessException && OperatingSystem.IsWindows())
        || (failure is IOException and not (DirectoryNotFoundException or PathTooLongException)
            && !FileUtils.IsExceptionDiskFull(failure) && !FileUtils.IsExceptionReadOnly(failure));

    /// <summary>What the client keeps is nobody else's business: other users of the machine cannot read it.</summary>
    private static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }

    private static void Discard(string aside)
    {
        try
        {
            File.Delete(aside);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            FrameworkLogger.Warning($"Could not remove {aside}: {e.Message}");
        }
    }
}
