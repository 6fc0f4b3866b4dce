/*
 * Turns whole grid coordinates into repeatable pseudo-random numbers and blends them into smooth
 * hills. Soft eases between the four Cell values around a point; Rough and Wrapped add finer,
 * weaker layers and divide by the total strength. No state is kept, so results depend on the
 * arguments alone.
 */
using System.Numerics;

namespace Solvane.Pictures;

/// <summary>The same chance at the same place, always.</summary>
public static class Noise
{
    /// <summary>A number from 0 to 1 for a cell of a grid.</summary>
    public static float Cell(int x, int y, int z = 0)
    {
        var mix = ((uint)x * 0x9E3779B1) ^ ((uint)y * 0x85EBCA77) ^ ((uint)z * 0xC2B2AE3D);
        mix = (mix ^ (mix >> 15)) * 0x2C1B3C6D;
        mix = (mix ^ (mix >> 12)) * 0x297A2D39;
        // The low 24 bits fit a float exactly, so the result can be 0 but stays below 1.
        return ((mix ^ (mix >> 15)) & 0xFFFFFF) / 16777216f;
    }

    /// <summary>Soft hills between 0 and 1, one unit wide.</summary>
    public static float Soft(float x, float y, int seed = 0)
    {
        // Floor keeps negative places right: -0.3 lies in cell -1 with a share of 0.7, where a
        // plain cast would give cell 0.
        var (cellX, cellY) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (shareX, shareY) = (Ease(x - cellX), Ease(y - cellY));
        return float.Lerp(
            float.Lerp(Cell(cellX, cellY, seed), Cell(cellX + 1, cellY, seed), shareX),
            float.Lerp(Cell(cellX, cellY + 1, seed), Cell(cellX + 1, cellY + 1, seed), shareX), shareY);
    }

    /// <summary>Hills with smaller hills on them.</summary>
    public static float Rough(Vector2 place, int octaves, int seed = 0)
    {
        var (sum, strength, whole) = (0f, 1f, 0f);
        for (var i = 0; i < octaves; i++)
        {
            sum += Soft(place.X, place.Y, seed + i) * strength;
            whole += strength;
            strength *= 0.5f;
            // Doubles the frequency and turns the grid by about 37 degrees, so the layers' cell
            // lines do not coincide.
            place = new Vector2((place.X * 1.6f) - (place.Y * 1.2f), (place.X * 1.2f) + (place.Y * 1.6f));
        }
        return sum / whole;
    }

    /// <summary>Rough hills that begin anew after <paramref name="period"/> units, so that copies fit side by side.</summary>
    public static float Wrapped(Vector2 place, int period, int octaves, int seed)
    {
        var (sum, strength, whole) = (0f, 1f, 0f);
        for (var i = 0; i < octaves; i++)
        {
            var (cellX, cellY) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
            var (shareX, shareY) = (Ease(place.X - cellX), Ease(place.Y - cellY));
            // Folds negative cells too: with period 4, -1 becomes 3. The period doubles along with
            // the place, so every layer repeats at the same distance.
            float At(int x, int y) => Cell(((x % period) + period) % period, ((y % period) + period) % period, seed + i);
            sum += strength * float.Lerp(
                float.Lerp(At(cellX, cellY), At(cellX + 1, cellY), shareX),
                float.Lerp(At(cellX, cellY + 1), At(cellX + 1, cellY + 1), shareX), shareY);
            whole += strength;
            (strength, place, period) = (strength * 0.55f, place * 2, period * 2);
        }
        return sum / whole;
    }

    /// <summary>
    /// The two ends must differ. Step(0.42, 0.68, 0.55) lies halfway and gives 0.5.
    /// </summary>
    public static float Step(float from, float to, float value) => Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    /// <summary>
    /// The slope is zero at 0 and 1, so neighbouring cells meet without a crease.
    /// </summary>
    private static float Ease(float share) => share * share * (3 - (2 * share));
}
