/*
 * Runs SQL on one SQLite connection, with one command for each distinct text. Run, First and All
 * get theirs from Prepare, which fills in the values; Dispose frees the commands and leaves the
 * connection open. As equal texts share a command, a read function must not run the text that is
 * being read.
 */
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Solvane.LocalServer.Storage;

/// <summary>Runs statements on one connection; each text is prepared once. Values fill $1, $2 and so on.</summary>
public sealed class Sql(SqliteConnection connection) : IDisposable
{
    private readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <summary>A full disk ends a transaction by itself, and takes it back.</summary>
    public bool IsInTransaction => raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>Returns the number of rows changed.</summary>
    public int Run(string text, params ReadOnlySpan<object?> values) => Prepare(text, values).ExecuteNonQuery();

    /// <summary>
    /// Without a row the result is the default of T, such as false, 0 or null, so "SELECT TRUE"
    /// with a read that gives true tells whether a row exists.
    /// </summary>
    public T? First<T>(string text, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using SqliteDataReader rows = Prepare(text, values).ExecuteReader();
        return rows.Read() ? read(rows) : default;
    }

    public List<T> All<T>(string text, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using SqliteDataReader rows = Prepare(text, values).ExecuteReader();
        var all = new List<T>();
        while (rows.Read())
            all.Add(read(rows));
        return all;
    }

    public void Dispose()
    {
        foreach (SqliteCommand command in prepared.Values)
            command.Dispose();
    }

    private SqliteCommand Prepare(string text, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(text, out SqliteCommand? command))
        {
            command = connection.CreateCommand();
            command.CommandText = text;
            // The first call with a text fixes how many parameters it has. Later ones must bring
            // as many values: with fewer, the last parameters would keep what an earlier call
            // left.
            for (int i = 0; i < values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i + 1}" });
            prepared.Add(text, command);
        }
        for (int i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
