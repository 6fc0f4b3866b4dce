/*
 * Drives the terrain gallery scene in a headless host to check how its square tile map reuses
 * ground chunks, moves and removes the player's city, and holds on to a vanished location for a
 * march about to reach it. The constructor loads the scene and waits until the map is active; a
 * test then changes the camera, the city or a location, lets the host run, and reads the ground or
 * the object pools. xUnit builds a new instance for each test, so host and scene are set up anew
 * each time.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.WorldMap;

/// <summary>The map of square tiles, over a terrain file of the content.</summary>
public sealed class TerrainGalleryTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);

    public TerrainGalleryTests()
    {
        Scenes.Load("GalleryTerrain");
        host.Until(() => Map?.IsActive == true);
        host.Run(1);
    }

    private static GalleryTerrain? Map => Scenes.Active.Find<GalleryTerrain>();

    private static GalleryTerrainBuilder Ground => Scenes.Active.Find<GalleryTerrainBuilder>()!;

    private static City Home => Player.GetCurrentHome()!;

    public void Dispose()
    {
        host.Dispose();
        ShippedTexts.Unload();
    }

    [Fact]
    public void Chunks_move_to_the_grids_that_come_into_view()
    {
        int size = SharedRealmDefines.GridSize;
        // The camera goes to the middle of grid (2, 2): two whole grids and half of the next on
        // both axes. From there a single chunk is in view, which Assert.Single relies on.
        Map!.SnapToTile((2 * size) + (size / 2), (2 * size) + (size / 2));
        host.Run(1);
        WorldMap3DChunk<WorldMap3DTile> chunk = Assert.Single(Ground.ActiveChunks);
        WorldMap3DTile tile = chunk.Tiles[7];

        Map.SnapToTile((5 * size) + (size / 2), (3 * size) + (size / 2));
        host.Run(1);

        Assert.Same(chunk, Assert.Single(Ground.ActiveChunks));
        // Tile 7 keeps its place in the chunk, column 7 of row 0, so under grid (5, 3) it must
        // stand at (5 * size + 7, 3 * size).
        Assert.Equal((new RealmVectorStruct(5, 3), new RealmVectorStruct((5 * size) + 7, 3 * size)), (chunk.Grid, tile.Position));
        Assert.Equal(tile.Position, Ground.GetTilePosition(tile.Transform.Position.X, tile.Transform.Position.Z));
        Assert.Equal(Ground.GetWorldPositionCenter(tile.Position.x, tile.Position.y), tile.Transform.Position with { Y = 0 });
        Assert.NotNull(tile.MeshRenderer.Mesh);
        Map.SnapToTile(0, 0);
        Assert.True(Map.IsWithinCameraTileBounds(0, 0));
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void A_city_leaves_its_tile_and_arrives_at_another()
    {
        WorldMapObjectPool pool = Map!.GetWorldMapObjectPoolManager().GetPools(RealmLocationType.City).Single();
        (int x, int y) = (Home.X, Home.Y);
        IWorldMapPoolable shown = pool.GetObjectAt(x, y)!;
        Home.X = x + 3;
        Map.LoadPlayer();

        // The model already holds the new X, so the tile that was left has to be handed over as x
        // and y.
        Map.MoveCity(Home, x, y);
        host.Step();
        Assert.Same(shown, Assert.Single(pool.ActiveObjects));
        host.Run(1);

        Assert.Null(pool.GetObjectAt(x, y));
        Assert.Equal(Map.GetPosition(x + 3, y, WorldMapController.ObjectHeight),
            pool.GetObjectAt(x + 3, y)!.GetSceneObject().Transform.Position);
        Map.RemoveCity(Home, teleportAnimation: true);
        host.Run(1);
        Assert.Empty(pool.ActiveObjects);
    }

    [Theory]
    [InlineData(MarchStage.Marching, 2, true)]
    [InlineData(MarchStage.Marching, 9, false)]
    [InlineData(MarchStage.Returning, 2, false)]
    public void A_place_that_is_gone_waits_for_the_march_that_is_about_to_arrive(MarchStage seen, int secondsLeft, bool waits)
    {
        Location place = (Location)(LocationMold)MoldManager.Get()!.CloneMold("location", "farm_3")!;
        (place.X, place.Y) = (Home.X + 2, Home.Y);
        Map!.UpdateLocation(place, Map.GetCameraTile(), spawn: true, ignoreCameraBounds: false);
        var march = (March)JsonData.Parse($$"""
            { "id": 5, "stage": {{(int)MarchStage.Marching}}, "start_x": {{Home.X}}, "start_y": {{Home.Y}}, "destination_x": {{place.X}}, "destination_y": {{place.Y}},
              "stage_start_ts": {{TimerManager.GetServerTimeSeconds()}}, "stage_complete_ts": {{TimerManager.GetServerTimeSeconds() + 60}} }
            """)!.ParseBaseObject<MarchMold>(MoldManager.Get()!)!;
        Player.GetCurrentPlayer()!.marches.Add(march);
        Map.LoadPlayer();
        AbstractWorldMapMarch view = Assert.Single(Map.MarchController.GetMarches());
        // The parsed march is the same in all cases, under way with 60 seconds left. What differs
        // is this client state, so the decision has to come from what is seen.
        view.GetWorldObject().ClientState = new ClientWorldMarchState(seen, Clock.RealTime + secondsLeft);

        Map.RemoveLocation(place);

        WorldMapObjectPool pool = Map.GetWorldMapObjectPoolManager().GetPools(RealmLocationType.Location).First(one => one.NumObjects > 0);
        Assert.Null(pool.GetObjectAt(place.X, place.Y));
        // A place that waits is locked: the plain lookup above misses it, and it is found when
        // locked objects are included.
        IWorldMapPoolable? kept = pool.GetObjectAt(place.X, place.Y, includeLocked: true);
        Assert.Equal((waits, waits), (kept != null, view.GetClientState()!.RemoveTarget));
        Assert.Same(kept, view.GetClientState()!.Target);
    }
}
