using System.Runtime.InteropServices;

namespace Solvane.Game.WorldMap;

/// <summary>Holds the territory of one chunk while its mesh is built. One buffer serves all chunks.</summary>
public sealed class TerritoryMeshData
{
    private readonly List<Vector3> vertices = new(32);
    private readonly List<Vector2> uvs = new(32);
    private readonly List<ushort>[] groups;

    /// <summary>Four for each tile, along x and z.</summary>
    private (int Group, TerritoryPiece? Piece)[,] pieces = new (int, TerritoryPiece?)[0, 0];

    public TerritoryMeshData(int subMeshCount) =>
        groups = [.. Enumerable.Range(0, subMeshCount).Select(_ => new List<ushort>(16))];

    public IReadOnlyList<Vector3> Vertices => vertices;

    public IReadOnlyList<Vector2> TexturePoints => uvs;

    /// <param name="side">The pieces along a side of the chunk.</param>
    public void Start(int side)
    {
        if (pieces.GetLength(0) != side)
            pieces = new (int, TerritoryPiece?)[side, side];
    }

    public void SetPiece(int x, int z, int group, TerritoryPiece piece) => pieces[x, z] = (group, piece);

    /// <summary>Adds all pieces. Those that run on into each other are one, since an alliance's ground has thousands of them.</summary>
    /// <param name="half">Half the width and height of a piece.</param>
    public void AddPieces(Vector2 half)
    {
        int side = pieces.GetLength(0);
        for (int x = 0; x < side; x++)
        {
            for (int z = 0; z < side; z++)
            {
                if (pieces[x, z] is not (var group, { } piece))
                    continue;
                (int columns, int rows) = (1, 1);
                while (piece.RunsAlongX && IsRow(x + columns, z, 1, group, piece))
                    columns++;
                while (piece.RunsAlongZ && IsRow(x, z + rows, columns, group, piece))
                    rows++;
                for (int i = 0; i < columns * rows; i++)
                    pieces[x + (i % columns), z + (i / columns)] = default;
                AddDiamond(group, new Vector3(half.X * (x - z), 0, half.Y * (x + z)), half, piece.Corners, columns, rows);
            }
        }
    }

    /// <summary>A diamond.</summary>
    /// <param name="group">Which material it has.</param>
    /// <param name="bottom">Its lowest corner.</param>
    /// <param name="half">Half its width and height.</param>
    /// <param name="texture">The texture points of its corners: bottom, left, top, right.</param>
    /// <param name="columns">It is so many times as long to the right.</param>
    /// <param name="rows">The same to the left.</param>
    public void AddDiamond(int group, Vector3 bottom, Vector2 half, ReadOnlySpan<Vector2> texture, int columns = 1, int rows = 1)
    {
        int first = vertices.Count;
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
            groups[group].Add((ushort)(first + corner));
        Vector3 left = rows * new Vector3(-half.X, 0, half.Y);
        Vector3 right = columns * new Vector3(half.X, 0, half.Y);
        vertices.Add(bottom);
        vertices.Add(bottom + left);
        vertices.Add(bottom + left + right);
        vertices.Add(bottom + right);
        uvs.AddRange(texture);
    }

    /// <summary>Gives a mesh what was collected, and begins anew.</summary>
    public void MoveTo(Mesh mesh)
    {
        mesh.Set(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(uvs));
        for (int group = 0; group < groups.Length; group++)
        {
            mesh.SetPart(group, CollectionsMarshal.AsSpan(groups[group]));
            groups[group].Clear();
        }

        vertices.Clear();
        uvs.Clear();
    }

    private bool IsRow(int x, int z, int columns, int group, TerritoryPiece piece)
    {
        if (x >= pieces.GetLength(0) || z >= pieces.GetLength(0))
            return false;
        for (int i = 0; i < columns; i++)
        {
            if (pieces[x + i, z].Group != group || pieces[x + i, z].Piece != piece)
                return false;
        }

        return true;
    }
}
