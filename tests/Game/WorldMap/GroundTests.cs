/*
 * Checks the geometry of the map's ground with numbers that can be worked out by hand: which tile
 * a point is in, where borders, woods and the coast run, and where a march's path is divided. The
 * generators are called directly with small made-up tiles, and the tests read the vertices they
 * return. The last test checks instead which template is chosen for a kind of place. A
 * HeadlessHost is started for each case and disposed of after it.
 */
using System.Reflection;
using Solvane.Engine.Platform;

namespace Solvane.Game.Tests.WorldMap;

public sealed class GroundTests : IDisposable
{
    /// <summary>
    /// Tiles are diamonds, and this is half their width and half their depth. One step in tile X
    /// moves by 50, 25 on the ground, one step in tile Y by -50, 25.
    /// </summary>
    private static readonly Vector2 half = new(50, 25);

    private readonly HeadlessHost host = HeadlessHost.Start();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The middle of tile x, y lies at X = (x - y) * 50 and Z = (x + y + 1) * 25. For tile 1, 0
    /// this gives 50, 50, and for tile 0, 1 it gives -50, 50.
    /// </summary>
    [Theory]
    [InlineData(0, 25, 0, 0)]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0, 50, 1, 1)] // a corner belongs to the tile that begins there
    [InlineData(-0.01f, 0, -1, 0)]
    [InlineData(50, 50, 1, 0)]
    [InlineData(-50, 50, 0, 1)]
    public void Each_point_of_the_ground_is_in_one_tile(float x, float z, int tileX, int tileY)
    {
        WorldMapBuilder builder = new SceneObject("ground").Add<WorldMapBuilder>();
        // The ground is moved away from the origin, so a conversion that forgets its position
        // fails. The height of 3 plays no part in finding a tile.
        builder.Transform.Position = new Vector3(7, 3, 1000);

        Assert.Equal(new RealmVectorStruct(tileX, tileY), builder.GetTilePosition(x + 7, z + 1000));
        // The way back is checked too: the middle of a tile must lead to the same tile again.
        Vector3 middle = builder.GetWorldPositionCenter(tileX, tileY);
        Assert.Equal(new RealmVectorStruct(tileX, tileY), builder.GetTilePosition(middle.X, middle.Z));
    }

    [Fact]
    public void Borders_run_where_the_owner_changes()
    {
        // Three tiles of one alliance around a corner, a locked one of another without supply, and the realm's edge at the left.
        var tiles = new TerritoryTile?[4, 4];
        tiles[0, 0] = tiles[1, 0] = tiles[0, 1] = new TerritoryTile(5, friendly: false, supply: true);
        TerritoryTileInstance other = new TerritoryTile(6, friendly: false, supply: false).ToInstance();
        other.SetLocked(true);
        tiles[3, 3] = other;
        var data = new TerritoryMeshData(TerritoryMeshGenerator.TerritorySubMeshCount);

        // Each piece has four vertices, so vertices 0 and 4 begin the first two pieces. Both start
        // at the lowest corner of tile 3, 3, with X = (3 - 3) * 50 = 0 and Z = (3 + 3) * 25 = 150,
        // and differ in height alone. Pieces 2 to 11 surround the three tiles, and whatever
        // follows belongs to the last one.
        TerritoryMeshGenerator.Generate(data, tiles, new RealmVectorStruct(0, 0), 4, half, realmSize: 4);

        // Two sheets over the last tile.
        Assert.Equal((new Vector3(0, 0.2f, 150), new Vector3(0, 0.1f, 150)), (data.Vertices[0], data.Vertices[4]));
        // A corner at the bottom, the realm's edges drawn as one each, and an inner corner where the fourth tile is missing.
        Assert.Equal(
            ["outer", "edge 2", "outer", "edge 2", "inner", "edge 1", "outer", "edge 1", "outer", "outer"],
            Enumerable.Range(2, 10).Select(piece => PieceOf(data, piece)));
        // The last tile, alone.
        Assert.Equal(["outer", "outer", "outer", "outer"],
            Enumerable.Range(12, data.Vertices.Count / 4 - 12).Select(piece => PieceOf(data, piece)));
    }

    [Theory]
    [InlineData(15, false)] // water
    [InlineData(63, true)] // forest
    public void Woods_grow_on_land_alone(int kind, bool grows)
    {
        const int side = 8;
        var tiles = new int[side, side];
        // The whole area gets one kind, so on water not a single tile may bear a wood, and Build
        // must return null.
        for (int i = 0; i < tiles.Length; i++)
            tiles[i / side, i % side] = kind;
        // The type's name is written out because WorldMap alone means the namespace of these
        // tests.
        var terrain = new GameModel.WorldMap.WorldMap(side, side);
        terrain.SetTiles(tiles);

        Assert.Equal(grows, new WorldMapWoods(half).Build(terrain, 0, 0, side, side) != null);
    }

    /// <summary>Else the open sea shows between the land and its beach.</summary>
    [Fact]
    public void The_coast_reaches_as_far_into_the_land_on_all_sides()
    {
        using Mesh coast = MeshUtils.GenerateMapEdgeFade(10, 20, half, bufferSize: 60, fadeTileWidth: 2);
        // The vertices are read from a private field by its name. Renaming that field breaks this
        // test when it runs, not when it is compiled.
        var data = (MeshData)typeof(Mesh).GetField("data", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(coast)!;
        // Vertices with an odd index form the inner edge, one tile inside the map of 10 by 20,
        // which is half the fade width of 2. Corner 0, 20 thus moves to 1, 19, where X = (1 - 19)
        // * 50 = -900 and Z = (1 + 19) * 25 = 500.
        Assert.Equal([(0, 50), (-900, 500), (-500, 700), (400, 250)],
            data.Vertices.Where((_, index) => index % 2 == 1).Select(inner => (inner.Position.X, inner.Position.Z)));
    }

    [Fact]
    public void A_marchs_way_is_divided_where_the_march_is()
    {
        // The way is 500 long, as 300 and 400 are the short sides of a right triangle. A quarter
        // of it ends at 75, 0, 100 after 125, and the texture has advanced by 125 / 10 = 12.5
        // there and by 500 / 10 = 50 at the end.
        MarchMeshData way = MeshUtils.GenerateMarchPath(new Vector3(300, 0, 400), 0.5f, 10, 100, 5);
        Span<Vector3> points = stackalloc Vector3[8];
        Span<Vector2> uvs = stackalloc Vector2[8];

        way.WriteBand(points, uvs, 0.25f);

        Assert.Equal(new Vector3(75, 0, 100), (points[2] + points[3]) / 2);
        Assert.Equal(10, Vector3.Distance(points[0], points[1]), 0.001f);
        Assert.Equal((12.5f, 50f), (uvs[4].X, uvs[6].X));
    }

    /// <summary>
    /// Neighbouring numbers show where the look changes: a plain invader turns epic at 6, a plasma
    /// strider at 10.
    /// </summary>
    [Theory]
    [InlineData("farm_3", "resourceIndicator")]
    [InlineData("shard_sector_2", "shardMineTemplate")]
    [InlineData("neutronium", "neutroniumTemplate")]
    [InlineData("missile_silo", "missileSiloTemplate")]
    [InlineData("invasion_ufo_landing_site_2", "alienActivityTemplate")]
    [InlineData("invasion_invaded_city_8", "alienActivityMaxTemplate")]
    [InlineData("invasion_alien_hive_8", "alienActivityHiveTemplate")]
    [InlineData("black_ops_sector_3", "covertActivityTemplate")]
    [InlineData("invader_5", "invaderTemplate")]
    [InlineData("invader_6", "invaderEpicTemplate")]
    [InlineData("invader_ufo_6", "invaderUFOTemplate")]
    [InlineData("invader_plasma_strider_9", "invaderWalkerTemplate")]
    [InlineData("invader_plasma_strider_10", "invaderWalkerEpicTemplate")]
    [InlineData("invader_xenosaur_10", "invaderXenosaurTemplate")]
    [InlineData("invader_evolved_xenosaur_25", "invaderEvolvedXenosaurTemplate")]
    public void Each_place_is_made_from_the_template_of_its_kind(string subtype, string template)
    {
        using var session = new TestSession(File.ReadAllText(Path.Combine(Repository.Content, "data", "molds.json")));
        RuleServices.AddTo(session.Services);
        var location = (Location)session.ServerMolds.CloneMold<LocationMold>(subtype)!;
        var resources = new TileSelectionResources();
        FieldInfo[] templates =
            [.. typeof(TileSelectionResources).GetFields().Where(field => field.FieldType == typeof(AbstractLocationCanvas))];
        // Each template is an object named after its field, so the name of the one returned tells
        // which field was chosen. A new field of this type is filled without a change here.
        foreach (FieldInfo field in templates)
            field.SetValue(resources, new SceneObject(field.Name).Add<LocationBaseCanvas>());

        Assert.Equal(template, resources.GetTemplate(location)?.Object.Name);
    }

    /// <summary>The pieces lie in the four quarters of their picture. Edges tell how many quarters of tiles they run along.</summary>
    private static string PieceOf(TerritoryMeshData data, int piece)
    {
        // Points 0 and 2 of a piece are opposite corners, so halfway between them is the middle of
        // its picture.
        int first = piece * 4;
        Vector2 middle = (data.TexturePoints[first] + data.TexturePoints[first + 2]) / 2;
        // A middle at 0.25, 0.75, for example, means "outer". Along an edge a quarter of a tile is
        // 25 / 2 = 12.5 deep and one is taken off: a rise of 25 gives "edge 1", one of 37.5 gives
        // "edge 2".
        return (middle.X > 0.5f, middle.Y > 0.5f) switch
        {
            (true, false) => "fill",
            (false, false) => $"edge {(data.Vertices[first + 2].Z - data.Vertices[first].Z) / (half.Y / 2) - 1}",
            (false, true) => "outer",
            _ => "inner",
        };
    }
}
