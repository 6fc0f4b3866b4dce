namespace Solvane.Sounds;

/// <summary>Samples of one or two channels at 44,100 a second.</summary>
public sealed class Recording(int channels, int length)
{
    public const int Rate = 44100;

    // Vorbis overshoots a little, so some room is left below full scale.
    private const float HighestPeak = 0.75f;
    private const float UsualLoudness = 0.126f;

    public float[][] Channels { get; } = [.. Enumerable.Range(0, channels).Select(_ => new float[length])];

    public int Length => Channels[0].Length;

    public static int Samples(float seconds) => (int)MathF.Round(seconds * Rate);

    /// <summary>Adds what lies behind this length to the beginning, so that the end runs into it when the sound is repeated.</summary>
    public Recording Wrap(int loop)
    {
        var whole = new Recording(Channels.Length, loop);
        for (var channel = 0; channel < Channels.Length; channel++)
        {
            for (var i = 0; i < Length; i++)
                whole.Channels[channel][i % loop] += Channels[channel][i];
        }

        return whole;
    }

    /// <summary>Takes the edge off: what is above 5 kHz tires the ear when it is heard for an hour.</summary>
    public void Mellow()
    {
        foreach (var samples in Channels)
        {
            var shelf = Biquad.HighShelf(5000, -8, 0.707);
            for (var i = 0; i < samples.Length; i++)
                samples[i] = (float)shelf.Run(samples[i]);
        }
    }

    /// <summary>Makes its loudest moment as loud as that of all others, give or take these decibels.</summary>
    /// <param name="decibels">Against the usual loudness.</param>
    /// <param name="moment">In seconds. Short ones do justice to knocks, longer ones to speech and music.</param>
    public void Level(float decibels, float moment)
    {
        var loudest = Meter.Loudest(this, moment);
        if (loudest <= 0)
            throw new RecipeException("A sound is silent.");
        var gain = UsualLoudness * MathF.Pow(10, decibels / 20) / loudest;
        foreach (var samples in Channels)
        {
            for (var i = 0; i < samples.Length; i++)
                samples[i] = Soften(samples[i] * gain);
        }
    }

    // Straight up to half of the room, then ever flatter: peaks are bent, never cut.
    private static float Soften(float sample)
    {
        const float Straight = HighestPeak / 2;
        var size = MathF.Abs(sample);
        if (size <= Straight)
            return sample;
        return MathF.CopySign(Straight + (Straight * MathF.Tanh((size - Straight) / Straight)), sample);
    }
}
