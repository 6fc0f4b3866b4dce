namespace Solvane.Engine.Platform;

/// <summary>Corners and the triangles of each part.</summary>
public sealed class MeshData
{
    public Vertex[] Vertices { get; set; } = [];

    public List<ushort[]> Parts { get; } = [];
}
