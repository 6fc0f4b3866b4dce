namespace Solvane.Widgets;

/// <summary>Tests of places on the map.</summary>
public static class EngineMathUtils
{
    public static float DistanceSqr(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b);

    /// <summary>A point exactly at the distance is outside.</summary>
    public static bool IsInRadius(Vector3 position, Vector3 centre, float distance) => DistanceSqr(position, centre) < distance * distance;

    /// <summary>Whether a point lies past the end of a way, seen from its start.</summary>
    public static bool IsBeyondEnd(Vector3 start, Vector3 end, Vector3 point) => Vector3.Dot(end - start, end - point) < 0;
}
