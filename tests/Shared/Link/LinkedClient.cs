using System.Net;
using System.Net.Sockets;

namespace Solvane.Tests;

/// <summary>
/// The client's side of the link in stepped time, against a server that the test plays line by line.
/// </summary>
/// <example><code>
/// using var client = new LinkedClient();
/// LinkPeer server = client.LogIn();
/// client.Send("/city/build");
/// Assert.Equal("call 1 /city/build", client.Read(server));
/// </code></example>
public sealed class LinkedClient : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<LinkPeer> peers = [];

    public LinkedClient()
    {
        listener.Start();
        Network.SetGameInformationProvider(new TestDevice("http://server"));
        Network.SetHttpHandler(Http);
        Network.DesyncEvent += (_, args) => Desyncs.Add(args);
        Network.ConnectionHandler.StateChangeEvent += (_, args) =>
        {
            States.Add(args.State);
            LastReason = args.Reason;
        };
    }

    public FrameworkHost Host { get; } = new();

    public FakeTransport Http { get; } = new();

    public NetworkHandler Network { get; } = new();

    public List<DesyncEventArgs> Desyncs { get; } = [];

    /// <summary>Every state that the link went through.</summary>
    public List<TcpConnectionState> States { get; } = [];

    public TcpDisconnectReason LastReason { get; private set; }

    public TcpConnectionState State => Network.ConnectionHandler.GetConnectionState();

    /// <summary>Lets the waiting device authentication succeed and name this server, or the one given.</summary>
    public void Authenticate(string? server = null) => Http.Answer(new JsonData
    {
        [LinkWords.Type] = LinkWords.Success,
        [LinkWords.Data] = new JsonData { [LinkWords.Server] = server ?? listener.LocalEndpoint.ToString(),
            [LinkWords.LoginCode] = "code" },
    }.ToJson());

    /// <summary>Lets the device authentication succeed, unless it did, and takes the connection; no greeting yet.</summary>
    public LinkPeer Accept()
    {
        if (State != TcpConnectionState.Connecting)
        {
            FrameworkHost.FramesUntil(() => Http.Waiting.Count > 0);
            Authenticate();
        }
        Task<TcpClient> connection = listener.AcceptTcpClientAsync();
        FrameworkHost.FramesUntil(() => connection.IsCompleted && State != TcpConnectionState.Connecting);
        var peer = new LinkPeer(connection.Result);
        peers.Add(peer);
        return peer;
    }

    /// <summary>Connects, greets and reads the login line.</summary>
    public LinkPeer Greet(out string login)
    {
        LinkPeer peer = Accept();
        peer.Send("""{"version":"1"}""");
        login = Read(peer);
        return peer;
    }

    /// <summary>Goes the whole way to a link that is ready.</summary>
    public LinkPeer LogIn()
    {
        if (State == TcpConnectionState.Disconnected && !Network.ConnectionHandler.IsEnabled())
            Network.ConnectionHandler.StartConnect();
        LinkPeer peer = Greet(out _);
        peer.Send("""{"type":"success"}""");
        FrameworkHost.FramesUntil(() => State == TcpConnectionState.Ready);
        return peer;
    }

    /// <summary>Queues a command and notes how it ends: "done", or the name of its error.</summary>
    public List<string> Send(string command, string parameters = "", bool recoverable = false)
    {
        var ends = new List<string>();
        var queued = new NetCommand(command, parameters, recoverable);
        Assert.True(Network.CommandHandler.QueueCommand(queued));
        queued.ResponseReceived += (_, _) => ends.Add("done");
        queued.ResponseFailed += (sender, _) => ends.Add(((NetCommandRequest)sender!).Error.ToString());
        return ends;
    }

    /// <summary>The next line that the client sends, while its frames go on.</summary>
    public string Read(LinkPeer server)
    {
        Task<string?> line = server.ReadAsync();
        FrameworkHost.FramesUntil(() => line.IsCompleted);
        return line.Result ?? throw new IOException("The client ended the link.");
    }

    /// <summary>Lets time pass and its timers run.</summary>
    public void Wait(int milliseconds)
    {
        Host.Clock.Advance(TimeSpan.FromMilliseconds(milliseconds));
        FrameworkHost.Frame();
    }

    public void Dispose()
    {
        Network.Dispose();
        listener.Dispose();
        foreach (LinkPeer peer in peers)
            peer.Dispose();
        Host.Dispose();
    }
}
