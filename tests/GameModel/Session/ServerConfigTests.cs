/*
 * Checks how server settings are read, replaced by defaults or reported, and how ServicesContainer
 * finds a service. Most tests hand a JSON document to game.Configure, read it back through
 * ServerConfigKeys and compare game.Log, where each rejected value leaves a warning. One test
 * parses into a ServerConfig of its own to see what survives a broken document.
 */
namespace Solvane.GameModel.Tests;

public class ServerConfigTests
{
    [Fact]
    public void Values_keep_their_kind_and_missing_ones_have_defaults()
    {
        using var game = new TestSession();
        // No configuration has arrived yet, so the limit falls back to the 9 passed in. Once one
        // is loaded without that setting, the same call gives -1.
        Assert.Equal((5000, -1, 1, 9), (ServerConfigKeys.SpinCost.Value, ServerConfigKeys.BlockedPlayerLimit.Value,
            ServerConfigKeys.DonationsPerHelper["rare"], SharedPlayerUtils.GetBlockedPlayerLimit(9)));

        game.Configure("""
            { "game": { "spin_cost": 7000, "march_speed": 1, "primary_uid": 5000000000, "rally_seconds": [60, "x"], "alliance_currency": null, "donations_per_helper_rare": 4, "odd": {}, "odder": [1.5] },
              "client": {}, "combat": { "hostile_intents": [] }, "realm_wars": { "defeat_invaders": 3 } }
            """);

        // The integer 1 is accepted for a setting with decimals, and 5,000,000,000 is more than an
        // int can hold, so it must be kept as a long.
        Assert.Equal((7000, 1.0, 5_000_000_000),
            (ServerConfigKeys.SpinCost.Value, ServerConfigKeys.MarchSpeed.Value, ServerConfigKeys.PrimaryUid.Value));
        // The entry x is no number. It becomes -1 and keeps its place in the list, with a warning
        // in the log.
        Assert.Equal([60, -1], ServerConfigKeys.RallySeconds.Value!);
        // A setting that is null counts as missing and gives its default, like one that is not
        // there at all.
        Assert.Equal(("currency8", true), (ServerConfigKeys.AllianceCurrency.Value, ServerConfigKeys.LoadScenesAsync.Value));
        // An empty list is read as null, not as a list without entries.
        Assert.Null(ServerConfigKeys.HostileIntents.Value);
        Assert.Equal((4, -1), (ServerConfigKeys.DonationsPerHelper["rare"], ServerConfigKeys.DonationsPerHelper["epic"]));
        Assert.Equal((3, -1), (SharedPlayerUtils.GetRealmWarMultiplier("defeat_invaders"), SharedPlayerUtils.GetBlockedPlayerLimit(9)));
        // Reading the long as an integer throws; it is neither cut down nor replaced by the
        // default.
        Assert.Throws<InvalidCastException>(() => game.Config!.GetInteger("primary_uid", 0));
        Assert.Equal(
            ["W Data is not an integer", "W Server Config object not handled: odd", "W Server Config Array unhandled from section: odder"],
            game.Log);
    }

    /// <summary>Some of these are asked for while the game loads, where nobody could say what is wrong.</summary>
    [Fact]
    public void A_setting_of_the_wrong_kind_is_named_once_and_changes_nothing()
    {
        using var game = new TestSession();
        game.Configure("""
            { "game": { "march_speed": "fast", "premium_currency": 5, "grid_tile_size": [1], "donations_per_req_rare": true },
              "client": { "command_max_requests": "many", "validate_md5": 1 }, "realm_wars": { "capturable_lock_seconds": 5000000000 } }
            """);

        // Only the words between the common start and the semicolon are compared. They are sorted
        // because the order of the warnings does not matter, and a setting reported twice would
        // still add a line.
        Assert.Equal(
            [
                "client/command_max_requests cannot be many",
                "client/validate_md5 cannot be 1", "game/donations_per_req_rare cannot be True",
                "game/grid_tile_size cannot be a list", "game/march_speed cannot be fast", "game/premium_currency cannot be 5",
            ],
            game.Log.Select(line => line["W The setting ".Length..line.IndexOf(';')]).Order(StringComparer.Ordinal));
        Assert.Equal((0.9, "currency1", 50),
            (ServerConfigKeys.MarchSpeed.Value, ServerConfigKeys.PremiumCurrency.Value, ServerConfigKeys.GridTileSize.Value));
        // The same size of number is valid here, because this setting holds a long.
        Assert.Equal(5_000_000_000, ServerConfigKeys.CapturableLockSeconds.Value);
    }

    [Fact]
    public void What_stands_before_a_fault_stays()
    {
        using var game = new TestSession();
        var config = new ServerConfig();

        // The section client should be an object. The section game stands before it and is kept,
        // while combat comes after it and is never reached, so raid_tax reads as 0.
        SharedJsonConfig.TryParse(config,
            JsonData.Parse("""{ "data": { "game": { "spin_cost": 1 }, "client": 5, "combat": { "raid_tax": 2 } } }"""));
        // A document without data adds the second log line and leaves the settings read earlier in
        // place.
        SharedJsonConfig.TryParse(config, JsonData.Parse("{}"));

        Assert.Equal((1, 0), (config.GetInteger("spin_cost", 0), config.GetInteger("combat", "raid_tax", 0)));
        Assert.Equal(2, game.Log.Length);
    }

    [Fact]
    public void A_server_that_sends_the_defaults_changes_nothing()
    {
        using var game = new TestSession();
        // The values are copied at once. Values() is evaluated lazily, so without the copy both
        // sides would be read after the change and would always agree.
        object?[] before = [.. Values()];

        game.Configure(ServerConfigKeys.Defaults().ToJson());

        Assert.Equal(before, Values());
        Assert.Empty(game.Log);

        // A key whose type has no Value property counts as null on both sides.
        static IEnumerable<object?> Values() => ServerConfigKeys.All.Select(key => key.GetType().GetProperty("Value")?.GetValue(key));
    }

    [Fact]
    public void A_service_is_found_by_any_of_its_types()
    {
        var services = new ServicesContainer();
        var first = new List<int>();
        services.AddService(first);
        services.AddService(new List<int>());

        // Both lists fit both types, and the one added first is found; a type that nobody provides
        // gives null.
        Assert.Same(first, services.GetService<IReadOnlyList<int>>());
        Assert.Same(first, services.GetService<List<int>>());
        Assert.Null(services.GetService<IShopService>());
    }
}
