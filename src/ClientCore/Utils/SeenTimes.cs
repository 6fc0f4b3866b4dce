using System.Globalization;

namespace Solvane.ClientCore.Utils;

/// <summary>Up to which moment the player has seen something, in the server's time. Their other devices know it too.</summary>
public static class SeenTimes
{
    /// <param name="player">Who has looked.</param>
    /// <param name="preference">What they have looked at; 0 when they never did.</param>
    public static long GetSeenTime(this Player player, string preference) =>
        long.TryParse(player.GetPreference(preference)?.Value, CultureInfo.InvariantCulture, out long time) ? time : 0;

    public static void SetSeenTime(this Player player, string preference, long time) =>
        PlayerPreferenceSetTask.SetNow(player, preference, time.ToString(CultureInfo.InvariantCulture));
}
