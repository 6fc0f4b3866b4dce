namespace Solvane.Engine;

/// <summary>A shape that taps in the world can hit.</summary>
public abstract class Collider : Component
{
    private static readonly List<Collider> enabled = [];

    /// <summary>The collider nearest to the ray's start; of several at one distance the one that was enabled last.</summary>
    /// <param name="from">Where the ray starts.</param>
    /// <param name="along">Its direction, one unit long.</param>
    /// <param name="length">How far it reaches.</param>
    /// <param name="mask">Layers that it meets, a bit each.</param>
    internal static Hit? Nearest(Vector3 from, Vector3 along, float length, int mask)
    {
        Hit? nearest = null;
        foreach (var collider in enabled)
        {
            if ((mask & (1 << collider.Object.Layer)) == 0 || !collider.TryHit(from, along, out var distance))
                continue;
            if (distance >= 0 && distance <= length && !(distance > nearest?.Distance))
                nearest = new Hit(collider, from + (along * distance), distance);
        }
        return nearest;
    }

    protected override void HandleEnabled() => enabled.Add(this);

    protected override void HandleDisabled() => enabled.Remove(this);

    /// <summary>Tests a ray in the collider's own space.</summary>
    /// <param name="from">Where it starts.</param>
    /// <param name="along">What one unit of the world's ray is here.</param>
    /// <param name="distance">In units of the world's ray.</param>
    private protected abstract bool TryHitLocal(Vector3 from, Vector3 along, out float distance);

    private bool TryHit(Vector3 from, Vector3 along, out float distance)
    {
        distance = 0;
        var place = Transform.WorldMatrix;
        // Flat pictures are often scaled to no depth at all; any depth does for them.
        if (new Vector3(place.M31, place.M32, place.M33) == Vector3.Zero)
        {
            var depth = Vector3.Cross(new Vector3(place.M11, place.M12, place.M13), new Vector3(place.M21, place.M22, place.M23));
            (place.M31, place.M32, place.M33) = (depth.X, depth.Y, depth.Z);
        }
        return Matrix4x4.Invert(place, out var inverse)
            && TryHitLocal(Vector3.Transform(from, inverse), Vector3.TransformNormal(along, inverse), out distance);
    }
}
