/*
 * Asks a served world about its map as a client does, over a link logged in as mira, and compares
 * the replies with what the server holds. InitializeAsync places mira's city first, so that the
 * tests start with a player who stands on the map. Some tests then add a second player or start
 * further servers with chosen seeds, and others send commands that must be refused.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What clients may ask about the map, and ask for on it.</summary>
public sealed class MapCommandTests : ServedWorld
{
    private LinkPeer client = null!;
    private int calls;

    public override async Task InitializeAsync()
    {
        // The server must be up before its address can be used for the login; DisposeAsync goes
        // the other way round and closes the client first.
        await base.InitializeAsync();
        client = await TestServer.LoginAsync(Server.Address, "mira");
        Assert.Equal("success", (string)(await AskAsync($"/city/place?city_uid={Home["uid"]}"))["type"]);
    }

    public override async Task DisposeAsync()
    {
        client.Dispose();
        await base.DisposeAsync();
    }

    /// <summary>
    /// Fetched from the server at each use, so two reads around a command show whether it has
    /// changed the city.
    /// </summary>
    private JsonData Home => Server.GetPlayer(1)["cities"]![0]!;

    [Theory]
    [InlineData("/realm/securable?realm_uid=2", "result", 10)]
    [InlineData("/realm/controllable?realm_uid=2", "result", 0)]
    [InlineData("/realm/capturable?realm_uid=2", "locations", 13)]
    [InlineData("/realm/titles?realm_uid=2", "results", 0)]
    [InlineData("/player/realms", "realms", 2)]
    [InlineData("/player/realms?page=1", "realms", 0)]
    public async Task Realms_tell_of_their_landmarks_and_people(string command, string list, int count) =>
        Assert.Equal(count, (await AskAsync(command))["data"]![list]!.Count);

    [Fact]
    public void Whoever_steps_into_the_world_has_half_a_day_of_peace() =>
        Assert.InRange((long)Home["shield_until_ts"] - Server.Now, (12 * 3600) - 60, 12 * 3600);

    [Fact]
    public async Task Newcomers_and_new_alliances_find_a_place_also_where_thousands_live_already()
    {
        const int Near = 70;
        Server.Change(store =>
        {
            (int x, int y) = Realms.FindLanding(store, Realms.Home)!.Value;
            // Any location near the landing serves as a pattern, of which copies with other
            // numbers and tiles are written below.
            Place some = store.Places.In(Realms.Home, TileBox.Around(x, y, Near)).Find(one => one.IsLocation)!;
            long uid = 1_000_000_000;
            // None of these leaves room for a city between them.
            foreach (var (column, row) in TileBox.Around(x, y, Near + 1).Tiles.Where(tile => tile.X % 3 == 0 && tile.Y % 3 == 0))
            {
                // Tiles already taken are left alone, since what stands there takes up the room
                // just as well.
                if (store.Places.At(Realms.Home, column, row) == null)
                    store.Places.Write(some with { Uid = uid++, X = column, Y = row });
            }
        });
        using LinkPeer newcomer = await TestServer.LoginAsync(Server.Address, "tom");
        JsonData reply = await newcomer.CallAsync(1, $"/city/place?city_uid={Server.GetPlayer(2)["cities"]![0]!["uid"]}");
        Assert.Equal("success", (string)reply["type"]);

        Visit(1, player => player.CurrencySet.SetCurrency("currency1", 1500, RewardSource.Unknown));
        reply = await AskAsync("/alliance/create?alliance_tag=SRD&alliance_name=Salt%20Road&alliance_icon=2&alliance_status=0");
        // A reply without headquarters gives null here, which fails the assertion like false does.
        Assert.True(reply["data"]!["headquarters"]?.IsObject, reply.ToJson());
    }

    [Fact]
    public async Task A_realm_introduces_itself()
    {
        JsonData realm = (await AskAsync("/realm/load?realm_uid=2"))["data"]!["result"]!;
        Assert.Equal("Morwenna", (string)realm["_top_player"]!["name"]);
        Assert.Equal("IRM", (string)realm["_top_alliance"]!["tag"]);

        JsonData position = (await AskAsync($"/realm/position?realm_uid=2&x={Home["x"]}&y={Home["y"]}"))["data"]!["contains"]!;
        Assert.Contains(position["player"]!.Items, player => (long)player!["uid"] == 1);
    }

    [Fact]
    public async Task The_same_seed_makes_the_same_world()
    {
        string grid = (await AskAsync("/realm/grid?realm_uid=3&grid_x=4&grid_y=4"))["data"]!["contains"]!["location"]!.ToJson();
        var (same, other) = (await FoundAsync(1), await FoundAsync(2));

        // The fixture's own world must equal the one of seed 1. The world of seed 2 must differ,
        // or else a seed that is ignored would pass as well.
        Assert.Equal(WithoutNumbers(grid), same);
        Assert.NotEqual(same, other);

        static async Task<string> FoundAsync(int seed)
        {
            using var folder = new TempFolder();
            await using GameServer server = await GameServer.StartAsync(
                new ServerOptions { DataFolder = folder.Path, ContentFolder = Repository.Content, Seed = seed });
            using LinkPeer client = await TestServer.LoginAsync(server.Address, "mira");
            JsonData reply = await client.CallAsync(1, "/realm/grid?realm_uid=3&grid_x=4&grid_y=4");
            return WithoutNumbers(reply["data"]!["contains"]!["location"]!.ToJson());
        }

        // Strikes out uids and creation times, the only things in which worlds of one seed may
        // differ here. {"uid":12,"x":3} becomes {,"x":3}, which is no longer JSON but is only
        // compared as text. Names that merely end in uid, such as "alliance_uid", stay, because
        // the pattern wants the quote right before it.
        static string WithoutNumbers(string locations) =>
            System.Text.RegularExpressions.Regex.Replace(locations, "\"(uid|created_ts)\":\\d+", "");
    }

    [Theory]
    [InlineData("/realm/grid?realm_uid=99&grid_x=0&grid_y=0")]
    [InlineData("/realm/grid?realm_uid=2&grid_x=11&grid_y=0")]
    [InlineData("/city/place?city_uid={home}")]
    [InlineData("/city/demolish?city_uid={home}")]
    [InlineData("/city/item?city_uid={home}&item_subtype=city_teleport&x=20&y=20")]
    [InlineData("/city/item?city_uid={home}&item_subtype=city_relocate_newbie&x=20&y=20")]
    [InlineData("/city/item?city_uid={home}&item_subtype=city_relocate_newbie&x=233&y=278&realm_uid=3")]
    [InlineData("/city/item?city_uid={home}&item_subtype=city_relocate_newbie&x=-5&y=9999&realm_uid=3")]
    [InlineData("/city/item?city_uid={home}&item_subtype=city_relocate_newbie&x=20&y=20&realm_uid=99")]
    [InlineData("/player/scan?location_subtypes%5B%5D=farm_1")]
    public async Task What_is_not_possible_is_refused_without_a_reload_and_changes_nothing(string command)
    {
        string before = Home.ToJson();
        // The city's number is known only at run time, while attributes take constants, hence the
        // placeholder. As InitializeAsync has placed the city already, placing it once more is
        // among the things refused.
        JsonData reply = await AskAsync(command.Replace("{home}", $"{Home["uid"]}"));

        Assert.Equal("error", (string)reply["type"]);
        // An error alone is not enough: its code must be one that the client can take without
        // reloading.
        Assert.True(ErrorUtils.IsClientSafeError((int)reply["error"]), reply.ToJson());
        Assert.Equal(before, Home.ToJson());
    }

    /// <summary>
    /// Raised before use: the call in InitializeAsync has number 1, and a test's own calls go on
    /// from 2.
    /// </summary>
    private Task<JsonData> AskAsync(string command) => client.CallAsync(++calls, command);
}
