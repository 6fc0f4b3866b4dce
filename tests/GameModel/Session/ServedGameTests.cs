/*
 * Checks that a ServedGame on another thread works on its own player and clock, and that server
 * code without one gets an exception instead of the client's state. The first test upgrades a
 * building for a served player while the client's game stays open on the test thread, then
 * compares both sides. ServerSide supplies the served player and shares the documents of the
 * client's session.
 */
namespace Solvane.GameModel.Tests;

public class ServedGameTests
{
    [Fact]
    public void What_a_server_does_for_its_player_leaves_the_client_alone()
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(100));
        Player served = (Player)game.Read<PlayerMold>("""
            { "uid": 8, "cities": [{ "subtype": "home", "uid": 2, "structures": [{ "subtype": "headquarters", "level": 1 }] }],
              "currencies": [{ "subtype": "currency4", "quantity": 100 }], "research": [{ "subtype": "drill", "upgrade_ts": 1000 }] }
            """);
        Structure headquarters = served.GetHome()!.structures[0];
        var clock = new TimerManager();
        // The served clock runs 1,000 seconds ahead, so a time read from the client's clock would
        // show in the result.
        clock.SetServerTime(game.Now + 1_000);

        long end = 0;

        var thread = new Thread(() =>
        {
            // The served game is opened and closed on the thread that does the work, so the
            // lookups inside must find it there.
            using (new ServedGame(new ServerSide(game, served), clock))
            {
                served.Controller = new CorePlayerController();
                // The upgrade_ts of 1000 has passed on the served clock, so the research is
                // completed and reaches level 1.
                served.research[0].Resume();
                SharedUpgradeUtils.BeginUpgrade(headquarters);
                // The time is read before the boost, which takes off the whole 120 seconds and
                // completes the upgrade.
                end = headquarters.UpgradeTime;
                headquarters.Boost(120);
            }
        });
        thread.Start();
        thread.Join();
        // Gives anything that reached the client's side by mistake a frame to show itself before
        // Raised is checked.
        game.Frame();

        // 1,000 seconds of lead and 120 of building time make 1,120.
        Assert.Equal(game.Now + 1_120, end);
        Assert.Equal((2, 1), (headquarters.Level, served.research[0].Level));
        Assert.Equal((27, 0), (served.Power, served.CurrencySet.Quantity("currency4")));
        // The client also has 100 to spend and a headquarters at level 1, so a payment or a level
        // on the wrong side would change these numbers.
        Assert.Equal((1, 0, 100), (game.Structure("headquarters").Level, game.Player.Power, game.Food()));
        Assert.Empty(game.Raised);
        Assert.Same(game.Player, Player.GetCurrentPlayer());
    }

    [Fact]
    public void A_server_that_serves_nobody_does_not_find_the_client()
    {
        using var game = new TestSession();
        Func<object?>[] questions =
            [Player.GetCurrentPlayer, () => TimerManager.GetServerTimeSeconds(), MoldManager.Get, MoldManager.GetClient];
        Task<Exception[]> server = Task.Run(() =>
        {
            // The questions are asked in a second task started from this one, so the hiding must
            // carry over to it, yet must not reach the test's own thread.
            ClientOwned.Hide();
            // A question that is answered leaves null here, which fails the type check below.
            return Task.Run(() => Array.ConvertAll(questions, question => Record.Exception(() => question())));
        });

        Assert.All(server.Result, failure => Assert.IsType<InvalidOperationException>(failure));
        Assert.Same(game.Player, Player.GetCurrentPlayer());
    }

    /// <summary>The documents and answers of the client's side, but another player and nobody who listens.</summary>
    private sealed class ServerSide(TestSession shared, Player player) : IGameManager
    {
        /// <summary>
        /// Answers are given by member name, and a property goes by its getter, hence the prefix
        /// get_. The new event slot has no listeners.
        /// </summary>
        private readonly IGameSession session = FakeService.Of<IGameSession>(
            (nameof(IGameSession.GetPlayer), player),
            (nameof(IGameSession.GetServices), shared.Services),
            ("get_" + nameof(IGameSession.SceneInitEvent), new EventSlot<EventArgs?>()));

        public bool IsDisposed => false;

        public IGameSession? GetGameSession() => session;

        public IInstanceManager? GetInstanceManager() => shared;

        public IGameInformationProvider? GetGameInformationProvider() => null;


        public NetworkHandler? GetNetworkHandler() => null;
    }
}
