using System.Numerics;

namespace Solvane.Pictures;

/// <summary>
/// The one way everything is looked at: from the front, 30 degrees above the ground, so that squares on the ground
/// become diamonds twice as wide as high.
/// </summary>
public static class View
{
    public static readonly Vector3 Right = new(0.70710678f, 0.70710678f, 0);
    public static readonly Vector3 Into = new(-0.70710678f, 0.70710678f, 0);
    public static readonly Vector3 Up = (Into * 0.5f) + (Vector3.UnitZ * 0.8660254f);
    public static readonly Vector3 Way = (Into * 0.8660254f) - (Vector3.UnitZ * 0.5f);

    /// <summary>Where a place is drawn: right and up from the origin, in units.</summary>
    public static Vector2 Project(Vector3 place) => new(Vector3.Dot(place, Right), Vector3.Dot(place, Up));

    /// <summary>The place on the ground that is drawn there.</summary>
    public static Vector3 Ground(Vector2 drawn) => (Right * drawn.X) + (Into * (drawn.Y * 2));

    /// <summary>A direction given as right, into the picture and up.</summary>
    public static Vector3 Towards(float right, float into, float up) =>
        Vector3.Normalize((Right * right) + (Into * into) + (Vector3.UnitZ * up));
}
