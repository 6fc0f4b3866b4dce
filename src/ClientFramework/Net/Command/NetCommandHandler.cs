namespace Solvane.ClientFramework.Net;

/// <summary>
/// Sends the player's commands in order, by default one at a time, and decides what follows from each answer:
/// the next command, another try, or the end of the session in a desync.
/// </summary>
public sealed partial class NetCommandHandler : IDisposable
{
    private const int PollDelayMs = 1000;
    private const int RetriesWorthATimeout = 21;

    private readonly NetworkHandler networkHandler;
    private readonly NetCommandQueue commandQueue = new();
    private readonly NetCommandProcessQueue requestQueue = new();
    private readonly NetCommandRetryInformation retryInformation = new();
    private readonly Dictionary<NetCommandProtocol, ICommandProtocolHandler> protocolHandlers;
    private readonly System.Threading.ITimer retryTimer;
    private readonly System.Threading.ITimer pollTimer;
    private volatile bool enabled = true;
    private volatile bool delayCommands;
    private volatile bool waitsForLink;
    private bool supportsCommandGroups;
    private int networkErrorCount;
    private int maxNetworkErrorRetries;

    public NetCommandHandler(NetworkHandler networkHandler)
    {
        this.networkHandler = networkHandler;
        LagModule = new NetCommandLagModule(commandQueue);
        protocolHandlers = new Dictionary<NetCommandProtocol, ICommandProtocolHandler>(new NetProtocolComparer())
        {
            [NetCommandProtocol.Tcp] = new TcpCommandProtocolHandler(networkHandler),
        };
        retryTimer = TimerManager.Clock.CreateTimer(_ => MessageQueue.InvokeAction(EndRetryDelay), null,
            Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        var pollDelay = TimeSpan.FromMilliseconds(PollDelayMs);
        pollTimer = TimerManager.Clock.CreateTimer(_ => MessageQueue.InvokeAction(OnNetworkPoll), null, pollDelay, pollDelay);
    }

    /// <summary>A request was handed to the link.</summary>
    public event EventHandler<NetRequestEventArgs>? SendRequestEvent;

    /// <summary>A reply, good or bad, has reached the pipeline; the request is the sender.</summary>
    public event EventHandler? ReceiveRequestEvent;

    /// <summary>No reply came in time, or a command was tried very often; the request is the sender.</summary>
    public event EventHandler? CommandTimeoutEvent;

    public NetCommandLagModule LagModule { get; }

    public NetCommandProcessQueue GetRequestQueue() => requestQueue;

    public NetCommandQueue GetCommandQueue() => commandQueue;

    public bool IsEnabled() => enabled;

    public void SetEnabled(bool isEnabled) => enabled = isEnabled;

    /// <summary>Gives the requests of one push a common group number.</summary>
    public void SetCommandGroups(bool groups) => supportsCommandGroups = groups;

    /// <summary>After so many network errors in a row a command is dropped; 0 or less tries for ever.</summary>
    public void SetNetworkErrorRetries(int retries) => maxNetworkErrorRetries = retries;

    /// <summary>
    /// Queues a command; false, and nothing queued, while there is no session with the server. Subscribe to the command's
    /// events after this call: then the pipeline has done its part before they are raised.
    /// </summary>
    public bool QueueCommand(NetCommand command)
    {
        if (!enabled)
            return false;
        command.ResponseFailed += OnResponseFailed;
        command.ResponseReceived += OnResponseReceived;
        if (command.Prerequisite is { } prerequisite && !prerequisite.IsMet())
            prerequisite.AddListener(OnPrerequisiteMet);
        commandQueue.Add(command);
        MessageQueue.InvokeAction(PushNextRequests);
        LagModule.CommandQueued();
        return true;
    }

    /// <summary>Whether a command with this path waits or is in flight.</summary>
    public bool ContainsCommand(string command) => commandQueue.ContainsCommand(command) || requestQueue.ContainsCommand(command);

    /// <inheritdoc cref="NetCommandQueue.IsLast"/>
    public bool IsLast(NetCommand command) => commandQueue.IsLast(command);

    /// <summary>Whether such a command waits or is in flight.</summary>
    public bool ContainsCommand(Predicate<NetCommand> match) => Find(match) != null;

    /// <summary>The first such command that waits or is in flight; null when there is none.</summary>
    public NetCommand? Find(Predicate<NetCommand> match) => commandQueue.Find(match) ?? requestQueue.Find(match);

    /// <summary>Refuses waiting commands that can never be sent, so that nobody waits for their answers.</summary>
    public void Refuse(Predicate<NetCommand> match, Error error)
    {
        foreach (NetCommand command in commandQueue.TakeAll(match))
        {
            Forget(command);
            new NetCommandRequest(requestId: 0, groupId: -1, command) { Error = error }.RequestFailed();
        }
    }

    /// <summary>Takes waiting commands back, as if they had never been given. False when there was none.</summary>
    public bool Withdraw(Predicate<NetCommand> match)
    {
        List<NetCommand> commands = commandQueue.TakeAll(match);
        commands.ForEach(Forget);
        return commands.Count > 0;
    }

    /// <summary>Forgets all commands and numbers; nobody who waits for an answer hears back.</summary>
    public void Reset()
    {
        commandQueue.Clear();
        requestQueue.Clear();
        requestQueue.ResetCallID();
        ForgetTroubles();
    }

    /// <summary>Puts what was in flight back in front, to be sent again; the numbers go on.</summary>
    public void SoftReset()
    {
        CancelRequests();
        ForgetTroubles();
    }

    /// <summary>
    /// Keeps commands back until <see cref="Ready"/>: one that reached the server right behind the login would be done there,
    /// and then be sent and done again.
    /// </summary>
    public void WaitForLink() => waitsForLink = true;

    /// <summary>Commands may flow.</summary>
    public void Ready()
    {
        waitsForLink = false;
        PushNextRequests();
    }

    public void Dispose()
    {
        retryTimer.Dispose();
        pollTimer.Dispose();
        Reset();
    }

    private void ForgetTroubles()
    {
        LagModule.Reset();
        retryInformation.Clear();
        networkErrorCount = 0;
    }

    /// <summary>Only on the main thread: commands change there while they wait.</summary>
    private void PushNextRequests()
    {
        if (!enabled || waitsForLink || delayCommands || requestQueue.IsFull())
            return;
        NetCommand[] commands = commandQueue.Get(requestQueue.Space());
        if (commands.Length == 0)
            return;
        int groupId = supportsCommandGroups ? requestQueue.CreateRequestGroupId() : -1;
        foreach (NetCommand command in commands)
        {
            if (!Send(command, NetCommandProtocol.Tcp, groupId))
                return;
        }
    }

    private bool Send(NetCommand command, NetCommandProtocol protocol, int groupId)
    {
        if (requestQueue.CreateRequest(command, groupId) is not { } request)
        {
            FrameworkLogger.Error("Command is already sending, ignoring command.");
            return false;
        }
        if (!protocolHandlers[protocol].Send(request))
        {
            requestQueue.Remove(request);
            request.Dispose();
            return false;
        }
        // Replies name whole seconds: the more of them there are to compare with, the closer the two clocks come.
        networkHandler.JsonResponseHandler.TriggerTimeSync();
        MessageQueue.InvokeGeneric(ref SendRequestEvent, request, new NetRequestEventArgs(request, protocol));
        return true;
    }

    private void OnPrerequisiteMet(object? sender, EventArgs args) => PushNextRequests();

    private void OnResponseReceived(object? sender, EventArgs args)
    {
        if (sender is not NetCommandRequest request)
            return;
        MessageQueue.Invoke(ReceiveRequestEvent, request);
        EndCommand(request);
        LagModule.CommandAnswered(request.GetRoundTrip());
    }

    private void OnResponseFailed(object? sender, EventArgs args)
    {
        if (!enabled || sender is not NetCommandRequest request)
            return;
        MessageQueue.Invoke(ReceiveRequestEvent, request);
        if (request.IsDesynced)
        {
            networkHandler.ThrowDesync(request.Error, false, request.GetApiCommand(), request.DesyncMessage);
            return;
        }
        CancelRequests();
        if (ErrorUtils.IsClientSafeError((int)request.Error))
            EndCommand(request);
        else
            Retry(request);
    }

    /// <summary>The command has had its answer and leaves the pipeline, and the next one goes out.</summary>
    private void EndCommand(NetCommandRequest request)
    {
        NetCommand command = request.NetCommand;
        networkErrorCount = 0;
        requestQueue.Remove(request);
        commandQueue.Remove(command);
        Forget(command);
        // The next one may wait for an id that the answer tells those who hear it after this.
        MessageQueue.InvokeAction(PushNextRequests);
    }

    private void Forget(NetCommand command)
    {
        retryInformation.Forget(command);
        command.ResponseFailed -= OnResponseFailed;
        command.ResponseReceived -= OnResponseReceived;
        command.Prerequisite?.RemoveListener(OnPrerequisiteMet);
        LagModule.CommandRemoved();
    }

    private void Retry(NetCommandRequest request)
    {
        if (!ErrorUtils.IsRetryError((int)request.Error))
            NetLogger.Warning($"This error is not a retry error, retrying anyway: {request.Error}");
        networkErrorCount = request.Error == Error.NetworkError ? networkErrorCount + 1 : 0;
        if (maxNetworkErrorRetries > 0 && networkErrorCount > maxNetworkErrorRetries)
        {
            string report = $"Command reached max retries: {request.GetApiCommand()}";
            NetLogger.Error(report);
            KelmLogger.Log(report, LogLevel.Warning, KelmCategory.Networking);
            request.Error = Error.ClientThirdPartyTimeout;
            EndCommand(request);
            return;
        }

        int attempt = retryInformation.AddRetry(request.NetCommand);
        if (attempt >= RetriesWorthATimeout)
        {
            MessageQueue.Invoke(CommandTimeoutEvent, request);
            attempt = 1;
        }
        NetLogger.Message($"Retrying net command... Attempt #{attempt}");
        if (delayCommands)
            return;
        delayCommands = true;
        retryTimer.Change(TimeSpan.FromMilliseconds(PollDelayMs), Timeout.InfiniteTimeSpan);
    }

    private void EndRetryDelay()
    {
        delayCommands = false;
        PushNextRequests();
    }

    /// <summary>Puts the commands in flight back in front of those that wait, in their order.</summary>
    private void CancelRequests()
    {
        NetCommandRequest[] requests = requestQueue.ClearProcessingRequests();
        for (int i = 0; i < requests.Length; i++)
            commandQueue.Insert(i, requests[i].NetCommand);
    }
}
