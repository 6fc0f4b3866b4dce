namespace Solvane.Sounds;

/// <summary>What the ear would say of a finished sound, in numbers.</summary>
/// <param name="Seconds">How long it lasts.</param>
/// <param name="Peak">Decibels below full scale.</param>
/// <param name="Loudness">Of its loudest moment, in LUFS.</param>
/// <param name="Sharpness">What lies above 5 kHz against the whole, in decibels, where it is the most.</param>
/// <param name="Click">The largest jump at the start or end, or from end to start when it is repeated; 1 is full scale.</param>
public readonly record struct Measures(float Seconds, float Peak, float Loudness, float Sharpness, float Click);

/// <summary>Measures finished sounds as broadcasters do, with the weights of the ear.</summary>
public static class Meter
{
    private const float Moment = 0.4f;
    private const int Step = Recording.Rate / 10;
    private const float Silence = -70;

    public static Measures Measure(Recording sound, bool repeats)
    {
        var heard = Moments(sound, Moment, sharp: false);
        var loudest = heard.Max();
        var sharpness = Moments(sound, Moment, sharp: true).Zip(heard)
            .Where(one => one.Second > loudest / 100).Max(one => one.First / one.Second);
        return new Measures(
            sound.Length / (float)Recording.Rate,
            Decibels(Math.Pow(sound.Channels.Max(samples => samples.Max(MathF.Abs)), 2)),
            Decibels(loudest) - 0.7f,
            Decibels(sharpness),
            sound.Channels.Max(samples =>
                repeats ? MathF.Abs(samples[0] - samples[^1]) : Math.Max(MathF.Abs(samples[0]), MathF.Abs(samples[^1]))));
    }

    /// <summary>The mean level of the loudest moment, as the ear weighs it.</summary>
    /// <param name="sound">With any number of channels.</param>
    /// <param name="moment">In seconds.</param>
    public static float Loudest(Recording sound, float moment) => (float)Math.Sqrt(Moments(sound, moment, sharp: false).Max());

    /// <summary>The power of each moment, one for each tenth of a second.</summary>
    private static double[] Moments(Recording sound, float length, bool sharp)
    {
        var steps = new double[((sound.Length - 1) / Step) + 1];
        foreach (var samples in sound.Channels)
        {
            Biquad[] ear = [Biquad.HighShelf(1682, 4, 0.707), Biquad.HighPass(38, 0.5)];
            Biquad[] all = sharp ? [.. ear, Biquad.HighPass(5000, 0.54), Biquad.HighPass(5000, 1.31)] : ear;
            for (var i = 0; i < samples.Length; i++)
            {
                double value = samples[i];
                foreach (var filter in all)
                    value = filter.Run(value);
                steps[i / Step] += value * value;
            }
        }

        var count = (int)MathF.Round(length * Recording.Rate / Step);
        return [.. Enumerable.Range(0, Math.Max(1, steps.Length - count + 1))
            .Select(start => steps.Skip(start).Take(count).Sum() / (count * Step))];
    }

    private static float Decibels(double power) => power > 0 ? (float)(10 * Math.Log10(power)) : Silence;
}
