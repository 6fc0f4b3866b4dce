using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Solvane.LocalServer.Storage;

/// <summary>The file in which a world is kept. No other server can use it until this is disposed, however the program ends.</summary>
internal sealed class StoreFile : IDisposable
{
    /// <summary>A file that another server has just made is empty for a moment.</summary>
    private static readonly TimeSpan timeToBegin = TimeSpan.FromSeconds(10);

    private readonly string folder;
    private readonly FolderClaim claim;

    /// <exception cref="IOException">The file cannot be used; the message tells what to do.</exception>
    public StoreFile(string folder)
    {
        this.folder = folder;
        Path = System.IO.Path.Combine(folder, "game.db");
        try
        {
            Directory.CreateDirectory(folder);
            SetAsideIfEmptied();
            // The file holds the keys with which players log in. Its log gets the same rights from the database,
            // but may be left over from before.
            PrivateFile.Secure(Path);
            if (File.Exists(Path + "-wal"))
                PrivateFile.Secure(Path + "-wal");
            PrivateFile.Secure(System.IO.Path.Combine(folder, FolderClaim.FileName));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw FolderClaim.Closed(folder, fault);
        }

        claim = new FolderClaim(folder);
    }

    public string Path { get; }

    /// <summary>Where a copy of it goes. Files carry the computer's time, whatever clock the world goes by.</summary>
    public string NameAside() => $"{Path}.{TimeProvider.System.GetUtcNow():yyyyMMdd-HHmmss}";

    /// <summary>What whoever starts the server can do when the file is of no use.</summary>
    public IOException Explain(SqliteException fault) => fault.SqliteErrorCode switch
    {
        raw.SQLITE_BUSY or raw.SQLITE_LOCKED =>
            new IOException($"Another program uses {Path}. Close it, or name another folder with --data.", fault),
        raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB =>
            new IOException($"{Path} is damaged. Put a copy of it back, or move it away to begin a new world.", fault),
        raw.SQLITE_FULL => new IOException($"There is no room left on the disk for {Path}.", fault),
        raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN => FolderClaim.Closed(folder, fault),
        _ => new IOException($"Cannot use {Path}: {fault.Message}", fault),
    };

    public void Dispose() => claim.Dispose();

    /// <summary>An emptied file would pass for a new world, and what its log still holds would be deleted.</summary>
    private void SetAsideIfEmptied()
    {
        var found = new FileInfo(Path);
        if (!found.Exists || found.Length > 0 || TimeProvider.System.GetUtcNow() - found.LastWriteTimeUtc < timeToBegin)
            return;
        string aside = NameAside();
        foreach (string ending in new[] { "-wal", "-shm", "" })
        {
            if (File.Exists(Path + ending))
                File.Move(Path + ending, aside + ending);
        }

        FrameworkLogger.Error($"Server: {Path} was empty, though a world had been kept there. It is now {aside}, and a new world begins.");
    }
}
