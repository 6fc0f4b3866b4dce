/*
 * Keeps for each group the decibels that were set and the gain worked out from them, so that
 * voices only look up a factor.
 */
namespace Solvane.Engine;

/// <summary>Loudness of groups of sounds, in decibels: 0 is full, -80 silent.</summary>
public static class AudioMixer
{
    private const float Silence = -80;

    private static readonly Dictionary<string, (float Decibels, float Gain)> groups = [];

    /// <summary>
    /// -20 decibels give a gain of 0.1, and -80 or less exactly 0.
    /// </summary>
    public static void Set(string parameter, float decibels) =>
        groups[parameter] = (decibels, decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20));

    public static float Get(string parameter) => groups.GetValueOrDefault(parameter).Decibels;

    /// <summary>
    /// A group that was never set plays at full gain.
    /// </summary>
    internal static float GainOf(string group) => groups.TryGetValue(group, out var value) ? value.Gain : 1;

    internal static void Reset() => groups.Clear();
}
