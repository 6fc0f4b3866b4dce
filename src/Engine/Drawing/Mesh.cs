namespace Solvane.Engine;

/// <summary>Corners and triangles for a <see cref="MeshRenderer"/>.</summary>
public sealed class Mesh : IDisposable
{
    public void Set(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> texture, ReadOnlySpan<Colour> colours)
    {
    }

    /// <summary>The triangles of one part, which has its own material.</summary>
    public void SetPart(int part, ReadOnlySpan<ushort> triangles)
    {
    }

    public void Dispose()
    {
    }
}
