namespace Solvane.DesignData.Building;

/// <summary>Hills and hollows that are the same on every machine.</summary>
internal static class Noise
{
    private const int Octaves = 3;

    public static double At(double x, double y, int seed)
    {
        double sum = 0;
        double weight = 1;
        for (int octave = 0; octave < Octaves; octave++)
        {
            sum += weight * Smooth(x, y, seed * Octaves + octave);
            // Twice as fine, and turned, so that no octave follows the grid of another.
            (x, y, weight) = ((1.6 * x) + (1.2 * y), (1.6 * y) - (1.2 * x), weight / 2);
        }
        return sum;
    }

    private static double Smooth(double x, double y, int seed)
    {
        (int left, int bottom) = ((int)Math.Floor(x), (int)Math.Floor(y));
        (double across, double up) = (Ease(x - left), Ease(y - bottom));
        double low = double.Lerp(Random(left, bottom, seed), Random(left + 1, bottom, seed), across);
        double high = double.Lerp(Random(left, bottom + 1, seed), Random(left + 1, bottom + 1, seed), across);
        return double.Lerp(low, high, up);
    }

    private static double Ease(double part) => part * part * (3 - 2 * part);

    /// <summary>A number from 0 to 1 for one place.</summary>
    public static double Random(int x, int y, int seed)
    {
        uint mixed = unchecked((uint)(x * 374761393) ^ (uint)(y * 668265263) ^ (uint)(seed * 1274126177));
        mixed = unchecked((mixed ^ (mixed >> 13)) * 1274126177);
        return (mixed ^ (mixed >> 16)) / (double)uint.MaxValue;
    }
}
