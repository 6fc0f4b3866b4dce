/*
 * Checks how a city is loaded, shielded, damaged, healed, plundered and built upon. A test opens a
 * session with SmallCity.Open, which takes structures and further city fields as JSON text, calls
 * the city and compares the outcome with fixed numbers. Side effects are read back from the
 * session: Raised holds the events, Log the error lines, and Now is the clock that expected
 * timestamps are counted from. Comparing a whole list there also proves that nothing further was
 * raised or logged. Parsing coordinates needs no session, as it works on the decoration alone.
 */
using static Solvane.GameModel.Events.CityBuffEventType;

namespace Solvane.GameModel.Tests;

public class CityTests
{
    /// <summary>
    /// The uid is the one difference between the two readings: without it all four lists stay
    /// empty, with it each gets its single entry.
    /// </summary>
    [Fact]
    public void A_template_is_no_city_to_build_in()
    {
        using TestSession game = SmallCity.Open();
        const string content = """
            "slots": [{ "subtype": "interior", "quantity": 4 }], "production_queues": [{ "subtype": "troops" }],
            "structure_allowances": [{ "target_subtype": "ruin", "quantity": 1 }], "resource_rewards": [{}]
            """;

        Assert.Equal((0, 0, 0, 0), Read("{ " + content + " }"));
        Assert.Equal((1, 1, 1, 1), Read("""{ "uid": 5, """ + content + " }"));

        (int, int, int, int) Read(string json)
        {
            var city = (City)game.Read<CityMold>(json);
            return (city.slots.Count, city.productionQueues.Count, city.structureAllowances.Count, city.resourceRewards.Count);
        }
    }

    [Fact]
    public void Each_structure_with_a_queue_of_its_own_gets_the_next_number()
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "barracks", "dynamic_production": true }, { "subtype": "barracks", "dynamic_production": true },
            { "subtype": "barracks", "dynamic_production": true, "target_production_queue": "special" }
            """);

        // Skip(1) passes over the structure that the fixture puts before the listed ones. A
        // structure that names its target queue keeps that name instead of becoming troops3.
        Assert.Equal(["troops1", "troops2", "special"], game.Home().structures.Skip(1).Select(one => one.ProductionQueue));
    }

    [Fact]
    public void One_broken_structure_keeps_the_others_from_nothing()
    {
        using TestSession game = SmallCity.Open(
            """{ "subtype": "shelter", "drone": { "target_mission_subtype": "gone", "complete_ts": 9999999999 } }""",
            """ "production_queues": [{ "subtype": "troops", "start_ts": 5, "finish_ts": 9999999999, "units": [{ "subtype": "trooper", "quantity": 9 }] }] """,
            headquarters: "\"level\": 1, \"upgrade_ts\": 9999999999");

        // The shelter's mission subtype "gone" is what breaks here. The headquarters' upgrade and
        // the queue's timer must start all the same, and the failure may cost one log line, no
        // more.
        game.Home().SceneInit();

        Assert.True(game.Structure("headquarters").IsUpgrading());
        Assert.NotNull(game.Home().productionQueues[0].troopTimer);
        Assert.Single(game.Log);
    }

    [Fact]
    public void Protection_is_prolonged_while_it_lasts()
    {
        using TestSession game = SmallCity.Open();
        City city = game.Home();

        city.ApplyShield(600);
        city.ApplyShield(3_600);
        // A second shield is added to the time left, not counted from now: 600 + 3_600 = 4_200
        // seconds.
        Assert.Equal((game.Now + 4_200, true), (city.ShieldExpireTime, city.HasShield()));
        city.ApplyAntiScout(0);
        city.ApplyShield(0);
        city.ApplyFakeArmy(0);
        Assert.True(city.CancelShield());
        // The first call has ended the shield, so the second finds none and answers false; the
        // event list below accordingly has a single Remove.
        Assert.False(city.CancelShield());

        Assert.Equal((false, game.Now + 600), (city.HasShield(), city.HostileShieldTimeStamp));
        Assert.Equal([Add, AddDuration, Add, Remove], game.Raised.Select(one => ((CityBuffEventArgs)one.Arguments[0]!).CityBuffEventType));
        // A duration of zero is refused with a log line for the shield and the fake army; the
        // anti-scout call with zero logs nothing.
        Assert.Equal(["E Failed to apply shield with duration: 0", "E Failed to apply fake army with duration: 0"], game.Log);
    }

    [Theory]
    [InlineData(5, -10, 0)]
    [InlineData(5_000, 10, 5_000)]
    [InlineData(4_000, 10, 4_010)]
    public void Health_stays_between_nothing_and_its_most(int health, int change, int expected)
    {
        using TestSession game = SmallCity.Open(city: $"\"life\": {health}");

        game.Home().AdjustHealth(change);

        Assert.Equal(expected, game.Home().Health);
        // The event is raised once in each row, even where the limit of 5_000 leaves the health
        // unchanged.
        Assert.Single(game.Raised);
    }

    /// <summary>Last seen an hour ago; 50 of health come back each minute, from 20 minutes after the damage on.</summary>
    [Theory]
    [InlineData(0, 4_000)]
    [InlineData(65, 3_250)]
    [InlineData(90, 4_000)]
    [InlineData(30, 1_500)]
    public void Another_player_s_city_is_shown_as_it_has_healed_since(int damagedMinutesAgo, int expected)
    {
        using TestSession game = SmallCity.Open();
        var owner = new Player("player", "player") { LastAccessedTime = game.Now - 3_600 };
        City city = (City)game.Read<CityMold>("""{ "uid": 8, "life": 1000, "max_life": 4000 }""");
        // A time of 0 stands for a city without damage. For 65 minutes, healing began 45 minutes
        // ago: 1_000 + 45 * 50 = 3_250. For 30 it began 10 minutes ago and gives 1_500.
        city.LastDamagedTime = damagedMinutesAgo == 0 ? 0 : game.Now - (damagedMinutesAgo * 60);
        owner.AddCity(city);

        // The healed figure is worked out for display alone; the stored health stays at 1_000.
        Assert.Equal((expected, 1_000), (city.GetDisplayHealth(), city.Health));
    }

    /// <summary>Healing goes on four hours later, production suffers at the own home alone.</summary>
    [Theory]
    [InlineData("home", 1_000, 400, 4)]
    [InlineData("home", 1, 1, 4)]
    [InlineData("outpost", 1_001, 401, 0)]
    public void A_missile_leaves_two_fifths_of_a_city(string kind, int health, int left, int buffs)
    {
        using TestSession game = SmallCity.Open();
        City city = game.Home();
        (city.subtype, city.Health) = (kind, health);

        city.Nuke();

        // Two fifths are rounded up: 1_001 leaves 400.4 and so 401, and a city with 1 keeps 1
        // rather than falling to nothing.
        Assert.Equal((left, buffs), (city.Health, game.Player.BuffManager.GetBuffs().Count));
        // The damage is dated 220 minutes ahead. With the 20 minutes that pass between damage and
        // healing, this makes the four hours.
        Assert.Equal(game.Now + (220 * 60), city.LastDamagedTime);
    }

    [Theory]
    [InlineData(new[] { 5, 0, 100, 40 }, 50, new[] { 0, 0, 77, 18 })]
    [InlineData(new[] { 100, 5, 0, 10 }, 112, new[] { 3, 0, 0, 0 })]
    public void Plunder_takes_a_like_share_from_everyone_who_makes_it_and_all_that_they_have(int[] held, int stolen, int[] left)
    {
        using TestSession game = SmallCity.Open(string.Join(',', held.Select(one =>
            $$"""{ "subtype": "hydroponicfarm", "level": 1, "currencies": [{ "subtype": "currency4", "quantity": {{one}} }] }""")));

        // First row: a like share of 50 is more than the farm with 5 has, so it gives all 5, and
        // the remaining 45 are split into 23 and 22, leaving 77 and 18. The empty farm is not
        // counted among the sharers. Both rows can be met in full, and the result is then 0.
        Assert.Equal(0, game.Home().StealResources(Currency.Create("currency4", stolen)!));

        Assert.Equal(left.Select(one => (long)one), game.Home().structures.Skip(1).Select(one => one.CurrencySet.Quantity("currency4")));
        game.Home().StealResources(Currency.Create("currency3", 50)!);
        // No farm holds currency3, which is answered with one log line; the plunder before it
        // logged nothing.
        Assert.Single(game.Log);
    }

    /// <summary>11 cells from -5 to 5, and 12 from -5 to 6 for the even height.</summary>
    [Theory]
    [InlineData(-5, -5, 1, 1, true)]
    [InlineData(-6, 0, 1, 1, false)]
    [InlineData(4, 0, 2, 1, true)]
    [InlineData(5, 0, 2, 1, false)]
    [InlineData(0, 6, 1, 1, true)]
    [InlineData(0, 6, 1, 2, false)]
    public void The_grid_has_its_bounds(int x, int y, int width, int height, bool inside)
    {
        using TestSession game = SmallCity.Open();

        // The position is the lowest cell, and the size extends upwards from it: width 2 at x = 4
        // covers 4 and 5 and fits, at x = 5 it would reach 6.
        Assert.Equal(inside, game.Home().IsWithinCityBounds(x, y, width, height));
    }

    [Fact]
    public void Nothing_is_put_on_top_of_something_else()
    {
        using TestSession game = SmallCity.Open(
            """{ "subtype": "barracks", "x": 2, "y": 2 }""",
            """ "vanity_structures": [{ "subtype": "statue", "coordinates": "-3:-3,0:0", "width": 1, "height": 1 }] """);
        City city = game.Home();
        Structure barracks = game.Structure("barracks");

        // The area covers cells 1 to 2 in both directions and so meets the barracks at (2, 2). The
        // next one covers x from 0 to 1 and merely touches it, which is allowed.
        Assert.True(city.IsOverlappingStructure(1, 1, 2, 2, null, false));
        Assert.False(city.IsOverlappingStructure(0, 2, 2, 2, null, false));
        // A structure that is being moved is passed in, so that it does not block itself.
        Assert.False(city.IsOverlappingStructure(1, 1, 2, 2, barracks, true));
        Assert.True(city.IsOverlappingStructure(-4, -4, 2, 2, null, true));
        // The instance is newly made, so the decoration to leave out is recognised by what it
        // holds and not by being the same object.
        Assert.False(city.IsOverlappingStructure(-4, -4, 2, 2, new VanityStructureInstance(city.vanityStructures[0], -3, -3), true));
    }

    [Theory]
    [InlineData("4:5", "(4, 5)")]
    [InlineData("4:5,6:-7,", "(4, 5) (6, -7)")]
    [InlineData("7", "(-1, 7)")]
    [InlineData("", "")]
    public void Decorations_stand_where_their_text_says(string coordinates, string cells)
    {
        var statue = new VanityStructure("vanity_structure", "statue") { coordinates = coordinates };

        // A trailing comma adds no cell, and a lone number is taken as y with x set to -1. Empty
        // text must give an empty sequence, not null, since Join throws on null.
        Assert.Equal(cells, string.Join(' ', statue.ParseCoordinates()!));
    }
}
