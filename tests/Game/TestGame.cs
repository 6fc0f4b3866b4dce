using System.Globalization;
using Solvane.Engine.Platform;

namespace Solvane.Game.Tests;

/// <summary>
/// The game's windows with a fake player and a fake server, without a screen.
/// <code>
/// using var game = TestGame.With(player => player.CurrencySet.SetCurrency("currency4", 0, default));
/// var window = game.Show&lt;BuildingInfoPanel>();
/// game.Click("upgradeButton");
/// game.Server.Reply();
/// </code>
/// </summary>
public sealed class TestGame : IDisposable
{
    private readonly CultureInfo culture = CultureInfo.CurrentCulture;
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);

    private TestGame(string player, string molds, string clientMolds)
    {
        DailyGreeting.IsWanted = false;
        Session = new TestSession(molds, player, clientMolds);
        // A game that ran before in this process measures nothing here.
        CoreAnalyticsEventsManager.SetInstance(null);
        // Nobody may go on waiting in a game that ran before, as its whole scene would be kept.
        GameManager.Ready = new WhenReady<GameManager>();
        // A game that ran before this one may have left it set.
        GameClient.SetShuttingDown(false);
        MessageQueue.TargetIsGone = Living.TargetIsGone;
        SolvanePanelPresenterProvider.Install();
        var queue = new SceneObject("Queue");
        queue.KeepAcrossScenes();
        queue.Add<QueuePump>();
        Open("Stage");
    }

    public TestSession Session { get; }

    public Player Player => Session.Player;

    /// <summary>Gets the commands of the windows and answers them.</summary>
    public FakeServer Server => Session.Server;

    /// <summary>The names of the sounds that would be heard now.</summary>
    public IEnumerable<string> Sounds => host.Platform.Sound.Playing;

    /// <summary>The pages that the browser was asked for.</summary>
    public IReadOnlyList<string> OpenedAddresses => host.Platform.OpenedAddresses;

    /// <summary>What the desktop was to show.</summary>
    public List<(string Title, string Text)> Notices => host.Platform.Notices;

    public HeadlessDisplay Display => host.Platform.Display;

    /// <summary>What the engine logged as errors.</summary>
    public IReadOnlyList<string> Errors => host.Errors;

    /// <param name="arrange">Gives the player what the test needs.</param>
    /// <param name="player">What the server sends of the player.</param>
    /// <param name="molds">The design documents.</param>
    /// <param name="clientMolds">The documents that only the client knows.</param>
    public static TestGame With(Action<Player>? arrange = null, string player = "{}", string molds = "{}", string clientMolds = "{}")
    {
        var game = new TestGame(player, molds, clientMolds);
        arrange?.Invoke(game.Player);
        return game;
    }

    /// <summary>Makes the player a member of an open alliance.</summary>
    public void JoinAlliance(long uid, string rank)
    {
        var joined = new Alliance(new AllianceMold()) { Status = AllianceStatus.Open };
        joined.UID.SetUniqueId(uid);
        Player.JoinAlliance(joined, rank);
    }

    /// <summary>Changes the scene.</summary>
    public void Open(string scene)
    {
        Scenes.Load(scene);
        Step(2);
    }

    /// <summary>The panel of this class, not opened yet: the one that the scene has, else a copy of its template.</summary>
    public static T Make<T>()
        where T : Panel, new()
    {
        if (Scenes.Active.Find<T>(inactive: true) is { } known)
            return known;
        Transform layer = CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window);
        T panel = Resources.Load<T>(typeof(T).Name) is { } template
            ? SceneObject.Clone(template, layer)
            : new SceneObject(typeof(T).Name, layer).Add<T>();
        panel.Object.SetActive(false);
        return panel;
    }

    /// <summary>Opens the window of this class, as the game does.</summary>
    public T Show<T>(PanelType type = PanelType.Window)
        where T : Panel, new()
    {
        T panel = Make<T>();
        ActivityManager.Show(panel, type, false);
        Step();
        return panel;
    }

    public void Click(string name)
    {
        host.Click(name);
        Step();
    }

    /// <summary>Clicks where the pointer still is, whatever lies there by now.</summary>
    public void ClickAgain() => host.Drag(Input.Pointer, Input.Pointer, 0);

    /// <summary>Pulls the city or the map along, in pixels to the right and up.</summary>
    public void Pull(float right, float up)
    {
        host.Drag(new Vector2(960, 540), new Vector2(960 + right, 540 + up), 0.2f);
        Run(1);
    }

    public void Press(KeyCode key) => host.Press(key);

    public void Type(string text) => host.Type(text);

    public SceneObject Find(string name) => host.Find(name);

    /// <summary>Where it lies in the world, from the lower left around.</summary>
    public Vector3[] Corners(string name)
    {
        var corners = new Vector3[4];
        ((UIRect)Find(name).Transform).GetWorldCorners(corners);
        return corners;
    }

    /// <summary>What the label of that name, or the first one below, says.</summary>
    public string Text(string name) => host.Find(name).GetInChildren<Label>()!.Text;

    /// <summary>Whether a button can be pressed.</summary>
    public bool IsEnabled(string name) => host.Find(name).Get<Button>()!.Interactable;

    public bool IsShown(string name) => host.IsShown(name);

    public void Step(int frames = 1)
    {
        for (int frame = 0; frame < frames; frame++)
            host.Step();
    }

    /// <summary>Runs frames until other threads have brought this about.</summary>
    public void Until(Func<bool> done) => host.Until(done);

    /// <summary>Lets time pass on the screen.</summary>
    public void Run(float seconds) => host.Run(seconds);

    /// <summary>The computer sleeps, with the program on it.</summary>
    public void Sleep(float seconds) => host.Step(seconds);

    /// <summary>Lets time pass on the server's clock and on the screen.</summary>
    public void Wait(int seconds)
    {
        for (int second = 0; second < seconds; second++)
        {
            Session.Wait(1);
            host.Run(1);
        }
    }

    public void Dispose()
    {
        host.Dispose();
        ActivityManager.Reset();
        Session.Dispose();
        ShippedTexts.Unload();
        CultureInfo.CurrentCulture = culture;
    }

    /// <summary>Runs what was posted, once a frame, as the boot component does.</summary>
    private sealed class QueuePump : Component
    {
        protected override void HandleFrame() => FrameworkHost.Frame();
    }
}
