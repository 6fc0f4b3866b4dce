namespace Solvane.Game.WorldMap;

/// <summary>Soft hills of light and shade over the ground. Without them the eye finds the pattern of the tiles.</summary>
public static class GroundLight
{
    private const float Darkest = 0.7f;

    // Tiles from one hill to the next, of wide and of small ones.
    private const float WideHills = 13;
    private const float SmallHills = 4.7f;

    // The same for wide stretches of soil, and for patches within them.
    private const float WideSoils = 21;
    private const float SmallSoils = 6.3f;

    private static readonly Vector3 lush = new(0.74f, 1, 0.78f);
    private static readonly Vector3 dry = new(1, 0.90f, 0.60f);

    /// <summary>The light at the lowest corner of a tile, always the same.</summary>
    public static Colour At(int x, int z)
    {
        float height = (Noise(x / WideHills, z / WideHills) * 0.7f) + (Noise(x / SmallHills, z / SmallHills) * 0.3f);
        float light = float.Lerp(Darkest, 1, height);
        // Shade is a little cooler than light.
        return new Colour(light, light, float.Lerp(light, 1, 0.2f));
    }

    /// <summary>The same for open land, whose grass is lush in some places and dry in others.</summary>
    public static Colour OfGrass(int x, int z)
    {
        float soil = (Noise((x / WideSoils) + 9, (z / WideSoils) + 4) * 0.65f) + (Noise(x / SmallSoils, (z / SmallSoils) + 70) * 0.35f);
        Vector3 tone = Vector3.Lerp(lush, dry, Math.Clamp(((soil - 0.5f) * 2.2f) + 0.5f, 0, 1));
        Colour light = At(x, z);
        return new Colour(light.R * tone.X, light.G * tone.Y, light.B * tone.Z);
    }

    /// <summary>Soft hills of height 0 to 1, one from each whole number to the next.</summary>
    internal static float Noise(float x, float z)
    {
        (float column, float row) = (MathF.Floor(x), MathF.Floor(z));
        (float right, float up) = (Smooth(x - column), Smooth(z - row));
        return float.Lerp(
            float.Lerp(Random((int)column, (int)row), Random((int)column + 1, (int)row), right),
            float.Lerp(Random((int)column, (int)row + 1), Random((int)column + 1, (int)row + 1), right),
            up);
    }

    private static float Smooth(float share) => share * share * (3 - (2 * share));

    /// <summary>From 0 to 1, always the same for a place.</summary>
    internal static float Random(int x, int z)
    {
        uint mixed = ((uint)x * 0x9E3779B1) ^ ((uint)z * 0x85EBCA77);
        mixed = (mixed ^ (mixed >> 15)) * 0x2C1B3C6D;
        return ((mixed ^ (mixed >> 13)) & 0xFFFF) / (float)0xFFFF;
    }
}
