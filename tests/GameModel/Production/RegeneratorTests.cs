/*
 * Checks the regenerators that restore the health of cities and territory nodes and the energy of
 * heroes. Each test loads a player, calls GenerateResources by hand, where one call stands for one
 * round of healing, and reads the new value from the player. No time has to pass between calls, so
 * timestamps matter only for the rest a city needs after damage.
 */
namespace Solvane.GameModel.Tests;

public sealed class RegeneratorTests : IDisposable
{
    private const string Molds = """
        {
          "city": { "max_life": 5000, "_subtypes": { "home": {}, "outpost": {} } }, "territory_node": { "max_life": 5000 }, "alliance": {}, "trial": {}, "hero": {}, "hero_level": {},
          "march": {}, "vip_level": {}, "player": { "vip_levels": [{}] },
          "stat": { "value": 1.0, "modifier": 1.0, "_subtypes": { "hero_max_energy": { "modifier": 100.0 }, "hero_energy_regen": { "modifier": 5.0 } } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A city heals by 50 only when more than 1,200 seconds have passed since the damage; exactly
    /// 1,200 is too early. The first row stores 0 as timestamp, for a city without recorded damage.
    /// </summary>
    [Theory]
    [InlineData(0, 1_050)]
    [InlineData(600, 1_000)]
    [InlineData(1_200, 1_000)]
    [InlineData(1_201, 1_050)]
    public void Cities_heal_once_they_have_been_left_in_peace(int damagedAgo, int health)
    {
        CityHealthRegenerator regenerator = Start(
            $$"""{ "subtype": "home", "life": 1000, "last_damaged_ts": {{(damagedAgo == 0 ? 0 : game.Now - damagedAgo)}} }""");
        regenerator.GenerateResources();
        Assert.Equal(health, game.Player.cities[0].Health);
    }

    [Fact]
    public void Whatever_is_damaged_heals_once_a_minute_until_it_is_whole()
    {
        CityHealthRegenerator regenerator = Start(
            """{ "subtype": "home", "uid": 1, "life": 4990 }, { "subtype": "outpost", "uid": 2, "life": 1000 }""");
        // 4,990 + 50 stops at the maximum of 5,000. The first city is then whole, but it must heal
        // again when its health drops later.
        Assert.Equal([5_000, 1_050], Minute());
        // It has moved onto a landmark that the player has won.
        game.Player.cities[0].Health = 1_250;
        Assert.Equal([1_300, 1_100], Minute());

        IEnumerable<int> Minute()
        {
            regenerator.GenerateResources();
            // The query is lazy; Assert.Equal reads it at once, before the test changes a city's
            // health.
            return game.Player.cities.Select(one => one.Health);
        }
    }

    [Fact]
    public void Nodes_heal_also_when_the_alliance_was_fetched_anew()
    {
        Start("");
        var regenerator = new TerritoryNodeHealthRegenerator();
        // There is no alliance yet, and the call has to get by without one.
        regenerator.GenerateResources();
        foreach (int health in new[] { 100, 300 })
        {
            // Each round replaces the alliance with a new object holding a node at the same place.
            // The regenerator must heal the current node, not one it remembers: 100 becomes 150
            // and 300 becomes 350.
            game.Player.NetworkAlliance = (Alliance)game.Read<AllianceMold>($$"""{ "nodes": [{ "x": 4, "y": 9, "life": {{health}} }] }""");
            regenerator.GenerateResources();
            Assert.Equal(health + 50, game.Player.NetworkAlliance.nodes.Single().Health);
        }
    }

    /// <summary>
    /// Energy rises by 5 and stops at 100. A hero who already has more, such as 120, keeps it and
    /// is not cut down to the limit.
    /// </summary>
    [Theory]
    [InlineData(90, 95)]
    [InlineData(99, 100)]
    [InlineData(120, 120)]
    public void Heroes_on_the_way_rest_up_to_their_limit(int energy, int after)
    {
        game.Player = (Player)game.Read<PlayerMold>($$"""{ "marches": [{ "stage": 1, "hero": { "energy": {{energy}} } }] }""");
        new HeroEnergyRegenerator().GenerateResources();
        Assert.Equal(after, game.Player.GetDeployedHero()!.Energy);
    }

    /// <summary>
    /// The player is set first, so the regenerator is created when the cities are already there.
    /// </summary>
    private CityHealthRegenerator Start(string cities)
    {
        game.Player = (Player)game.Read<PlayerMold>($$"""{ "cities": [{{cities}}] }""");
        return new CityHealthRegenerator();
    }
}
