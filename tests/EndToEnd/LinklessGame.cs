using Microsoft.Extensions.Time.Testing;
using Solvane.Engine;
using Solvane.LocalServer;
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// The client's whole session and the server on one thread, without link and scenes between and around them. Time jumps from one event to
/// the next, so weeks pass in seconds, and always in the same order.
/// </summary>
internal sealed class LinklessGame : IDisposable
{
    private const long Minute = 60;

    /// <summary>Whom the server takes for the signed-in player.</summary>
    private const long Uid = 1;

    private readonly TempFolder folder = new();
    private readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly HeadlessHost host;
    private readonly GameStore store;
    private readonly CallRunner runner;
    private readonly GameManager manager;
    private readonly RecordJson writer;
    private readonly Func<Action, bool> pool = WorkerPool.Queue;
    private readonly Queue<NetCommandRequest> sent = new();
    private long lastEvent;
    private long nextEnd = long.MaxValue;
    private long nextMarch = long.MaxValue;

    public LinklessGame()
    {
        EngineLog.Written += Keep;
        WorkerPool.Queue = _ => false;
        Luck.Dice = new Random(1);
        host = HeadlessHost.Start(content: Repository.Content, data: folder.File("device"));
        var design = new GameDesign(new ContentFiles(Repository.Content));
        World = new GameWorld(design);
        store = new GameStore(folder.File("server"), clock, World.Unvisited.Enter);
        store.Change(change => World.FoundRealms(change, seed: 1));
        World.NextEndChanged += (player, time) => nextEnd = player == Uid ? time : nextEnd;
        World.NextMarchChanged += time => nextMarch = time;
        runner = new CallRunner(store, World, new CommandTable([typeof(CommandHandler).Assembly]), new ServerSwitches());

        // Nothing is ever late here, so the time of the link stands still.
        TimerManager.Clock = new FakeTimeProvider(clock.GetUtcNow());
        manager = CreateManager();
        manager.GetNetworkHandler().CommandHandler.SendRequestEvent += (request, _) => sent.Enqueue((NetCommandRequest)request!);
        TimerManager.Clock = clock;
        writer = new RecordJson(manager.GetMoldManager()!);
        EnterAt(Now);
    }

    public GameWorld World { get; }

    public long Now => store.Now;

    /// <summary>What the client has logged as a warning or worse since the last look.</summary>
    public List<string> Troubles { get; } = [];

    /// <summary>Lets time pass on both sides.</summary>
    public void PassTo(long time)
    {
        while (Now < time)
        {
            WakeServerWhenDue();
            long minute = Now - (Now % Minute) + Minute;
            long next = Math.Max(Now + 1, Math.Min(Math.Min(time, minute), Math.Min(FindNextTimer(), Math.Min(nextEnd, nextMarch))));
            clock.Advance(TimeSpan.FromSeconds(next - Now));
            TimerManager.Instance()!.EndWhatIsDue();
            Settle();
            WakeServerWhenDue();
        }
    }

    /// <summary>Runs a task up to the server's answer.</summary>
    /// <returns>Whether both sides have agreed to it.</returns>
    public bool Do(BaseTask task)
    {
        bool isAgreed = false;
        task.RequestReceivedEvent.Add((_, _) => isAgreed = true);
        if (!task.Execute())
            return false;
        Settle();
        return isAgreed;
    }

    /// <summary>Does something to the world that no command of the player does.</summary>
    public void Change(Action<StoreChange> work)
    {
        store.Change(change => { work(change); return true; }, out PushList pushes);
        Deliver(pushes);
        Settle();
    }

    /// <summary>Where the two sides do not have the same player, inbox or alliance.</summary>
    public IEnumerable<string> FindDifferences()
    {
        JsonData server = ReadPlayer();
        if ((long)server["last_accessed_ts"] < Now)
        {
            WakeServer();
            server = ReadPlayer();
        }

        Player player = Player.GetCurrentPlayer()!;
        PlayerMold own = player.ToDocument();
        AllianceMold? alliance = own._alliance;
        (own.notifications, own._alliance) = (null, null);
        JsonData client = writer.Write(own);
        (client["power"], client["core_level"]) = (player.Power, player.GetHomeLevel());
        return JsonDifference.Find(server, client, IsToldToOthers)
            .Concat(CompareInbox(player.notifications))
            .Concat(CompareAlliance(alliance));
    }

    public void Dispose()
    {
        manager.Dispose();
        GameClient.SetManager(null);
        MoldManager.Install(null, null);
        FrameworkHost.Frame();
        store.Dispose();
        host.Dispose();
        EngineLog.Written -= Keep;
        WorkerPool.Queue = pool;
        Luck.Dice = Random.Shared;
        TimerManager.Clock = TimeProvider.System;
        folder.Dispose();
    }

    /// <summary>The server notes some things about players for those who look them up. Their own clients know better.</summary>
    private static bool IsToldToOthers(string path) =>
        path.StartsWith("._alliance_", StringComparison.Ordinal) || path == ".last_accessed_ts" || path.Contains("._station_");

    /// <summary>What clients learn of an alliance only when they look it up, or what is summed up only then.</summary>
    private static bool IsToldWhenAsked(string path) => path is ".alliance._power" or ".alliance.territory"
        || path.StartsWith(".alliance.challenge_positions", StringComparison.Ordinal)
        || (path.StartsWith(".alliance.help_requests", StringComparison.Ordinal) && path.EndsWith(".created_ts", StringComparison.Ordinal));

    private static GameManager CreateManager()
    {
        var created = new GameManager();
        FrameworkLogger.Instance().SetLogger(new EngineLogger());
        created.SetLogger(new EngineLogger());
        var client = new GameInformation(new ServerEnvironment(ServerType.Live, "http://server", "live", "1"));
        client.SetGameManager(created);
        created.SetGameInformationProvider(client);
        created.SetGameSessionHandler(new GameSessionHandler());
        (MoldManager documents, MoldManager own) = EngineLoader.InstallDocuments(created, () => Read("objectives.json"));
        GameClient.SetManager(created);
        own.SetSchema(SchemaParser.Parse(Read("client_schema.json")), 1);
        own.ParseMolds(System.Text.Encoding.UTF8.GetBytes(Read("client_molds.json")));
        documents.SetSchema(SchemaParser.Parse(Read("schema.json")), 1);
        documents.ParseMolds(System.Text.Encoding.UTF8.GetBytes(Read("molds.json")));
        return created;
    }

    private static string Read(string name) => File.ReadAllText(Path.Combine(Repository.Content, "data", name));

    /// <summary>Does what the steps of loading do. Until then the game is closed, and the server sleeps.</summary>
    public void EnterAt(long time)
    {
        manager.StartGame();
        clock.Advance(TimeSpan.FromSeconds(time - Now));
        Load();
    }

    /// <summary>Loads the player anew into the running session.</summary>
    public void Load()
    {
        CoreGameSession session = manager.GetGameSession()!;
        TimerManager.Instance()!.SetServerTime(Now);
        session.SetServerConfig(World.Design.Config);
        Player player = manager.GetMoldManager()!.ParsePlayer<PlayerMold>(store.Change(change => World.TakeSnapshot(change, Uid)))!;
        player.EarlyInit();
        session.SetPlayer(player);
        manager.GetInstanceManager()!.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap =
            WorldMap.Load(File.ReadAllBytes(Path.Combine(Repository.Content, "data", "generic.bytes")));
        session.SceneChanged(FakeService.Of<IScene>((nameof(IScene.GetState), SceneState.Game)));
        Settle();
        Assert.True(session.IsPlayerInitialised());
        // The server sends again what nobody has acknowledged.
        lastEvent = 0;
        Deliver();
        Settle();
    }

    private IEnumerable<string> CompareInbox(List<Notification> inbox)
    {
        List<string> server = store.Change(change => change.Notifications.Read(WireWords.Player, Uid)).ConvertAll(one => one.Json);
        // Who starts the game again finds no more than the newest entries.
        string[] client = [.. inbox.TakeLast(Inbox.Room).Select(one => one.ToJson())];
        return server.SequenceEqual(client) ? [] : JsonDifference.Find(Parse(server), Parse(client), _ => false, ".notifications");

        static JsonData Parse(IEnumerable<string> entries) => JsonData.NewArray(entries.Select(one => JsonData.Parse(one)));
    }

    private IEnumerable<string> CompareAlliance(AllianceMold? client)
    {
        if (client == null)
            return [];
        client.notifications = null;
        JsonData? server = store.Change(change => change.Documents.Read(Alliances.Kind, client.uid));
        return JsonDifference.Find(server, writer.Write(client), IsToldWhenAsked, ".alliance");
    }

    private JsonData ReadPlayer() => store.Change(change => change.Documents.Read(WireWords.Player, Uid)!);

    private long FindNextTimer()
    {
        long next = long.MaxValue;
        foreach (ITimer timer in TimerManager.Instance()!.GetTimers())
        {
            if (!timer.IsCompleted())
                next = Math.Min(next, timer.GetCompletionTime());
        }

        return next;
    }

    /// <summary>Lets everything happen that does not take time: commands, their answers, and what follows from them.</summary>
    public void Settle()
    {
        MessageQueue queue = MessageHandler.Instance().GetMessageQueue();
        while (queue.HasMessages || sent.Count > 0)
        {
            queue.Dispatch();
            if (sent.TryDequeue(out NetCommandRequest? request))
                Answer(request);
        }
    }

    private void Answer(NetCommandRequest request)
    {
        CallLine call = CallLine.Read(request.GetTcpCommandCall()[(LinkWords.Call.Length + 1)..])!;
        Receive(runner.Run(Uid, call, isFirstAfterLoss: false, () => false, out PushList pushes)!);
        Deliver(pushes);
    }

    private void WakeServerWhenDue()
    {
        if (nextEnd <= Now)
        {
            WakeServer();
        }
        else if (nextMarch <= Now)
        {
            nextMarch = long.MaxValue;
            Change(World.LeadMarches);
        }
    }

    private void WakeServer()
    {
        (nextEnd, nextMarch) = (long.MaxValue, long.MaxValue);
        Change(change => World.PassTime(change, Uid));
    }

    private void Deliver(PushList pushes)
    {
        if (pushes.Players.Contains(Uid))
            Deliver();
    }

    private void Deliver()
    {
        List<StoredEvent> events = store.Change(change => change.Events.Waiting(Uid, lastEvent));
        if (events.Count == 0)
            return;
        lastEvent = events[^1].Id;
        Receive(EventPacket.Of(events, Now).ToJson(Now));
    }

    private void Receive(string packet)
    {
        TcpPacketHandler packets = manager.GetNetworkHandler().TcpHandler.PacketHandler;
        packets.GetPacketFilter(TcpPacketType.Json)!.ReceivePacket(packets, packet, TimerManager.GetClientTimeMilliseconds());
    }

    private void Keep(Engine.LogLevel level, string text, string? stack)
    {
        if (level != Engine.LogLevel.Info)
            Troubles.Add(stack == null ? text : $"{text}\n{stack}");
    }
}
