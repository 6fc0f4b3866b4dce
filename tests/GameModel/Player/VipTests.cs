/*
 * Checks VIP points, levels and time: how points turn into levels, how long a level stays active
 * and what happens when its time ends. Start loads a player from JSON, attaches a controller and
 * lets one frame pass, after which a test changes points, time or the clock. Outcomes are read
 * from the Player and, through Heard, from the events raised since Start. The level shown depends
 * on points alone, while the active level also needs running VIP time.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Each session starts at noon UTC.</summary>
public sealed class VipTests : IDisposable
{
    private const int Hour = 3_600;

    private const string Molds = """
        {
          "player": { "vip_levels": [
            {}, { "points_required": 100, "instant_finish_seconds": 60, "reward": { "currencies": [{ "subtype": "food",
              "quantity": 1 }] } },
            { "points_required": 300, "instant_finish_seconds": 90, "reward": { "currencies": [{ "subtype": "food",
              "quantity": 10 }] } }] },
          "vip_level": {}, "reward": {}, "trial": {}, "currency": { "_subtypes": { "food": {} } },
          "counter": { "_subtypes": { "consecutive_vip_points": {} } },
          "stat": { "_subtypes": { "vip_point_modifier": { "value": 1.0, "modifier": 0.15 }, "vip_time_modifier": { "value": 1.0,
            "modifier": 0.5 } } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Thresholds are totals, not steps: 5,000 points pass 300, the last one, and leave 5,000 - 300
    /// = 4,700 within level 2. With no seconds left the active level falls to 0, but the level
    /// shown and the points remain.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 0, 0, 99)]
    [InlineData(100, 1, 1, 1, 0)]
    [InlineData(5000, 1, 2, 2, 4700)]
    [InlineData(5000, 0, 0, 2, 4700)]
    [InlineData(5000, -1, 0, 2, 4700)]
    public void A_level_is_active_only_while_vip_time_runs(long points, int secondsLeft, int active, int shown, long inLevel)
    {
        Start($$"""{ "vip_points": {{points}}, "vip_expire_ts": {{game.Now + secondsLeft}} }""");
        Assert.Equal((active, shown), (game.Player.GetVipLevel(), game.Player.GetDisplayVipLevel()));
        Assert.Equal(inLevel, game.Player.GetCurrentVipPoints());
    }

    [Fact]
    public void Points_come_with_a_bonus_and_only_the_last_level_reached_pays()
    {
        Start("{}");
        // Zero points are refused with a log line and raise no event.
        game.Player.AddVipPoints(0);
        Assert.Equal(["E Invalid vip points to add: 0"], game.Log);
        Assert.Empty(Heard());

        // The bonus of 0.15 turns 280 into 322, which passes 100 and 300 in one step. Only level 2
        // pays its 10 food; the 1 food of level 1 is left out. Without the bonus the points would
        // end at level 1.
        game.Player.AddVipPoints(280);
        Assert.Equal((322, 10), (game.Player.VipPoints, game.Player.CurrencySet.Quantity("food")));
        Assert.Equal([VipEventType.VipPointsChanged, VipEventType.VipLevelUp], Heard());
        Assert.True(game.Player.IsAtMaxVipLevel());
    }

    [Fact]
    public void Time_that_runs_when_the_player_is_loaded_ends()
    {
        Start($$"""{ "vip_points": 100, "vip_expire_ts": {{game.Now + 100}}, "vip_complete_base": 300 }""");

        game.Wait(99);
        // While VIP runs, the 60 seconds of level 1 are added to the player's base of 300;
        // afterwards the base alone is left.
        Assert.Equal((1, 360), (game.Player.GetVipLevel(), FreeSeconds()));

        game.Wait(1);
        Assert.Equal((0, 300), (game.Player.GetVipLevel(), FreeSeconds()));
        // Start has discarded earlier events, so the one heard here comes from the end of the
        // time.
        Assert.Equal([VipEventType.VipTimeChanged], Heard());

        // Finds the longest remaining time that may be finished for free by trying each second
        // below one hour.
        int FreeSeconds() => Enumerable.Range(0, Hour).Last(seconds => game.Player.CheckInstantFinish(seconds));
    }

    [Fact]
    public void Time_is_added_to_what_is_left()
    {
        Start($$"""{ "vip_points": 100, "vip_expire_ts": {{game.Now + 100}} }""");
        // The bonus of 0.5 applies to the added time only: 100 left + 100 * 1.5 = 250.
        game.Player.AddVipTime(100);
        Assert.Equal(game.Now + 250, game.Player.VipExpireTime);
        game.Wait(249);
        Assert.Equal((1, true), (game.Player.GetVipLevel(), game.Player.CheckInstantFinish(60)));
        game.Wait(1);
        Assert.Equal((0, 1, false), (game.Player.GetVipLevel(), game.Player.GetDisplayVipLevel(), game.Player.CheckInstantFinish(1)));
        // One event comes from adding the time, the other from its end.
        Assert.Equal([VipEventType.VipTimeChanged, VipEventType.VipTimeChanged], Heard());

        // The old end is now an hour past. New time counts from now, not from that end, and has to
        // run out by itself once more.
        game.Wait(Hour);
        game.Player.AddVipTime(10);
        Assert.Equal((game.Now + 15, 1), (game.Player.VipExpireTime, game.Player.GetVipLevel()));
        game.Wait(15);
        Assert.Equal(0, game.Player.GetVipLevel());
    }

    [Fact]
    public void Time_that_ends_while_the_clock_is_set_back_ends_all_the_same()
    {
        Start($$"""{ "vip_points": 100, "vip_expire_ts": {{game.Now + 100}} }""");
        TimerManager clock = TimerManager.Instance()!;
        // The end is handled once at the moment of expiry, and then the clock returns to five
        // seconds before it. The level is active again for those seconds and must still drop when
        // the same moment comes a second time.
        clock.SetServerTime(game.Now + 100);
        clock.EndWhatIsDue();
        clock.SetServerTime(game.Now - 5);
        game.Frame();
        Assert.Equal(1, game.Player.GetVipLevel());

        game.Wait(5);
        Assert.Equal(0, game.Player.GetVipLevel());
    }

    /// <summary>More seconds than 32 bits hold, and half of them as the player's bonus.</summary>
    [Fact]
    public void Any_amount_of_time_can_be_used_at_once()
    {
        Start("{}");
        // 829 * 2,592,000 seconds are 2,148,768,000, just above the 32-bit limit of 2,147,483,647,
        // and 828 would still fit. Half as much again gives 3,223,152,000.
        Assert.True(SharedItemUtils.PerformItemUseActions(game.Player, "vip_time_30d", 829));
        Assert.Equal(game.Now + 3_223_152_000, game.Player.VipExpireTime);
    }

    [Fact]
    public void Time_that_ends_while_the_game_loads_is_over()
    {
        // Start is not used here, because the time has to run out between reading the player and
        // attaching the controller.
        game.Player = (Player)game.Read<PlayerMold>($$"""{ "vip_points": 100, "vip_expire_ts": {{game.Now + 1}} }""");
        game.Wait(1);

        game.Player.Controller = new CorePlayerController();

        Assert.Equal((0, 1), (game.Player.GetVipLevel(), game.Player.GetDisplayVipLevel()));
    }

    [Fact]
    public void A_look_at_the_next_points_leaves_no_counter_behind()
    {
        Start("{ }");
        // Asking for the points must not create the missing streak counter as a side effect.
        Assert.Equal((100, 0), (game.Player.GetPlayerVipNextDailyPoints(), game.Player.counters.Count));
    }

    /// <summary>
    /// Each day of the streak adds 10 to the base of 100, up to 500. Seen from noon, 36 hours ago
    /// is yesterday's midnight and keeps the streak, while 37 hours ago is the day before and loses
    /// it.
    /// </summary>
    [Theory]
    [InlineData(0, 12, 100)]
    [InlineData(3, 12, 130)]
    [InlineData(3, 36, 130)]
    [InlineData(3, 37, 100)]
    [InlineData(90, 1, 500)]
    public void Each_day_in_a_row_gives_more_points(int streak, int hoursAgo, long points)
    {
        Start($$"""
            { "last_daily_reward_ts": {{game.Now - (hoursAgo * Hour)}}, "counters": [{ "subtype": "consecutive_vip_points",
              "quantity": {{streak}} }] }
            """);
        Assert.Equal(points, game.Player.GetPlayerVipNextDailyPoints());
    }

    private void Start(string player)
    {
        game.Player = (Player)game.Read<PlayerMold>(player);
        game.Player.Controller = new CorePlayerController();
        game.Frame();
        // Drops the log lines and events of loading, so that Heard and the log show only what the
        // test itself causes.
        _ = (game.Log, game.Raised);
    }

    private VipEventType[] Heard() => [.. game.Raised.Select(one => one.Arguments[0]).OfType<VipEventArgs>().Select(one => one.eventType)];
}
