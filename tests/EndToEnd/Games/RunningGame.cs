using Solvane.Engine.Platform;
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>The whole program without a window: the real client against the real server over TCP, both in stepped time.</summary>
/// <example><code>
/// await using var game = await RunningGame.StartAsync();
/// game.Until(() => GameScene.Get() != null);
/// </code></example>
public sealed partial class RunningGame : IAsyncDisposable, IBlockingNotices
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    private static RunningGame? running;

    private readonly TempFolder folder = new();
    private readonly Notice notice = new();
    private HeadlessHost host = null!;
    private string contentFolder = null!;
    private string? otherServer;
    private bool hasSamplePlayer;
    private bool hasTutorial;
    private bool isGreeted;
    private Action<NotificationBoxResult>? answer;

    private RunningGame() => link = new LinkRest(this);

    public QuietClock Clock { get; } = new(new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero));

    /// <summary>Null in a game that plays on another one's server, and while there is none.</summary>
    public GameServer Server { get; private set; } = null!;

    /// <summary>The messages that the player has had to answer.</summary>
    public List<BlockingNotice> Notices { get; } = [];

    public IReadOnlyList<string> Errors => host.Errors;

    /// <summary>Everything that the client has logged.</summary>
    public List<string> Log { get; } = [];

    /// <summary>Set where a test measures what the pictures cost too.</summary>
    public bool ReadsPictures
    {
        get;
        set => host.Platform.Display.ShowsPictures = field = value;
    }

    /// <summary>The player's disk has no room left.</summary>
    public bool IsDiskFull
    {
        set => host.Platform.IsDiskFull = value;
    }

    /// <summary>The player looks at the game, and not at another program.</summary>
    public bool IsInFront
    {
        set => host.Platform.Display.Focused = value;
    }

    /// <summary>What the game wanted to show in the browser.</summary>
    public IReadOnlyList<string> OpenedAddresses => host.Platform.OpenedAddresses;

    /// <summary>What can be heard now.</summary>
    public IEnumerable<string> Sounds => host.Platform.Sound.Playing;

    /// <summary>Where the server takes design documents from; a test may change them.</summary>
    public string DesignFolder => folder.File("content/data");

    /// <summary>Where the server keeps what it knows.</summary>
    public string ServerFolder => folder.File("server");

    /// <summary>What the client keeps on the player's device.</summary>
    public string DeviceFolder => folder.File("device");

    /// <summary>Where the server takes content bundles from.</summary>
    public string BundleFolder => folder.File("content/bundles");

    /// <summary>A small world of the tests' own, with one player who has been here before.</summary>
    public static async Task<RunningGame> StartAsync(string player = """{ "uid": 1, "name": "Mira" }""")
    {
        var game = new RunningGame();
        game.PrepareContent();
        await game.StartAsync(game.folder.File("content"), server =>
            server.Change(store => store.Documents.Write(WireWords.Player, 1, JsonData.Parse(player)!)));
        return game;
    }

    /// <summary>The game as it is played, with a player who comes for the first time.</summary>
    /// <param name="hasTutorial">On empty ground, led by the tutorial; else in a city that stands already.</param>
    /// <param name="isGreeted">The windows of the day open by themselves.</param>
    public static async Task<RunningGame> StartNewPlayerAsync(bool hasTutorial = false, bool isGreeted = false)
    {
        var game = new RunningGame { hasTutorial = hasTutorial, isGreeted = isGreeted };
        await game.StartAsync(Repository.Content, _ => { });
        return game;
    }

    /// <summary>The game of a grown player who has a bit of everything.</summary>
    public static async Task<RunningGame> StartSamplePlayerAsync()
    {
        var game = new RunningGame { hasSamplePlayer = true };
        await game.StartAsync(Repository.Content, _ => { });
        game.Until(() => GameScene.Get() != null && (GameClient.Session as CoreGameSession)?.IsPlayerInitialised() == true);
        return game;
    }

    /// <summary>The game as it is played, on the server of another one.</summary>
    /// <param name="server">Its address.</param>
    /// <param name="device">What another game has stored on its device; so the same player comes.</param>
    public static RunningGame Join(string server, string? device = null)
    {
        var game = new RunningGame { otherServer = server };
        if (device != null)
            CopyFolder(device, game.DeviceFolder);
        game.Open();
        return game;
    }

    /// <summary>The link to the server breaks. The game makes another one by itself.</summary>
    public void CutLink() =>
        GameManager.Instance.GetNetworkHandler().TcpHandler.Connection.Disconnect(TcpDisconnectReason.ConnectionDropped);

    /// <summary>The player makes the program's window another size.</summary>
    public void ResizeScreen(int width, int height)
    {
        host.Platform.Display.Size = new Vector2(width, height);
        Step();
    }

    public bool IsShown(string name) => host.IsShown(name);

    public SceneObject Find(string name) => host.Find(name);

    public string Text(string name) => host.Find(name).GetInChildren<Label>()!.Text;

    /// <summary>Whether a button can be pressed.</summary>
    public bool IsEnabled(string name) => host.Find(name).Get<Button>()!.Interactable;

    public void Click(string name)
    {
        host.Click(name);
        Step();
    }

    /// <summary>Clicks on whatever is there, in pixels from the lower left.</summary>
    public void Click(Vector2 place)
    {
        host.Platform.Input.Pointer = place;
        Step();
        host.Platform.Input.Press(PointerButton.Left);
        Step();
        host.Platform.Input.Release(PointerButton.Left);
        Step();
    }

    /// <summary>The player pulls the city or the map along, in pixels to the right and up.</summary>
    public void Pull(float right, float up)
    {
        host.Drag(new Vector2(960, 540), new Vector2(960 + right, 540 + up), 0.2f);
        Run(1);
    }

    /// <summary>Drags something while something else happens halfway.</summary>
    public void Drag(Vector2 from, Vector2 to, Action halfway)
    {
        const int Steps = 8;
        HeadlessInput hand = host.Platform.Input;
        hand.Pointer = from;
        Step();
        hand.Press(PointerButton.Left);
        Step();
        for (int i = 1; i <= Steps; i++)
        {
            hand.Pointer = Vector2.Lerp(from, to, (float)i / Steps);
            Step();
            if (i == Steps / 2)
                halfway();
        }

        hand.Release(PointerButton.Left);
        Step();
    }

    /// <summary>Writes into the field that was clicked.</summary>
    public void Type(string text)
    {
        host.Type(text);
        Step();
    }

    public void Press(KeyCode key)
    {
        host.Press(key);
        Step();
    }

    /// <summary>The player reads the open message and answers it.</summary>
    public void Answer(NotificationBoxResult result = NotificationBoxResult.Ok)
    {
        Action<NotificationBoxResult> open = answer ?? throw new InvalidOperationException("There is no message to answer.");
        answer = null;
        open(result);
    }

    /// <summary>The player closes the game, and opens it again after a while.</summary>
    public void Restart(float seconds = 1, Action? meanwhile = null)
    {
        bool isHere = otherServer == null && GameClient.GetManager()?.GetNetworkHandler()?.TcpHandler.IsConnected() == true;
        long player = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        Close();
        // The server hears a moment later that the link has ended. What happens then must find the player gone.
        if (isHere && player > 0)
            Assert.True(SpinWait.SpinUntil(() => !IsPresent(player), patience), "The server has not noticed that the game is closed.");
        meanwhile?.Invoke();
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        Open();
    }

    public async ValueTask DisposeAsync()
    {
        Close();
        TimerManager.Clock = TimeProvider.System;
        if (Server != null)
            await Server.DisposeAsync();
        folder.Dispose();
    }

    ILiving? IBlockingNotices.Show(BlockingNotice shown, Action<NotificationBoxResult> answered)
    {
        Notices.Add(shown);
        answer = answered;
        return notice;
    }

    void IBlockingNotices.Answer(ILiving box) => Answer();

    bool IBlockingNotices.HasSupport => false;

    bool IBlockingNotices.OpenSupport(Action closed) => false;

    /// <summary>Stops the server, and starts it anew where clients know it after this has been done.</summary>
    public async Task WithoutServer(Action meanwhile)
    {
        (int http, int tcp) = (PortOf(Server.Address), PortOf(Server.LinkAddress));
        await Server.DisposeAsync();
        Server = null!;
        meanwhile();
        Server = await GameServer.StartAsync(Options(http, tcp));

        static int PortOf(string address) => int.Parse(address[(address.LastIndexOf(':') + 1)..]);
    }

    /// <summary>
    /// Only time brings what a slow link holds, also the news that the game is closed. The server notes a moment after that when its player
    /// went, and the clock must not leap before.
    /// </summary>
    private bool IsPresent(long player)
    {
        if (Server.Switches.IsHolding)
            Clock.Advance(TimeSpan.FromMilliseconds(1));
        return Server.World.IsPresent(player) || Server.Change(store => store.Players.GetLeaveTime(player, now: -1)) < 0;
    }

    private void PrepareContent()
    {
        Directory.CreateDirectory(DesignFolder);
        Directory.CreateDirectory(folder.File("content/languages"));
        foreach (string file in Directory.GetFiles(Path.Combine(Repository.Root, "tests/EndToEnd/Content")))
            File.Copy(file, Path.Combine(DesignFolder, Path.GetFileName(file)));
        foreach (string file in Directory.GetFiles(Path.Combine(Repository.Content, "languages"), "*.json"))
            File.Copy(file, Path.Combine(folder.File("content/languages"), Path.GetFileName(file)));
        CopyFolder(Path.Combine(Repository.Content, "bundles"), BundleFolder);
    }

    private static void CopyFolder(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private async Task StartAsync(string content, Action<GameServer> prepare)
    {
        contentFolder = content;
        Server = await GameServer.StartAsync(Options());
        prepare(Server);
        Open();
    }

    private ServerOptions Options(int httpPort = 0, int linkPort = 0) => new()
    {
        DataFolder = folder.File("server"), ContentFolder = contentFolder, Clock = Clock, HttpPort = httpPort, LinkPort = linkPort,
        HasSamplePlayer = hasSamplePlayer, HasTutorial = hasTutorial,
    };

    private void Open()
    {
        // A test that failed while it was being prepared has left its game running.
        running?.Close();
        running = this;
        TimerManager.Clock = Clock;
        ProgramLog.Written += Keep;
        // The test's output has room for little, and if a game takes the whole run along, the reason must stand there.
        ProgramLog.UsesConsole = false;
        EngineNetworkStateHandler.Notices = this;
        DailyGreeting.IsWanted = isGreeted;
        GameStart.Prepare(DeploymentSettings.Read(Path.Combine(Repository.Content, DeploymentSettings.FileName)).WithLocalServer(
            otherServer ?? Server.Address));
        host = HeadlessHost.Start(content: Repository.Content, data: DeviceFolder);
        host.Platform.Display.ShowsPictures = ReadsPictures;
        if (!StoredSettings.ConsentVersion.IsStored)
            StoredSettings.ConsentVersion.Value = 2;
        // Whoever has been here so often is not asked for a name any more, in the middle of a test.
        if (!StoredSettings.AfterTutorialLogins.IsStored)
            StoredSettings.AfterTutorialLogins.Value = 100;
        Scenes.Load(GameStart.FirstScene);
    }

    public void Close()
    {
        running = null;
        host.Dispose();
        // What the game has left behind must not reach the next one.
        FrameworkHost.Frame();
        ProgramLog.Written -= Keep;
    }

    private void Keep(LogLevel level, string text, string? stack)
    {
        lock (Log)
            Log.Add(text);
    }

    private sealed class Notice : ILiving
    {
        public bool IsDestroyed => false;
    }
}
