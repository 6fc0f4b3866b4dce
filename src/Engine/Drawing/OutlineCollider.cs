namespace Solvane.Engine;

/// <summary>A flat shape with any outline, in the object's x and y.</summary>
public sealed class OutlineCollider : Collider
{
    [Wired] public Vector2[] Points { get; set; } = [];

    private protected override bool TryHitLocal(Vector3 from, Vector3 along, out float distance)
    {
        distance = -from.Z / along.Z;
        return float.IsFinite(distance) && Contains(new Vector2(from.X, from.Y) + (new Vector2(along.X, along.Y) * distance));
    }

    // A line from the point to the right crosses the outline an odd number of times exactly when the point is inside.
    private bool Contains(Vector2 point)
    {
        var inside = false;
        for (int i = 0, before = Points.Length - 1; i < Points.Length; before = i++)
        {
            var (a, b) = (Points[i], Points[before]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + ((b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y)))
                inside = !inside;
        }
        return inside;
    }
}
