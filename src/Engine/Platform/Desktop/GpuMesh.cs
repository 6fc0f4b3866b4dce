using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>A mesh that stays on the graphics card: one buffer of corners, one of triangles, part after part.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly uint array;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private readonly List<(int First, int Count)> parts = [];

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
        parts.Clear();
        var count = 0;
        foreach (var part in data.Parts)
        {
            parts.Add((count, part.Length));
            count += part.Length;
        }
        var all = new ushort[count];
        for (var i = 0; i < parts.Count; i++)
            data.Parts[i].CopyTo(all, parts[i].First);
        GlFunctions.FillBuffer<ushort>(GlFunctions.ElementBuffer, all);
        Rlgl.DisableVertexArray();
    }

    public void Draw(int part)
    {
        if (part >= parts.Count || parts[part].Count == 0)
            return;
        Rlgl.EnableVertexArray(array);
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
