namespace Solvane.Sounds;

/// <summary>The base's announcer: a spoken line as a radio brings it.</summary>
public static class VoiceMaker
{
    private const string Radio =
        "gain -5 silence 1 0.01 0.4% reverse silence 1 0.01 0.5% reverse pitch -60 highpass 320 lowpass 3600 " +
        "compand 0.005,0.12 -60,-60,-30,-14,-12,-9,0,-6 -3 overdrive 4 10 lowpass 4200 gain -6 pad 0.06 0.12";

    /// <summary>Lines of name: text.</summary>
    public static IEnumerable<(string Name, string Text)> ReadLines(string file)
    {
        foreach (var line in File.ReadLines(file))
        {
            var colon = line.IndexOf(':', StringComparison.Ordinal);
            if (colon > 0 && line[0] != '#')
                yield return (line[..colon], line[(colon + 1)..].Trim());
        }
    }

    public static Recording Speak(string text)
    {
        var speech = Sox.Run("espeak-ng", $"-v en-gb+f3 -s 155 -p 42 --stdout \"{text}\"", []);
        var sound = Sox.Read(speech, Radio);
        var samples = sound.Channels[0];

        // The key of the radio is heard before and after the words.
        new Tone("noise", default) { Seconds = 0.05f, Gain = 0.12f, Fading = 1, Band = new Slide(1800, 1800) }.AddTo(samples, 0, 1);
        new Tone("noise", default) { Seconds = 0.07f, Gain = 0.1f, Fading = 3, Band = new Slide(1500, 900) }
            .AddTo(samples, samples.Length - Recording.Samples(0.075f), 2);
        sound.Mellow();
        return sound;
    }
}
