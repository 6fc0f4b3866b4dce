/*
 * Gathers the geometry of many draws in two growing arrays and sends it to the graphics card
 * together. The order is Add for each draw, one Upload, Bind and draw with the starts that Add
 * returned, then Clear for the next round.
 */
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>Corners and triangles of many draws, sent to the graphics card in one go.</summary>
internal sealed unsafe class VertexStream : IDisposable
{
    private readonly uint array;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private Vertex[] vertices = new Vertex[4096];
    private ushort[] indices = new ushort[8192];
    private int vertexCount;
    private int indexCount;

    public VertexStream()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, 0, true);
        indexBuffer = Rlgl.LoadVertexBufferElement(null, 0, true);
        // The vertex array records the buffers bound at this moment, so both must be loaded before
        // the layout is declared.
        VertexLayout.Declare();
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Indices are stored unshifted, and the draw call must add BaseVertex. After a first draw of 4
    /// corners and 6 indices, the second gets (6, 4). This way 16-bit indices limit one draw, not
    /// the whole stream.
    /// </summary>
    public (int FirstIndex, int BaseVertex) Add(ReadOnlySpan<Vertex> moreVertices, ReadOnlySpan<ushort> moreIndices)
    {
        Grow(ref vertices, vertexCount + moreVertices.Length);
        Grow(ref indices, indexCount + moreIndices.Length);
        moreVertices.CopyTo(vertices.AsSpan(vertexCount));
        moreIndices.CopyTo(indices.AsSpan(indexCount));
        var start = (indexCount, vertexCount);
        vertexCount += moreVertices.Length;
        indexCount += moreIndices.Length;
        return start;
    }

    public void Upload()
    {
        Rlgl.EnableVertexArray(array);
        // The vertex array brings back its index buffer but not the array buffer binding, hence
        // the explicit call.
        Rlgl.EnableVertexBuffer(vertexBuffer);
        GlFunctions.FillBuffer<Vertex>(GlFunctions.ArrayBuffer, vertices.AsSpan(0, vertexCount));
        GlFunctions.FillBuffer<ushort>(GlFunctions.ElementBuffer, indices.AsSpan(0, indexCount));
    }

    public void Bind() => Rlgl.EnableVertexArray(array);

    public void Clear() => vertexCount = indexCount = 0;

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        Rlgl.UnloadVertexArray(array);
    }

    private static void Grow<T>(ref T[] items, int needed)
    {
        // Needing 5000 items enlarges 4096 to 8192. Resizing keeps what earlier draws added.
        if (needed > items.Length)
            Array.Resize(ref items, (int)BitOperations.RoundUpToPowerOf2((uint)needed));
    }
}
