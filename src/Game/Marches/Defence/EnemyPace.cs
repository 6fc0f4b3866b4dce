namespace Solvane.Game.Marches;

/// <summary>
/// Whose marches have opened a window lately. An enemy next door can send twenty a minute with one man each, and the player would do
/// nothing but close windows. So only some marches of each enemy open one in a minute, and the others are told in another way meanwhile.
/// </summary>
/// <param name="most">So many of each enemy in a minute.</param>
internal sealed class EnemyPace(int most)
{
    private readonly Dictionary<long, Dictionary<long, long>> opened = [];

    /// <summary>Whether enough other marches of the same enemy have opened a window within the last minute.</summary>
    public bool IsTooFast(MarchNotification march)
    {
        if (!opened.TryGetValue(march.ownerUid, out Dictionary<long, long>? times))
            return false;
        long minuteAgo = TimerManager.GetServerTimeSeconds() - CommonTimeUtils.SecondsPerMinute;
        return times.Count(one => one.Key != march.marchId && one.Value > minuteAgo) >= most;
    }

    public void Note(MarchNotification march)
    {
        long now = TimerManager.GetServerTimeSeconds();
        if (!opened.TryGetValue(march.ownerUid, out Dictionary<long, long>? times))
            opened[march.ownerUid] = times = [];
        foreach (var (other, time) in times)
        {
            if (now - time >= CommonTimeUtils.SecondsPerMinute)
                times.Remove(other);
        }

        times[march.marchId] = now;
    }
}
