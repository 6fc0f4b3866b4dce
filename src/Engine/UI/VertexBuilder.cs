/*
 * Gathers the corners of a shape and the triangles between them in two lists, until Clear empties
 * both for the next shape.
 */
using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>Collects corners and triangles.</summary>
public sealed class VertexBuilder
{
    private readonly List<(Vector2 Point, Vector2 Texture, Colour Colour)> corners = [];
    private readonly List<ushort> triangles = [];

    public int Count => corners.Count;

    /// <summary>The part of the texture to which texture points refer.</summary>
    internal (Vector2 Low, Vector2 High) Part { get; set; } = (Vector2.Zero, Vector2.One);

    /// <summary>
    /// A view straight into the list, so it has to be used up before the next AddTriangle or Clear.
    /// </summary>
    internal ReadOnlySpan<ushort> Triangles => CollectionsMarshal.AsSpan(triangles);

    internal (Vector2 Point, Vector2 Texture, Colour Colour) this[int index] => corners[index];

    /// <summary>Returns the new corner's number.</summary>
    public int Add(Vector2 point, Vector2 texture, Colour colour)
    {
        // With Part from (0.5, 0) to (1, 0.5), the texture point (0.5, 0.5) becomes (0.75, 0.25).
        corners.Add((point, Part.Low + (texture * (Part.High - Part.Low)), colour));
        return corners.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        // Corner numbers are kept in 16 bits, which hold 0 to 65535.
        triangles.Add((ushort)a);
        triangles.Add((ushort)b);
        triangles.Add((ushort)c);
    }

    public void Clear()
    {
        corners.Clear();
        triangles.Clear();
    }
}
