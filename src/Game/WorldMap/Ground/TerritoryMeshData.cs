using System.Runtime.InteropServices;

namespace Solvane.Game.WorldMap;

/// <summary>Holds the territory of one chunk while its mesh is built. One buffer serves all chunks.</summary>
public sealed class TerritoryMeshData
{
    private readonly List<Vector3> vertices = new(32);
    private readonly List<Vector2> uvs = new(32);
    private readonly List<ushort>[] groups;

    public TerritoryMeshData(int subMeshCount) =>
        groups = [.. Enumerable.Range(0, subMeshCount).Select(_ => new List<ushort>(16))];

    public IReadOnlyList<Vector3> Vertices => vertices;

    public IReadOnlyList<Vector2> TexturePoints => uvs;

    /// <summary>A diamond.</summary>
    /// <param name="group">Which material it has.</param>
    /// <param name="bottom">Its lowest corner.</param>
    /// <param name="half">Half its width and height.</param>
    /// <param name="texture">The texture points of its corners: bottom, left, top, right.</param>
    public void AddDiamond(int group, Vector3 bottom, Vector2 half, ReadOnlySpan<Vector2> texture)
    {
        int first = vertices.Count;
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
            groups[group].Add((ushort)(first + corner));
        vertices.Add(bottom);
        vertices.Add(bottom + new Vector3(-half.X, 0, half.Y));
        vertices.Add(bottom + new Vector3(0, 0, 2 * half.Y));
        vertices.Add(bottom + new Vector3(half.X, 0, half.Y));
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
}
