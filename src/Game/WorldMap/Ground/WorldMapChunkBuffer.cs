using System.Runtime.InteropServices;

namespace Solvane.Game.WorldMap;

/// <summary>Holds the tiles of one chunk while its mesh is built. One buffer serves all chunks.</summary>
public sealed class WorldMapChunkBuffer
{
    private const int CornersOfTile = 4;

    // The picture has this many kinds of tiles along a side, the first one at its top left.
    private const int AtlasSide = 8;
    private const int KindsOfPicture = AtlasSide * AtlasSide;
    private const float CellSize = 1f / AtlasSide;

    // On the very edge between two cells, single pixels would take the neighbour's colour.
    private const float Inset = CellSize / 1000;

    private readonly Vector3[] vertices;
    private readonly Vector2[] uvs;
    private readonly Colour[] lights;
    private readonly List<ushort>[] groups;
    private int vertexCount;

    /// <param name="tiles">The most tiles that a chunk has.</param>
    /// <param name="subMeshCount">The pictures of the ground.</param>
    public WorldMapChunkBuffer(int tiles, int subMeshCount)
    {
        (vertices, uvs) = (new Vector3[tiles * CornersOfTile], new Vector2[tiles * CornersOfTile]);
        lights = new Colour[tiles * CornersOfTile];
        groups = [.. Enumerable.Range(0, subMeshCount).Select(_ => new List<ushort>(32))];
    }

    /// <param name="x">The tile in its realm.</param>
    /// <param name="z">The other coordinate.</param>
    /// <param name="kind">What the ground looks like.</param>
    /// <param name="bottom">The tile's lowest corner, within the chunk.</param>
    /// <param name="half">Half the tile's width and height.</param>
    public void AddTile(int x, int z, int kind, Vector3 bottom, Vector2 half)
    {
        (Vector2 low, float side) = GetCell(kind);
        int first = vertexCount;
        Add(bottom, low, LightAt(kind, GroundKind.Bottom, x, z));
        Add(bottom + new Vector3(half.X, 0, half.Y), low + new Vector2(side, 0), LightAt(kind, GroundKind.Right, x + 1, z));
        Add(bottom + new Vector3(0, 0, 2 * half.Y), low + new Vector2(side), LightAt(kind, GroundKind.Top, x + 1, z + 1));
        Add(bottom + new Vector3(-half.X, 0, half.Y), low + new Vector2(0, side), LightAt(kind, GroundKind.Left, x, z + 1));
        List<ushort> group = groups[kind / KindsOfPicture];
        foreach (int corner in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2])
            group.Add((ushort)(first + corner));
    }

    /// <summary>Where the picture has a kind of ground: its lower left corner and its side.</summary>
    public static (Vector2 Low, float Side) GetCell(int kind)
    {
        int cell = kind % KindsOfPicture;
        return (new Vector2(CellSize * (cell % AtlasSide), CellSize * (AtlasSide - 1 - (cell / AtlasSide)))
            + new Vector2(Inset), CellSize - (2 * Inset));
    }

    /// <summary>Gives a mesh what was collected, and begins anew.</summary>
    public void MoveTo(Mesh mesh)
    {
        mesh.Set(vertices.AsSpan(0, vertexCount), uvs.AsSpan(0, vertexCount), lights.AsSpan(0, vertexCount));
        for (int group = 0; group < groups.Length; group++)
        {
            mesh.SetPart(group, CollectionsMarshal.AsSpan(groups[group]));
            groups[group].Clear();
        }

        vertexCount = 0;
    }

    private static Colour LightAt(int kind, int corner, int x, int z) =>
        GroundKind.At(kind, corner) == GroundKind.Open ? GroundLight.OfGrass(x, z) : GroundLight.At(x, z);

    private void Add(Vector3 place, Vector2 uv, Colour light)
    {
        (vertices[vertexCount], uvs[vertexCount], lights[vertexCount]) = (place, uv, light);
        vertexCount++;
    }
}
