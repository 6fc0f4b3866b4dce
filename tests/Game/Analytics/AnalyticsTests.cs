/*
 * Drives a test city and checks which analytics events the manager hands to its handlers, and
 * which sales offer the server is then asked for. The constructor opens the city, makes the
 * manager the shared instance and adds a Listener, which writes each event down as a short string.
 * Tests compare that list in order, so a missing, doubled or misplaced event fails. Dispose clears
 * the shared instance, so that later tests do not report to this manager.
 */
namespace Solvane.Game.Tests.Analytics;

/// <summary>What the game measures, and the offers that it asks for because of that.</summary>
public sealed class AnalyticsTests : IDisposable
{
    private readonly AnalyticsEventsManager manager = new();
    private readonly TestGame game;
    private readonly Listener heard = new();

    public AnalyticsTests()
    {
        game = NewCity.Open();
        // Set only once the city is open, so what is reported through the shared instance during
        // the opening does not reach this manager.
        CoreAnalyticsEventsManager.SetInstance(manager);
        manager.AddAnalyticsHandler(heard);
    }

    public void Dispose()
    {
        game.Dispose();
        CoreAnalyticsEventsManager.SetInstance(null);
    }

    [Fact]
    public void A_trouble_that_lasts_asks_for_one_offer()
    {
        Assert.Equal("facility_zeroed", Asked(manager.SendCriticalHealth));
        // No time passes between these three calls, so the pause after a report has to be kept for
        // each trouble and each currency by itself.
        Assert.Equal("currency4_shortage", Asked(() => manager.SendCurrencyShortage("currency4")));
        Assert.Equal("currency5_shortage", Asked(() => manager.SendCurrencyShortage("currency5")));
        // At 120 seconds the same trouble is still quiet, and one second later it is reported
        // again.
        game.Session.Wait(120);
        Assert.Null(Asked(manager.SendCriticalHealth));
        game.Session.Wait(1);
        Assert.Equal("facility_zeroed", Asked(manager.SendCriticalHealth));
        Assert.Equal(["critical", "currency4", "currency5", "critical"], heard.Events);

        string? Asked(Action happens)
        {
            happens();
            // Throws if one event led to two requests. The reply below clears the request, so that
            // the next call starts with none waiting.
            string? command = game.Server.Sent.SingleOrDefault();
            if (command != null)
                game.Server.Reply();
            return command?.Replace("/player/update_sales?required_event=", "", StringComparison.Ordinal);
        }
    }

    [Fact]
    public void What_the_player_does_is_heard_once()
    {
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        var listener = new AnalyticsSceneListener(UIController.GetUIController()!);
        listener.Start();
        CorePlayerEvents hub = CorePlayerEvents.Get()!;
        // The start of level 1 is heard as a build, that of level 2 as an upgrade.
        foreach (int level in new[] { 1, 2 })
            hub.InvokeStructureEvent(new StructureUpgradeEventArgs(
                headquarters, StructureEventType.StructureConstructionStarted,
                instantComplete: false, level, [], 10, structureClaimed: false));
        // One reward gives two events here, the currency and the friend's share, because its
        // source is FriendCollect.
        hub.InvokePlayerRewardEvent(new PlayerRewardCurrencyEventArgs("currency1", 5, RewardSource.FriendCollect));
        hub.InvokeBoostEvent(new BoostEventArgs(BoostEventType.FreeComplete, BoostType.Research, null, null));
        game.Run(0.1f);
        listener.End();
        // Comes after End: a listener still attached would add a second "boost Research" to the
        // list.
        hub.InvokeBoostEvent(new BoostEventArgs(BoostEventType.Boost, BoostType.Research, null, null));
        game.Run(0.1f);
        Assert.Equal(["build", "upgrade 2", "currency1 5", "friend 5", "boost Research"], heard.Events);
    }

    [Fact]
    public void A_disagreement_before_the_player_is_known_waits()
    {
        manager.Reset();
        manager.SendDesync(Error.FatalSyncError);
        Assert.Empty(heard.Events);
        manager.Init();
        // The first Init hands over the error that was kept; the second must not hand it over
        // again.
        manager.Init();
        Assert.Equal(["FatalSyncError"], heard.Events);
    }

    private sealed class Listener : IAnalyticsHandler
    {
        public List<string> Events { get; } = [];

        public void SendCriticalHealth() => Events.Add("critical");

        public void SendCurrencyShortage(string currencySubtype) => Events.Add(currencySubtype);

        public void SendStructureBuild(Structure structure, IReadOnlyList<Cost>? costs) => Events.Add("build");

        public void SendStructureUpgrade(Structure structure, IReadOnlyList<Cost>? costs) => Events.Add("upgrade 2");

        public void SendCurrencyGiven(string currency, double amount) => Events.Add($"{currency} {amount}");

        public void SendFriendCollected(long shardValue) => Events.Add($"friend {shardValue}");

        public void SendBoostItem(string type, string? itemSubtype, string? targetSubtype) => Events.Add($"boost {type}");

        public void SendDesync(Error error) => Events.Add($"{error}");
    }
}
