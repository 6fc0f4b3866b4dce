/*
 * Turns a share of time into a share of the way, going from 0 to 1 up to rounding. Out curves are
 * the In curves mirrored, and InOut curves join a half of each at 0.5. An unknown ease counts as
 * linear.
 */
namespace Solvane.Engine;

/// <summary>The curves behind <see cref="Ease"/>.</summary>
internal static class Easing
{
    /// <summary>How far the value has come when that share of the time has passed.</summary>
    public static float At(Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - Power(1 - t, 2),
        Ease.InOutQuad => Both(t, 2),
        Ease.InCubic => Power(t, 3),
        Ease.OutCubic => 1 - Power(1 - t, 3),
        Ease.InOutCubic => Both(t, 3),
        Ease.InQuint => Power(t, 5),
        Ease.OutQuint => 1 - Power(1 - t, 5),
        Ease.InOutQuint => Both(t, 5),
        Ease.InCirc => Circle(t),
        Ease.OutCirc => 1 - Circle(1 - t),
        Ease.InOutCirc => t < 0.5f ? Circle(2 * t) / 2 : 1 - (Circle(2 * (1 - t)) / 2),
        _ => t,
    };

    private static float Power(float t, int exponent)
    {
        var result = t;
        while (--exponent > 0)
            result *= t;
        return result;
    }

    /// <summary>
    /// Each half runs the power at double pace and half height: with exponent 2, 0.25 gives 0.125
    /// and 0.75 gives 0.875.
    /// </summary>
    private static float Both(float t, int exponent) =>
        t < 0.5f ? Power(2 * t, exponent) / 2 : 1 - (Power(2 * (1 - t), exponent) / 2);

    /// <summary>
    /// The lower bound of 0 keeps a share slightly above 1 from giving NaN.
    /// </summary>
    private static float Circle(float t) => 1 - MathF.Sqrt(Math.Max(0, 1 - (t * t)));
}
