namespace Solvane.Sounds;

/// <summary>One layer of a sound: a wave with its pitch, its fading and a filter.</summary>
public sealed record Tone(string Wave, Slide Pitch)
{
    private const float Edge = 0.004f;

    // How the parts of a struck bell and of a plucked string lie above their ground tone.
    private static readonly (float Ratio, float Gain, float Fading)[] bell =
        [(1, 1, 1), (2.01f, 0.5f, 1.6f), (2.76f, 0.35f, 2.2f), (5.4f, 0.18f, 4)];
    private static readonly (float Ratio, float Gain, float Fading)[] pluck = [(1, 1, 1), (2, 0.45f, 1.8f), (3, 0.22f, 2.8f), (4, 0.1f, 4)];

    public float Seconds { get; init; } = 0.2f;

    public float Gain { get; init; } = 1;

    public float Attack { get; init; } = Edge;

    public float Release { get; init; } = Edge;

    /// <summary>How fast it dies away: 0 stays level, 5 is a short knock.</summary>
    public float Fading { get; init; } = 5;

    /// <summary>Only what is below this frequency is heard; 0 is all.</summary>
    public Slide Low { get; init; }

    /// <summary>Only what is around this frequency is heard; 0 is all.</summary>
    public Slide Band { get; init; }

    /// <summary>Times a second that its loudness swings.</summary>
    public float Pulse { get; init; }

    /// <summary>Times a second that its pitch swings.</summary>
    public float Vibrato { get; init; }

    public static Tone Read(RecipeLine line)
    {
        if (line.Words.Length != 2)
            throw new RecipeException($"{line.Place}: a layer begins with its wave and its pitch.");
        return new Tone(line.Words[0], line.Slide(line.Words[1]))
        {
            Seconds = line.Number("for", 0.2f),
            Gain = line.Number("gain", 1),
            Attack = line.Number("attack", Edge),
            Release = line.Number("release", Edge),
            Fading = line.Number("fading", 5),
            Low = line.Slide("low", 0),
            Band = line.Slide("band", 0),
            Pulse = line.Number("pulse", 0),
            Vibrato = line.Number("vibrato", 0),
        };
    }

    /// <summary>Adds the tone to the samples from a place on. What would lie behind the end is left out.</summary>
    public void AddTo(float[] samples, int start, int seed)
    {
        var noise = new Random(seed);
        var filter = new Filter();
        var count = Recording.Samples(Seconds);
        var phase = 0.0;
        for (var i = 0; i < count && start + i < samples.Length; i++)
        {
            var time = i / (float)Recording.Rate;
            var part = i / (float)count;
            var hertz = Pitch.At(part) * (Vibrato > 0 ? 1 + (0.02f * MathF.Sin(MathF.Tau * Vibrato * time)) : 1);
            phase += hertz / Recording.Rate;
            var value = Shape(phase, part, noise);
            if (Low.From > 0)
                value = filter.Low(value, Low.At(part));
            if (Band.From > 0)
                value = filter.Band(value, Band.At(part));
            if (Pulse > 0)
                value *= 0.5f - (0.5f * MathF.Cos(MathF.Tau * Pulse * time));
            samples[start + i] += value * Gain * Loudness(time, part);
        }
    }

    private float Loudness(float time, float part) =>
        MathF.Exp(-Fading * part) * Math.Min(1, time / Attack) * Math.Min(1, (Seconds - time) / Release);

    private float Shape(double phase, float part, Random noise)
    {
        var turn = (float)(phase - Math.Floor(phase));
        return Wave switch
        {
            "sine" => MathF.Sin(MathF.Tau * turn),
            "triangle" => 1 - (4 * MathF.Abs(turn - 0.5f)),
            "saw" => (2 * turn) - 1,
            "square" => turn < 0.5f ? 0.7f : -0.7f,
            "noise" => (noise.NextSingle() * 2) - 1,
            "bell" => Partials(bell, phase, part),
            "pluck" => Partials(pluck, phase, part),
            _ => throw new RecipeException($"There is no wave {Wave}."),
        };
    }

    private float Partials((float Ratio, float Gain, float Fading)[] partials, double phase, float part)
    {
        var sum = 0f;
        foreach (var (ratio, gain, fading) in partials)
            sum += gain * MathF.Exp(-Fading * (fading - 1) * part) * (float)Math.Sin(Math.Tau * phase * ratio);
        return sum * 0.6f;
    }
}
