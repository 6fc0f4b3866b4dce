/*
 * Filters sound one sample at a time. HighPass and HighShelf work out the six factors from a
 * frequency, and Run applies them while keeping two values from earlier samples. Each channel
 * therefore needs a filter of its own, fed in order without gaps.
 */
namespace Solvane.Sounds;

/// <summary>A filter of two poles and two zeros.</summary>
public sealed class Biquad(double b0, double b1, double b2, double a0, double a1, double a2)
{
    private double first;
    private double second;

    public static Biquad HighPass(double hertz, double quality)
    {
        var (cos, alpha) = Angle(hertz, quality);
        return new Biquad((1 + cos) / 2, -(1 + cos), (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Lifts everything above by these decibels.</summary>
    public static Biquad HighShelf(double hertz, double decibels, double quality)
    {
        var (cos, alpha) = Angle(hertz, quality);
        // The factors reach the lift squared at the top, hence 40 and not 20: 6 decibels give 1.41
        // here and about 2 for high tones, while the lowest stay at 1.
        var lift = Math.Pow(10, decibels / 40);
        var slope = 2 * Math.Sqrt(lift) * alpha;
        return new Biquad(
            lift * (lift + 1 + ((lift - 1) * cos) + slope),
            -2 * lift * (lift - 1 + ((lift + 1) * cos)),
            lift * (lift + 1 + ((lift - 1) * cos) - slope),
            lift + 1 - ((lift - 1) * cos) + slope,
            2 * (lift - 1 - ((lift + 1) * cos)),
            lift + 1 - ((lift - 1) * cos) - slope);
    }

    public double Run(double value)
    {
        var result = ((b0 * value) + first) / a0;
        // This has to take the old second before the next line replaces it.
        first = (b1 * value) - (a1 * result) + second;
        second = (b2 * value) - (a2 * result);
        return result;
    }

    private static (double Cos, double Alpha) Angle(double hertz, double quality)
    {
        var angle = Math.Tau * hertz / Recording.Rate;
        return (Math.Cos(angle), Math.Sin(angle) / (2 * quality));
    }
}
