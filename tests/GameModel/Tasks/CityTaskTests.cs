/*
 * Plays the city tasks against a small city: building, upgrading, speeding up, demolishing and
 * using items. Most effects show at once, but a demolished structure stays until the server
 * confirms. Commands about a new structure wait for its number and fail with it if the building is
 * refused. Reading the sent commands empties the record, which is why some tests read it only to
 * discard it.
 */
namespace Solvane.GameModel.Tests;

public class CityTaskTests
{
    private const string Farm = """{ "subtype": "hydroponicfarm", "uid": 11, "level": 1, "slot": { "subtype": "interior" } }""";

    /// <summary>
    /// A fragment of the player's JSON, not a whole object. The quantities 5 and 3 are the limits
    /// that the item tests work against.
    /// </summary>
    private const string Boosts = """
        "items": [{ "subtype": "boost_structure_1m", "quantity": 5 }, { "subtype": "currency4_100", "quantity": 3 }]
        """;

    [Fact]
    public void What_speaks_of_a_new_structure_waits_until_the_server_has_numbered_it()
    {
        using TestSession game = Open();
        var build = new BuildStructureTaskSLV("barracks", SmallCity.Plot(2));
        Assert.True(build.Execute());
        // The boost is accepted although the structure has no number yet; only its command has to
        // wait.
        Assert.True(new UseBoostItemTask("boost_structure_1m", build.Structure!, ActionLocation.BoostPanel).Execute());
        Assert.Equal((1, 950), (build.Structure!.Level, game.Food()));
        Assert.Equal(["/city/build?city_uid=1&structure_subtype=barracks&position=2"], game.Server.Sent);

        // The number is larger than a 32-bit integer can hold and must come back unchanged in the
        // released command.
        game.Server.Reply("""{ "uid": 5000000000, "heroes": [] }""");
        Assert.Equal(["/structure/item?item_subtype=boost_structure_1m&structure_uid=5000000000&quantity=1"], game.Server.Sent);
    }

    [Fact]
    public void A_refused_structure_leaves_the_plot_and_nobody_waits_for_it()
    {
        using TestSession game = Open();
        var build = new BuildStructureTaskSLV("barracks", SmallCity.Plot(2));
        build.Execute();
        var boost = new UseBoostItemTask("boost_structure_1m", build.Structure!, ActionLocation.BoostPanel);
        bool isRefused = false;
        boost.RequestFailedEvent.Add((_, _) => isRefused = true);
        boost.Execute();
        // Discards the build command, so that the later checks see only new ones.
        _ = game.Server.Sent;

        // Refusing the building also fails the boost that was waiting for its number, and tells
        // the boost's listeners.
        game.Server.Refuse(Error.SecurityLimit);
        _ = game.Server.Sent;

        Assert.True(isRefused);
        Assert.Null(game.Home().GetStructureByBuildingSubtype("barracks"));
        Assert.False(new UpgradeStructureTask(build.Structure!).Execute());
        Assert.Empty(game.Server.Sent);
        // The refused structure must not block the queue for others.
        Assert.True(new UpgradeStructureTask(game.Structure("headquarters")).Execute());
        Assert.Single(game.Server.Sent);
    }

    [Theory]
    [InlineData(ServerType.Dev, false, "/structure/instant_upgrade?structure_uid=10&premium_cost=2")]
    [InlineData(ServerType.Live, false, "/structure/instant_upgrade?structure_uid=10")]
    [InlineData(ServerType.Dev, true, "/structure/instant_upgrade?structure_uid=10&premium_cost=0&skip_time=1")]
    public void Premium_currency_pays_for_the_whole_level_or_for_what_is_missing(ServerType server, bool skipTime, string command)
    {
        using TestSession game = Open();
        game.ServerType = server;
        Structure headquarters = game.Structure("headquarters");
        Assert.True(new UpgradeStructureTask(headquarters, instantUpgrade: true, skipTime: skipTime).Execute());
        // The price is sent to the development server but left out on the live one. Skipping the
        // time costs 0 and adds its own flag.
        Assert.Equal([command], game.Server.Sent);
        // With the time skipped the upgrade is merely started here, so the level is still 1 and
        // the upgrade is running. Otherwise level 2 is reached at once.
        Assert.Equal((skipTime ? 1 : 2, skipTime), (headquarters.Level, headquarters.IsUpgrading()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_running_upgrade_is_finished_for_the_price_of_its_rest(bool isRestNamed)
    {
        using TestSession game = Open();
        Structure headquarters = game.Structure("headquarters");
        new UpgradeStructureTask(headquarters).Execute();
        game.Wait(60);
        long shards = game.Player.CurrencySet.Quantity("currency1");

        // With -1 the task works out the remaining time by itself, and both ways must cost the
        // same single shard.
        long rest = isRestNamed ? headquarters.GetUpgradeTimeRemaining() : -1;
        Assert.True(new UpgradeStructureTask(headquarters, instantUpgrade: true, timeRemaining: rest).Execute());
        Assert.Equal((2, shards - 1), (headquarters.Level, game.Player.CurrencySet.Quantity("currency1")));
        // Waits past the end of the first timer, which must not raise the level a second time.
        game.Wait(600);
        Assert.Equal(2, headquarters.Level);
    }

    [Theory]
    [InlineData("currency4_100", 1, UseItemValidateResult.NoTimeRemaining)]
    [InlineData("boost_structure_1m", 6, UseItemValidateResult.ItemMissing)]
    [InlineData("boost_structure_1m", 5, UseItemValidateResult.Valid)]
    public void Speed_ups_work_on_what_is_under_way(string item, int quantity, UseItemValidateResult expected)
    {
        using TestSession game = Open();
        Structure headquarters = game.Structure("headquarters");
        // Without a running upgrade there is nothing to shorten, so even an item that is owned in
        // sufficient number is turned down.
        if (expected == UseItemValidateResult.Valid)
            Assert.Equal(UseItemValidateResult.TimerMissing, UseBoostItemTask.Validate(item, headquarters, quantity));
        new UpgradeStructureTask(headquarters).Execute();
        // The player owns 5 boosts, so 6 are too many. The currency item is owned but takes no
        // time off.
        Assert.Equal(expected, UseBoostItemTask.Validate(item, headquarters, quantity));
    }

    [Fact]
    public void A_structure_is_gone_when_the_server_has_taken_it_down()
    {
        using TestSession game = Open(Farm);
        Structure farm = game.Structure("hydroponicfarm");
        Assert.True(new DemolishStructureTask(farm.City, farm).Execute());
        // The first demolition is still waiting for its answer, so a second one for the same
        // structure is refused.
        Assert.False(new DemolishStructureTask(farm.City, farm).Execute());
        Assert.Same(farm, game.Structure("hydroponicfarm"));

        game.Server.Reply("""{ "remaining": 2, "reset_ts": 5000000000 }""");
        Assert.Null(game.Home().GetStructureByBuildingSubtype("hydroponicfarm"));
        Assert.Equal((2, 5_000_000_000), (game.Player.demolishRemaining, game.Player.demolishResetTime));
    }

    [Fact]
    public void An_item_without_effect_is_not_lost()
    {
        using TestSession game = Open();
        game.Player.Inventory.AddItem("city_relocate_newbie", 1, ignoreMax: true);
        Item item = game.Player.Inventory.Get("city_relocate_newbie", 0)!;
        // The action does nothing for this item, so the task is refused before the item is used
        // up.
        Assert.False(new UsePlayerItemTaskSLV(item, ActionType.Default, ActionLocation.Inventory).Execute());
        Assert.True(game.Player.Inventory.HasItem("city_relocate_newbie"));

        Item food = game.Player.Inventory.Get("currency4_100", 0)!;
        Assert.True(new UsePlayerItemTaskSLV(food, ActionType.AddCurrency, ActionLocation.Inventory, 2).Execute());
        // Two of the three items add 100 each to the 1000, which gives 1200 and leaves one item.
        Assert.Equal((1200, 1), (game.Food(), game.Player.Inventory.GetQuantityAll("currency4_100")));
        Assert.Equal(["/player/item?item_subtype=currency4_100&quantity=2"], game.Server.Sent);
    }

    private static TestSession Open(string structures = "")
    {
        // The purse sets the starting food to 1000, on which the expected 950 and 1200 are based.
        TestSession game = SmallCity.Open(structures, player: $"{SmallCity.Purse(1000, 50)}, {Boosts}");
        game.EnterCity();
        return game;
    }
}
