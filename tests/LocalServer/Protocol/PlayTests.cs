/*
 * Runs the client's real NetworkHandler against a real GameServer and checks that commands are
 * done once, and that events and refusals reach the player, through lost replies, broken links and
 * restarts. Client and server share the host's clock, so time passes only when Wait moves it, and
 * the client gets on only while frames run. A test therefore queues something, steps frames until
 * a condition holds, and then compares the reply with the count in the store. InitializeAsync
 * starts the server and begins to connect before a test body runs.
 */
using static Solvane.ClientFramework.Net.TcpConnectionState;

namespace Solvane.LocalServer.Tests;

/// <summary>The client's own link against the server, both in stepped time.</summary>
[Collection("The log of the process")]
public sealed class PlayTests : IAsyncLifetime
{
    private readonly TempFolder folder = new();
    private readonly FrameworkHost host = new();
    private readonly NetworkHandler client = new();
    /// <summary>
    /// Gathers the errors with which the client gave up a session, in the order they came.
    /// </summary>
    private readonly List<Error> desyncs = [];
    /// <summary>
    /// Holds events as they arrive, repeats included, so one event that is sent twice stands here
    /// twice.
    /// </summary>
    private readonly List<JsonData> events = [];
    private GameServer server = null!;

    public async Task InitializeAsync()
    {
        // Port 0 leaves the choice to the system, so the address is known only after the start.
        // The device below is given that address once and keeps it.
        server = await StartServerAsync(0, 0);
        client.SetHttpHandler(new PlainHttp());
        client.SetGameInformationProvider(new TestDevice(server.Address));
        client.DesyncEvent += (_, args) => desyncs.Add(args.Error);
        // Listening begins before StartConnect, so that no early packet is missed. Packets without
        // events add nothing.
        client.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Json)!.PacketReceived += (_, args) =>
            events.AddRange(((JsonEventArgs)args).Json.Get("data").Get("events")?.Items.OfType<JsonData>() ?? []);
        client.ConnectionHandler.StartConnect();
    }

    public async Task DisposeAsync()
    {
        // The client goes first, so that it doesn't try to come back to a stopped server. The
        // host's clock and the data folder are still in use by the server, so they go after it.
        client.Dispose();
        await server.DisposeAsync();
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_command_changes_the_world_and_its_event_comes_until_it_is_acknowledged()
    {
        Until(Ready);
        Assert.Equal(1, Count());
        FrameworkHost.FramesUntil(() => events.Count == 1);
        // The event stays unacknowledged while 20 seconds pass, which makes the server send it
        // again under the same key.
        Wait(20);
        FrameworkHost.FramesUntil(() => events.Count >= 2);
        Assert.Equal((string)events[0]["key"], (string)events[1]["key"]);

        Call("/event/acknowledge", $"event_keys%5B%5D={(string)events[0]["key"]}");
        Assert.Empty(server.Change(store => store.Events.Waiting(1)));
    }

    [Fact]
    public void A_command_whose_link_breaks_is_done_once_and_answered_on_the_next_link()
    {
        Until(Ready);
        // The server does the command but its reply is dropped. Done reaches 1 while the client
        // still waits.
        server.Switches.RepliesToLose = 1;
        Func<NetCommandRequest?> command = Queue(CountUp.At);
        FrameworkHost.FramesUntil(() => Done == 1);

        client.TcpHandler.Connection.Disconnect(TcpDisconnectReason.ConnectionDropped);
        Until(Disconnected);
        Wait(0.5);

        FrameworkHost.FramesUntil(() => command() != null);
        // The reply says 1 and the next count says 2. Had the command been done again on the new
        // link, these would be higher.
        Assert.Equal(1, Result(command()!));
        Assert.Equal(2, Count());
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 35)]
    public void A_command_whose_reply_is_lost_or_late_is_done_once(int lost, int delay)
    {
        Until(Ready);
        server.Switches.RepliesToLose = lost;
        server.Switches.ReplyDelay = TimeSpan.FromSeconds(delay);
        // Taken before the command is queued, so that a later rise shows that something has begun
        // to wait on the clock.
        int waits = host.Clock.Waits;
        Func<NetCommandRequest?> command = Queue(CountUp.At);
        FrameworkHost.FramesUntil(() => Done == 1 && client.CommandHandler.GetRequestQueue().GetByRequestId(1)!.GetSentTime() > 0);
        // The server begins to hold the reply back right after it has done the command.
        FrameworkHost.FramesUntil(() => delay == 0 || host.Clock.Waits > waits);

        // Together 36 seconds, just past the delay of 35: after the first step a late reply is
        // still held back, after the second it is due.
        Wait(31);
        Wait(5);

        FrameworkHost.FramesUntil(() => command() != null);
        // The count below is a command, too, and its reply would otherwise be held back on a clock
        // that nobody moves.
        server.Switches.ReplyDelay = TimeSpan.Zero;
        Assert.Equal(1, Result(command()!));
        Assert.Equal(2, Count());
        Assert.Empty(desyncs);
    }

    [Fact]
    public async Task A_server_that_was_away_for_a_moment_goes_on_with_the_same_game()
    {
        Until(Ready);
        server.Switches.RepliesToLose = 1;
        Func<NetCommandRequest?> command = Queue(CountUp.At);
        FrameworkHost.FramesUntil(() => Done == 1);

        // The client knows only the first address, so the new server has to take the same HTTP
        // port. The link port may be another one.
        int httpPort = new Uri(server.Address).Port;
        await server.DisposeAsync();
        Until(Disconnected);
        server = await StartServerAsync(httpPort, 0);
        Wait(0.5);

        FrameworkHost.FramesUntil(() => command() != null);
        // The new server shares only the folder and the clock with the old one, so the result of 1
        // must come from what was stored.
        Assert.Equal(1, Result(command()!));
    }

    [Fact]
    public void Players_hear_why_they_are_sent_away()
    {
        Until(Ready);
        server.Kick();
        Until(Disconnected);
        Assert.Equal("kick", (string)events.Single()["type"]);

        // The client comes back by itself after a kick, once half a second has passed.
        Wait(0.5);
        Until(Ready);
        server.AnnounceShutdown();
        Until(Disconnected);
        Assert.Equal("shutdown", (string)events.Last()["type"]);
    }

    [Fact]
    public void Maintenance_and_a_needed_update_end_the_session_and_keep_the_player_out()
    {
        Until(Ready);
        server.Switches.Maintenance = true;
        Queue(CountUp.At);
        FrameworkHost.FramesUntil(() => desyncs.Count == 1 && State == Disconnected);
        client.ConnectionHandler.StartConnect();
        // More than two errors may arrive while frames run, so only the first two are compared.
        FrameworkHost.FramesUntil(() => desyncs.Count >= 2 && State == Disconnected);
        Assert.Equal([Error.Maintenance, Error.Maintenance], desyncs[..2]);

        server.Switches.Maintenance = false;
        server.Switches.RequiredClientVersion = "v99";
        // Clearing the list makes the first entry belong to the attempt that follows.
        desyncs.Clear();
        client.ConnectionHandler.StartConnect();
        FrameworkHost.FramesUntil(() => desyncs.Count > 0 && State == Disconnected);
        Assert.Equal(Error.UpdateRequired, desyncs[0]);
        // The command queued during maintenance was refused, and not done later either.
        Assert.Equal(0, Done);
    }

    private TcpConnectionState State => client.ConnectionHandler.GetConnectionState();

    /// <summary>How often the server has done the counting command.</summary>
    private long Done => server.Change(store => CountUp.Read(store, 1));

    private static int Result(NetCommandRequest request) => (int)JsonPath.ResultPath.Get(request.JsonData);

    /// <summary>
    /// Folder and clock stay the same from one start to the next, which lets a restarted server go
    /// on with the old data. The second assembly brings in CountUp, a command of the tests.
    /// </summary>
    private Task<GameServer> StartServerAsync(int httpPort, int linkPort) => GameServer.StartAsync(new ServerOptions
    {
        DataFolder = folder.Path,
        HttpPort = httpPort,
        LinkPort = linkPort,
        Clock = host.Clock,
        CommandAssemblies = [typeof(CommandHandler).Assembly, typeof(CountUp).Assembly],
    });

    private void Until(TcpConnectionState state) => FrameworkHost.FramesUntil(() => State == state);

    /// <summary>
    /// Moves the clock and runs a single frame. What follows from it may need more frames, so
    /// callers go on with Until or FramesUntil.
    /// </summary>
    private void Wait(double seconds)
    {
        host.Clock.Advance(TimeSpan.FromSeconds(seconds));
        FrameworkHost.Frame();
    }

    /// <summary>Returns where the answered request will be.</summary>
    private Func<NetCommandRequest?> Queue(string path, string parameters = "")
    {
        // Stays null until the reply comes, and the returned function reads it anew at each call,
        // so it can be polled while frames run.
        NetCommandRequest? answered = null;
        var command = new NetCommand(path, parameters);
        Assert.True(client.CommandHandler.QueueCommand(command));
        command.ResponseReceived += (request, _) => answered = (NetCommandRequest)request!;
        return () => answered;
    }

    private NetCommandRequest Call(string path, string parameters = "")
    {
        Func<NetCommandRequest?> command = Queue(path, parameters);
        FrameworkHost.FramesUntil(() => command() != null);
        return command()!;
    }

    /// <summary>
    /// Counting is itself a command and adds one: after one earlier command it gives 2. Done reads
    /// the store and changes nothing.
    /// </summary>
    private int Count() => Result(Call(CountUp.At));
}
