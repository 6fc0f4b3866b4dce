namespace Solvane.ClientFramework.Utils;

/// <summary>
/// The sums that client and server must agree on to the last unit. What does not fit 64 bits ends at the nearest
/// value that does. The single-precision forms are for rules that count in single precision.
/// </summary>
public static class GameMath
{
    private const int StatDecimals = 5;

    private const double Inexact = 1e-14;

    public static long Floor(double value) => (long)Math.Floor(Settle(value));

    public static long Floor(float value) => (long)MathF.Floor(value);

    public static long Ceiling(double value) => (long)Math.Ceiling(Settle(value));

    public static long Ceiling(float value) => (long)MathF.Ceiling(value);

    /// <summary>The whole part, cut toward zero.</summary>
    public static long Truncate(double value) => (long)value;

    /// <summary>What fits 32 bits; more, or less, ends at the nearest value that does.</summary>
    public static int ToInt(long value) => (int)Math.Clamp(value, int.MinValue, int.MaxValue);

    /// <summary>
    /// Rounds with halves away from zero; stats keep five decimals. Nothing is 0, also when the sum came to it
    /// from below and would read "-0".
    /// </summary>
    public static double Round(double value, int decimals = StatDecimals) =>
        Math.Round(value, decimals, MidpointRounding.AwayFromZero) + 0.0;

    /// <summary>Part of a whole; a whole of nothing gives the answer that the caller names.</summary>
    public static double Share(double part, double whole, double ofNothing = 0) => whole == 0 ? ofNothing : part / whole;

    /// <inheritdoc cref="Share(double, double, double)"/>
    public static float Share(float part, float whole, float ofNothing = 0) => whole == 0 ? ofNothing : part / whole;

    /// <summary>Fractions are inexact: 1.15 times 100 comes to 114.99999999999999, which has to count as 115.</summary>
    private static double Settle(double value)
    {
        double whole = Math.Round(value);
        return Math.Abs(value - whole) <= Inexact * Math.Max(1, Math.Abs(whole)) ? whole : value;
    }
}
