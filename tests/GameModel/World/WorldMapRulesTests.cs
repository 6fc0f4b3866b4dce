/*
 * Checks the map rules that game and view share: zones, lines and filled areas of tiles, teleport
 * targets, the place of a march and the limit on wounded. A second group reads terrain, first from
 * bytes directly and then through a WorldMapCacheManager that loads in the background while frames
 * run. WriteTerrain makes the small map for both, and one test reads the terrain in the repository
 * instead.
 */
using System.Text;

namespace Solvane.GameModel.Tests;

public class WorldMapRulesTests
{
    /// <summary>
    /// The two triangles of "generic" split the square from 0 to 10 along the line x + y = 10.
    /// "open" has an empty list of zones, and "unmarked" has a zone with neither level nor
    /// triangles.
    /// </summary>
    private const string Realms = """
        { "realm": { "_subtypes": { "open": { "zones": [] }, "unmarked": { "zones": [{}] }, "generic": { "zones": [
            { "level_required": 1, "triangles": [{ "x1": 0, "y1": 0, "x2": 10, "y2": 0, "x3": 0, "y3": 10 }] },
            { "level_required": 2, "triangles": [{ "x1": 10, "y1": 0, "x2": 10, "y2": 10, "x3": 0, "y3": 10 }] }] } } } }
        """;

    /// <summary>
    /// (5, 5) lies on the edge that both triangles share, so the order of the zones decides and
    /// level 1 wins. (-5, -5) and (20, 20) lie in neither triangle and get the nearer one.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(9, 9, 2)]
    [InlineData(5, 5, 1)]
    [InlineData(-5, -5, 1)]
    [InlineData(20, 20, 2)]
    public void A_tile_is_in_the_first_zone_around_it_or_in_the_nearest(int x, int y, int level)
    {
        using var game = new TestSession(Realms);

        Assert.Equal(level, SharedWorldMapUtils.GetZone("generic", x, y)!.level_required);
    }

    [Theory]
    [InlineData("open")]
    [InlineData("unmarked")]
    public void A_realm_may_do_without_zones(string realm)
    {
        using var game = new TestSession(Realms);

        Assert.Null(SharedWorldMapUtils.GetZone(realm, 5, 5));
    }

    /// <summary>
    /// Both ends belong to the line, a line of no length is one tile, and the tiles come in the
    /// direction of drawing, as (2, 0) to (0, 0) shows. The comparison therefore relies on the set
    /// listing its tiles in the order they were added.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 1, "(0, 0) (1, 1) (2, 1)")]
    [InlineData(3, 3, 3, 3, "(3, 3)")]
    [InlineData(2, 0, 0, 0, "(2, 0) (1, 0) (0, 0)")]
    public void Lines_are_drawn_tile_by_tile(int x0, int y0, int x1, int y1, string expected)
    {
        var tiles = new HashSet<RealmVectorStruct>();
        SharedWorldMapUtils.DrawLine(tiles, x0, y0, x1, y1);
        Assert.Equal(expected, string.Join(' ', tiles));
    }

    [Fact]
    public void The_view_covers_all_tiles_between_its_corners()
    {
        var tiles = new HashSet<RealmVectorStruct>();
        // The corners span 0 to 4 on both axes and are included, so 5 times 5 gives 25 tiles. The
        // fill works on the set that the first call has left, so the order of the two matters.
        SharedWorldMapUtils.FastGetTiles(tiles, new(0, 4), new(0, 0), new(4, 4), new(4, 0));
        SharedWorldMapUtils.FastFloodFill(tiles);
        Assert.Equal(25, tiles.Count);
    }

    [Theory]
    [InlineData(10, 10, TeleportValidation.CurrentLocation)]
    [InlineData(11, 10, TeleportValidation.Success)]
    [InlineData(21, 20, TeleportValidation.BlockedOtherCity)]
    [InlineData(31, 31, TeleportValidation.BlockedNpc)]
    [InlineData(40, 40, TeleportValidation.EnemyTerritory)]
    [InlineData(60, 60, TeleportValidation.NoGridData)]
    [InlineData(45, 5, TeleportValidation.BlockedMarch)]
    [InlineData(5, 45, TeleportValidation.Blocked)]
    public void A_city_moves_only_where_there_is_room(int x, int y, TeleportValidation expected)
    {
        using TestSession game = SmallWorld.Open();
        // The home city stands at (10, 10), the other things far enough apart that a case meets
        // one obstacle. The city at (20, 20) and the wolf at (30, 30) also block tiles next to
        // their own.
        game.Settle(30, 20, 20);
        game.Place("""{ "subtype": "wolf", "monster_health": 5 }""", 30, 30);
        game.Realm().UpdateTerritory(40, 40, 99);
        // The march has to be interacting at its target to block it, so its stage is set by hand,
        // from now until 9 seconds later.
        game.Send(MarchIntent.Secure, 45, 5, units: 1).SetInteracting(game.Now, game.Now + 9);
        var collision = new byte[100, 100];
        // The first index is x and the second y: this is the case of x = 5 and y = 45.
        collision[5, 45] = (byte)TileBlocking.LocationOnly;
        game.Realm().GetWorldMap()!.SetCollision(collision);

        Assert.Equal(expected, SharedWorldMapUtils.IsTeleportDestinationValid(game.Player, x, y, SmallWorld.RealmUid, true));
        // The same tile of another realm has no part in it.
        Assert.Null(new RealmCache(SmallWorld.RealmUid + 1).GetMarchCache().GetMarchByDestination(45, 5, MarchStage.Interacting));
    }

    [Fact]
    public void A_march_is_shown_where_its_time_says_it_is()
    {
        using TestSession game = SmallWorld.Open();
        March march = game.Send(MarchIntent.AttackNpc, 20, 10, units: 1);
        // The march goes from (10, 10) to (20, 10), and after 67 seconds it is halfway, at x = 15.
        game.Wait(67);
        Assert.Equal(new Vector2(15, 10), SharedWorldMapUtils.GetCurrentMarchLocation(march));
        march.Return();
        // The way back is counted from the target, so a march called back halfway is shown at (20,
        // 10) at once.
        Assert.Equal(new Vector2(20, 10), SharedWorldMapUtils.GetCurrentMarchLocation(march));
        // Start and target are the same tile here, and a way of no length must still give a usable
        // place.
        Assert.Equal(new Vector2(10, 10), SharedWorldMapUtils.GetCurrentMarchLocation(game.Send(MarchIntent.Gather, 10, 10, units: 1)));
    }

    /// <summary>The bay has 30 beds.</summary>
    [Theory]
    [InlineData(15, false)]
    [InlineData(16, true)]
    public void Only_half_of_the_beds_may_be_taken_when_a_city_leaves_its_realm(int wounded, bool isOver)
    {
        using TestSession game = SmallWorld.Open(
            $$"""{ "subtype": "medicalbay", "level": 1, "units": [{ "subtype": "trooper", "quantity": {{wounded}} }] }""");

        // Half of 30 beds is 15. Exactly half is still allowed, and the 16th wounded trooper is
        // one too many.
        Assert.Equal(isOver, SharedRealmUtils.IsOverHospitalCapLimit([game.Structure("medicalbay")], game.Player));
    }

    [Fact]
    public void A_terrain_file_is_read_from_front_to_back()
    {
        byte[] bytes = WriteTerrain();

        WorldMap.WorldMap map = WorldMap.WorldMap.Load(bytes);

        Assert.Equal((2, 1, -1, 0), (map.width, map.height, map.GetTileId(0, 0), map.GetTileId(1, 0)));
        // The map is 2 wide, so x = -1 and x = 2 lie outside and count as blocked instead of
        // failing. Inside, tile 0 is open and tile 1 is blocked.
        Assert.Equal([true, false, true, true], new[] { -1, 0, 1, 2 }.Select(x => map.IsBlocked(x, 0)));
        Assert.Equal((3, "sand", 7), (map.GetRotation(1, 0), map.TerrainTypes[0].name, map.TileTypes[0].id));
        // A file cut short must fail rather than give half a map. The kind of exception is left
        // open here, unlike in the next check.
        Assert.ThrowsAny<Exception>(() => WorldMap.WorldMap.Load([.. bytes.SkipLast(3)]));
        Assert.Throws<InvalidDataException>(() => WorldMap.WorldMap.Load([0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0]));
    }

    [Fact]
    public void A_terrain_is_loaded_once_and_tried_again_when_that_failed()
    {
        using var game = new TestSession();
        var files = new Dictionary<string, byte[]>();
        var terrains = new WorldMapCacheManager(name => files.GetValueOrDefault(name));
        WorldMapCache cache = terrains.GetDefaultWorldMapCache();
        int heard = 0;
        cache.WorldMapInit.Add((_, _) => heard++);
        // True means that loading has begun, not that it has worked: there are no files yet, and
        // the failure shows in the log some frames later.
        Assert.True(cache.LoadWorldMap());
        FrameworkHost.FramesUntil(() => !cache.IsLoading());
        Assert.Equal(["E Failed to load World Map"], game.Log);

        files["generic.bytes"] = WriteTerrain();
        // The 5 in the list is no tile at all. It must not keep tile 4 from being read.
        files["generic_tiles.json"] = Encoding.UTF8.GetBytes("""{ "tiles": [{ "id": 4, "blocked": true, "rotations": [1] }, 5] }""");
        Assert.True(cache.LoadWorldMap());
        FrameworkHost.FramesUntil(() => cache.WorldMap != null);
        game.Frame();

        // A loaded map is not loaded again, hence false. The listener has heard of one success and
        // nothing of the failure before it.
        Assert.Equal((false, 1, "generic"), (cache.LoadWorldMap(), heard, cache.WorldMap!.Name));
        Assert.True(cache.WorldMap.GetWorldMapTile3D(4)!.blocked);

        (files["bare.bytes"], files["bare_tiles.json"]) = (files["generic.bytes"], "{ torn"u8.ToArray());
        // The tile descriptions of this map are torn JSON, yet its terrain loads without them.
        WorldMapCache bare = terrains.GetWorldMapCache("bare");
        bare.LoadWorldMap();
        FrameworkHost.FramesUntil(() => !bare.IsLoading());
        Assert.Equal("bare", bare.WorldMap?.Name);
    }

    [Fact]
    public void The_games_own_ground_can_be_read()
    {
        WorldMap.WorldMap map = WorldMap.WorldMap.Load(File.ReadAllBytes(Path.Combine(Repository.Content, "data", "generic.bytes")));

        Assert.Equal((550, 550), (map.width, map.height));
        Assert.Contains(Enumerable.Range(0, map.width), x => !map.IsBlocked(x, map.height / 3));
    }

    /// <summary>
    /// Writes the map in the order in which Load reads it, so a change to the format has to be made
    /// in both. BinaryWriter puts the length in front of "sand".
    /// </summary>
    private static byte[] WriteTerrain()
    {
        using var bytes = new MemoryStream();
        // The writer is disposed before ToArray so that nothing is left unwritten. A MemoryStream
        // still gives its bytes after it is closed.
        using (var writer = new BinaryWriter(bytes, Encoding.UTF8))
        {
            foreach (int number in new[] { 2, 1, 1 })
                writer.Write(number);
            writer.Write(new byte[] { 0, 2 });
            foreach (int number in new[] { 0, 1, 1 })
                writer.Write(number);
            writer.Write("sand");
            foreach (int number in new[] { 1, 7, 0 })
                writer.Write(number);
            writer.Write(new byte[] { 1, 0, 3, 0 });
        }
        return bytes.ToArray();
    }
}
