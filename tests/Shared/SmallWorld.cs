namespace Solvane.Tests;

/// <summary>
/// The <see cref="SmallCity"/> at (10, 10) of realm 3, with the ground around it and what marches need to know.
/// <code>using TestSession game = SmallWorld.Open(); game.Send(MarchIntent.AttackNpc, 20, 10, units: 5);</code>
/// </summary>
public static class SmallWorld
{
    public const long RealmUid = 3;
    public const long Ally = 20;
    public const long Enemy = 30;

    /// <param name="structures">What stands in the home beside the headquarters.</param>
    /// <param name="player">More about the player.</param>
    /// <param name="config">What the server's configuration says.</param>
    public static TestSession Open(string structures = "", string player = "", string config = """{ "carriers": { "optional": true } }""")
    {
        TestSession game = SmallCity.Open(
            structures,
            """ "x": 10, "y": 10, "units": [{ "subtype": "trooper", "quantity": 100 }, { "subtype": "veteran", "quantity": 50 }] """,
            $""" "realm": {RealmUid} {(player == "" ? "" : "," + player)} """);
        game.Configure(config);
        game.Realms = new RealmController();
        RealmCache realm = game.Realm();
        realm.SetRealm(game.Read<RealmMold>("""{ "subtype": "generic", "uid": 3, "size": 100 }""") is var mold ? (Realm)mold : null);
        game.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap = new WorldMap(100, 100);
        var grid = new RealmGridData(RealmUid, 0, 0, game.Now);
        grid.SetTerritory(new TerritoryChunk(0, 0, FreeGround()));
        realm.UpdateGridData(grid);
        game.Frame();
        _ = (game.Log, game.Raised);
        return game;
    }

    /// <summary>The tiles of a grid that belongs to nobody.</summary>
    public static TerritoryTile?[] FreeGround()
    {
        var tiles = new TerritoryTile?[SharedRealmDefines.GridSize * SharedRealmDefines.GridSize];
        Array.Fill(tiles, TerritoryTile.Empty);
        return tiles;
    }

    public static RealmCache Realm(this TestSession game) => game.Realms!.GetRealmCache(RealmUid, autoRequestRealm: false);

    public static RealmGridData Grid(this TestSession game) => game.Realm().GetGridData(0, 0)!;

    /// <summary>Puts another player's home into the world.</summary>
    public static City Settle(this TestSession game, long owner, int x, int y, string city = "")
    {
        var player = (Player)game.Read<PlayerMold>($$"""
            { "uid": {{owner}}, "realm": {{RealmUid}}, "cities": [{ "subtype": "home", "uid": {{owner * 10}}, "x": {{x}}, "y": {{y}} {{city}} }] }
            """);
        game.Grid().AddCity(player, player.cities[0]);
        return player.cities[0];
    }

    public static Location Place(this TestSession game, string location, int x, int y)
    {
        var placed = (Location)game.Read<LocationMold>(location);
        (placed.X, placed.Y) = (x, y);
        game.Grid().AddLocation(placed);
        return placed;
    }

    /// <summary>Sends troops out of the home.</summary>
    public static March Send(this TestSession game, MarchIntent intent, int x, int y, long units = 0)
    {
        March march = March.Create(game.Home(), game.Player, x, y, intent);
        if (units > 0)
        {
            march.AdjustUnit("trooper", units);
            game.Home().RemoveUnits("trooper", units);
        }
        game.Player.AddMarch(march);
        return march;
    }
}
