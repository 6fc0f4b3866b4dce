using System.Runtime.InteropServices;
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.WorldMap;

/// <summary>
/// Lets woods and stones stand on the ground of the world map. On open land they grow around the corners of the tiles, so that the middles
/// stay free for what is built there.
/// </summary>
/// <param name="half">Half the width and height of a tile.</param>
public sealed class WorldMapWoods(Vector2 half)
{
    private const int CornersOfPlant = 4;
    private const float UnitsOfPixel = 0.56f;
    private const float Scatter = 0.3f;

    // Tiles from one glade to the next.
    private const float GladeSize = 7;
    private const float Glade = 0.62f;

    // Kinds of ground, as the terrain numbers them: sixteen cells each, by which of the tile's corners have it.
    private const int Open = -1, Sand = 1, Rock = 2, Forest = 3;
    private const int CellsOfGround = 16, WholeTile = CellsOfGround - 1;
    private const int Bottom = 1, Right = 2, Left = 8;

    private static readonly Vector2 pictureSize = new(512, 416);

    // Single plants in two rows of four, and below them two woods as large as a tile.
    private static readonly Plant[] plants =
    [
        .. Enumerable.Range(0, 8).Select(i => new Plant(new Vector2(i % 4, i / 4) * 128, new Vector2(128), 44)),
        .. Enumerable.Range(0, 2).Select(i => new Plant(new Vector2(i * 256, 256), new Vector2(256, 160), 62)),
    ];

    // Their places there: pines, leaves, few, bushes; dense, mixed, rocks, stones; the two large ones.
    private static readonly int[] sparse = [3, 7, 2, 3, 7, 2, 3, 6], wood = [0, 1, 2, 1, 0, 3], edge = [4, 5], whole = [8, 9], rocks = [6, 7, 6], dry = [7, 7, 3];

    private readonly List<(Vector2 Place, Plant Plant, Colour Light)> grown = [];

    /// <summary>What stands on a part of the terrain, from the far to the near; null where nothing does.</summary>
    /// <param name="terrain">The whole world's.</param>
    /// <param name="firstX">The part's first tile.</param>
    /// <param name="firstZ">Its other coordinate.</param>
    /// <param name="width">The part's tiles in x.</param>
    /// <param name="height">The part's tiles in z.</param>
    public Mesh? Build(Terrain terrain, int firstX, int firstZ, int width, int height)
    {
        grown.Clear();
        for (int x = 0; x < width; x++)
        {
            for (int z = 0; z < height; z++)
                PlantTile(terrain.GetTile(firstX + x, firstZ + z), new Vector2(x, z), firstX + x, firstZ + z);
        }

        if (grown.Count == 0)
            return null;
        grown.Sort(static (one, other) => other.Place.Y.CompareTo(one.Place.Y));
        return CreateMesh();
    }

    /// <summary>Each tile has its bottom corner and the middles of the two sides that begin there; a wood fills it.</summary>
    private void PlantTile(int kind, Vector2 tile, int x, int z)
    {
        int ground = GroundAt(kind, Bottom);
        if (ground == Forest)
        {
            bool isWhole = kind % CellsOfGround == WholeTile;
            Grow(isWhole ? whole : edge, 1, isWhole ? tile + new Vector2(0.5f) : tile, x, z, 0);
            return;
        }

        (int[] choice, float share) = ground switch
        {
            Rock => (rocks, 0.3f),
            Sand => (dry, 0.12f),
            Open => GroundLight.Noise(x / GladeSize, z / GladeSize) > Glade ? (wood, 0.5f) : (sparse, 0.09f),
            // Water.
            _ => ([], 0),
        };
        Grow(choice, share, tile, x, z, 0);
        if (GroundAt(kind, Right) == ground)
            Grow(choice, share, tile + new Vector2(0.5f, 0), x, z, 1);
        if (GroundAt(kind, Left) == ground)
            Grow(choice, share, tile + new Vector2(0, 0.5f), x, z, 2);
    }

    /// <summary>The same stands at the same place at every visit.</summary>
    private void Grow(int[] choice, float share, Vector2 at, int x, int z, int place)
    {
        float chance = GroundLight.Random(x, (z * 3) + place);
        if (chance >= share)
            return;
        at += new Vector2(GroundLight.Random(z + place, x) - 0.5f, GroundLight.Random(x + place, -z) - 0.5f) * Scatter;
        grown.Add((new Vector2(at.X - at.Y, at.X + at.Y) * half, plants[choice[(int)(chance / share * choice.Length)]], GroundLight.At(x, z)));
    }

    private static int GroundAt(int kind, int corner) => ((kind % CellsOfGround) & corner) == 0 ? Open : kind / CellsOfGround;

    private Mesh CreateMesh()
    {
        var points = new Vector3[grown.Count * CornersOfPlant];
        var uvs = new Vector2[points.Length];
        var lights = new Colour[points.Length];
        var triangles = new List<ushort>(grown.Count * 6);
        for (int i = 0; i < grown.Count; i++)
        {
            (Vector2 place, Plant plant, Colour light) = grown[i];
            int first = i * CornersOfPlant;
            for (int corner = 0; corner < CornersOfPlant; corner++)
            {
                // Bottom left, bottom right, top right, top left.
                var side = new Vector2(corner is 1 or 2 ? 1 : 0, corner / 2);
                Vector2 from = ((side - new Vector2(0.5f, 0)) * plant.Size) - new Vector2(0, plant.Foot);
                points[first + corner] = new Vector3(place.X + (from.X * UnitsOfPixel), 0, place.Y + (from.Y * UnitsOfPixel));
                Vector2 pixel = plant.Corner + (new Vector2(side.X, 1 - side.Y) * plant.Size);
                uvs[first + corner] = new Vector2(pixel.X / pictureSize.X, 1 - (pixel.Y / pictureSize.Y));
                lights[first + corner] = light;
            }

            foreach (int corner in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2])
                triangles.Add((ushort)(first + corner));
        }

        var mesh = new Mesh();
        mesh.Set(points, uvs, lights);
        mesh.SetPart(0, CollectionsMarshal.AsSpan(triangles));
        return mesh;
    }

    /// <summary>Where a plant is in the picture, in pixels from its upper left, and how far above its lower side it stands.</summary>
    private readonly record struct Plant(Vector2 Corner, Vector2 Size, float Foot);
}
