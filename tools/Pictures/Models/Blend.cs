using System.Numerics;

namespace Solvane.Pictures;

/// <summary>One of the bodies that run into each other; a cut takes away instead.</summary>
public sealed record BlendPart(Func<Vector3, float> Distance, Vector3 Low, Vector3 High, float Soft, bool Cuts);

/// <summary>Balls and pipes that grow together into one smooth surface: faces, hair, limbs.</summary>
public static class Blend
{
    private const float GradientStep = 0.002f;

    /// <param name="material">What all of it is made of.</param>
    /// <param name="parts">Later ones are added to earlier ones.</param>
    /// <param name="cell">How fine the surface is.</param>
    public static Mesh Build(Material material, IReadOnlyList<BlendPart> parts, float cell)
    {
        // Where bodies meet, the surface swells beyond each of them.
        var swelling = new Vector3((cell * 3) + parts.Max(part => part.Soft));
        var low = parts.Where(part => !part.Cuts).Select(part => part.Low).Aggregate(Vector3.Min) - swelling;
        var high = parts.Where(part => !part.Cuts).Select(part => part.High).Aggregate(Vector3.Max) + swelling;
        var (wide, deep, tall) = ((int)((high.X - low.X) / cell) + 1, (int)((high.Y - low.Y) / cell) + 1, (int)((high.Z - low.Z) / cell) + 1);
        var values = new float[wide * deep * tall];
        Parallel.For(0, tall, z =>
        {
            for (var i = 0; i < wide * deep; i++)
                values[(z * wide * deep) + i] = Distance(parts, low + (new Vector3(i % wide, i / wide, z) * cell));
        });

        int[] steps = [1, wide, wide * deep];
        var corners = new Dictionary<int, Corner>();
        var mesh = new Mesh();
        for (var z = 1; z < tall - 1; z++)
        {
            for (var y = 1; y < deep - 1; y++)
            {
                for (var x = 1; x < wide - 1; x++)
                {
                    var at = x + (y * wide) + (z * wide * deep);
                    for (var axis = 0; axis < 3; axis++)
                    {
                        if (values[at] < 0 == values[at + steps[axis]] < 0)
                            continue;
                        // The four cells around an edge that the surface crosses.
                        var (one, other) = (steps[(axis + 1) % 3], steps[(axis + 2) % 3]);
                        mesh.Curved(material, CornerIn(at), CornerIn(at - one), CornerIn(at - one - other), CornerIn(at - other));
                    }
                }
            }
        }
        return mesh;

        Corner CornerIn(int at)
        {
            if (corners.TryGetValue(at, out var known))
                return known;
            var (sum, crossings) = (Vector3.Zero, 0);
            for (var corner = 0; corner < 8; corner++)
            {
                for (var axis = 0; axis < 3; axis++)
                {
                    if ((corner >> axis & 1) != 0)
                        continue;
                    var from = at + ((corner & 1) * steps[0]) + ((corner >> 1 & 1) * steps[1]) + ((corner >> 2 & 1) * steps[2]);
                    var (near, far) = (values[from], values[from + steps[axis]]);
                    if (near < 0 == far < 0)
                        continue;
                    var place = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2 & 1);
                    place[axis] += near / (near - far);
                    (sum, crossings) = (sum + place, crossings + 1);
                }
            }
            var found = low + ((new Vector3(at % wide, at / wide % deep, at / (wide * deep)) + (sum / crossings)) * cell);
            return corners[at] = new Corner(found, Normal(parts, found), new Vector2(found.X, found.Z));
        }
    }

    /// <summary>A ball, moved, turned and stretched.</summary>
    public static BlendPart Ball(Matrix4x4 place, float radius, float soft, bool cuts)
    {
        Matrix4x4.Invert(place, out var back);
        var slope = Matrix4x4.Transpose(back);
        var reach = new Vector3(
            new Vector3(place.M11, place.M21, place.M31).Length(), new Vector3(place.M12, place.M22, place.M32).Length(),
            new Vector3(place.M13, place.M23, place.M33).Length()) * radius;
        return new BlendPart(at =>
        {
            var inside = Vector3.Transform(at, back);
            var length = inside.Length();
            return length < 1e-5f ? -radius : (length - radius) / Vector3.TransformNormal(inside / length, slope).Length();
        }, place.Translation - reach, place.Translation + reach, soft, cuts);
    }

    /// <summary>A pipe along a line, whose end may be of another width than its beginning.</summary>
    public static BlendPart Pipe(Vector3[] line, float from, float to, float soft, bool cuts)
    {
        var widest = new Vector3(Math.Max(from, to));
        return new BlendPart(at =>
        {
            var nearest = float.MaxValue;
            for (var i = 0; i + 1 < line.Length; i++)
            {
                var way = line[i + 1] - line[i];
                var share = Math.Clamp(Vector3.Dot(at - line[i], way) / way.LengthSquared(), 0, 1);
                nearest = Math.Min(nearest, Vector3.Distance(at, line[i] + (way * share)) - float.Lerp(from, to, (i + share) / (line.Length - 1)));
            }
            return nearest;
        }, line.Aggregate(Vector3.Min) - widest, line.Aggregate(Vector3.Max) + widest, soft, cuts);
    }

    private static Vector3 Normal(IReadOnlyList<BlendPart> parts, Vector3 at) => Vector3.Normalize(new Vector3(
        Distance(parts, at + (Vector3.UnitX * GradientStep)) - Distance(parts, at - (Vector3.UnitX * GradientStep)),
        Distance(parts, at + (Vector3.UnitY * GradientStep)) - Distance(parts, at - (Vector3.UnitY * GradientStep)),
        Distance(parts, at + (Vector3.UnitZ * GradientStep)) - Distance(parts, at - (Vector3.UnitZ * GradientStep))));

    private static float Distance(IReadOnlyList<BlendPart> parts, Vector3 at)
    {
        var all = float.MaxValue;
        foreach (var part in parts)
        {
            var own = part.Distance(at);
            all = part.Cuts ? -Union(-all, own, part.Soft) : Union(all, own, part.Soft);
        }
        return all;
    }

    /// <summary>The smaller distance, rounded where both are alike.</summary>
    private static float Union(float one, float other, float soft)
    {
        var close = Math.Max(soft - Math.Abs(one - other), 0) / soft;
        return Math.Min(one, other) - (close * close * soft / 4);
    }
}
