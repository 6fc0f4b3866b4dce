using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// A mesh that stays on the graphics card: one buffer of corners, one of triangles, part after part. Of a large mesh, such as a stretch of
/// ground, only the triangles near the picture are kept there.
/// </summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly uint array;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private readonly List<(int First, int Count)> parts = [];
    private readonly MeshSelection selection = new();

    public GpuMesh(MeshData data)
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, 0, true);
        indexBuffer = Rlgl.LoadVertexBufferElement(null, 0, true);
        VertexLayout.Declare();
        Update(data);
    }

    public void Update(MeshData data)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        GlFunctions.FillBuffer<Vertex>(GlFunctions.ArrayBuffer, data.Vertices);
        selection.Read(data, parts);
        GlFunctions.FillBuffer(GlFunctions.ElementBuffer, selection.Triangles);
        Rlgl.DisableVertexArray();
    }

    /// <param name="part">Which one.</param>
    /// <param name="toPicture">From the mesh to the picture, which reaches from -1 to 1.</param>
    public void Draw(int part, in Matrix4x4 toPicture)
    {
        if (part >= parts.Count)
            return;
        Rlgl.EnableVertexArray(array);
        if (selection.Follow(toPicture, parts))
            GlFunctions.FillBuffer(GlFunctions.ElementBuffer, selection.Triangles);
        if (parts[part].Count > 0)
            Rlgl.DrawVertexArrayElements(parts[part].First, parts[part].Count, null);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        Rlgl.UnloadVertexArray(array);
    }
}
