namespace Solvane.Engine;

/// <summary>Collects corners and triangles.</summary>
public sealed class VertexBuilder
{
    public int Count { get; private set; }

    /// <summary>Returns the new corner's number.</summary>
    public int Add(Vector2 point, Vector2 texture, Colour colour) => Count++;

    public void AddTriangle(int a, int b, int c)
    {
    }

    public void Clear() => Count = 0;
}
