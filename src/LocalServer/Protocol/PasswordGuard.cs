namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Slows down whoever tries out passwords, and in the end lets them wait: for each account, and for each
/// player, who may try many accounts. Their addresses tell nothing, as all come from this machine's own.
/// </summary>
internal sealed class PasswordGuard(TimeProvider clock)
{
    /// <summary>Wrong passwords happen to everyone.</summary>
    private const int Harmless = 3;

    private const int AccountLimit = 10;
    private const int PlayerLimit = 30;

    private static readonly TimeSpan rest = TimeSpan.FromMinutes(15);
    private static readonly TimeSpan slowest = TimeSpan.FromSeconds(4);

    private readonly Lock gate = new();
    private readonly Dictionary<string, (int Count, long Last)> attempts = [];

    /// <summary>Counts an attempt before its end is known, since many can run at once.</summary>
    /// <returns>How long its answer has to wait; null when there were too many.</returns>
    public TimeSpan? Begin(string account, string player)
    {
        lock (gate)
        {
            long now = clock.GetTimestamp();
            foreach (var (key, _) in attempts.Where(pair => clock.GetElapsedTime(pair.Value.Last, now) >= rest).ToArray())
                attempts.Remove(key);
            int tried = attempts.GetValueOrDefault(account).Count;
            if (tried >= AccountLimit || attempts.GetValueOrDefault(player).Count >= PlayerLimit)
                return null;
            attempts[account] = (tried + 1, now);
            attempts[player] = (attempts.GetValueOrDefault(player).Count + 1, now);
            return tried < Harmless
                ? TimeSpan.Zero
                : TimeSpan.FromSeconds(Math.Min(slowest.TotalSeconds, 0.25 * Math.Pow(2, tried - Harmless)));
        }
    }

    /// <summary>The password was right.</summary>
    public void Succeed(string account, string player)
    {
        lock (gate)
        {
            attempts.Remove(account);
            // The owner of one password may still be trying out others.
            if (attempts.TryGetValue(player, out var known))
                attempts[player] = known with { Count = known.Count - 1 };
        }
    }
}
