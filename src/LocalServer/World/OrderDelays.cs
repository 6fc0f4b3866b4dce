namespace Solvane.LocalServer.World;

/// <summary>How late the orders of each player have come, so that the server can wait as long before it ends something for them.</summary>
internal sealed class OrderDelays
{
    /// <summary>For so many seconds the server remembers how late orders can be.</summary>
    private const int Memory = 600;

    /// <summary>A player who has been late once will be so again, also much later, and by so many seconds at least.</summary>
    private const long Least = 4;

    private readonly Dictionary<long, (long Seconds, long Since, long Longest)> delays = [];

    /// <summary>An order has come so many seconds after it was given.</summary>
    public void Note(long playerUid, long delay, long now)
    {
        // Both sides count whole seconds, so that one of them means nothing.
        if (delay > 1)
            delay = Math.Max(delay, Least);
        if (delay > 0 && delay >= Get(playerUid, now))
            delays[playerUid] = (delay, now, Math.Max(delay, GetLongest(playerUid)));
    }

    /// <summary>
    /// How long what ends next for a player has to wait. Troops may join a batch also with the first order that is late, or with one that
    /// is as late as the latest until now.
    /// </summary>
    public long Get(ServedPlayer served, long now)
    {
        long playerUid = served.Player.UniqueId;
        return Math.Max(Get(playerUid, now), served.IsBatchNext ? GetLongest(playerUid) : 0);
    }

    private long Get(long playerUid, long now) =>
        !delays.TryGetValue(playerUid, out var known) ? 0
        : now - known.Since < Memory ? known.Seconds
        : known.Seconds < Least ? 0
        : Least;

    private long GetLongest(long playerUid) => Math.Max(Least, delays.GetValueOrDefault(playerUid).Longest);
}
