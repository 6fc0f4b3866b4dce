namespace Solvane.Game.Marches;

/// <summary>
/// Whose marches have opened a window lately. An enemy next door can send twenty a minute with one man each, and the player would do
/// nothing but close windows. So only some marches of each enemy open one in a minute, and the others are told in another way meanwhile.
/// </summary>
/// <param name="most">So many of each enemy in a minute.</param>
internal sealed class EnemyPace(int most)
{
    /// <summary>When a march has done so.</summary>
    private readonly Dictionary<(long Owner, long March), long> opened = [];

    /// <summary>Whether enough other marches of the same enemy have opened a window within the last minute.</summary>
    public bool IsTooFast(MarchNotification march) =>
        opened.Count(one => one.Key.Owner == march.ownerUid && one.Key.March != march.marchId && IsRecent(one.Value)) >= most;

    public void Note(MarchNotification march)
    {
        foreach (var (other, time) in opened)
        {
            if (!IsRecent(time))
                opened.Remove(other);
        }

        opened[(march.ownerUid, march.marchId)] = TimerManager.GetServerTimeSeconds();
    }

    private static bool IsRecent(long time) => TimerManager.GetServerTimeSeconds() - time < CommonTimeUtils.SecondsPerMinute;
}
