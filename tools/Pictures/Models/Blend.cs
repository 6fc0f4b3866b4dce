using System.Numerics;

namespace Solvane.Pictures;

/// <summary>One of the bodies that run into each other; a cut takes away instead.</summary>
public sealed record BlendPart(Func<Vector3, float> Distance, Vector3 Low, Vector3 High, float Soft, bool Cuts);

/// <summary>Balls and pipes that grow together into one <see cref="BlendSurface"/>.</summary>
public static class Blend
{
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
                nearest = Math.Min(nearest,
                    Vector3.Distance(at, line[i] + (way * share)) - float.Lerp(from, to, (i + share) / (line.Length - 1)));
            }
            return nearest;
        }, line.Aggregate(Vector3.Min) - widest, line.Aggregate(Vector3.Max) + widest, soft, cuts);
    }
}
