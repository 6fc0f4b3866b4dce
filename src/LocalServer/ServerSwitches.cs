namespace Solvane.LocalServer;

/// <summary>Troubles to try out with a running server. All are off at first.</summary>
public sealed class ServerSwitches
{
    private int repliesToLose;
    private int ordersToRefuse;
    private int receiptsToDoubt;
    private int repliesLost;
    private int held;

    /// <summary>Maintenance begins or ends.</summary>
    internal event Action? MaintenanceChanged;

    /// <summary>Nobody gets in, and every command is refused.</summary>
    public bool Maintenance
    {
        get;
        set
        {
            field = value;
            MaintenanceChanged?.Invoke();
        }
    }

    /// <summary>Every player is suspended for this long; zero suspends without naming an end.</summary>
    public TimeSpan? Suspension { get; set; }

    /// <summary>The second of the server up to which players cannot attack each other. Clients hear of it as they load.</summary>
    public long PvpDisabledUntil { get; set; }

    /// <summary>Clients older than this are told to update; null lets all in.</summary>
    public string? RequiredClientVersion { get; set; }

    /// <summary>Replies to commands go out this much later.</summary>
    public TimeSpan ReplyDelay { get; set; }

    /// <summary>Everything on the game's link takes its time, both ways; null lets it through at once.</summary>
    public SlowLink? Link { get; set; }

    /// <summary>So many of the next commands are done, but their replies never leave.</summary>
    public int RepliesToLose { get => Volatile.Read(ref repliesToLose); set => Volatile.Write(ref repliesToLose, value); }

    /// <summary>So many orders that clients count at once are refused, as if the player's goods or the prices had just changed.</summary>
    public int OrdersToRefuse { get => Volatile.Read(ref ordersToRefuse); set => Volatile.Write(ref ordersToRefuse, value); }

    /// <summary>So many of the next receipts are taken for invalid. The payments behind them stay good.</summary>
    public int ReceiptsToDoubt { get => Volatile.Read(ref receiptsToDoubt); set => Volatile.Write(ref receiptsToDoubt, value); }

    /// <summary>So many replies have never left.</summary>
    public int RepliesLost => Volatile.Read(ref repliesLost);

    /// <summary>Whether something waits only for time to pass.</summary>
    public bool IsHolding => Volatile.Read(ref held) > 0;

    internal bool LosesReply()
    {
        if (!TakeOne(ref repliesToLose))
            return false;
        Interlocked.Increment(ref repliesLost);
        return true;
    }

    internal bool RefusesOrder() => TakeOne(ref ordersToRefuse);

    internal bool DoubtsReceipt() => TakeOne(ref receiptsToDoubt);

    internal async Task HoldAsync(TimeSpan time, TimeProvider clock, CancellationToken stop = default)
    {
        Interlocked.Increment(ref held);
        try
        {
            await Task.Delay(time, clock, stop);
        }
        finally
        {
            Interlocked.Decrement(ref held);
        }
    }

    /// <summary>The answer to everything while one of the first two is on.</summary>
    internal ServerReply? Refusal()
    {
        if (Maintenance)
            return ServerReply.Failure(Error.Maintenance, "The server is in maintenance.");
        return Suspension is { } time
            ? ServerReply.Failure(Error.Suspended, "The player is suspended.",
                new JsonData { [LinkWords.SecondsRemaining] = (int)time.TotalSeconds })
            : null;
    }

    private static bool TakeOne(ref int count)
    {
        int left = Volatile.Read(ref count);
        return left > 0 && Interlocked.CompareExchange(ref count, left - 1, left) == left;
    }
}
