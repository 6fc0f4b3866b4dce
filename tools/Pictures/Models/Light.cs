using System.Numerics;

namespace Solvane.Pictures;

/// <summary>
/// The one light: a low warm sun from the upper left, a blue evening sky, and a faint cool light from the right that
/// keeps shaded walls readable.
/// </summary>
public static class Light
{
    public static readonly Vector3 Sun = View.Towards(-0.54f, -0.30f, 0.79f);
    public static readonly Vector3 SunColour = new Vector3(1.00f, 0.80f, 0.57f) * 1.95f;
    public static readonly Vector3 SkyColour = new Vector3(0.34f, 0.50f, 0.88f) * 0.80f;
    public static readonly Vector3 GroundColour = new Vector3(0.34f, 0.30f, 0.30f) * 0.55f;
    public static readonly Vector3 Fill = View.Towards(0.85f, -0.35f, 0.30f);
    public static readonly Vector3 FillColour = new Vector3(0.30f, 0.55f, 0.95f) * 0.34f;

    /// <summary>What a polished surface shows of the sky.</summary>
    public static Vector3 Sky(Vector3 way)
    {
        var height = Math.Clamp(way.Z, 0, 1);
        var glow = MathF.Pow(Math.Max(0, Vector3.Dot(way, Sun)), 6);
        return Vector3.Lerp(new Vector3(0.62f, 0.62f, 0.72f), new Vector3(0.10f, 0.20f, 0.42f), MathF.Sqrt(height))
            + (SunColour * glow * 0.5f);
    }
}
