/*
 * Moves its object towards one corner of a ground rectangle and picks a new target once it is
 * within one frame's travel. Target and heading last from frame to frame, so the path bends
 * gradually.
 */
namespace Solvane.Widgets;

/// <summary>Lets the camera beside it drift from corner to corner of a place, such as behind a menu.</summary>
public sealed class SmoothCameraSlider : Component
{
    [Wired] private float slideSpeed = 50;
    [Wired] private float turnSpeed = 0.05f;

    /// <summary>The place on the ground: its left and lower edge.</summary>
    [Wired] private Vector2 slideLow = new(-1000, 14_000);
    [Wired] private Vector2 slideSize = new(500);

    private Vector3 currentHeading = Vector3.UnitZ;

    private enum TargetCorner
    {
        NE,
        SE,
        SW,
        NW,
    }

    private TargetCorner Target { get; set; }

    protected override void HandleFrame()
    {
        Vector3 way = GetCorner(Target) - Transform.Position;
        float distance = way.Length();
        // At a turn speed of 0.05, a right angle, a gap of about 1.41, takes some 28 seconds. The
        // zero vector avoids dividing by a tiny distance.
        currentHeading = MoveTowards(currentHeading, distance > 1e-5f ? way / distance : Vector3.Zero, turnSpeed * Clock.Delta);
        if (distance > slideSpeed * Clock.Delta)
            Transform.Position += currentHeading * slideSpeed * Clock.Delta;
        else
            Target = (TargetCorner)(((int)Target + Chance.Int(1, 4)) % 4);
    }

    private static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) =>
        Vector3.Distance(from, to) is var distance && distance <= step ? to : from + ((to - from) * (step / distance));

    /// <summary>
    /// Keeps the current height, so the way to a corner is level.
    /// </summary>
    private Vector3 GetCorner(TargetCorner corner) => new(
        slideLow.X + (corner is TargetCorner.NE or TargetCorner.SE ? slideSize.X : 0),
        Transform.Position.Y,
        slideLow.Y + (corner is TargetCorner.NE or TargetCorner.NW ? slideSize.Y : 0));
}
