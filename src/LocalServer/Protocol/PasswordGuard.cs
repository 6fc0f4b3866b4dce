namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Slows down whoever tries out passwords, and in the end lets them wait: for each account, and for each
/// address, which may try many accounts.
/// </summary>
internal sealed class PasswordGuard(TimeProvider clock)
{
    /// <summary>Wrong passwords happen to everyone.</summary>
    private const int Harmless = 3;

    private const int AccountLimit = 10;
    private const int AddressLimit = 30;

    private static readonly TimeSpan rest = TimeSpan.FromMinutes(15);
    private static readonly TimeSpan slowest = TimeSpan.FromSeconds(4);

    private readonly Lock gate = new();
    private readonly Dictionary<string, (int Count, long Last)> attempts = [];

    /// <summary>Counts an attempt before its end is known, since many can run at once.</summary>
    /// <returns>How long its answer has to wait; null when there were too many.</returns>
    public TimeSpan? Begin(string account, string address)
    {
        lock (gate)
        {
            long now = clock.GetTimestamp();
            foreach (var (key, _) in attempts.Where(pair => clock.GetElapsedTime(pair.Value.Last, now) >= rest).ToArray())
                attempts.Remove(key);
            int tried = attempts.GetValueOrDefault(account).Count;
            if (tried >= AccountLimit || attempts.GetValueOrDefault(address).Count >= AddressLimit)
                return null;
            attempts[account] = (tried + 1, now);
            attempts[address] = (attempts.GetValueOrDefault(address).Count + 1, now);
            return tried < Harmless
                ? TimeSpan.Zero
                : TimeSpan.FromSeconds(Math.Min(slowest.TotalSeconds, 0.25 * Math.Pow(2, tried - Harmless)));
        }
    }

    /// <summary>The password was right.</summary>
    public void Succeed(string account, string address)
    {
        lock (gate)
        {
            attempts.Remove(account);
            // The owner of one password may still be trying out others.
            if (attempts.TryGetValue(address, out var known))
                attempts[address] = known with { Count = known.Count - 1 };
        }
    }
}
