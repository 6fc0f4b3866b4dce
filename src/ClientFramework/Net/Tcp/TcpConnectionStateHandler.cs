namespace Solvane.ClientFramework.Net;

/// <summary>
/// Takes the client from no link to one on which commands flow: authenticate over HTTP, connect, wait for the greeting, log in.
/// Brings the link back after every loss, until <see cref="DisableTcp"/>.
/// </summary>
public sealed class TcpConnectionStateHandler : IDisposable
{
    private const int ConnectionRetryDelay = 500;

    /// <summary>A server that has taken the connection has so long to greet, and as long again to answer the login.</summary>
    private const int AnswerTimeout = 30000;

    /// <summary>After a sleep the server has so long to give a sign of life.</summary>
    private const int SignTimeout = 5000;

    /// <summary>A network that is gone has so long to come back: the server does no order as of an earlier moment than that.</summary>
    private const int LongestAbsence = 30000;

    private readonly NetworkHandler networkHandler;
    private readonly TcpConnection connection;
    private readonly ITcpPacketFilter packets;
    private readonly System.Threading.ITimer answerTimer;
    private readonly Lock timerLock = new();
    private System.Threading.ITimer? retryTimer;
    private DeviceAuthentication? server;
    private volatile string? loginCode;

    /// <summary>The code of the login with which the player has begun.</summary>
    private string? begunWith;

    private volatile TcpConnectionState state;
    private volatile bool authenticated;
    private volatile bool restoreConnection;

    /// <summary>What the link comes up with; null once it was switched off. Whatever answers another one is late.</summary>
    private volatile HttpRequestData? authentication;

    private volatile bool forceHistoryClear;
    private volatile bool disposed;
    private long lostTime;

    public TcpConnectionStateHandler(NetworkHandler networkHandler)
    {
        this.networkHandler = networkHandler;
        connection = networkHandler.TcpHandler.Connection;
        packets = networkHandler.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Json)!;
        networkHandler.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Ping)!.PacketReceived += OnPing;
        connection.ConnectedEvent += OnConnectedEvent;
        connection.DisconnectedEvent += OnDisconnectedEvent;
        connection.DeauthenticateEvent += (_, _) => DeAuthenticate();
        answerTimer = TimerManager.Clock.CreateTimer(_ => GiveUp(state), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    /// <summary>Raised on the main thread, with the new state as sender.</summary>
    public event EventHandler<TcpConnectionStateEventArgs>? StateChangeEvent;

    /// <summary>The game begins anew by itself, and its player may be elsewhere. False again once it has.</summary>
    public bool IsUnattended { get; set; }

    /// <summary>The server has yet to show that it is still there.</summary>
    public bool IsProbing { get; private set; }

    public TcpConnectionState GetConnectionState() => state;

    /// <summary>Begins to connect, or begins anew.</summary>
    public void StartConnect()
    {
        lock (timerLock)
        {
            if (retryTimer != null)
                return;
        }
        if (state == TcpConnectionState.Ready)
        {
            NetLogger.Warning("Connection is already ready");
        }
        else if (state != TcpConnectionState.Disconnected)
        {
            if (connection.IsConnected())
            {
                networkHandler.ThrowDesync(Error.ClientNotDisconnected);
                NetLogger.Warning("Connection was not disconnected");
                return;
            }
            state = TcpConnectionState.Disconnected;
        }
        Auth();
    }

    /// <summary>Whether a lost link comes back on its own.</summary>
    public bool IsEnabled() => restoreConnection;

    /// <summary>Closes the link for good, from any thread; only <see cref="StartConnect"/> brings it back.</summary>
    public void DisableTcp()
    {
        authentication = null;
        restoreConnection = false;
        CancelRetry();
        networkHandler.CommandHandler.SetEnabled(false);
        connection.Disconnect(TcpDisconnectReason.ConnectionDisabled);
    }

    /// <summary>Stores what a device authentication gives.</summary>
    public void Authenticate(string host, int port, string code)
    {
        server = new DeviceAuthentication(host, port, code);
        loginCode = code;
        authenticated = true;
    }

    public void DeAuthenticate()
    {
        authenticated = false;
        loginCode = null;
    }

    /// <summary>Makes the next connection start without the commands and numbers of this one.</summary>
    public void ForceCallHistoryClear() => forceHistoryClear = true;

    /// <summary>
    /// The computer has slept, and a link of before may be dead: the network is another one, or the server has given it up. Nobody would
    /// say so for half a minute, in which the game could no longer tell what it was ordered.
    /// </summary>
    public void Probe()
    {
        if (state is not (TcpConnectionState.Connected or TcpConnectionState.LoginRequest or TcpConnectionState.Ready))
            return;
        answerTimer.Change(TimeSpan.FromMilliseconds(SignTimeout), Timeout.InfiniteTimeSpan);
        // Before, the greeting or the answer to the login is awaited already.
        if (state != TcpConnectionState.Ready)
            return;
        IsProbing = true;
        networkHandler.TcpHandler.PacketWriter.Add(new TcpPacket(LinkWords.Ping));
    }

    public void Dispose()
    {
        disposed = true;
        answerTimer.Dispose();
        CancelRetry();
    }

    private void SetState(TcpConnectionState newState, TcpDisconnectReason reason = TcpDisconnectReason.None)
    {
        bool changed = state != newState;
        (state, IsProbing) = (newState, false);
        bool isAsking = newState is TcpConnectionState.Connected or TcpConnectionState.LoginRequest;
        answerTimer.Change(isAsking ? TimeSpan.FromMilliseconds(AnswerTimeout) : Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        NetLogger.Message(newState.ToString());
        if (changed)
            MessageQueue.InvokeGeneric(ref StateChangeEvent, newState, new TcpConnectionStateEventArgs(newState, reason));
    }

    /// <summary>The answer may still come before the main thread hears of this.</summary>
    private void GiveUp(TcpConnectionState asking) => MessageQueue.InvokeAction(() =>
    {
        if (disposed || state != asking)
            return;
        NetLogger.Warning($"The server has not answered in time: {asking}");
        connection.Disconnect(TcpDisconnectReason.TimeOut);
    });

    /// <summary>Only the answer counts: the server's own pings may have come before the sleep.</summary>
    private void OnPing(object? sender, EventArgs args)
    {
        if (!IsProbing || args is not PingEventArgs { Ping: false })
            return;
        IsProbing = false;
        answerTimer.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    private void WarnUnless(TcpConnectionState expected)
    {
        if (state != expected)
            NetLogger.Warning($"State is not {expected}, is {state} instead.");
    }

    private void Auth()
    {
        if (disposed)
            return;
        SetState(TcpConnectionState.Authenticating);
        if (networkHandler.GetGameInformationProvider() is not { } client || networkHandler.HttpHandler is not { } http)
        {
            NetLogger.Error("Cannot authenticate without an HTTP handler and the game's information.");
            networkHandler.ThrowDesync(Error.ClientUnableToConnect);
            return;
        }
        HttpRequestData request = DeviceAuthentication.CreateRequest(client);
        authentication = request;
        request.ResponseEvent += AuthResponseReceived;
        http.QueueHttpRequest(request);
    }

    private void AuthResponseReceived(object? sender, HttpEventArgs args)
    {
        if (disposed || sender != authentication)
            return;
        if (state != TcpConnectionState.Authenticating)
        {
            NetLogger.Warning("Not authenticating");
            return;
        }
        JsonData? answer = args.Response.Result == NetworkResult.Success ? JsonUtils.ConvertToJsonData(HttpEventArgs.GetText(args)) : null;
        if (answer == null && restoreConnection && TimerManager.GetClientTimeMilliseconds() - lostTime < LongestAbsence)
        {
            ComeBackLater(TcpDisconnectReason.UnableToConnect);
            return;
        }
        if (answer != null
            && networkHandler.JsonResponseHandler.HandleResponse(answer) is { Success: true }
            && DeviceAuthentication.Read(answer) is { } known)
        {
            Authenticate(known.Host, known.Port, known.LoginCode);
            Connect();
            return;
        }
        networkHandler.ThrowDesync(Error.ClientUnableToConnect);
    }

    private void Connect()
    {
        restoreConnection = true;
        lock (timerLock)
        {
            if (retryTimer != null)
                return;
        }
        if (!authenticated)
            NetLogger.Error("Called connect, but we are not authenticated! Need to call /auth/device/ first!");
        networkHandler.CommandHandler.WaitForLink();
        ResetCommands();
        if (server is not { Host.Length: > 0 })
        {
            NetLogger.Error("Server data not set.");
            networkHandler.ThrowDesync(Error.ClientUnableToConnect);
            return;
        }
        if (connection.Connect(server.Host, server.Port) || connection.IsDisposed)
        {
            Expect(OnVersionResponse);
            SetState(TcpConnectionState.Connecting);
            return;
        }
        NetLogger.Warning("Already connected, logging in.");
        SetState(TcpConnectionState.Connected);
        Login();
    }

    private void ResetCommands()
    {
        if (forceHistoryClear)
        {
            forceHistoryClear = false;
            networkHandler.CommandHandler.Reset();
        }
        else
        {
            networkHandler.CommandHandler.SoftReset();
        }
    }

    private void OnConnectedEvent(object? sender, TcpConnectedEventArgs args)
    {
        if (disposed)
            return;
        WarnUnless(TcpConnectionState.Connecting);
        SetState(TcpConnectionState.Connected);
    }

    private void OnVersionResponse(object? sender, EventArgs args)
    {
        if (disposed)
            return;
        WarnUnless(TcpConnectionState.Connected);
        JsonData? json = (args as JsonEventArgs)?.Json;
        if (json.Get(LinkWords.Version) is { IsText: true })
        {
            Ignore(OnVersionResponse);
            Login();
            return;
        }
        if (json != null)
        {
            var response = new JsonResponse(json);
            if (response.Success || response.Error != Error.None || response.IsPush)
            {
                string kind = response.Type == LinkWords.EventPacket ? "event" : "command";
                NetLogger.Warning($"Received {kind} response as version response, ignoring...");
                return;
            }
            NetLogger.Warning("Not a valid version response");
        }
        Ignore(OnVersionResponse);
        networkHandler.ThrowDesync(Error.ClientInvalidServerResponse);
    }

    private void Login()
    {
        if (string.IsNullOrEmpty(loginCode))
        {
            NetLogger.Error("Invalid login code");
            networkHandler.ThrowDesync(Error.ClientInvalidServerResponse);
            return;
        }
        var login = new HttpPostParamBuilder();
        login.AddParam(LinkWords.LoginCode, loginCode);
        NetCommandProcessQueue requests = networkHandler.CommandHandler.GetRequestQueue();
        login.AddParam(LinkWords.New, requests.IsNew());
        if (requests.IsNew())
        {
            begunWith = loginCode;
            if (IsUnattended)
                login.AddParam(LinkWords.Unattended, true);
        }

        if (requests.LastAnswered > 0)
        {
            // Without it the server could take a new order for the last one again, whose reply it does not know to have arrived.
            login.AddParam(LinkWords.Answered, requests.LastAnswered);
            // Two computers have the same device if the game's folder was copied from one to the other.
            login.AddParam(LinkWords.BegunWith, begunWith);
        }

        Expect(OnLoginResponse);
        networkHandler.TcpHandler.PacketWriter.Add(new TcpPacket($"{LinkWords.Login} {login}"));
        SetState(TcpConnectionState.LoginRequest);
    }

    private void OnLoginResponse(object? sender, EventArgs args)
    {
        if (disposed)
            return;
        JsonData? json = (args as JsonEventArgs)?.Json;
        // Whatever the server tells meanwhile is no answer, and taking it for one would leave the login hanging.
        if (json != null && (new JsonResponse(json).IsPush || json.Get(LinkWords.Data).Get(LinkWords.RequestId) != null))
            return;
        Ignore(OnLoginResponse);
        if (state == TcpConnectionState.Ready && connection.IsConnected())
        {
            NetLogger.Warning("Connection is already ready");
            return;
        }
        WarnUnless(TcpConnectionState.LoginRequest);
        if (json == null)
        {
            NetLogger.Error("Invalid login response");
            networkHandler.ThrowDesync(Error.ClientInvalidServerResponse);
            return;
        }
        JsonResponse response = networkHandler.JsonResponseHandler.HandleResponse(json)!;
        if (!response.Success)
            HandleLoginError(response.Error);
        else if (authentication != null)
            BecomeReady();
    }

    private void BecomeReady()
    {
        loginCode = null;
        SetState(TcpConnectionState.Ready);
        ResetCommands();
        networkHandler.CommandHandler.SetEnabled(true);
        networkHandler.CommandHandler.Ready();
    }

    private void HandleLoginError(Error error)
    {
        if (error == Error.RetryRequest && connection.IsConnected())
            Login();
        else if (error == Error.RetryRequest)
            NetLogger.Warning("Received a retry request, but no longer connected.");
        else if (error == Error.None)
            networkHandler.ThrowDesync(Error.ClientInvalidServerResponse);
        else if (error == Error.NetworkError || ErrorUtils.IsClientSafeError((int)error))
            networkHandler.ThrowDesync(error);
        // The reply handler has ended the session for every other error.
    }

    private void OnDisconnectedEvent(object? sender, TcpDisconnectedEventArgs args)
    {
        if (disposed)
            return;
        Ignore(OnVersionResponse);
        Ignore(OnLoginResponse);
        if (state == TcpConnectionState.Ready)
            lostTime = TimerManager.GetClientTimeMilliseconds();
        // Whoever is refused at once is in no other network. With a connection left over from each attempt, few would take all places.
        if (state == TcpConnectionState.Ready || args.Reason == TcpDisconnectReason.TimeOut)
            networkHandler.HttpHandler?.ForgetConnections();
        ComeBackLater(args.Reason);
    }

    private void ComeBackLater(TcpDisconnectReason reason)
    {
        SetState(TcpConnectionState.Disconnected, reason);
        lock (timerLock)
        {
            // On the main thread nobody can switch the link off between the look at it and the next attempt.
            if (restoreConnection)
            {
                retryTimer ??= TimerManager.Clock.CreateTimer(
                    _ => MessageQueue.InvokeAction(RetryConnectCallback), null,
                    TimeSpan.FromMilliseconds(ConnectionRetryDelay), Timeout.InfiniteTimeSpan);
            }
        }
    }

    private void RetryConnectCallback()
    {
        CancelRetry();
        if (!disposed && restoreConnection && state == TcpConnectionState.Disconnected)
            StartConnect();
    }

    private void CancelRetry()
    {
        lock (timerLock)
        {
            retryTimer?.Dispose();
            retryTimer = null;
        }
    }

    private void Expect(EventHandler listener)
    {
        packets.PacketReceived -= listener;
        packets.PacketReceived += listener;
    }

    private void Ignore(EventHandler listener) => packets.PacketReceived -= listener;
}
