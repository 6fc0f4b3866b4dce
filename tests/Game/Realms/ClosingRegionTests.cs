/*
 * Checks what a player is shown and granted when a region shuts down: the closing window, the
 * alliance reward and the HUD reminder. xUnit builds a new instance of the class per case, so
 * every row starts with its own game, and Dispose ends it. The tests fill the player or the realm
 * cache first and then open a window, call a check or raise an event.
 */
namespace Solvane.Game.Tests.Realms;

public sealed class ClosingRegionTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The number is seconds added to server time: 100,000 is nearly 28 hours ahead, -100 already
    /// past. An unknown language name must still yield a date.
    /// </summary>
    [Theory]
    [InlineData(100_000, "en-US", "Closes on ")]
    [InlineData(100_000, "no such language", "Closes on ")]
    [InlineData(-100, "en-US", "This region is about to close")]
    public void The_last_day_is_named_until_it_has_come(int left, string language, string text)
    {
        game.Player.Language = language;
        var realm = new Realm("realm", "generic") { Shutdown = true, ShutdownTime = TimerManager.GetServerTimeSeconds() + left };
        RegionClosurePanel window = TestGame.Make<RegionClosurePanel>();
        window.Init(realm);
        game.Show<RegionClosurePanel>();

        Assert.StartsWith(text, game.Text("regionClosingTimer"));
        // Nobody knows yet where everyone goes.
        Assert.False(game.IsShown("viewNewRegionButton"));
    }

    /// <summary>
    /// The last session ended at 100, so news from 200 counts and news from 50 does not. Rank 100
    /// is the last rewarded; 0 is not a rank.
    /// </summary>
    [Theory]
    [InlineData(1, 200, true)]
    [InlineData(100, 200, true)]
    [InlineData(101, 200, false)]
    [InlineData(0, 200, false)]
    [InlineData(1, 50, false)]
    public void The_best_alliances_are_rewarded_once_for_the_last_event(int rank, long eventTime, bool isTold)
    {
        (game.Player.ShutdownAllianceRank, game.Player.lastSessionEndTs) = (rank, 100);
        game.Player.LastAdminReward = new Reward("reward", "blackout");
        game.Player.News = [new News("news", "") { EventTime = eventTime }];

        Assert.Equal(isTold, BlackoutEventRewardPanel.Validate());
    }

    [Fact]
    public void The_reminder_of_the_HUD_goes_when_the_home_has_moved_away()
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        realms.GetRealmCache(1, autoRequestRealm: false).SetRealm(new Realm("realm", "generic") { UniqueId = 1, Shutdown = true });
        realms.GetRealmCache(2, autoRequestRealm: false).SetRealm(new Realm("realm", "generic") { UniqueId = 2 });
        game.Player.realmUID.SetUniqueId(1);
        UIController.Part<RegionMergeHUDPanel>()!.CheckForRealmShutdown();
        Assert.True(game.IsShown("regionMergePanel"));

        game.Player.realmUID.SetUniqueId(2);
        // The check was called directly before; now the city event alone has to hide the reminder.
        CorePlayerEvents.Get()!.InvokeCityEvent(new CityEventArgs(game.Home(), CityEventType.CityRelocated));
        game.Run(0.2f);
        Assert.False(game.IsShown("regionMergePanel"));
    }
}
