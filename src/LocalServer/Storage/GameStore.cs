using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>
/// The server's whole state, in one SQLite file. It changes only through <see cref="Change{T}"/>, one change at a time,
/// and each change is kept whole or not at all, whatever ends the program.
/// </summary>
public sealed class GameStore : IDisposable
{
    private readonly Lock gate = new();
    private readonly TimeProvider clock;
    private readonly Func<long, IDisposable>? enterRules;
    private readonly SqliteConnection connection;
    private readonly Sql sql;

    /// <param name="folder">Where the file is.</param>
    /// <param name="clock">Tells the time of each change.</param>
    /// <param name="enterRules">Lets the game's rules work on the thread of a change until the result is disposed; told the second.</param>
    public GameStore(string folder, TimeProvider clock, Func<long, IDisposable>? enterRules = null)
    {
        (this.clock, this.enterRules) = (clock, enterRules);
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, "game.db");
        // Nobody else may use the file, so waiting for it is only worth a moment.
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 1 }.ToString());
        sql = new Sql(connection);
        try
        {
            connection.Open();
            // A killed program loses nothing with "normal"; after a power cut the file is whole and lacks the last moments.
            sql.Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            StoreSchema.Upgrade(sql);
        }
        catch (SqliteException fault)
        {
            Dispose();
            throw new IOException(fault.SqliteErrorCode == 5 ? $"Another server uses {file}." : $"Cannot open {file}: {fault.Message}", fault);
        }
    }

    /// <summary>Server time in seconds.</summary>
    public long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>
    /// Runs one change as one transaction. It is undone when <paramref name="work"/> throws;
    /// otherwise <paramref name="pushes"/> tells what clients must hear of.
    /// </summary>
    public T Change<T>(Func<StoreChange, T> work, out PushList pushes)
    {
        lock (gate)
        {
            using IDisposable? rules = enterRules?.Invoke(Now);
            var change = new StoreChange(sql, Now);
            sql.Run("BEGIN IMMEDIATE");
            try
            {
                T result = work(change);
                sql.Run("COMMIT");
                pushes = change.Pushes;
                return result;
            }
            catch
            {
                change.Undo();
                // A full disk can have ended the transaction already.
                if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
                    sql.Run("ROLLBACK");
                throw;
            }
        }
    }

    public T Change<T>(Func<StoreChange, T> work) => Change(work, out _);

    public void Change(Action<StoreChange> work) => Change(change =>
    {
        work(change);
        return true;
    });

    public void Dispose()
    {
        lock (gate)
        {
            sql.Dispose();
            connection.Dispose();
        }
    }
}
