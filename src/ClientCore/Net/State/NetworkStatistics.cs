/*
 * Tallies disconnects, desyncs, retries, timeouts and lag from the events of one link, and keeps a
 * short window of response times. Attach hangs the private handlers on the link's events, these
 * raise the counters and stamp times in server seconds, and the getters read what has been stored.
 * Detach takes the same handlers off again. Neither of the two resets a counter, so the totals run
 * on when another link is attached.
 */
namespace Solvane.ClientCore.Net;

/// <summary>How long the server took for one command.</summary>
public sealed record NetworkResponseStat(long responseTime, string responseCommand);

/// <summary>Counts what goes wrong on the link, and keeps the response times of the last commands.</summary>
public sealed class NetworkStatistics
{
    private const int MostResponses = 20;

    /// <summary>
    /// The average, the fastest and the slowest response are taken from this window alone, not from
    /// the whole session.
    /// </summary>
    private readonly LastEntries<NetworkResponseStat> lastNetworkResponseTimes = new(MostResponses);
    private readonly Dictionary<TcpDisconnectReason, int> disconnectReasons = [];
    private NetworkHandler? networkHandler;
    private int disconnects;
    private int desyncs;
    private int commandRetries;
    private int timeoutEvents;
    private int lagEventsBacklogged;
    private int lagEventsCommandLag;
    private long lastDisconnectTime;
    private long lastRetryTime;
    /// <summary>
    /// Stamped by retries, desyncs, disconnects and lag; a timeout only raises its count.
    /// </summary>
    private long lastEventTime;

    /// <summary>Follows a link, from now on only this one.</summary>
    public void Attach(NetworkHandler network)
    {
        // Without this a second Attach, even to the same link, would leave the handlers subscribed
        // twice or to two links, and events would count double.
        Detach();
        networkHandler = network;
        network.ConnectionHandler.StateChangeEvent += OnStateChange;
        network.CommandHandler.ReceiveRequestEvent += OnReceiveRequest;
        network.CommandHandler.CommandTimeoutEvent += OnCommandTimeout;
        network.CommandHandler.LagModule.CommandLagEvent += OnCommandLag;
        network.DesyncEvent += OnDesync;
    }

    public void Detach()
    {
        if (networkHandler is not { } network)
            return;
        networkHandler = null;
        network.ConnectionHandler.StateChangeEvent -= OnStateChange;
        network.CommandHandler.ReceiveRequestEvent -= OnReceiveRequest;
        network.CommandHandler.CommandTimeoutEvent -= OnCommandTimeout;
        network.CommandHandler.LagModule.CommandLagEvent -= OnCommandLag;
        network.DesyncEvent -= OnDesync;
    }

    public int GetDisconnects() => disconnects;

    /// <summary>
    /// A reason that has not occurred gives 0. The counts by reason can add up to less than
    /// GetDisconnects(), since a disconnect with the reason None enters only the total.
    /// </summary>
    public int GetDisconnects(TcpDisconnectReason reason) => disconnectReasons.GetValueOrDefault(reason);

    public int GetDesyncs() => desyncs;

    public int GetCommandRetries() => commandRetries;

    public int GetTimeouts() => timeoutEvents;

    public int GetLagEvents() => lagEventsBacklogged + lagEventsCommandLag;

    public int GetLagEventsBacklogged() => lagEventsBacklogged;

    public int GetLagEventsCommandLag() => lagEventsCommandLag;

    /// <summary>The server second; 0 when there was none.</summary>
    public long GetLastDisconnectTime() => lastDisconnectTime;

    /// <inheritdoc cref="GetLastDisconnectTime"/>
    public long GetLastCommandRetryTime() => lastRetryTime;

    /// <inheritdoc cref="GetLastDisconnectTime"/>
    public long GetLastEventTime() => lastEventTime;

    /// <summary>In whole milliseconds; 0 without any response.</summary>
    public long GetAverageResponseTime() =>
        lastNetworkResponseTimes.ToList() is { Count: > 0 } all ? all.Sum(stat => stat.responseTime) / all.Count : 0;

    /// <summary>
    /// Null while there are no entries: MinBy does not throw on an empty sequence of a reference
    /// type.
    /// </summary>
    public NetworkResponseStat? GetFastestResponseRequest() => lastNetworkResponseTimes.MinBy(stat => stat.responseTime);

    public NetworkResponseStat? GetSlowestResponseRequest() => lastNetworkResponseTimes.MaxBy(stat => stat.responseTime);

    private void OnReceiveRequest(object? sender, EventArgs args)
    {
        if (sender is not NetCommandRequest request)
            return;
        lastNetworkResponseTimes.Add(new NetworkResponseStat(request.GetRoundTrip(), request.GetApiCommand()));
        // The response time above is kept whatever the error; only an error that asks for a retry
        // goes on to the counter.
        if (!ErrorUtils.IsRetryError((int)request.Error))
            return;
        commandRetries++;
        lastRetryTime = lastEventTime = TimerManager.GetServerTimeSeconds();
    }

    private void OnCommandTimeout(object? sender, EventArgs args) => timeoutEvents++;

    private void OnDesync(object? sender, DesyncEventArgs args)
    {
        desyncs++;
        lastEventTime = TimerManager.GetServerTimeSeconds();
    }

    private void OnStateChange(object? sender, TcpConnectionStateEventArgs args)
    {
        // Other states pass through here too and must not count.
        if (args.State != TcpConnectionState.Disconnected)
            return;
        disconnects++;
        lastDisconnectTime = lastEventTime = TimerManager.GetServerTimeSeconds();
        if (args.Reason != TcpDisconnectReason.None)
            disconnectReasons[args.Reason] = GetDisconnects(args.Reason) + 1;
    }

    private void OnCommandLag(object? sender, CommandLagEventArgs args)
    {
        // The end of a lag is no new lag. Of the remaining types SendCommandLag has its own
        // counter, and whatever else comes counts as backlogged.
        if (args.EventType == CommandLagEventType.LagResolved)
            return;
        lastEventTime = TimerManager.GetServerTimeSeconds();
        if (args.EventType == CommandLagEventType.SendCommandLag)
            lagEventsCommandLag++;
        else
            lagEventsBacklogged++;
    }
}
