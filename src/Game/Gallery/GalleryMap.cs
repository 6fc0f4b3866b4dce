/*
 * Fills the world map with made-up neighbours, locations and territory, so that a crowded view can
 * be shown without a server. HandleStarted prepares the player, the cached realm and a listener,
 * and then shows the world; the listener calls Fill when the HUD reaches the world map. Fill first
 * makes the players and locations and then hands them to the cache grid by grid. FindFree keeps
 * them apart through the shared set of taken tiles, which the player's home enters first.
 */
using System.Globalization;
using Solvane.Game.Tutorials;

namespace Solvane.Game.Gallery;

/// <summary>
/// A world map as full as it can be, without a server: 400 places, 100 marches and no ground that is nobody's, seen from as far as players
/// can go. It stands beside a <see cref="GalleryCity"/>.
/// </summary>
public sealed class GalleryMap : Component
{
    private const long RealmUid = 1;
    private const int Middle = 250;
    private const int Reach = 24;
    private const int CityCount = 130;
    private const int PlaceCount = 400;
    private const int MarchCount = 100;
    private const int TilesOfAlliance = 7;
    private const int AllianceCount = 3;

    private static readonly string[] kinds =
    [
        "farm_1", "farm_5", "oil_field_3", "alloy_mine_9", "abandoned_warehouse_4", "neutronium_meteor_8", "invader_3", "invader_ufo_7",
        "shard_sector_2", "scavengers_sector_5", "black_ops_sector_3", "invasion_ufo_landing_site_2",
    ];

    private readonly HashSet<RealmVectorStruct> taken = [];

    protected override void HandleStarted()
    {
        Player player = Player.GetCurrentPlayer()!;
        player.realmUID.SetUniqueId(RealmUid);
        // Alliance 1 is the one that Share singles out with its flag, and the one that Settle
        // gives to every third neighbour.
        player.allianceUID.SetUniqueId(1);
        (player.GetHome()!.X, player.GetHome()!.Y) = (Middle, Middle);
        taken.Add(new RealmVectorStruct(Middle, Middle));
        MoldManager molds = MoldManager.Get()!;
        // Its card would hide the map.
        player.tutorials.Add((Tutorial)molds.FindMold<TutorialMold>(Tutorial13WorldAndCombat.tutorialServerString)!);
        RealmCache cache = RealmController.Get()!.GetRealmCache(RealmUid, autoRequestRealm: false);
        cache.SetRealm((Realm)(RealmMold)molds.CloneMold("realm", RealmMold.DefaultRealmMold)!);
        // Added before ShowWorld below, so that the change to the world map is not missed.
        HudStateManager.Get()!.OnStateChanged.Add((_, state) =>
        {
            if (state == HudState.WorldMap)
                Fill(cache, molds);
        });
        WorldMapController map = GameScene.Get()!.worldMapController!;
        map.DisableWorldUpdates();
        HudStateManager.Get()!.ShowWorld(skipDelay: true);
    }

    /// <summary>
    /// Deals the ground out in squares of 7 x 7 tiles whose owners change along both axes. Tile
    /// 250, 250 gives 35 + 35 = 70, and 70 % 3 = 1 picks the second owner, alliance 2. The index
    /// runs row by row, so index % size is the column and index / size the row.
    /// </summary>
    private static TerritoryChunk Share(int gridX, int gridY)
    {
        TerritoryTile[] owners = [.. Enumerable.Range(1, AllianceCount).Select(uid => new TerritoryTile(uid, uid == 1, supply: true))];
        int size = SharedRealmDefines.GridSize;
        return new TerritoryChunk(gridX, gridY, [.. Enumerable.Range(0, size * size).Select(index =>
            owners[((((gridX * size) + (index % size)) / TilesOfAlliance)
                + (((gridY * size) + (index / size)) / TilesOfAlliance)) % AllianceCount])]);
    }

    private void Fill(RealmCache cache, MoldManager molds)
    {
        // Each start shows the same map, or its costs could not be compared.
        Chance.Seed(1);
        CameraController camera = Camera.Main!.Object.Get<CameraController>()!;
        camera.AdjustZoom(100);
        // Players draw from Chance before the locations do. Another order, or one more draw, gives
        // a different map for the same seed.
        List<Player> players = [.. Enumerable.Range(1, CityCount).Select(number => Settle(molds, number))];
        List<Location> locations = [.. Enumerable.Range(1, PlaceCount - CityCount).Select(number => Place(molds, number))];
        RealmVectorStruct last = SharedRealmDefines.GetGrid(Middle, Middle);
        foreach (RealmVectorStruct grid in TileArea.Box(last.x, last.y, 2, 2))
        {
            var data = new RealmGridData(RealmUid, grid.x, grid.y, requestTime: 0);
            // Each object goes to the grid that its own tile falls in; one outside the grids of
            // this loop would not reach the cache.
            data.SetPlayers(players.FindAll(player => SharedRealmDefines.GetGrid(player.cities[0].X, player.cities[0].Y) == grid));
            data.SetLocations(locations.FindAll(location => SharedRealmDefines.GetGrid(location.X, location.Y) == grid));
            data.SetTerritory(Share(grid.x, grid.y));
            cache.UpdateGridData(data);
        }
    }

    /// <summary>
    /// Draws tiles around the middle until Add reports one that was not taken yet. It ends only
    /// while a free tile is left within reach, so raise Reach along with PlaceCount.
    /// </summary>
    private RealmVectorStruct FindFree()
    {
        RealmVectorStruct tile;
        do
            tile = new RealmVectorStruct(Middle + Chance.Int(-Reach, Reach), Middle + Chance.Int(-Reach, Reach));
        while (!taken.Add(tile));
        return tile;
    }

    private Player Settle(MoldManager molds, int number)
    {
        RealmVectorStruct home = FindFree();
        long now = TimerManager.GetServerTimeSeconds();
        // Only numbers 1 to 100 march. Each march began up to 600 seconds ago and ends at least
        // 600 seconds from now, so it is under way when the map is filled.
        string march = number > MarchCount ? "" : string.Create(CultureInfo.InvariantCulture, $$"""
            { "id": 1, "intent": {{(int)MarchIntent.AttackMarch}}, "stage": {{(int)MarchStage.Marching}}, "start_x": {{home.x}}, "start_y": {{home.y}},
              "destination_x": {{Middle + Chance.Int(-Reach, Reach)}}, "destination_y": {{Middle + Chance.Int(-Reach, Reach)}},
              "stage_start_ts": {{now - Chance.Int(0, 600)}}, "stage_complete_ts": {{now + Chance.Int(600, 1200)}} }
            """);
        // Number 30 becomes uid 1030 in alliance 1 + 30 % 3 = 1, with headquarters of level 1 + 30
        // % 25 = 6. Levels stay within 1 to 25.
        return (Player)JsonData.Parse(string.Create(CultureInfo.InvariantCulture, $$"""
            { "uid": {{1000 + number}}, "name": "Neighbour {{number}}", "alliance": {{1 + (number % AllianceCount)}}, "realm": {{RealmUid}},
              "marches": [{{march}}],
              "cities": [{ "subtype": "home", "uid": {{1000 + number}}, "x": {{home.x}}, "y": {{home.y}},
                "structures": [{ "subtype": "headquarters", "uid": 1, "level": {{1 + (number % 25)}} }] }] }
            """))!.ParseBaseObject<PlayerMold>(molds)!;
    }

    private Location Place(MoldManager molds, int number)
    {
        RealmVectorStruct tile = FindFree();
        // Numbers start at 1, so the first location is a farm_5; number 12 wraps round to farm_1.
        var location = (Location)(LocationMold)molds.CloneMold("location", kinds[number % kinds.Length])!;
        (location.X, location.Y) = (tile.x, tile.y);
        return location;
    }
}
