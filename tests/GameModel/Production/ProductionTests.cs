using Microsoft.Extensions.Time.Testing;

namespace Solvane.Tests;

public sealed class ProductionTests : IDisposable
{
    /// <summary>A farm makes 100 food a minute, a quarter more with bonuses, and holds 1,000, half as much again with bonuses.</summary>
    private const string Molds = """
        {
          "currency": { "_subtypes": { "food": { "req_storage": true }, "ore": { "req_storage": true, "generate_to_player": true }, "gems": { "premium": true } } },
          "stat": { "value": 1.0, "modifier": 1.0, "_subtypes": {
            "food_generate_modifier": { "modifier": 0.25 }, "structure_food_limit_modifier": { "modifier": 1.5 },
            "structure_food_storage_modifier": {}, "structure_food_protected_modifier": {},
            "ore_generate_modifier": { "modifier": 0.0 }, "structure_ore_limit_modifier": {}, "structure_ore_storage_modifier": {}, "structure_ore_protected_modifier": {},
            "unit_upkeep_modifier": {}, "hero_max_energy": { "modifier": 0.0 } } },
          "cost": {}, "city": { "_subtypes": { "home": {} } }, "trial": {}, "structure_level": {}, "vip_level": {}, "player": { "vip_levels": [{}] },
          "counter": { "_subtypes": { "food_generated": {}, "ore_generated": {} } },
          "unit": { "_subtypes": { "trooper": { "upkeep_costs": [{ "subtype": "currency", "target_subtype": "food", "quantity": 1000 }] } } },
          "structure": { "_subtypes": {
            "farm": { "levels": [{}, { "generate": [{ "subtype": "food", "quantity": 100 }, { "subtype": "gems", "quantity": 5 }], "limit": [{ "subtype": "food", "quantity": 1000 }] }] },
            "mine": { "levels": [{}, { "generate": [{ "subtype": "ore", "quantity": 70 }] }] },
            "store": { "levels": [{}, { "protection": [{ "subtype": "food", "quantity": 1000 }], "storage": [{ "subtype": "ore", "quantity": 100 }] }] },
            "shelter": { "levels": [{}, {}] } } }
        }
        """;

    private readonly TestSession game = new(Molds);

    public ProductionTests() =>
        game.Services.AddService(FakeService.Of<IStructureService>((nameof(IStructureService.GetShelterSubtype), "shelter")));

    private City Home => game.Player.GetHome()!;

    public void Dispose() => game.Dispose();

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
            { "subtype": "farm", "level": 1, "currencies": [{ "subtype": "food", "quantity": {{inFarm}} }] }, { "subtype": "store", "level": 1 },
            { "subtype": "shelter", "level": 1, "units": [{ "subtype": "trooper", "quantity": {{troops}} }] }
            """, held);

        game.Wait(60);

        Assert.Equal((inFarmAfter, heldAfter), (Home.structures[0].CurrencySet.Quantity("food"), game.Player.CurrencySet.Quantity("food")));
        Assert.Equal(inFarmAfter - inFarm, game.Player.GetCounterQuantity("food_generated"));
        Assert.Null(Home.structures[0].CurrencySet.Get("gems"));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void Minutes_begin_with_the_servers_and_run_for_every_structure_in_turn()
    {
        game.Wait(45);
        Start("""{ "subtype": "farm", "level": 1 }, { "subtype": "ruin" }, { "subtype": "mine", "level": 1 }, { "subtype": "store", "level": 1 }""");
        Home.units.Add((Unit)game.Read<UnitMold>("""{ "subtype": "trooper", "quantity": 5 }"""));
        var told = new List<long>();
        game.Producer.ResourceProductionEvent.Add((_, _) => told.Add(Home.structures[0].CurrencySet.Quantity("food")));

        game.Wait(14);
        Assert.Empty(told);
        game.Wait(1);
        game.Wait(60);
        Assert.Equal([120, 240], told);
        // What goes to the player at once stops at the size of the stores.
        Assert.Equal(100, game.Player.CurrencySet.Quantity("ore"));
        Assert.All(game.Log, line => Assert.Equal("E Current level is null generating resources", line));

        game.Producer.Dispose();
        game.Wait(60);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void After_a_sleep_nothing_is_missing_and_minutes_begin_with_the_servers_again()
    {
        Start("""{ "subtype": "farm", "level": 1 }""");
        TimerManager.Instance()!.SetServerTime(game.Now + 75);
        game.Wait(60);
        Assert.Equal(250, Home.structures[0].CurrencySet.Quantity("food"));

        game.Wait(44);
        Assert.Equal(250, Home.structures[0].CurrencySet.Quantity("food"));
        game.Wait(1);
        Assert.Equal(375, Home.structures[0].CurrencySet.Quantity("food"));
    }

    [Fact]
    public void Minutes_begin_with_the_servers_also_for_who_came_within_a_second()
    {
        var clock = (FakeTimeProvider)TimerManager.Clock;
        clock.Advance(TimeSpan.FromSeconds(0.7));
        Start("""{ "subtype": "farm", "level": 1 }""");

        foreach (long food in new[] { 0, 125 })
        {
            clock.Advance(TimeSpan.FromSeconds(59.25));
            game.Wait(0);
            Assert.Equal(food, Home.structures[0].CurrencySet.Quantity("food"));
            clock.Advance(TimeSpan.FromSeconds(0.75));
            game.Wait(0);
            Assert.Equal(food + 125, Home.structures[0].CurrencySet.Quantity("food"));
        }
    }

    [Fact]
    public void The_server_may_spare_the_player_all_upkeep()
    {
        game.Configure("""{ "game": { "unit_upkeep": false } }""");
        Start("""{ "subtype": "farm", "level": 1, "units": [{ "subtype": "trooper", "quantity": 50 }] }""");
        game.Wait(60);
        Assert.Equal(125, Home.structures[0].CurrencySet.Quantity("food"));
    }

    private void Start(string structures, long food = 0)
    {
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { "currencies": [{ "subtype": "food", "quantity": {{food}} }], "cities": [{ "subtype": "home", "uid": 1, "structures": [{{structures}}] }] }
            """);
        game.Player.EarlyInit();
        game.Player.Controller = new CorePlayerController();
        game.Producer.Start();
        _ = game.Log;
    }
}
