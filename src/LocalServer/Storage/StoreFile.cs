using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Solvane.LocalServer.Storage;

/// <summary>The file in which a world is kept. No other server can use it until this is disposed, however the program ends.</summary>
internal sealed class StoreFile : IDisposable
{
    private const string LogEnding = "-wal";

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
            PrivateFile.Secure(System.IO.Path.Combine(folder, FolderClaim.FileName));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw FolderClaim.Closed(folder, fault);
        }

        claim = new FolderClaim(folder);
        if (Prepare() is { } obstacle)
        {
            claim.Dispose();
            throw obstacle;
        }
    }

    public string Path { get; }

    /// <summary>Where a copy of it goes. Files carry the computer's time, whatever clock the world goes by.</summary>
    public string NameAside() =>
        string.Create(CultureInfo.InvariantCulture, $"{Path}.{TimeProvider.System.GetUtcNow():yyyyMMdd-HHmmss}");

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

    /// <summary>The same, also for a record in it without which the world cannot go on; null for all other faults.</summary>
    public IOException? Explain(Exception fault) => fault switch
    {
        SqliteException broken => Explain(broken),
        JsonException => new IOException(
            $"Cannot use {Path}. {fault.Message} Put that right in the table \"documents\", or put a copy of the file back.", fault),
        _ => null,
    };

    public void Dispose()
    {
        // The next start would miss a world where the first one has failed before there was any.
        if (IsEmpty())
            File.Delete(Path);
        claim.Dispose();
    }

    private bool IsEmpty() => new FileInfo(Path) is { Exists: true, Length: 0 };

    /// <returns>Why the file cannot be used; null when it can.</returns>
    private IOException? Prepare()
    {
        try
        {
            if (SetAsideIfEmptied() is { } loss)
                return new IOException(loss);
            // The file holds the keys with which players log in. Its log gets the same rights from the database,
            // but may be left over from before.
            PrivateFile.Secure(Path);
            if (File.Exists(Path + LogEnding))
            {
                PrivateFile.Secure(Path + LogEnding);
                SetForeignLogAside();
            }

            return null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return FolderClaim.Closed(folder, fault);
        }
    }

    /// <summary>
    /// Without the file, or with an emptied one, a new world would begin, and what the log still holds of the old one would be deleted.
    /// Whoever played there has to know first, as they may have a copy. The next start finds nothing any more, and begins the new world.
    /// </summary>
    /// <returns>What has happened and what can be done; null when nothing has.</returns>
    private string? SetAsideIfEmptied()
    {
        bool isEmpty = IsEmpty();
        if (!isEmpty && (File.Exists(Path) || !File.Exists(Path + LogEnding)))
            return null;
        string aside = NameAside();
        MoveLog(Path, aside);
        if (isEmpty)
            File.Move(Path, aside);
        return $"{Path} is {(isEmpty ? "empty" : "gone")}, though a world had been kept there. What was left of it is now "
            + $"{aside}{(isEmpty ? "" : LogEnding)}. Put a copy of the world back, or start once more to begin a new one.";
    }

    /// <summary>
    /// When a server was cut off, the file's log holds the last moments. Whoever has put a copy back since then has left it there, and the
    /// database would write it over the copy, which is damaged then.
    /// </summary>
    private void SetForeignLogAside()
    {
        if (IsSound())
            return;
        string aside = NameAside();
        MoveLog(Path, aside);
        if (IsSound())
        {
            FrameworkLogger.Warning(
                $"Server: {Path} seems to be a copy that was put back. The log of the file before it is now {aside}{LogEnding}.");
        }
        else
        {
            MoveLog(aside, Path);
        }
    }

    /// <summary>Reads the file with its log, and changes neither. What else keeps it from being read is told when it is opened.</summary>
    private bool IsSound()
    {
        try
        {
            using var file = new SqliteConnection(
                new SqliteConnectionStringBuilder { DataSource = Path, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString());
            file.Open();
            using var sql = new Sql(file);
            return sql.First("PRAGMA integrity_check(1)", row => row.GetString(0)) == "ok";
        }
        catch (SqliteException fault)
        {
            return fault.SqliteErrorCode is not (raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB);
        }
    }

    private static void MoveLog(string from, string to)
    {
        foreach (string ending in new[] { LogEnding, "-shm" })
        {
            if (File.Exists(from + ending))
                File.Move(from + ending, to + ending);
        }
    }
}
