namespace Solvane.LocalServer.Storage;

/// <summary>Something that the server is going to do by itself.</summary>
/// <param name="Id">Its number.</param>
/// <param name="Time">When.</param>
/// <param name="Player">Who does it, or whom it is about; 0 for nobody.</param>
/// <param name="Path">The command that the player calls, or another word that <see cref="Timetable"/> knows.</param>
/// <param name="Parameters">What comes with it.</param>
public sealed record Plan(long Id, long Time, long Player, string Path, string Parameters);

/// <summary>What the server is going to do by itself. It is looked at with every command of anybody.</summary>
public sealed class PlanTable(Sql sql)
{
    /// <summary>What is to be done first; null for nothing.</summary>
    public Plan? Next() => sql.First(
        "SELECT id, time, player, path, parameters FROM plans ORDER BY time, id LIMIT 1",
        row => new Plan(row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetString(3), row.GetString(4)));

    /// <summary>The players for whom something of this kind is planned.</summary>
    public List<long> WhoPlans(string path) => sql.All("SELECT player FROM plans WHERE path = $1", row => row.GetInt64(0), path);

    /// <param name="player">Who is going to do it.</param>
    /// <param name="path">What.</param>
    /// <param name="parameters">With what; null for anything.</param>
    public bool Has(long player, string path, string? parameters = null) => sql.First(
        "SELECT COUNT(*) FROM plans WHERE player = $1 AND path = $2 AND parameters = COALESCE($3, parameters)",
        row => row.GetInt64(0), player, path, parameters) > 0;

    public void Add(long time, long player, string path, string parameters) => sql.Run(
        "INSERT INTO plans (time, player, path, parameters) VALUES ($1, $2, $3, $4)", time, player, path, parameters);

    /// <summary>Nobody does this any more.</summary>
    /// <param name="player">Who would have.</param>
    /// <param name="path">What.</param>
    /// <param name="parameters">With what it begins.</param>
    /// <returns>Whether anybody was going to.</returns>
    public bool Withdraw(long player, string path, string parameters) => sql.Run(
        "DELETE FROM plans WHERE player = $1 AND path = $2 AND substr(parameters, 1, length($3)) = $3", player, path, parameters) > 0;

    public void Delete(long id) => sql.Run("DELETE FROM plans WHERE id = $1", id);
}
