using System.Runtime.Intrinsics;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Triangles that one draw can show together.</summary>
internal sealed class Batch
{
    private const int MaxVertices = ushort.MaxValue;
    private readonly List<Vector128<float>> areas = [];
    private Vertex[] vertices = new Vertex[256];
    private ushort[] indices = new ushort[512];
    private int vertexCount;
    private int indexCount;
    private ulong cells;
    private BatchStyle style;
    private Texture? texture;
    private bool hasEffects;

    public int VertexCount => vertexCount;

    public void Start(in BatchStyle style, Texture? texture)
    {
        (this.style, this.texture) = (style, texture);
        (vertexCount, indexCount, cells, hasEffects) = (0, 0, 0, false);
        areas.Clear();
    }

    /// <summary>True when the draw could show this, too. No texture stands for plain white.</summary>
    public bool Takes(in BatchStyle other, Texture? otherTexture, int moreVertices) =>
        style == other && vertexCount + moreVertices <= MaxVertices &&
        (texture == otherTexture || (texture == null && otherTexture!.HasWhite) || (otherTexture == null && texture!.HasWhite));

    /// <summary>True when something in the batch lies under that area.</summary>
    public bool Overlaps(in BatchArea area)
    {
        if ((cells & area.Cells) == 0)
            return false;
        foreach (var other in areas)
        {
            if (Vector128.LessThanAll(other, area.Opposite))
                return true;
        }
        return false;
    }

    public void Add(ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, Texture? with, in BatchArea area, bool effects)
    {
        texture ??= with;
        hasEffects |= effects;
        cells |= area.Cells;
        areas.Add(area.Edges);
        if (vertexCount + corners.Length > vertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + corners.Length));
        if (indexCount + triangles.Length > indices.Length)
            Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + triangles.Length));
        corners.CopyTo(vertices.AsSpan(vertexCount));
        foreach (var corner in triangles)
            indices[indexCount++] = (ushort)(vertexCount + corner);
        vertexCount += corners.Length;
    }

    public void Draw(IDisplay display)
    {
        var shader = style.Shader == Shader.Standard && !hasEffects ? Shader.Plain : style.Shader;
        var state = new DrawState(shader.Handle(display), texture?.Id ?? 0, style.Clip, false, style.Material);
        display.Draw(state, vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount));
        // Batches are kept for later frames, and must not keep pictures with them.
        texture = null;
    }
}

/// <summary>What the things of one batch share beside their texture.</summary>
internal readonly record struct BatchStyle(Shader Shader, Material? Material, Rect? Clip);

/// <summary>A covered part of the target, ready for quick tests.</summary>
/// <param name="Edges">Left, bottom, and right and top negated.</param>
/// <param name="Opposite">Right, top, and left and bottom negated: all edges of what overlaps are less.</param>
/// <param name="Cells">The touched cells of a grid of 8 by 8.</param>
internal readonly record struct BatchArea(Vector128<float> Edges, Vector128<float> Opposite, ulong Cells)
{
    public static BatchArea Of(Vector2 low, Vector2 high, Vector2 targetSize) => new(
        Vector128.Create(low.X, low.Y, -high.X, -high.Y),
        Vector128.Create(high.X, high.Y, -low.X, -low.Y),
        CellsOf(low * 8 / targetSize, high * 8 / targetSize));

    private static ulong CellsOf(Vector2 low, Vector2 high)
    {
        var (left, right) = (Cell(low.X), Cell(high.X));
        var (bottom, top) = (Cell(low.Y), Cell(high.Y));
        var row = ((1UL << (right - left + 1)) - 1) << left;
        var rows = ulong.MaxValue >> (8 * (7 - top + bottom)) << (8 * bottom);
        return (row * 0x0101010101010101UL) & rows;
    }

    private static int Cell(float place) => Math.Clamp((int)place, 0, 7);
}
