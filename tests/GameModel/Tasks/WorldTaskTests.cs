/*
 * Exercises requests made from the world map: moving a city to another realm, listing realms,
 * looking at a tile, firing a silo and sending out a drone. The relocation tests use Open, which
 * hands out items and fills the realm cache; most others start from SmallWorld or a bare session.
 * Tasks run first and the test then plays the server, so the checks before and after a Reply or
 * refusal show which changes are made at once and which wait for the answer.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What players ask of the world map, and what becomes of the answers.</summary>
public class WorldTaskTests
{
    /// <summary>
    /// The same 4 is written out in the JSON of Open and in the expected relocation command, so
    /// they have to change together.
    /// </summary>
    private const long OtherRealm = 4;

    /// <summary>
    /// The regular item needs the realm to be allowed and wins when both would do. The newcomer's
    /// item works without that permission, but only up to headquarters level 7; at 8 it fails even
    /// where the move is allowed.
    /// </summary>
    [Theory]
    [InlineData("city_relocate, city_relocate_newbie", true, 1, "city_relocate")]
    [InlineData("city_relocate, city_relocate_newbie", false, 7, "city_relocate_newbie")]
    [InlineData("city_relocate, city_relocate_newbie", false, 8, null)]
    [InlineData("city_relocate_newbie", true, 8, null)]
    public void Who_moves_to_another_realm_pays_with_the_regular_item_or_as_a_newcomer(
        string items, bool isAllowed, int level, string? expected)
    {
        using TestSession game = Open(items, isAllowed);
        game.Structure("headquarters").Level = level;

        Assert.Equal(expected != null, CityRelocateTask.ValidateCreate(OtherRealm, out string? item));
        Assert.Equal(expected, item);
        // The realm the city already stands in is refused, whatever items are held.
        Assert.False(CityRelocateTask.ValidateCreate(SmallWorld.RealmUid, out _));
    }

    /// <summary>Others lead no further than to another tile.</summary>
    [Theory]
    [InlineData("city_relocate", true)]
    [InlineData("city_teleport", false)]
    public void Only_its_own_items_pay_for_the_way_to_another_realm(string item, bool expected)
    {
        using TestSession game = Open(item, isAllowed: true);
        Assert.Equal(expected, new CityRelocateTask(item, 5, 6, OtherRealm, "generic").Validate());
    }

    [Fact]
    public void A_newcomer_leaves_with_a_battered_city_and_without_regular_items_once_the_server_agrees()
    {
        using TestSession game = Open("city_relocate, city_relocate_newbie", isAllowed: false);
        game.Player.Controller = new CorePlayerController();
        (game.Home().Health, game.Home().ShieldExpireTime) = (4999, game.Now + 60);
        // Create picks the item itself. The move is not allowed for the regular one here, so the
        // newcomer's is taken.
        CityRelocateTask move = CityRelocateTask.Create(5, 6, OtherRealm, "generic")!;
        string? spent = null;
        move.OnCityRelocated.Add((_, item) => spent = item);

        Assert.True(move.Execute());
        Assert.Equal(["/city/item?city_uid=1&item_subtype=city_relocate_newbie&x=5&y=6&realm_uid=4"], game.Server.Sent);
        // Nothing about the city changes until the reply arrives.
        Assert.Equal((4999, false), (game.Home().Health, game.Home().Teleporting));
        game.Server.Reply();

        City home = game.Home();
        Assert.Equal((500, false, true), (home.Health, home.HasShield(), home.Teleporting));
        Assert.Equal((5, 6, OtherRealm), (home.TeleportX, home.TeleportY, home.TeleportRealm));
        // Both regular items are gone although neither paid for the move; of the two newcomer
        // items just one was used.
        Assert.False(game.Player.Inventory.HasItem("city_relocate"));
        Assert.Equal(1, game.Player.Inventory.Get("city_relocate_newbie", 0)!.Quantity);
        Assert.Equal("city_relocate_newbie", spent);
        // One newcomer item is left, yet the same move cannot be made again.
        Assert.False(move.Validate());
    }

    /// <summary>
    /// Page -1 leaves the parameter out altogether, whereas 0 is a real page and is sent.
    /// </summary>
    [Theory]
    [InlineData(-1, "/player/realms")]
    [InlineData(0, "/player/realms?page=0")]
    public void Realms_are_listed_by_their_numbers(int page, string command)
    {
        using TestSession game = SmallWorld.Open();
        var task = new RealmListTask(page);
        RealmListEventArgs? list = null;
        task.OnRealmsReceived.Add((_, received) => list = received);
        task.Execute();
        Assert.Equal([command], game.Server.Sent);
        game.Server.Reply("""{ "realms": [{ "subtype": "generic", "uid": 7 }, { "subtype": "generic", "uid": 3 }], "total": 9 }""");

        // The server answered 7 before 3, so the task sorts by uid. The total comes from the reply
        // and may exceed the number of realms listed.
        Assert.Equal([3, 7], list!.realms.Select(one => one.UniqueId));
        Assert.Equal((page, 9), (list.pageNum, list.total));
    }

    [Fact]
    public void Whoever_looks_at_a_tile_sees_themselves_too()
    {
        using TestSession game = SmallWorld.Open();
        var task = new RealmRetrievePositionTask(game.Realm().Realm, SmallWorld.RealmUid, 49, 99);
        RealmGridData? seen = null;
        task.GridResponseEvent.Add((_, received) => seen = received);
        task.Execute();
        Assert.Equal(["/realm/position?realm_uid=3&x=49&y=99"], game.Server.Sent);
        game.Server.Reply("""{ "contains": { "player": [{ "subtype": "player", "uid": 7 }], "location": [], "alliance": [] } }""");
        // The grid is not there as soon as Reply returns; frames have to run until the event has
        // delivered it.
        FrameworkHost.FramesUntil(() => seen != null);

        // The event reports the grid and not the tile: x 49 falls in grid 0 and y 99 in grid 1.
        Assert.Equal((0, 1, 7), (seen!.x, seen.y, seen.GetPlayers()!.Single().UniqueId));
        Assert.False(new RealmRetrievePositionTask(game.Realm().Realm, SmallWorld.RealmUid, 100, 0).Validate());
    }

    [Fact]
    public void A_silo_fires_until_it_is_empty_and_rests_between()
    {
        using TestSession game = SmallWorld.Open(player: """
            "alliance": 20, "alliance_rank": { "subtype": "leader", "permissions": [{ "subtype": "activate_location" }] }
            """);
        Location silo = game.Place("""{ "subtype": "missile_silo", "uid": 90, "activates": 1 }""", 20, 20);

        // An ally was quicker, or nobody may attack.
        new LaunchNukeTask(silo, 3, 4).Execute();
        game.Server.RefuseAll();
        // The refusal gives the shot back and clears the launch time, so the next launch starts
        // from the same state.
        Assert.Equal((1, 0), (silo.Activates, silo.LastActivateTime));

        Assert.True(new LaunchNukeTask(silo, 3, 4).Execute());
        Assert.Equal(["/alliance/activate_location?location_uid=90&x=3&y=4"], game.Server.Sent);
        // Shot and time are booked before any answer. With 0 left the silo no longer validates.
        Assert.Equal((0, game.Now), (silo.Activates, silo.LastActivateTime));
        Assert.False(new LaunchNukeTask(silo, 3, 4).Validate());

        // -1 stands for shots without limit: the launch succeeds and the number is not counted
        // down.
        silo.Activates = -1;
        Assert.True(new LaunchNukeTask(silo, 3, 4).Execute());
        Assert.Equal(-1, silo.Activates);
    }

    /// <summary>
    /// The hours come from the end of the name, 16 * 3600 = 57,600 seconds for collect_16h. A name
    /// without hours is refused, and so is 5h, so not every number will do.
    /// </summary>
    [Theory]
    [InlineData("collect_16h", 16 * 3600)]
    [InlineData("collect_5h", null)]
    [InlineData("collect", null)]
    public void A_drone_flies_for_the_hours_in_the_name_of_its_mission(string mission, int? seconds)
    {
        using var game = new TestSession("""{ "stat": { "_subtypes": { "drone_mission_tier": { "value": 1.0, "modifier": 1.0 } } } }""");
        var station = new Structure("structure", "satelliteuplink") { Drone = new Drone("drone", "drone") };
        var task = new StartDroneTask(station, mission);

        Assert.Equal(seconds != null, task.Execute());
        // For a refused mission seconds is null, which makes the whole sum null: no completion
        // time may be set.
        Assert.Equal(game.Now + seconds, station.Drone.CompleteTime);
    }

    /// <summary>
    /// Takes item names separated by a comma and a space, and gives the player two of each.
    /// </summary>
    private static TestSession Open(string items, bool isAllowed)
    {
        string held = string.Join(',', items.Split(", ").Select(one => $$"""{ "subtype": "{{one}}", "quantity": 2 }"""));
        TestSession game = SmallWorld.Open(player: $"\"items\": [{held}]");
        game.Services.AddService(new ItemService());
        string allowed = isAllowed ? """{ "subtype": "relocate_realm", "realm": 4 }""" : "";
        // Both realms are put in the cache by hand, and only the city's own realm carries the
        // permission to leave for realm 4.
        foreach ((long uid, string to) in new[] { (SmallWorld.RealmUid, allowed), (OtherRealm, "") })
        {
            game.Realms!.GetRealmCache(uid, autoRequestRealm: false).SetRealm((Realm)game.Read<RealmMold>(
                $$"""{ "subtype": "generic", "uid": {{uid}}, "size": 100, "relocate_allowed": [{{to}}] }"""));
        }

        return game;
    }
}
