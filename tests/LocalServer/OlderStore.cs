using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Tests;

/// <summary>
/// Makes a store what an older game would have left: the same content, without the tables and columns that have come since.
/// </summary>
internal static class OlderStore
{
    /// <param name="folder">Where the closed store is.</param>
    /// <param name="unknown">The first table that the older game did not know.</param>
    public static void Put(string folder, string unknown)
    {
        string store = Path.Combine(folder, "game.db");
        string older = store + ".older";
        using (var file = new SqliteConnection($"Data Source={older};Pooling=False"))
        {
            file.Open();
            // Steps name them, and there is nothing yet for which they would be called.
            file.CreateFunction<string?, string?>("fold", static name => name);
            file.CreateFunction<string?, string?>("look", static name => name);
            file.CreateFunction<long, string, string?>("scores", static (_, json) => json);
            file.CreateFunction<string, string>("deeds", static json => json);
            using var sql = new Sql(file);
            string[] known = [.. StoreSchema.Steps.TakeWhile(
                step => !step.Contains($"CREATE TABLE {unknown} (", StringComparison.Ordinal))];
            Assert.InRange(known.Length, 1, StoreSchema.Steps.Count - 1);
            Array.ForEach(known, step => sql.Run(step));
            sql.Run($"PRAGMA user_version = {known.Length}");
            sql.Run("ATTACH $1 AS newer", store);
            foreach (string table in sql.All("SELECT name FROM main.sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite_%'",
                row => row.GetString(0)))
            {
                string columns = string.Join(", ", sql.All(
                    "SELECT name FROM pragma_table_info($1, 'main') INTERSECT SELECT name FROM pragma_table_info($1, 'newer')",
                    row => row.GetString(0), table));
                if (columns.Length > 0)
                    sql.Run($"INSERT INTO main.{table} ({columns}) SELECT {columns} FROM newer.{table}");
            }
        }

        File.Move(older, store, overwrite: true);
    }
}
