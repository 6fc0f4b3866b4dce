namespace Solvane.Engine;

/// <summary>Loudness of groups of sounds, in decibels: 0 is full, -80 silent.</summary>
public static class AudioMixer
{
    private static readonly Dictionary<string, float> groups = [];

    public static void Set(string parameter, float decibels) => groups[parameter] = decibels;

    public static float Get(string parameter) => groups.GetValueOrDefault(parameter);
}
