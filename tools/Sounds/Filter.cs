/*
 * Filters one sample per call, keeping its state in two fields between calls, so a stream of
 * samples needs its own instance and must come in order.
 */
namespace Solvane.Sounds;

/// <summary>Lets a range of frequencies pass; the range may move while it does.</summary>
public sealed class Filter
{
    private const float Damping = 1.1f;

    private float first;
    private float second;

    public float Low(float value, float hertz) => Run(value, hertz).Low;

    public float Band(float value, float hertz) => Run(value, hertz).Band;

    private (float Low, float Band) Run(float value, float hertz)
    {
        // The clamp keeps the tangent finite: 18000 gives an angle of 1.28, short of 1.57 where it
        // has no bound.
        var step = MathF.Tan(MathF.PI * Math.Clamp(hertz, 20, 18000) / Recording.Rate);
        var high = (value - ((Damping + step) * first) - second) / (1 + (step * (step + Damping)));
        var band = (step * high) + first;
        var low = (step * band) + second;
        first = (step * high) + band;
        second = (step * band) + low;
        return (low, band);
    }
}
