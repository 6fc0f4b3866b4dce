using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>
/// The server's whole state, in one SQLite file. It changes only through <see cref="Change{T}"/>, one change at a time,
/// and each change is kept whole or not at all, whatever ends the program.
/// </summary>
public sealed class GameStore : IDisposable
{
    /// <summary>Fewer are not worth the time: they are four megabytes.</summary>
    private const int MostFreePages = 1000;

    private readonly Lock gate = new();
    private readonly WorldClock clock;
    private readonly Func<long, IDisposable>? enterRules;
    private readonly StoreFile file;
    private readonly ConcurrentBag<(SqliteConnection Connection, Sql Sql)> readers = [];
    private readonly SqliteConnection connection;
    private readonly Sql sql;
    private readonly StrongBox<KnownScores?> scores = new();

    /// <param name="folder">Where the file is.</param>
    /// <param name="clock">Tells the time of each change.</param>
    /// <param name="enterRules">Lets the game's rules work on the thread of a change or question until the result is
    /// disposed; told the second.</param>
    public GameStore(string folder, TimeProvider clock, Func<long, IDisposable>? enterRules = null)
    {
        this.enterRules = enterRules;
        file = new StoreFile(folder);
        connection = Connect(SqliteOpenMode.ReadWriteCreate);
        sql = new Sql(connection);
        this.clock = new WorldClock(clock, sql);
        try
        {
            connection.Open();
            // A killed program loses nothing with "normal"; after a power cut the file is whole and lacks the last moments.
            sql.Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            StoreSchema.Upgrade(sql);
            GiveRoomBack();
            this.clock.Resume();
        }
        catch (SqliteException fault)
        {
            Dispose();
            throw Explain(fault);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <inheritdoc cref="WorldClock.Now"/>
    public long Now => clock.Now;

    /// <inheritdoc cref="WorldClock.LastRun"/>
    public long LastRun => clock.LastRun;

    /// <summary>
    /// Runs one change as one transaction. It is undone when <paramref name="work"/> throws;
    /// otherwise <paramref name="pushes"/> tells what clients must hear of.
    /// </summary>
    public T Change<T>(Func<StoreChange, T> work, out PushList pushes)
    {
        lock (gate)
        {
            using IDisposable? rules = enterRules?.Invoke(Now);
            var change = new StoreChange(sql, Now, scores);
            sql.Run("BEGIN IMMEDIATE");
            try
            {
                // The links of those who were here still stand, but nobody has played meanwhile.
                if (clock.FindSleep() is { } asleepSince)
                    change.Players.ForgetPresence(asleepSince);
                T result = work(change);
                clock.Note();
                sql.Run("COMMIT");
                pushes = change.Pushes;
                return result;
            }
            catch
            {
                change.Undo();
                if (sql.IsInTransaction)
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

    /// <summary>
    /// Reads what the last change has left, without waiting for those that are under way. Nothing can be changed.
    /// </summary>
    public T Ask<T>(Func<StoreChange, T> question)
    {
        if (!readers.TryTake(out var reader))
        {
            SqliteConnection opened = Connect(SqliteOpenMode.ReadOnly);
            try
            {
                opened.Open();
            }
            catch (SqliteException)
            {
                // Somebody has moved the folder. Whoever has the file open can go on with it.
                opened.Dispose();
                return Change(question);
            }

            reader = (opened, new Sql(opened));
        }

        using IDisposable? rules = enterRules?.Invoke(Now);
        reader.Sql.Run("BEGIN");
        try
        {
            return question(new StoreChange(reader.Sql, Now));
        }
        finally
        {
            reader.Sql.Run("ROLLBACK");
            readers.Add(reader);
        }
    }

    /// <summary>Keeps everything as it is now in a file beside the own one.</summary>
    /// <returns>Where that is.</returns>
    public string KeepCopy()
    {
        string copy = file.NameAside();
        PrivateFile.Secure(copy);
        lock (gate)
            sql.Run("VACUUM INTO $1", copy);
        return copy;
    }

    /// <inheritdoc cref="StoreFile.Explain(SqliteException)"/>
    internal IOException Explain(SqliteException fault) => file.Explain(fault);

    /// <inheritdoc cref="StoreFile.Explain(Exception)"/>
    internal IOException? Explain(Exception fault) => file.Explain(fault);

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var reader in readers)
            {
                reader.Sql.Dispose();
                reader.Connection.Dispose();
            }

            sql.Dispose();
            connection.Dispose();
            file.Dispose();
        }
    }

    /// <summary>
    /// What moves to another table leaves its old place empty, and a world of years of letters would take twice the room for good.
    /// </summary>
    private void GiveRoomBack()
    {
        long free = sql.First("PRAGMA freelist_count", row => row.GetInt64(0));
        long pages = sql.First("PRAGMA page_count", row => row.GetInt64(0));
        if (free < MostFreePages || free < pages / 3)
            return;
        try
        {
            sql.Run("VACUUM");
        }
        catch (SqliteException fault)
        {
            // It takes room for a while, which may not be there. What is free will be used in time.
            FrameworkLogger.Warning($"Server: {file.Path} keeps room that it does not need. {fault.Message}");
        }
    }

    // Nobody else may use the file, so waiting for it is only worth a moment.
    private SqliteConnection Connect(SqliteOpenMode mode)
    {
        var made = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file.Path, Mode = mode, Pooling = false, DefaultTimeout = 1 }.ToString());
        made.CreateFunction<string?, string?>("fold", static name => name == null ? null : PeopleTable.Fold(name), isDeterministic: true);
        made.CreateFunction<string?, string?>("look", static name => name == null ? null : LookAlikes.Simplify(name), isDeterministic: true);
        made.CreateFunction<long, string, string?>(
            "scores", static (player, json) => Standing.DescribeScores(player, JsonData.Parse(json)!), isDeterministic: true);
        made.CreateFunction<string, string>("deeds", static json => Standing.DescribeDeeds(JsonData.Parse(json)!), isDeterministic: true);
        made.CreateFunction<string?, string, bool>("has_part", StringUtils.HasPart, isDeterministic: true);
        return made;
    }
}
