namespace Solvane.ClientFramework.Net;

public delegate void NetRequestEvent(NetCommandRequest request);

/// <summary>One sending of a command, with its own number.</summary>
public sealed class NetCommandRequest(int requestId, int groupId, NetCommand command) : IDisposable
{
    private string? cachedCommandTcp;
    private long sentTime;
    private long receivedTime;

    public event NetRequestEvent? OnRequestSent;

    public event NetRequestEvent? OnRequestFailed;

    public event NetRequestEvent? OnRequestReceived;

    public int RequestId { get; } = requestId;

    public NetCommand NetCommand { get; } = command;

    public bool IsDisposed { get; private set; }

    /// <summary>How often no reply came in time.</summary>
    public int TimeoutCount { get; set; }

    /// <summary>The whole reply; readable also after the request has ended.</summary>
    public JsonData? JsonData { get; set; }

    /// <summary>What the reply tells besides success or failure, such as what was won; null when that is all.</summary>
    public JsonData? Answer => JsonData.Get(LinkWords.Data);

    /// <summary>The failure must end in a desync.</summary>
    public bool IsDesynced { get; set; }

    public Error Error { get; set; }

    /// <summary>What the server said about the failure.</summary>
    public string? DesyncMessage { get; set; }

    /// <summary>The line for the link, made once so that a repetition is the same to the letter.</summary>
    public string GetTcpCommandCall()
    {
        if (cachedCommandTcp == null)
        {
            string group = groupId >= 0 ? $"{groupId} " : "";
            string parameters = string.IsNullOrEmpty(NetCommand.Params) ? "" : $"?{NetCommand.Params}";
            cachedCommandTcp = $"{LinkWords.Call} {RequestId} {group}{NetCommand.Command}{parameters}";
        }
        return cachedCommandTcp;
    }

    public string GetApiCommand() => NetCommand.Command;

    /// <summary>The line was written; called on the writer's thread.</summary>
    public void PacketSent()
    {
        if (IsDisposed)
            return;
        StartWaiting();
        MessageQueue.InvokeAction(() => OnRequestSent?.Invoke(this));
    }

    /// <summary>The reply may take its whole time from now on.</summary>
    internal void StartWaiting() => Volatile.Write(ref sentTime, TimerManager.GetClientTimeMilliseconds());

    /// <summary>The line could not be written; called on the writer's thread.</summary>
    public void RequestFailedToSend()
    {
        if (IsDisposed)
            return;
        receivedTime = TimerManager.GetClientTimeMilliseconds();
        MessageQueue.InvokeAction(() =>
        {
            Error = Error.RetryRequest;
            RequestFailed();
        });
    }

    public void RequestFailed()
    {
        if (IsDisposed)
            return;
        OnRequestFailed?.Invoke(this);
        NetCommand.PostFailed(this);
        Dispose();
    }

    public void RequestSucceeded()
    {
        if (IsDisposed)
            return;
        OnRequestReceived?.Invoke(this);
        NetCommand.PostReceived(this);
        Dispose();
    }

    public void SetReceivedTime(long clientMilliseconds) => receivedTime = clientMilliseconds;

    /// <summary>Client time in milliseconds; 0 until the line is written.</summary>
    public long GetSentTime() => Volatile.Read(ref sentTime);

    /// <summary>Milliseconds from the line to its reply.</summary>
    public long GetRoundTrip() => Math.Max(0, receivedTime - GetSentTime());

    public bool IsTimedOut(long timeout) =>
        GetSentTime() is > 0 and var sent && TimerManager.GetClientTimeMilliseconds() >= sent + timeout;

    public void Dispose()
    {
        IsDisposed = true;
        OnRequestSent = OnRequestFailed = OnRequestReceived = null;
    }
}
