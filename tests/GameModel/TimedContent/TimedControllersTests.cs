/*
 * Drives the controllers behind CorePlayerController by moving the clock, and checks which events
 * they raise and which requests they send. Start loads a player, attaches the controller and posts
 * the scene event. The tests then call game.Wait, often with one extra second to show that nothing
 * is repeated. Reading Raised or Server.Sent empties it, so each assertion covers only what
 * happened since the one before.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Each session starts at noon UTC.</summary>
public sealed class TimedControllersTests : IDisposable
{
    private const int Hour = 3_600;

    /// <summary>
    /// The evening reward is open from 18:00 (64,800 seconds) to 20:00 (72,000).
    /// </summary>
    private const string Molds = """
        { "trial": { "_subtypes": { "win": {}, "train": { "reset_progress": true } } }, "supply_shop": {}, "timezone_reward": { "_subtypes": { "evening": { "start_time": 64800, "end_time": 72000 } } }, "mission": {} }
        """;

    private readonly TestSession game = new(Molds);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Missions_expire_at_their_hours_once_however_many_were_missed()
    {
        Start("{}");
        Assert.Empty(Heard<MissionEventArgs>());

        // Stops at 17:59:59; the next second is the hour of expiry.
        game.Wait((6 * Hour) - 1);
        Assert.Empty(Heard<MissionEventArgs>());
        game.Wait(1);
        game.Wait(1);
        Assert.Equal([MissionEventType.Expired], Heard<MissionEventArgs>().Select(one => one.EventType));

        // It is now 14:00:01 on the next day. The long wait brings a single event, not one for
        // each hour passed over, and the next refresh is again at 18:00.
        game.Wait(20 * Hour);
        Assert.Single(Heard<MissionEventArgs>());
        MissionController missions = game.Player.Controller!.GetMissionController();
        Assert.Equal((true, game.Now + (4 * Hour) - 1), (missions.IsExpired(), missions.GetNextMissionRefresh()));
    }

    [Fact]
    public void New_missions_are_asked_for_one_request_at_a_time()
    {
        Start("{}");
        MissionController missions = game.Player.Controller!.GetMissionController();
        missions.RequestMissions();
        // The first request is still unanswered, so this call sends nothing.
        missions.RequestMissions();
        Assert.Equal(["/player/load?fields[]=missions"], game.Server.Sent);

        // A refusal also ends the request; were it still held as pending, missions could not be
        // asked for again.
        game.Server.Refuse(Error.SwearFilterFailure);
        missions.RequestMissions();
        Assert.Single(game.Server.Sent);
    }

    [Fact]
    public void The_supply_shop_is_reloaded_after_its_reset_and_a_refusal_is_not_answered_with_a_storm()
    {
        Start($$"""{ "_supply_shop": { "_next_reset": {{game.Now + Hour}} } }""");
        // The request is not sent at the reset itself: 59 seconds after it there is none, and by
        // second 90 there is exactly one.
        game.Wait(Hour + 59);
        Assert.Empty(game.Server.Sent);
        game.Wait(30);
        game.Wait(1);
        Assert.Equal(["/player/load?fields[]=_supply_shop&fields[]=_supply_shop_bundle"], game.Server.Sent);

        game.Server.Refuse(Error.SwearFilterFailure);
        // After a refusal the same kind of pause applies: nothing within 58 seconds, one new
        // request by second 90.
        game.Wait(58);
        Assert.Empty(game.Server.Sent);
        game.Wait(32);
        Assert.Single(game.Server.Sent);

        game.Server.Reply($$"""{ "result": { "_supply_shop": { "_next_reset": {{game.Now + (10 * Hour)}} } } }""");
        Assert.Equal(
            (SupplyShopEventType.RefreshComplete, true), Heard<SupplyShopEventArgs>().Select(one => (one.EventType, one.refreshed)).Last());
        // The reply moved the next reset ten hours ahead, so nine hours pass without a request.
        game.Wait(9 * Hour);
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void Daily_trials_begin_anew_at_midnight()
    {
        Start("""{ "daily_trials": [{ "subtype": "win", "progress": 3 }, { "subtype": "train", "progress": 3 }] }""");
        // Midnight is twelve hours away. "win" keeps its unclaimed 3, while "train" has
        // reset_progress and falls to 0; each of the two raises an event.
        game.Wait(12 * Hour);
        game.Wait(1);
        game.Frame();
        Assert.Equal([3, 0], game.Player.dailyTrials.Select(one => one.Progress));
        Assert.Equal(2, Heard<TrialEventArgs>().Length);
    }

    [Fact]
    public void Rewards_that_wait_for_their_time_are_announced_once()
    {
        Start($$"""{ "next_period_ts": {{game.Now + 100}}, "next_period_type": 1, "timezone_rewards": [{ "subtype": "evening" }] }""");
        game.Wait(101);
        game.Wait(1);
        Assert.Equal([(PeriodicRewardEventType.RewardAvailableToClaim, true)], Periodic());

        // A new time for the reward is told as a change, not as a second availability.
        game.Player.NextPeriodTime = game.Now + 500;
        game.Wait(1);
        Assert.Equal([(PeriodicRewardEventType.RewardChanged, true)], Periodic());

        // Brings the clock to shortly after 19:00, inside the evening window; the extra second
        // must not announce it again.
        game.Wait(7 * Hour);
        game.Wait(1);
        Assert.Single(Heard<TimezoneRewardEventArgs>());

        IEnumerable<(PeriodicRewardEventType, bool)> Periodic() =>
            Heard<PeriodicRewardEventArgs>().Select(one => (one.eventType, one.isEpicReward));
    }

    /// <summary>
    /// Looks through all arguments of the events. Those of other types are thrown away by the same
    /// read, so they can't be asked for afterwards.
    /// </summary>
    private T[] Heard<T>() => [.. game.Raised.SelectMany(one => one.Arguments).OfType<T>()];

    private void Start(string player)
    {
        game.Player = (Player)game.Read<PlayerMold>(player);
        game.Player.Controller = new CorePlayerController();
        // Player and controller are in place before the scene event is posted; what this start
        // raises is then dropped.
        game.SceneInitEvent.Post(game, null);
        game.Frame();
        _ = game.Raised;
    }
}
