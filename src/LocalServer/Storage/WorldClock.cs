namespace Solvane.LocalServer.Storage;

/// <summary>
/// The time of a world. When somebody sets the computer's clock back, it goes on evenly: all that is under way would otherwise take longer
/// by as much, and clients would be ahead of their server.
/// </summary>
/// <param name="computer">Tells the time, and how much of it has really passed.</param>
/// <param name="sql">Keeps how late it was in the world and on the computer.</param>
internal sealed class WorldClock(TimeProvider computer, Sql sql)
{
    private const int SecondsBetweenNotes = 60;

    /// <summary>While anybody plays, something changes several times a day.</summary>
    private const long LongestRest = CommonTimeUtils.SecondsPerDay;

    /// <summary>2026. A computer that has lost the time begins in 1970, before the first of all weeks and seasons.</summary>
    private const long Earliest = 1_767_225_600;

    /// <summary>Clocks are put right by less all the time.</summary>
    private static readonly TimeSpan notable = TimeSpan.FromSeconds(2);

    private readonly Lock gate = new();
    private (DateTimeOffset Time, long Stamp) last = (computer.GetUtcNow(), computer.GetTimestamp());
    private TimeSpan ahead;
    private long noted;

    /// <summary>In seconds, as all times that players are told.</summary>
    public long Now
    {
        get
        {
            lock (gate)
            {
                (DateTimeOffset time, long stamp) = (computer.GetUtcNow(), computer.GetTimestamp());
                TimeSpan leap = time - last.Time - computer.GetElapsedTime(last.Stamp, stamp);
                last = (time, stamp);
                // A clock that is set ahead again catches up with the world first.
                if (leap.Duration() > notable)
                    ahead = leap > ahead ? TimeSpan.Zero : ahead - leap;
                return (time + ahead).ToUnixTimeSeconds();
            }
        }
    }

    /// <summary>Until when the world is known to have gone on before this start, to the minute; 0 for a new one.</summary>
    public long LastRun { get; private set; }

    /// <summary>Goes on from where the world was left, if the computer's clock is behind that.</summary>
    public void Resume()
    {
        if (sql.Run("""UPDATE documents SET json = '{"world":1,"computer":1}' WHERE kind = 'clock' AND NOT json_valid(json)""") > 0)
            FrameworkLogger.Error("Server: the record of the world's time was damaged. The world goes on by the computer's clock.");
        (long world, long then) = sql.First(
            "SELECT json ->> '$.world', json ->> '$.computer' FROM documents WHERE kind = 'clock' AND id = 0",
            row => (row.GetInt64(0), row.GetInt64(1)));
        LastRun = world;
        long now = last.Time.ToUnixTimeSeconds();
        if (now < world)
            // A clock that was years behind and has been put right since then would seem to have gone on for years.
            ahead = TimeSpan.FromSeconds(world - now + Math.Clamp(now - then, 0, LongestRest));
        else if (now < Earliest)
            ahead = TimeSpan.FromSeconds(Earliest - now);
    }

    /// <summary>Until when the world went on before the computer slept for days, to the minute; null if it has not.</summary>
    public long? FindSleep() => noted > 0 && Now - noted > LongestRest ? noted : null;

    /// <summary>Notes now and then how late it is, for the next start.</summary>
    public void Note()
    {
        long now = Now;
        if (now < noted + SecondsBetweenNotes)
            return;
        noted = now;
        sql.Run(
            "INSERT INTO documents (kind, id, json) VALUES ('clock', 0, json_object('world', $1, 'computer', $2)) ON CONFLICT DO UPDATE SET json = excluded.json",
            now, last.Time.ToUnixTimeSeconds());
    }
}
