using System.Runtime.InteropServices;
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.WorldMap;

/// <summary>
/// Lets woods, stones and patches of flowers or bare earth stand on the ground of the world map. On open land woods grow around the corners
/// of the tiles, so that the middles stay free for what is built there.
/// </summary>
/// <param name="half">Half the width and height of a tile.</param>
public sealed class WorldMapWoods(Vector2 half)
{
    private const int CornersOfPlant = 4;
    private const float UnitsOfPixel = 0.56f;
    private const float Scatter = 0.3f;
    private const float PatchShare = 0.26f;

    // Tiles from one glade to the next, and from one wood of the open land to the next.
    private const float GladeSize = 4.3f;
    private const float Glade = 0.66f;
    private const float WoodSize = 7;
    private const float Wood = 0.62f;

    private static readonly Vector2 pictureSize = new(512, 480);

    // Single plants in two rows of four, below them two woods as large as a tile, and four patches that lie flat.
    private static readonly Plant[] plants =
    [
        .. Enumerable.Range(0, 8).Select(i => new Plant(new Vector2(i % 4, i / 4) * 128, new Vector2(128), 44)),
        .. Enumerable.Range(0, 2).Select(i => new Plant(new Vector2(i * 256, 256), new Vector2(256, 160), 62)),
        .. Enumerable.Range(0, 4).Select(i => new Plant(new Vector2(i * 128, 416), new Vector2(128, 64), 32, IsFlat: true)),
    ];

    // Their places there: pines, leaves, few, bushes; dense, mixed, rocks, stones; the two large ones; earth,
    // dry grass, flowers, fresh grass.
    private static readonly int[] sparse = [3, 7, 2, 3, 7, 2, 3, 6], wood = [0, 1, 2, 1, 0, 3], edge = [4, 5, 0, 1], whole = [8, 9],
        glade = [2, 3, 1], rocks = [6, 7, 6], dry = [7, 7, 3], patches = [10, 11, 12, 13, 11, 13];

    private readonly List<(Vector2 Place, Plant Plant, float Size, Colour Light)> grown = [];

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
            {
                // On the outermost tiles they would reach over the edge of the world.
                if (firstX + x > 0 && firstZ + z > 0 && firstX + x < terrain.tileWidth - 1 && firstZ + z < terrain.tileHeight - 1)
                    PlantTile(terrain.GetTile(firstX + x, firstZ + z), new Vector2(x, z), firstX + x, firstZ + z);
            }
        }

        if (grown.Count == 0)
            return null;
        grown.Sort(static (one, other) => one.Plant.IsFlat != other.Plant.IsFlat
            ? other.Plant.IsFlat.CompareTo(one.Plant.IsFlat)
            : other.Place.Y.CompareTo(one.Place.Y));
        return CreateMesh();
    }

    /// <summary>Each tile has its bottom corner and the middles of the two sides that begin there; a wood fills it.</summary>
    private void PlantTile(int kind, Vector2 tile, int x, int z)
    {
        int ground = GroundKind.At(kind, GroundKind.Bottom);
        if (ground == GroundKind.Forest && GroundLight.Noise((x / GladeSize) + 30, z / GladeSize) < Glade)
        {
            bool isWhole = GroundKind.IsWhole(kind);
            Grow(isWhole ? whole : edge, 1, isWhole ? tile + new Vector2(0.5f) : tile, x, z, 0);
            return;
        }

        (int[] choice, float share) = ground switch
        {
            GroundKind.Forest => (glade, 0.3f),
            GroundKind.Rock => (rocks, 0.3f),
            GroundKind.Sand => (dry, 0.12f),
            // Single trees stand before each forest.
            GroundKind.Open when GroundKind.Touches(kind, GroundKind.Forest) => (wood, 0.6f),
            GroundKind.Open => GroundLight.Noise(x / WoodSize, z / WoodSize) > Wood ? (wood, 0.5f) : (sparse, 0.09f),
            // Water.
            _ => ([], 0),
        };
        if (GroundKind.IsOpen(kind) || ground == GroundKind.Forest)
            Grow(patches, PatchShare, tile + new Vector2(0.5f), x, z, 3);
        Grow(choice, share, tile, x, z, 0);
        if (GroundKind.At(kind, GroundKind.Right) == ground)
            Grow(choice, share, tile + new Vector2(0.5f, 0), x, z, 1);
        if (GroundKind.At(kind, GroundKind.Left) == ground)
            Grow(choice, share, tile + new Vector2(0, 0.5f), x, z, 2);
    }

    /// <summary>The same stands at the same place at every visit.</summary>
    private void Grow(int[] choice, float share, Vector2 at, int x, int z, int place)
    {
        float chance = GroundLight.Random(x, (z * 4) + place);
        if (chance >= share)
            return;
        (float one, float other) = (GroundLight.Random(z + place, x), GroundLight.Random(x + place, -z));
        at += new Vector2(one - 0.5f, other - 0.5f) * Scatter;
        Plant plant = plants[choice[(int)(chance / share * choice.Length)]];
        // Patches have no edges, and may be much larger.
        float size = plant.IsFlat ? float.Lerp(0.9f, 2.4f, other) : float.Lerp(0.72f, 1.18f, other);
        grown.Add((new Vector2(at.X - at.Y, at.X + at.Y) * half, plant, size, Tone(GroundLight.At(x, z), one)));
    }

    /// <summary>Some are a little darker and bluer than others, some yellower.</summary>
    private static Colour Tone(Colour light, float share)
    {
        float dark = float.Lerp(0.78f, 1, share);
        return new Colour(light.R * dark, light.G * float.Lerp(0.86f, 1, share), light.B * float.Lerp(0.98f, 0.74f, share));
    }

    private Mesh CreateMesh()
    {
        var points = new Vector3[grown.Count * CornersOfPlant];
        var uvs = new Vector2[points.Length];
        var lights = new Colour[points.Length];
        var triangles = new List<ushort>(grown.Count * 6);
        for (int i = 0; i < grown.Count; i++)
        {
            (Vector2 place, Plant plant, float size, Colour light) = grown[i];
            int first = i * CornersOfPlant;
            for (int corner = 0; corner < CornersOfPlant; corner++)
            {
                // Bottom left, bottom right, top right, top left.
                var side = new Vector2(corner is 1 or 2 ? 1 : 0, corner / 2);
                Vector2 from = (((side - new Vector2(0.5f, 0)) * plant.Size) - new Vector2(0, plant.Foot)) * UnitsOfPixel * size;
                points[first + corner] = new Vector3(place.X + from.X, 0, place.Y + from.Y);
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
    private readonly record struct Plant(Vector2 Corner, Vector2 Size, float Foot, bool IsFlat = false);
}
