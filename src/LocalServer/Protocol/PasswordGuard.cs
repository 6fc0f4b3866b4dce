namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Slows down whoever tries out passwords, and in the end lets them wait: for each account, and for each
/// player, who may try many accounts. Their addresses tell nothing, as all come from this machine's own.
/// Whoever owns the account and comes from another computer still gets in after them.
/// </summary>
internal sealed class PasswordGuard(TimeProvider clock)
{
    /// <summary>Wrong passwords happen to everyone. So many each player has, whatever others have tried with the same account.</summary>
    private const int Harmless = 3;

    private const int AccountLimit = 10;
    private const int PlayerLimit = 30;

    /// <summary>For each account, whoever tries: somebody could come as one new player after the other.</summary>
    private const int CrowdLimit = 30;

    private const string All = "";

    private static readonly TimeSpan rest = TimeSpan.FromMinutes(15);
    private static readonly TimeSpan slowest = TimeSpan.FromSeconds(4);

    private readonly Lock gate = new();
    private readonly Dictionary<(string Account, string Player), (int Count, long Last)> attempts = [];

    /// <summary>Counts an attempt before its end is known, since many can run at once.</summary>
    /// <returns>How long its answer has to wait; null when there were too many.</returns>
    public TimeSpan? Begin(string account, string player)
    {
        lock (gate)
        {
            long now = clock.GetTimestamp();
            foreach (var (key, _) in attempts.Where(pair => clock.GetElapsedTime(pair.Value.Last, now) >= rest).ToArray())
                attempts.Remove(key);
            int tried = Count((account, player));
            if (Count((account, All)) >= (tried < Harmless ? CrowdLimit : AccountLimit) || Count((All, player)) >= PlayerLimit)
                return null;
            foreach ((string, string) key in ((string, string)[])[(account, player), (account, All), (All, player)])
                attempts[key] = (Count(key) + 1, now);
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
            attempts.Remove((account, player));
            attempts.Remove((account, All));
            // The owner of one password may still be trying out others.
            if (attempts.TryGetValue((All, player), out var known))
                attempts[(All, player)] = known with { Count = known.Count - 1 };
        }
    }

    private int Count((string Account, string Player) key) => attempts.GetValueOrDefault(key).Count;
}
