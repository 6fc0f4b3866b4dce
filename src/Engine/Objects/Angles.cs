namespace Solvane.Engine;

/// <summary>Turns angles in degrees into rotations and back.</summary>
internal static class Angles
{
    private const float AlmostStraight = 0.99999f;

    public static Quaternion ToRotation(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(degrees.Y),
        float.DegreesToRadians(degrees.X),
        float.DegreesToRadians(degrees.Z));

    /// <summary>Each between 0 and 360.</summary>
    public static Vector3 FromRotation(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var sine = Math.Clamp(-m.M32, -1, 1);

        // Looking straight up or down, turns about y and z are the same; z is left at 0.
        return Math.Abs(sine) > AlmostStraight
            ? new Vector3(sine > 0 ? 90 : 270, Degrees(-m.M13, m.M11), 0)
            : new Vector3(Positive(float.RadiansToDegrees(MathF.Asin(sine))), Degrees(m.M31, m.M33), Degrees(m.M12, m.M22));
    }

    private static float Degrees(float sine, float cosine) => Positive(float.RadiansToDegrees(MathF.Atan2(sine, cosine)));

    private static float Positive(float degrees) => degrees < 0 ? degrees + 360 : degrees;
}
