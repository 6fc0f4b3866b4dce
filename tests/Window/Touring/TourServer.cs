/*
 * Runs a GameServer inside the process of the tour and lets steps make trouble for it. Start
 * creates the instance held in a static field and must come before Do, which looks up a word, runs
 * its action with the given number and yields frames until the task has ended. Server and
 * TimerManager share one clock that can be pushed forward.
 */
using System.Globalization;
using Solvane.ClientCore.Session;
using Solvane.ClientFramework.Net;
using Solvane.ClientFramework.Time;
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Window.Tests;

/// <summary>The server of a tour that tries out trouble. It keeps its addresses when it starts anew.</summary>
internal sealed class TourServer
{
    private static TourServer? current;

    private readonly Dictionary<string, Func<float, Task>> words;
    private readonly ShiftedTime clock = new();
    private readonly string folder;
    private readonly bool hasSamplePlayer;
    private readonly bool hasTutorial;
    /// <summary>
    /// Replaced by "start"; between "stop" and "start" it still holds the disposed server.
    /// </summary>
    private GameServer server;

    private TourServer(string folder, bool hasSamplePlayer, bool hasTutorial)
    {
        (this.folder, this.hasSamplePlayer, this.hasTutorial) = (folder, hasSamplePlayer, hasTutorial);
        TimerManager.Clock = clock;
        // Port 0 leaves the choice to the system. The ports read back from the addresses are asked
        // for again by "start", so clients find the new server where the old one was. The
        // constructor blocks because its caller needs the address at once.
        server = StartAsync(0, 0).GetAwaiter().GetResult();
        (int http, int link) = (PortOf(server.Address), PortOf(server.LinkAddress));
        // The actions read the server field when they run, so after "start" they reach the new
        // one. "maintenance" and "outdate" toggle, while 0 ends "suspend" and "slow". "ceasefire
        // 2" lasts until 2 * 60 = 120 seconds from the server's now.
        words = new()
        {
            ["kick"] = _ => Now(() => server.Kick()),
            ["shutdown"] = _ => Now(server.AnnounceShutdown),
            ["maintenance"] = _ => Now(() => server.Switches.Maintenance = !server.Switches.Maintenance),
            ["ceasefire"] = minutes => Now(() => server.Switches.PvpDisabledUntil = server.Now + (long)(minutes * 60)),
            ["suspend"] = seconds => Now(() => server.Switches.Suspension = seconds > 0 ? TimeSpan.FromSeconds(seconds) : null),
            ["outdate"] = _ =>
                Now(() => server.Switches.RequiredClientVersion = server.Switches.RequiredClientVersion == null ? "99.0.0" : null),
            ["lose"] = count => Now(() => server.Switches.RepliesToLose = (int)count),
            ["refuse"] = count => Now(() => server.Switches.OrdersToRefuse = (int)count),
            ["doubt"] = count => Now(() => server.Switches.ReceiptsToDoubt = (int)count),
            ["delay"] = seconds => Now(() => server.Switches.ReplyDelay = TimeSpan.FromSeconds(seconds)),
            ["slow"] = milliseconds => Now(() => server.Switches.Link = milliseconds > 0 ? SlowLink.Far((int)milliseconds) : null),
            ["close"] = days =>
                Now(() => server.Change(store => server.World.CloseRealm(store, Realms.Home, days > 0 ? TimeSpan.FromDays(days) : null))),
            ["skip"] = seconds => Now(() => clock.Shift += TimeSpan.FromSeconds(seconds)),
            ["cut"] = _ =>
                Now(() => GameManager.Instance.GetNetworkHandler().TcpHandler.Connection.Disconnect(TcpDisconnectReason.ConnectionDropped)),
            ["stop"] = _ => Task.Run(async () => await server.DisposeAsync()),
            ["start"] = _ => Task.Run(async () => server = await StartAsync(http, link)),
        };
    }

    /// <returns>Where clients find it.</returns>
    public static string Start(string folder, bool hasSamplePlayer, bool hasTutorial) =>
        (current = new TourServer(folder, hasSamplePlayer, hasTutorial)).server.Address;

    /// <param name="word">One of the troubles.</param>
    /// <param name="number">How much of it.</param>
    public static IEnumerator<Wait> Do(string word, float number)
    {
        // No server is started when the options name one with --server, and a server step then
        // fails here.
        if (current == null)
            throw new TourFailure("Another tour has the server.");
        if (!current.words.TryGetValue(word, out var act))
            throw new TourFailure($"'{word}' is none of {string.Join(", ", current.words.Keys)}.");
        // The window goes on meanwhile, as it would with a server elsewhere.
        Task work = act(number);
        while (!work.IsCompleted)
            yield return Wait.Frame;
        // The task has ended already; this only rethrows what went wrong in it, which would
        // otherwise pass unnoticed.
        work.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Runs the action on the calling thread and returns a finished task, so Do waits no frame for
    /// it.
    /// </summary>
    private static Task Now(Action act)
    {
        act();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Takes what follows the last colon, so "host:5000" gives 5000; anything but digits there,
    /// such as a path, throws.
    /// </summary>
    private static int PortOf(string address) => int.Parse(address[(address.LastIndexOf(':') + 1)..], CultureInfo.InvariantCulture);

    private Task<GameServer> StartAsync(int http, int link) => GameServer.StartAsync(new ServerOptions
    {
        DataFolder = folder, ContentFolder = Path.Combine(DrawingTests.Repository(), "content"),
        Clock = clock, HttpPort = http, LinkPort = link,
        HasSamplePlayer = hasSamplePlayer, HasTutorial = hasTutorial,
    });

    private sealed class ShiftedTime : TimeProvider
    {
        /// <summary>
        /// "skip" adds to it, so 60 and then 30 make 90 seconds.
        /// </summary>
        public TimeSpan Shift { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Shift;

        /// <summary>
        /// Shifted like the wall clock, so that measured spans jump too: at 1,000,000 ticks a
        /// second, 2 seconds add 2,000,000. Timers from CreateTimer still run in real time.
        /// </summary>
        public override long GetTimestamp() => base.GetTimestamp() + (long)(Shift.TotalSeconds * TimestampFrequency);
    }
}
