using System.Numerics;

namespace Solvane.Pictures;

/// <summary>One corner: its place, the direction its surface faces, and where it lies on the surface's pattern.</summary>
public readonly record struct Corner(Vector3 Place, Vector3 Normal, Vector2 Pattern);

/// <summary>A flat piece of a surface.</summary>
public readonly record struct Triangle(Corner A, Corner B, Corner C, Material Material);

/// <summary>A small lamp that colours what is near it; it throws no shadow.</summary>
public readonly record struct Lamp(Vector3 Place, Vector3 Colour, float Reach);

/// <summary>Everything a model is made of. x runs to the lower right of the picture, y to the upper right, z up.</summary>
public sealed class Mesh
{
    public List<Triangle> Triangles { get; } = [];
    public List<Lamp> Lamps { get; } = [];

    /// <summary>A flat surface with its corners in order around it.</summary>
    public void Flat(Material material, Vector3 normal, Func<Vector3, Vector2> pattern, params ReadOnlySpan<Vector3> corners)
    {
        for (var i = 2; i < corners.Length; i++)
        {
            Triangles.Add(new Triangle(
                new Corner(corners[0], normal, pattern(corners[0])),
                new Corner(corners[i - 1], normal, pattern(corners[i - 1])),
                new Corner(corners[i], normal, pattern(corners[i])), material));
        }
    }

    public void Curved(Material material, Corner a, Corner b, Corner c, Corner d)
    {
        Triangles.Add(new Triangle(a, b, c, material));
        Triangles.Add(new Triangle(a, c, d, material));
    }

    /// <summary>Adds another mesh, moved and turned.</summary>
    public void Add(Mesh part, Matrix4x4 move)
    {
        Matrix4x4.Invert(move, out var inverse);
        var turn = Matrix4x4.Transpose(inverse);
        Corner Moved(Corner corner) => corner with
        {
            Place = Vector3.Transform(corner.Place, move),
            Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, turn)),
        };
        foreach (var triangle in part.Triangles)
            Triangles.Add(triangle with { A = Moved(triangle.A), B = Moved(triangle.B), C = Moved(triangle.C) });
        foreach (var lamp in part.Lamps)
            Lamps.Add(lamp with { Place = Vector3.Transform(lamp.Place, move) });
    }
}
