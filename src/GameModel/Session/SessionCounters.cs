namespace Solvane.GameModel.Session;

/// <summary>Small counts that live as long as their session.</summary>
public sealed class SessionCounters
{
    private readonly Dictionary<string, long> counterMap = new(StringComparer.Ordinal);

    /// <summary>Adds to a count, which starts from 0, and answers with the sum.</summary>
    public long Adjust(string key, long delta) => counterMap[key] = counterMap.GetValueOrDefault(key) + delta;

    public void Clear() => counterMap.Clear();
}

/// <summary>The counts of the running session.</summary>
public static class SessionCounterUtils
{
    public static SessionCounters? GetCounters() => GameClient.Session?.GetSessionCounters();

    /// <summary>Does nothing without a session.</summary>
    public static void Adjust(string key, long delta) => GetCounters()?.Adjust(key, delta);
}
