namespace Solvane.ClientFramework.Net;

/// <summary>
/// The client's one way to its server, made once for the whole run. Whoever has to give up on the current session says so
/// with <see cref="ThrowDesync(Error, bool, string?, string?)"/>.
/// </summary>
public sealed class NetworkHandler : IDisposable
{
    private IGameInformationProvider? provider;
    private volatile bool disposed;

    public NetworkHandler()
    {
        // The order decides who hears of a packet first: a reply must have ended its request before anyone else reads it.
        TcpHandler = new TcpHandler();
        JsonResponseHandler = new JsonResponseHandler(this);
        JsonResponseHandler.OnDesyncDelegate += (_, args) => ThrowDesync(args);
        JsonResponseHandler.OnDeauthenticateDelegate += Deauthenticate;
        CommandHandler = new NetCommandHandler(this);
        ConnectionHandler = new TcpConnectionStateHandler(this);
    }

    /// <summary>The session has ended and the game must start over.</summary>
    public event EventHandler<DesyncEventArgs>? DesyncEvent;

    public event EventHandler? ServerKickEvent;

    public event EventHandler? ServerShutdownEvent;

    public TcpHandler TcpHandler { get; }

    public TcpConnectionStateHandler ConnectionHandler { get; }

    public NetCommandHandler CommandHandler { get; }

    public JsonResponseHandler JsonResponseHandler { get; }

    /// <summary>Performs HTTP requests; disposed of together with this object.</summary>
    public IHttpHandler? HttpHandler { get; private set; }

    public TcpConnectionStateHandler GetConnectionStateHandler() => ConnectionHandler;

    public IGameInformationProvider? GetGameInformationProvider() => provider;

    public void SetGameInformationProvider(IGameInformationProvider newProvider) => provider = newProvider;

    public void SetHttpHandler(IHttpHandler handler) => HttpHandler = handler;

    /// <summary>Ends the session with the server, from any thread; listeners hear of it on the main thread.</summary>
    public void ThrowDesync(Error error, bool instantReload = false, string? command = null, string? message = null) =>
        ThrowDesync(new DesyncEventArgs(error, instantReload, 0, command, message));

    /// <inheritdoc cref="ThrowDesync(Error, bool, string?, string?)"/>
    public void ThrowDesync(bool instantReload, string? command, string? message) =>
        ThrowDesync(Error.FatalSyncError, instantReload, command, message);

    /// <summary>
    /// Tells the server what has changed about this device, such as its language. A link that has to come back tells it anyway.
    /// </summary>
    /// <param name="told">Called on the main thread when the server knows.</param>
    public void TellAboutDevice(Action told)
    {
        if (ConnectionHandler.GetConnectionState() != TcpConnectionState.Ready || provider is not { } client || HttpHandler is not { } http)
            return;
        // The answer's login code is for those who have to log in.
        HttpRequestData request = DeviceAuthentication.CreateRequest(client);
        request.ResponseEvent += (_, args) =>
        {
            if (args.Response.Result == NetworkResult.Success)
                told();
        };
        http.QueueHttpRequest(request);
    }

    /// <summary>Forgets the login; the next connection authenticates anew.</summary>
    public void Deauthenticate() => ConnectionHandler.DeAuthenticate();

    public void FireKickEvent(object? sender, EventArgs? args) => MessageQueue.Invoke(ServerKickEvent, sender, args);

    public void FireShutdownEvent(object? sender, EventArgs? args) => MessageQueue.Invoke(ServerShutdownEvent, sender, args);

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        ConnectionHandler.DisableTcp();
        CommandHandler.Dispose();
        HttpHandler?.Dispose();
        TcpHandler.Dispose();
        ConnectionHandler.Dispose();
    }

    private void ThrowDesync(DesyncEventArgs args)
    {
        ConnectionHandler.DisableTcp();
        ConnectionHandler.ForceCallHistoryClear();
        MessageQueue.InvokeGeneric(ref DesyncEvent, this, args);
    }
}
