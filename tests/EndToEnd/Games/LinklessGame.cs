using System.Globalization;
using Microsoft.Extensions.Time.Testing;
using Solvane.Engine;
using Solvane.LocalServer;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// The client's whole session and the server, without link and scenes between and around them, one after the other. Time jumps from one
/// event to the next, so weeks pass in seconds, and always in the same order.
/// </summary>
internal sealed partial class LinklessGame : IDisposable
{
    private const long Minute = 60;

    private static readonly TimeSpan breath = TimeSpan.FromSeconds(1.1);

    private readonly TempFolder folder = new();
    private readonly DeviceClock clock = new(new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly HeadlessHost host;
    private readonly IDisposable server;
    private readonly Func<string, JsonData> ask;
    private readonly LinklessServer? others;
    private readonly GameManager manager;
    private readonly RecordJson writer;
    private readonly Func<Action, bool> pool = WorkerPool.Queue;
    private long nextWaking = long.MaxValue;

    /// <param name="isServerAlone">The server is a program of its own, and finds nothing of the client's.</param>
    /// <param name="hasSamplePlayer">The player begins with a grown city.</param>
    public LinklessGame(bool isServerAlone = false, bool hasSamplePlayer = false)
    {
        ProgramLog.Written += Keep;
        WorkerPool.Queue = _ => false;
        Luck.Dice = new Random(1);
        host = HeadlessHost.Start(content: Repository.Content, data: folder.File("device"));
        if (isServerAlone)
        {
            var program = new OtherProgram(Program.Server, Now.ToString(CultureInfo.InvariantCulture));
            (server, ask) = (program, line => JsonData.Parse(program.Ask(line))!);
        }
        else
        {
            var own = new LinklessServer(Now, hasSamplePlayer);
            (server, ask, others) = (own, own.Answer, own);
        }

        TimerManager.Clock = linkClock = new FakeTimeProvider(clock.GetUtcNow());
        manager = CreateManager();
        WatchCommands(manager.GetNetworkHandler().CommandHandler);
        TimerManager.Clock = clock;
        writer = new RecordJson(manager.GetMoldManager()!);
        EnterAt(Now);
    }

    public long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>What the client has logged as a warning or worse since the last look.</summary>
    public List<string> Troubles { get; } = [];

    /// <summary>Lets time pass on both sides.</summary>
    public void PassTo(long time) => PassTo(DateTimeOffset.FromUnixTimeSeconds(time));

    public void Pass(TimeSpan time) => PassTo(clock.GetUtcNow() + time);

    private void PassTo(DateTimeOffset end)
    {
        while (clock.GetUtcNow() < end)
        {
            WakeServerWhenDue();
            long minute = Now % CommonTimeUtils.SecondsPerDay == 0 ? Now + 1 : Now - (Now % Minute) + Minute;
            long next = Math.Max(Now + 1, Math.Min(Math.Min(minute, clock.FindNextCall()), Math.Min(FindNextTimer(), nextWaking)));
            GoOnTo(Earlier(end, DateTimeOffset.FromUnixTimeSeconds(next)));
            // The client's seconds begin after the server's, and its minute a breath later.
            if (Link != null && next % Minute == 0)
                GoOnTo(Earlier(end, clock.GetUtcNow() + breath));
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

    /// <summary>Lets the server do something that no command of the player does.</summary>
    public void Do(string deed)
    {
        Ask(deed);
        Settle();
    }

    /// <summary>Lets others do something, on a server in this program.</summary>
    public void Do(Action<StoreChange, GameWorld> deed)
    {
        others!.Deed = deed;
        Do("deed");
    }

    /// <summary>Runs a task whose command reaches the server only after something else has happened there.</summary>
    /// <param name="task">What the player wants.</param>
    /// <param name="seconds">How long the command is on its way.</param>
    /// <param name="deed">What others do meanwhile.</param>
    /// <returns>The server's answer; null when the client has refused.</returns>
    public Error? DoLate(BaseTask task, long seconds = 0, Action<StoreChange, GameWorld>? deed = null)
    {
        Error? answer = null;
        task.RequestReceivedEvent.Add((_, _) => answer = Error.None);
        task.RequestFailedEvent.Add((request, _) => answer = ((NetCommandRequest)request!).Error);
        if (!task.Execute())
            return null;
        MessageHandler.Instance().GetMessageQueue().Dispatch();
        clock.Advance(TimeSpan.FromSeconds(seconds));
        // The client goes on meanwhile.
        TimerManager.Instance()!.EndWhatIsDue();
        MessageHandler.Instance().GetMessageQueue().Dispatch();
        others!.Deed = deed ?? ((_, _) => { });
        Ask("deed");
        if (nextWaking <= Now)
            Ask("wake");
        Settle();
        TimerManager.Instance()!.EndWhatIsDue();
        Settle();
        return answer;
    }

    /// <summary>Runs a task that the server refuses for a reason that the client could not know.</summary>
    /// <param name="task">What the player wants.</param>
    /// <returns>What the client hears; null when it has refused by itself.</returns>
    public Error? DoRefused(BaseTask task)
    {
        RefuseNext(1);
        Error? answer = DoLate(task);
        RefuseNext(0);
        return answer;
    }

    /// <summary>The server refuses the next orders that it gets, for no reason that the client could know.</summary>
    public void RefuseNext(int orders) => Ask($"refuse {orders}");

    /// <summary>Lets time pass for the player on the server, up to the second in which the client is.</summary>
    private void Look() => Do($"look {TimerManager.GetServerTimeSeconds()}");

    /// <summary>The part of the map around a tile, as it is now.</summary>
    public RealmGridData? Look(int x, int y)
    {
        RealmVectorStruct part = RealmController.GetGrid(x, y);
        RealmCache realm = RealmController.Get()!.GetRealmCache(Player.GetCurrentPlayer()!.GetRealmUid(), autoRequestRealm: false);
        var look = new RealmRetrieveGridTask(realm.Realm, realm.RealmUid, part.x, part.y);
        look.GridResponseEvent.Add((_, grid) => realm.UpdateGridData(grid!));
        return Do(look) ? realm.GetGridData(part.x, part.y) : null;
    }

    /// <summary>
    /// Where the two sides do not have the same player, inbox or alliance, or the player has another power
    /// than all that they have is worth.
    /// </summary>
    public IEnumerable<string> FindDifferences()
    {
        JsonData served = Ask("player")!;
        if ((long)served["last_accessed_ts"] < TimerManager.GetServerTimeSeconds())
        {
            Look();
            served = Ask("player")!;
        }

        Player player = Player.GetCurrentPlayer()!;
        PlayerMold own = player.ToDocument();
        AllianceMold? alliance = own._alliance;
        (own.notifications, own._alliance) = (null, null);
        JsonData client = writer.Write(own);
        (client["power"], client["core_level"]) = (player.Power, player.GetHomeLevel());
        LeaveOutWhatMeansNothing(served);
        LeaveOutWhatMeansNothing(client);
        return JsonDifference.Find(served, client).Where(one => !IsToldToOthers(one.Path)).Select(one => one.ToString())
            .Concat(CompareInbox(player.notifications))
            .Concat(CompareAlliance(alliance))
            .Concat(CorePlayerController.CalculatePowerFromPlayer(player) is var worth && worth != player.Power
                ? [$"The player has a power of {player.Power}, and things worth {worth}"] : []);
    }

    public void Dispose()
    {
        manager.Dispose();
        GameClient.SetManager(null);
        MoldManager.Install(null, null);
        FrameworkHost.Frame();
        server.Dispose();
        host.Dispose();
        ProgramLog.Written -= Keep;
        WorkerPool.Queue = pool;
        Luck.Dice = Random.Shared;
        TimerManager.Clock = TimeProvider.System;
        folder.Dispose();
    }

    /// <summary>The server notes some things about players for those who look them up. Their own clients know better.</summary>
    private static bool IsToldToOthers(string path) =>
        path.StartsWith("._alliance_", StringComparison.Ordinal) || path == ".last_accessed_ts"
        || path.Contains("._station_") || path.EndsWith("._target_icon", StringComparison.Ordinal);

    /// <summary>
    /// Troops and much else stand in the order in which they came, and a queue knows when its last troops were ready, who may have been
    /// helped just before. A challenge or a season in which nothing was done counts for nothing, as do a counter that has gone back to it
    /// and a research that never began.
    /// </summary>
    private static void LeaveOutWhatMeansNothing(JsonData player)
    {
        Keep("challenge_contrib", one => (long)one["points_ts"]! > 0);
        Keep("battle_pass_contrib", one => one["points"] != null);
        Keep("counters", one => one["quantity"] != null);
        Array.ForEach(["items", "counters", "buffs"], Sort);
        Keep("research", one => one["level"] != null || one["upgrade_ts"] != null);
        foreach (JsonData? queue in player["cities"]!.Items.SelectMany(city => city!["production_queues"]?.Items ?? []))
        {
            if (queue!["units"] != null)
                continue;
            queue.Remove("start_ts");
            queue.Remove("finish_ts");
        }

        foreach (JsonData? place in player["cities"]!.Items.SelectMany(city => (city!["structures"]?.Items ?? []).Append(city)))
        {
            if (place!["units"] is { } units)
                place["units"] = JsonData.NewArray(units.Items.OrderBy(one => (string)one!["subtype"], StringComparer.Ordinal));
        }

        void Keep(string list, Predicate<JsonData> means)
        {
            JsonData?[] kept = [.. (player[list]?.Items ?? []).Where(one => means(one!))];
            if (kept.Length > 0)
                player[list] = JsonData.NewArray(kept);
            else
                player.Remove(list);
        }

        void Sort(string list)
        {
            if (player[list] is { } all)
                player[list] = JsonData.NewArray(all.Items.OrderBy(one => (string)one!["subtype"], StringComparer.Ordinal)
                    .ThenBy(one => one!["modifier"].GetDouble()).ThenBy(one => one!["expire_ts"].GetLong(warn: false)));
        }
    }

    /// <summary>
    /// What clients learn of an alliance only when they look it up, or what is summed up only then. Whoever asks for help or has helped
    /// may just have got another name or face.
    /// </summary>
    private static bool IsToldWhenAsked(string path) => path is ".alliance._power" or ".alliance.territory"
        || path.StartsWith(".alliance.challenge_positions", StringComparison.Ordinal)
        || (path.StartsWith(".alliance.help_requests", StringComparison.Ordinal)
            && path[(path.LastIndexOf('.') + 1)..] is "created_ts" or "_player_name" or "_player_icon");

    private static GameManager CreateManager()
    {
        var created = new GameManager();
        FrameworkLogger.Instance().SetLogger(new EngineLogger());
        created.SetLogger(new EngineLogger());
        var client = new GameInformation(new ServerEnvironment(ServerType.Live, "http://server", "live", "1")) { ServerVersion =
            new ServerOptions { DataFolder = "" }.Version };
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
    /// <param name="time">When the server tells who the player is.</param>
    /// <param name="wait">How many seconds the city takes to come up from then on.</param>
    public void EnterAt(long time, long wait = 0)
    {
        if (Link != null)
            Settle();
        manager.StartGame();
        AllowCommands();
        clock.Advance(TimeSpan.FromSeconds(Math.Max(0, time - Now)));
        Load(wait);
        // It claims by itself what a season has left.
        new SceneObject("Seasons").Add<BattlePassManager>();
    }

    /// <summary>Loads the player anew into the running session.</summary>
    /// <param name="wait">How many seconds the city takes to come up.</param>
    public void Load(long wait = 0)
    {
        CoreGameSession session = manager.GetGameSession()!;
        TimerManager.Instance()!.SetServerTime(Now);
        var config = new ServerConfig();
        SharedJsonConfig.Parse(config, new ContentFiles(Repository.Content).ServerConfig());
        session.SetServerConfig(config);
        Player player = manager.GetMoldManager()!.ParsePlayer<PlayerMold>(Ask("load")!)!;
        player.EarlyInit();
        session.SetPlayer(player);
        manager.GetInstanceManager()!.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap =
            WorldMap.Load(File.ReadAllBytes(Path.Combine(Repository.Content, "data", "generic.bytes")));
        for (; wait > 0; wait--)
        {
            clock.Advance(TimeSpan.FromSeconds(1));
            WakeServerWhenDue();
            BringWhatIsDue();
        }

        session.SceneChanged(FakeService.Of<IScene>((nameof(IScene.GetState), SceneState.Game)));
        Settle();
        Assert.True(session.IsPlayerInitialised());
        HearOfGifts();
        Do("repeat");
    }

    /// <summary>A notice tells what allies have given meanwhile, and what they have settled is over then.</summary>
    private static void HearOfGifts()
    {
        if (Player.GetCurrentPlayer() is not { NetworkAlliance: { } alliance })
            return;
        foreach (AllianceHelpRequest wish in alliance.helpRequests.FindAll(one => one.UntoldHelps > 0))
        {
            wish.UntoldHelps = 0;
            if (AbstractComponentAllianceAssist.IsComplete(wish))
                alliance.RemoveHelpRequest(wish.Id);
        }
    }

    /// <summary>A game that was out of step has stopped its commands, which the next login makes up for.</summary>
    private void AllowCommands()
    {
        NetCommandHandler commands = manager.GetNetworkHandler().CommandHandler;
        if (commands.IsEnabled())
            return;
        ForgetWhatIsUnderWay();
        commands.GetRequestQueue().Clear();
        commands.GetCommandQueue().Clear();
        commands.SetEnabled(true);
    }

    private IEnumerable<string> CompareInbox(List<Notification> inbox)
    {
        IEnumerable<JsonData?> client = inbox.Select(one => JsonData.Parse(one.ToJson()));
        return JsonDifference.Find(Sort(Ask("inbox")!.Items), Sort(client), ".notifications").Select(one => one.ToString());

        // The server learns later what ended for a player who was away, and the client sorts by time.
        static JsonData Sort(IEnumerable<JsonData?> entries) =>
            JsonData.NewArray(entries.OrderBy(one => (long)one!["sent_ts"]).ThenBy(one => (long)one!["id"]));
    }

    private IEnumerable<string> CompareAlliance(AllianceMold? client)
    {
        if (client == null)
            return [];
        client.notifications = null;
        return JsonDifference.Find(Ask($"alliance {client.uid}"), writer.Write(client), ".alliance")
            .Where(one => !IsToldWhenAsked(one.Path)).Select(one => one.ToString());
    }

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

    private void Keep(LogLevel level, string text, string? stack)
    {
        if (level != LogLevel.Message)
            Troubles.Add(stack == null ? text : $"{text}\n{stack}");
    }
}
