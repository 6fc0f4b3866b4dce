/*
 * Narrows, axis by axis, the stretch of the ray that lies between the box's two sides; the ray
 * hits when a stretch at or after its start remains.
 */
namespace Solvane.Engine;

/// <summary>A box in the object's own space.</summary>
public sealed class BoxCollider : Collider
{
    [Wired] public Vector3 Centre { get; set; }

    [Wired] public Vector3 Size { get; set; } = Vector3.One;

    private protected override bool TryHitLocal(Vector3 from, Vector3 along, out float distance)
    {
        var (enter, leave) = (float.MinValue, float.MaxValue);
        for (var axis = 0; axis < 3; axis++)
        {
            var (low, high) = (Centre[axis] - (Size[axis] / 2) - from[axis], Centre[axis] + (Size[axis] / 2) - from[axis]);
            // Nearly parallel to these sides, so no division: a start outside them sets an enter
            // that later axes cannot lower.
            if (Math.Abs(along[axis]) < 1e-9f)
            {
                if (low > 0 || high < 0)
                    enter = float.MaxValue;
                continue;
            }
            // Sides at 2 and 4 with a direction of -1 give -2 and -4, so Min and Max restore the
            // order.
            var (a, b) = (low / along[axis], high / along[axis]);
            (enter, leave) = (Math.Max(enter, Math.Min(a, b)), Math.Min(leave, Math.Max(a, b)));
        }
        // A ray that starts inside meets the box at once.
        distance = Math.Max(enter, 0);
        return enter <= leave && leave >= 0;
    }
}
