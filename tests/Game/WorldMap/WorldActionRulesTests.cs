/*
 * Checks which actions WorldActionRules offers for a tile or a march, by comparing them with two
 * tables of named situations. Each case opens a fresh small world, arranges it with the short
 * helpers at the end, and asks for the actions at the one target tile (X, Y). The helpers build on
 * each other's state: alliance membership, troops, land ownership, collision and placed locations
 * together decide the answer. The offered actions are sorted and joined into one string, so a
 * table entry lists them in ordinal order, separated by spaces.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>What is offered for a tile or march, in a small world with the player's home at (10, 10).</summary>
public sealed class WorldActionRulesTests
{
    private const int X = 20;
    private const int Y = 10;
    private const long Alliance = 5;
    /// <summary>
    /// An expiry in seconds far ahead of the session's clock, for shields and holdings that must
    /// not run out during a test.
    /// </summary>
    private const long Later = 9999999999;
    /// <summary>
    /// Starts with a comma so that it can follow another JSON property. Where it comes first,
    /// callers cut that comma off with Soldiers[1..].
    /// </summary>
    private const string Soldiers = """, "units": [{ "subtype": "trooper", "quantity": 5 }] """;

    /// <summary>
    /// The key is both the name of the case and all that xUnit passes to the test, which looks up
    /// the rest here. A new entry must list its actions in ordinal order, as in "Attack Info Rally
    /// Scout", or the comparison fails though the set is right.
    /// </summary>
    private static readonly Dictionary<string, (Action<TestSession> Arrange, string Offered)> tiles = new()
    {
        ["own home"] = (game => Move(game.Home()), "Info Rename ViewCity"),
        ["own home, with troops elsewhere"] =
            (game => { Move(game.Home()); Found(game, X + 9, Soldiers); }, "Info Rename Transfer ViewCity"),
        ["own outpost"] = (game => Found(game, X), "Info Outpost Transfer"),
        ["ally's home"] = (game => { Join(game); Join(game.Settle(SmallWorld.Ally, X, Y)); }, "Info Reinforce"),
        ["ally's home, without troops"] = (game => { Join(game); Disarm(game); Join(game.Settle(SmallWorld.Ally, X, Y)); }, "Info"),
        ["enemy's home"] = (game => game.Settle(SmallWorld.Enemy, X, Y), "Attack Info Scout"),
        ["enemy's home, for who can lead a rally"] =
            (game => { Lead(game); game.Settle(SmallWorld.Enemy, X, Y); }, "Attack Info Rally Scout"),
        ["enemy's home under a shield"] =
            (game => game.Settle(SmallWorld.Enemy, X, Y, $""", "shield_until_ts": {Later} """), "Attack Info"),
        ["enemy's home, hidden from scouts"] =
            (game => game.Settle(SmallWorld.Enemy, X, Y, $""", "antiscout_until_ts": {Later} """), "Attack Info"),
        ["enemy's home, without troops"] = (game => { Disarm(game); game.Settle(SmallWorld.Enemy, X, Y); }, "Info"),

        ["open land"] = (_ => { }, "Build Scout Teleport"),
        ["open land, without troops"] = (Disarm, "Scout Teleport"),
        ["open land beside a city"] = (game => game.Settle(SmallWorld.Enemy, X + 1, Y), "Scout"),
        ["open land beside the alliance's"] = (game => { Join(game); Own(game, X - 1, Alliance); }, "Build Capture Scout Teleport"),
        ["own alliance's land"] = (game => { Join(game); Own(game, X - 1, Alliance); Own(game, X, Alliance); }, "Build Scout Teleport"),
        ["others' land"] = (game => { Join(game); Own(game, X, 6); }, "Scout"),
        ["others' land beside the alliance's"] = (game => { Join(game); Own(game, X - 1, Alliance); Own(game, X, 6); }, "Capture Scout"),

        ["others' node beside the alliance's land"] = (
            game =>
            {
                Join(game);
                Own(game, X - 1, Alliance);
                // Up to here this is the case before it, which offers Capture and Scout.
                Own(game, X, 6);
                // The node lies on the target tile itself, and its presence alone takes Capture
                // away.
                game.Realm().GetGridDataFromTile(X, Y)!.SetTerritoryNodes(
                    [new TerritoryNode("territory_node", "headquarters") { X = X, Y = Y }]);
            },
            "Scout"),

        ["field"] = (game =>
            Place(game, "farm_3", """ "currencies_per_hour": [{ "subtype": "currency4", "quantity": 100 }] """), "Harvest Scout"),
        ["field, without troops"] =
            (game => { Disarm(game); Place(game, "farm_3", """ "currencies_per_hour": [{ "subtype": "currency4" }] """); }, "Scout"),
        ["camp"] = (game => Place(game, "scavengers_sector_5", Soldiers[1..]), "Attack ViewAlien"),
        ["camp that needs a rally"] =
            (game => Place(game, "invader_alien_megaship_45", Soldiers[1..] + """, "require_rally": true """), "ViewAlien"),
        ["the same, for who can lead one"] = (
            game => { Lead(game); Place(game, "invader_alien_megaship_45", Soldiers[1..] + """, "require_rally": true """); },
            "Rally ViewAlien"),
        ["monster"] = (game => Place(game, "invader_3", """ "monster_health": 100 """), "Attack"),

        ["blocked land"] = (Block, ""),
        ["silo that is fought for"] = (game => { Block(game); Raise(game, "missile_silo", 0); }, "Secure SiloInfo"),
        ["silo that is held"] = (game => { Block(game); Raise(game, "missile_silo", Later); }, "SiloInfo"),
        ["silo on open ground"] = (game => Raise(game, "missile_silo", 0), "Secure SiloInfo"),
        ["citadel"] = (game => { Block(game); Place(game, "mothership", """ "level": 1 """); }, "Mothership"),
        ["beside the citadel"] = (game => { Block(game); Place(game, "mothership", """ "level": 1 """, X + 2); }, "Mothership Secure"),
        ["land that is not known"] = (game => game.Realm().Expire(clearCache: true), ""),
    };

    /// <summary>
    /// The fragments are pasted into the JSON of a march. The first word of the key matters: "own"
    /// and "ally" are read by the test to choose the owner and the player's alliance, and any other
    /// beginning makes the owner a stranger.
    /// </summary>
    private static readonly Dictionary<string, (string March, string Offered)> marches = new()
    {
        ["own attack"] = (""" "stage": 1, "intent": 3 """, "Boost Recall Redeploy"),
        ["own trade, free to call back"] = (""" "stage": 1, "intent": 7, "free_recall": true """, "Boost FreeRecall"),
        ["own rally, free to call back"] = (""" "stage": 1, "intent": 15, "free_recall": true """, "Boost"),
        ["own gatherers at work"] = (""" "stage": 2, "intent": 8 """, "Recall"),
        ["own troops on their way home"] = (""" "stage": 3, "intent": 3 """, "Boost"),
        ["ally's rally"] = (""" "stage": 1, "intent": 15, "alliance": 5 """, "Boost"),
        ["enemy's attack"] = (""" "stage": 1, "intent": 3 """, ""),
    };

    public static TheoryData<string> Tiles => [.. tiles.Keys];

    public static TheoryData<string> Marches => [.. marches.Keys];

    [Theory]
    [MemberData(nameof(Tiles))]
    public void Tiles_offer_what_the_player_can_do_there(string tile)
    {
        using TestSession game = Open();
        tiles[tile].Arrange(game);

        Assert.Equal(tiles[tile].Offered, Offered(new WorldTarget(SmallWorld.RealmUid, new RealmVector(X, Y), March: null)));
    }

    [Theory]
    [MemberData(nameof(Marches))]
    public void Marches_offer_what_the_player_can_do_with_them(string kind)
    {
        using TestSession game = Open();
        // Ally and enemy are the same player, number 20 of alliance 5. What makes an ally is that
        // the player joins alliance 5 below; without that the same owner is an enemy.
        var owner = kind.StartsWith("own", StringComparison.Ordinal)
            ? game.Player
            : (Player)game.Read<PlayerMold>("""{ "uid": 20, "alliance": 5 }""");
        if (kind.StartsWith("ally", StringComparison.Ordinal))
            Join(game);
        var march = (March)game.Read<MarchMold>(
            $$"""{ "id": 1, "stage_complete_ts": {{Later}}, "destination_x": {{X}}, "destination_y": {{Y}}, {{marches[kind].March}} }""");
        // The march's JSON names no owner, so it is set by hand before the rules are asked.
        march.owner = owner;

        Assert.Equal(marches[kind].Offered, Offered(new WorldTarget(SmallWorld.RealmUid, new RealmVector(X, Y), march)));
    }

    [Fact]
    public void Other_regions_offer_no_more_than_to_look_and_to_move_there()
    {
        using TestSession game = Open();
        RealmCache other = game.Realms!.GetRealmCache(4, autoRequestRealm: false);
        other.SetRealm((Realm)game.Read<RealmMold>("""{ "subtype": "generic", "uid": 4, "size": 100 }"""));
        // The grid is made known first. Unknown land offers nothing either, so without this the
        // empty answer below would not show that relocation is forbidden.
        other.UpdateGridData(new RealmGridData(4, 0, 0, game.Now));
        var target = new WorldTarget(4, new RealmVector(X, Y), March: null);
        Assert.Equal("", Offered(target));

        // The permission belongs to the realm the player is in: its relocate_allowed names realm
        // 4, while the target realm stays as it was.
        game.Realm().SetRealm(
            (Realm)game.Read<RealmMold>("""{ "subtype": "generic", "uid": 3, "size": 100, "relocate_allowed": [{ "realm": 4 }] }"""));

        Assert.Equal("Relocate", Offered(target));
    }

    private static TestSession Open()
    {
        TestSession game = SmallWorld.Open(
            """{ "subtype": "securitystation", "uid": 11, "level": 1 }, { "subtype": "war_room", "uid": 12, "level": 1 }""");
        // Names the location subtype that the citadel cases place on the map.
        game.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        game.Player.HomeRealm = SmallWorld.RealmUid;
        return game;
    }

    /// <summary>
    /// Sorting makes the result independent of the order in which the rules yield their actions. No
    /// action at all gives an empty string.
    /// </summary>
    private static string Offered(WorldTarget target) =>
        string.Join(' ', WorldActionRules.GetActions(target).Select(action => action.ToString()).Order(StringComparer.Ordinal));

    private static void Move(City city) => (city.X, city.Y) = (X, Y);

    /// <summary>
    /// The city is read as part of a throwaway player and then added to the real one. Text in more
    /// must begin with a comma, as it follows the y property: Found(game, X + 9, Soldiers) gives an
    /// outpost at (29, 10) with five troopers.
    /// </summary>
    private static void Found(TestSession game, int x, string more = "") =>
        game.Player.AddCity(((Player)game.Read<PlayerMold>(
            $$"""{ "cities": [{ "subtype": "outpost", "uid": 2, "x": {{x}}, "y": {{Y}} {{more}} }] }""")).cities[0]);

    private static void Join(TestSession game) => game.Player.allianceUID.SetUniqueId(Alliance);

    private static void Join(City city) => city.Owner!.allianceUID.SetUniqueId(Alliance);

    /// <summary>
    /// Leading a rally takes both the alliance and a rank that holds the rally permission.
    /// </summary>
    private static void Lead(TestSession game)
    {
        Join(game);
        game.Player.AllianceRank = (AllianceRank)game.Read<AllianceRankMold>(
            """{ "subtype": "leader", "permissions": [{ "subtype": "rally" }] }""");
    }

    /// <summary>
    /// Clears the home's units alone; troops in an outpost would remain.
    /// </summary>
    private static void Disarm(TestSession game) => game.Home().units.Clear();

    /// <summary>
    /// Whether the tile is friendly is worked out from the Alliance constant, not from the player's
    /// membership, so cases that own land for alliance 5 also call Join.
    /// </summary>
    private static void Own(TestSession game, int x, long alliance) =>
        game.Realm().UpdateTerritoryTile(x, Y, new TerritoryTile(alliance, friendly: alliance == Alliance, supply: true));

    /// <summary>
    /// Here the comma before more is part of the template, so more must come without one, unlike in
    /// Found.
    /// </summary>
    private static void Place(TestSession game, string subtype, string more, int x = X) =>
        game.Place($$"""{ "subtype": "{{subtype}}", {{more}} }""", x, Y);

    private static void Block(TestSession game)
    {
        // Replaces the whole collision map, indexed by x first: (20, 10) is blocked and the other
        // tiles keep the array's 0.
        var collision = new byte[100, 100];
        collision[X, Y] = (byte)TileBlocking.Blocked;
        game.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap!.SetCollision(collision);
    }

    /// <summary>
    /// The silo is placed at X + 1, beside the target tile, so the cases test what is offered next
    /// to its centre. An expiry of 0 stands for a silo still fought for, Later for one that is
    /// held.
    /// </summary>
    private static void Raise(TestSession game, string subtype, long expires)
    {
        Place(game, subtype, $""" "expire_ts": {expires} """, X + 1);
        // The request has to go out before the reply is given, and the frame afterwards lets the
        // session take the reply in. The answer repeats the subtype, place and expiry of the
        // location just placed.
        game.Realm().GetSecurableController().RequestSecurables();
        game.Server.Reply(
            $$"""{ "result": [{ "subtype": "{{subtype}}", "uid": 9, "x": {{X + 1}}, "y": {{Y}}, "expire_ts": {{expires}} }] }""");
        game.Frame();
    }
}
