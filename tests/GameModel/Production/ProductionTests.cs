/*
 * Checks what structures produce each minute, what troops eat of it and how production catches up
 * when the clock jumps. Start loads a player with one city, runs EarlyInit, attaches a controller
 * and then starts the session's producer. Tests move time with Wait, the server clock or the fake
 * time provider and afterwards compare the stock in structures with the player's own. Work is a
 * timer that stands for something ending in the meantime, such as an upgrade that raises a
 * structure's level.
 */
using Microsoft.Extensions.Time.Testing;

namespace Solvane.GameModel.Tests;

public sealed class ProductionTests : IDisposable
{
    /// <summary>A farm makes 100 food a minute, a quarter more with bonuses, and holds 1,000, half as much again with bonuses.</summary>
    private const string Molds = """
        {
          "currency": { "_subtypes": { "currency4": { "req_storage": true }, "currency6": { "req_storage": true, "generate_to_player": true }, "gems": { "premium": true } } },
          "stat": { "value": 1.0, "modifier": 1.0, "_subtypes": {
            "currency4_generate_modifier": { "modifier": 0.25 }, "structure_currency4_limit_modifier": { "modifier": 1.5 },
            "structure_currency4_storage_modifier": {}, "structure_currency4_protected_modifier": {},
            "currency6_generate_modifier": { "modifier": 0.0 }, "structure_currency6_limit_modifier": {}, "structure_currency6_storage_modifier": {}, "structure_currency6_protected_modifier": {},
            "unit_upkeep_modifier": {}, "hero_max_energy": { "modifier": 0.0 } } },
          "cost": {}, "city": { "_subtypes": { "home": {} } }, "trial": {}, "structure_level": {}, "vip_level": {}, "player": { "vip_levels": [{}] },
          "counter": { "_subtypes": { "currency4_generated": {}, "currency6_generated": {} } },
          "unit": { "_subtypes": { "trooper": { "upkeep_costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 1000 }] } } },
          "structure": { "_subtypes": {
            "farm": { "levels": [{}, { "generate": [{ "subtype": "currency4", "quantity": 100 }, { "subtype": "gems", "quantity": 5 }], "limit": [{ "subtype": "currency4", "quantity": 1000 }] }] },
            "mine": { "levels": [{}, { "generate": [{ "subtype": "currency6", "quantity": 70 }] }] },
            "store": { "levels": [{}, { "protection": [{ "subtype": "currency4", "quantity": 1000 }], "storage": [{ "subtype": "currency6", "quantity": 100 }] }] },
            "barn": { "levels": [{}, { "storage": [{ "subtype": "currency4", "quantity": 5000 }] }] },
            "shelter": { "levels": [{}, {}] } } },
          "player_challenges": {}, "challenge": {}, "challenge_contrib": {}
        }
        """;

    private readonly TestSession game = new(Molds);

    /// <summary>
    /// Only the shelter's subtype is answered by a fake service; the tests that need the player
    /// service add it themselves.
    /// </summary>
    public ProductionTests() =>
        game.Services.AddService(FakeService.Of<IStructureService>((nameof(IStructureService.GetShelterSubtype), "shelter")));

    private City Home => game.Player.GetHome()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The farm makes 125 and each trooper eats 1 a minute, so 30 troopers leave 95. 625 troopers
    /// eat the 125 and want 500 more from the player: 5,000 falls to 4,500, but 1,200 only to the
    /// 1,000 that the store protects, and 900 stays untouched. Production stops at the farm's limit
    /// of 1,500.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 125, 0)]
    [InlineData(1_450, 0, 0, 1_500, 0)]
    [InlineData(1_500, 0, 0, 1_500, 0)]
    [InlineData(0, 30, 5_000, 95, 5_000)]
    [InlineData(0, 625, 5_000, 0, 4_500)]
    [InlineData(0, 625, 1_200, 0, 1_000)]
    [InlineData(0, 625, 900, 0, 900)]
    public void A_minute_fills_the_farm_and_feeds_the_troops(long inFarm, long troops, long held, long inFarmAfter, long heldAfter)
    {
        Start($$"""
            { "subtype": "farm", "level": 1, "currencies": [{ "subtype": "currency4", "quantity": {{inFarm}} }] }, { "subtype": "store", "level": 1 },
            { "subtype": "shelter", "level": 1, "units": [{ "subtype": "trooper", "quantity": {{troops}} }] }
            """, held);
        Assert.Equal(troops * 60, ResourceAndUpkeepGenerator.GetUpkeepPerHour(game.Player, "currency4"));

        game.Wait(60);

        Assert.Equal((inFarmAfter, heldAfter),
            (Home.structures[0].CurrencySet.Quantity("currency4"), game.Player.CurrencySet.Quantity("currency4")));
        // The counter takes what is left after upkeep and limit: a farm going from 1,450 to 1,500
        // counts 50, not 125.
        Assert.Equal(inFarmAfter - inFarm, game.Player.GetCounterQuantity("currency4_generated"));
        // The farm's mold also lists gems, yet none are produced.
        Assert.Null(Home.structures[0].CurrencySet.Get("gems"));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void Minutes_begin_with_the_servers_and_run_for_every_structure_in_turn()
    {
        // Starts at second 45 of a minute, so the first production is due after 15 seconds rather
        // than 60.
        game.Wait(45);
        Start(
            """{ "subtype": "farm", "level": 1 }, { "subtype": "ruin" }, { "subtype": "mine", "level": 1 }, { "subtype": "store", "level": 1 }""");
        // These five troopers stand in the city itself, not in a structure, and still eat: 125 - 5
        // = 120 a minute.
        Home.units.Add((Unit)game.Read<UnitMold>("""{ "subtype": "trooper", "quantity": 5 }"""));
        var told = new List<long>();
        // Notes the farm's stock at every production event, which shows both how often it is
        // raised and that the stock is already up to date by then.
        game.Producer.ResourceProductionEvent.Add((_, _) => told.Add(Home.structures[0].CurrencySet.Quantity("currency4")));

        game.Wait(14);
        Assert.Empty(told);
        game.Wait(1);
        game.Wait(60);
        // The mine would have brought 2 * 70 = 140 by now.
        Assert.Equal([120, 240], told);
        // What goes to the player at once stops at the size of the stores.
        Assert.Equal(100, game.Player.CurrencySet.Quantity("currency6"));
        // The ruin has no level. It is logged, and the mine and the store behind it are still
        // handled.
        Assert.All(game.Log, line => Assert.Equal("E Current level is null generating resources", line));

        // Once disposed, the producer raises no more events, so the list stays at two entries.
        game.Producer.Dispose();
        game.Wait(60);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void After_a_sleep_nothing_is_missing_and_minutes_begin_with_the_servers_again()
    {
        Start("""{ "subtype": "farm", "level": 1 }""");
        // The jump and the wait end at second 135. Both full minutes, 60 and 120, are paid: 2 *
        // 125 = 250.
        TimerManager.Instance()!.SetServerTime(game.Now + 75);
        game.Wait(60);
        Assert.Equal(250, Home.structures[0].CurrencySet.Quantity("currency4"));

        // Second 179 brings nothing and second 180 the third minute, so the jump has not shifted
        // the beat.
        game.Wait(44);
        Assert.Equal(250, Home.structures[0].CurrencySet.Quantity("currency4"));
        game.Wait(1);
        Assert.Equal(375, Home.structures[0].CurrencySet.Quantity("currency4"));
    }

    [Fact]
    public void What_has_ended_in_a_sleep_counts_from_its_own_minute_and_in_its_order()
    {
        Start("""{ "subtype": "farm", "level": 0 }""");
        var ended = new List<int>();
        // The later timer is created first, so the expected order can only come from the end
        // times.
        _ = new Work(game.Now + 200, () => ended.Add(2));
        _ = new Work(game.Now + 90, () =>
        {
            ended.Add(1);
            Home.structures[0].Level = 1;
        });
        // The clock ends at second 300. The minute at 60 finds the farm at level 0, and those at
        // 120, 180, 240 and 300 find it at level 1: 4 * 125 = 500.
        TimerManager.Instance()!.SetServerTime(game.Now + 240);
        game.Wait(60);

        Assert.Equal([1, 2], ended);
        Assert.Equal(500, Home.structures[0].CurrencySet.Quantity("currency4"));
    }

    /// <summary>Such as the news of its end.</summary>
    [Fact]
    public void What_has_ended_in_a_sleep_counts_from_its_own_minute_also_when_news_of_that_second_come_first()
    {
        Start("""{ "subtype": "farm", "level": 0 }""");
        long end = game.Now + 90;
        _ = new Work(end, () => Home.structures[0].Level = 1);
        TimerManager.Instance()!.SetServerTime(end + 10);
        // Catching up as of second 90 must pay the minute at 60 before the timer raises the level.
        // In the reverse order that minute would already bring 125 instead of 0.
        TimerManager.Instance()!.At(end, game.Producer.CatchUp);
        Assert.Equal((1, 0), (Home.structures[0].Level, Home.structures[0].CurrencySet.Quantity("currency4")));
    }

    [Fact]
    public void Minutes_begin_with_the_servers_also_for_who_came_within_a_second()
    {
        var clock = (FakeTimeProvider)TimerManager.Clock;
        // The player arrives 0.7 seconds into a minute. 0.7 + 59.25 = 59.95 is just short of the
        // next one, and a further 0.75 passes it; the second round repeats this around second 120.
        clock.Advance(TimeSpan.FromSeconds(0.7));
        Start("""{ "subtype": "farm", "level": 1 }""");

        foreach (long food in new[] { 0, 125 })
        {
            clock.Advance(TimeSpan.FromSeconds(59.25));
            // Waiting for 0 seconds lets the session act on the clock that was just moved by hand.
            game.Wait(0);
            Assert.Equal(food, Home.structures[0].CurrencySet.Quantity("currency4"));
            clock.Advance(TimeSpan.FromSeconds(0.75));
            game.Wait(0);
            Assert.Equal(food + 125, Home.structures[0].CurrencySet.Quantity("currency4"));
        }
    }

    [Fact]
    public void The_server_may_spare_the_player_all_upkeep()
    {
        // With upkeep in force the 50 troopers would leave only 75 of the 125.
        game.Configure("""{ "game": { "unit_upkeep": false } }""");
        Start("""{ "subtype": "farm", "level": 1, "units": [{ "subtype": "trooper", "quantity": 50 }] }""");
        game.Wait(60);
        Assert.Equal(125, Home.structures[0].CurrencySet.Quantity("currency4"));
    }

    [Fact]
    public void What_a_structure_has_made_counts_in_challenges_once_it_is_collected()
    {
        game.Services.AddService(new PlayerService());
        // The challenge is already running and counts gains of currency4. The barn's storage
        // leaves room for the food that is collected.
        Start(
            """{ "subtype": "farm", "level": 1 }, { "subtype": "barn", "level": 1 }""",
            more: $$""" "realm": 3, "_challenges": { "active": [{ "uid": 5, "start_ts": {{game.Now - 60}}, "end_ts": {{game.Now + 900}}, "point_source": {{(int)ChallengePoint.GainCurrency4}} }] }, """);
        game.Wait(60);
        // Food that is still in the farm earns no points; they come with the collection below.
        Assert.Equal(0, game.Player.challengeContrib.Sum(one => one.Points));

        SharedResourceCollectUtils.CollectAll(game.Player);
        Assert.Equal(125, game.Player.CurrencySet.Quantity("currency4"));
        Assert.Equal(125, game.Player.challengeContrib.Sum(one => one.Points));
    }

    /// <summary>
    /// The text in more is placed in front of the currencies, so it has to end with a comma.
    /// </summary>
    private void Start(string structures, long food = 0, string more = "")
    {
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { {{more}} "currencies": [{ "subtype": "currency4", "quantity": {{food}} }], "cities": [{ "subtype": "home", "uid": 1, "structures": [{{structures}}] }] }
            """);
        // The order matters: the player is initialised and has its controller before the producer
        // starts to work on it.
        game.Player.EarlyInit();
        game.Player.Controller = new CorePlayerController();
        game.Producer.Start();
        _ = game.Log;
    }

    /// <summary>
    /// Calls finish when its end is reached, whether by waiting or by a jump of the clock.
    /// </summary>
    private sealed class Work(long end, Action finish) : GameTimer(end, duration: 300, allowBoosting: false, allowAllianceHelp: false)
    {
        public override TimerType GetTimerType() => TimerType.Upgrade;

        protected override void OnComplete() => finish();
    }
}
