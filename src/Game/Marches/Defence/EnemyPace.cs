namespace Solvane.Game.Marches;

/// <summary>
/// Whose marches have opened a window lately. An enemy next door can send twenty a minute with one man each, and the player would do nothing
/// but close windows. So one march of each enemy a minute opens one, and the others are told in another way meanwhile.
/// </summary>
internal sealed class EnemyPace
{
    private readonly Dictionary<long, (long March, long Time)> opened = [];

    /// <summary>Whether another march of the same enemy has opened a window within the last minute.</summary>
    public bool IsTooFast(MarchNotification march) => opened.TryGetValue(march.ownerUid, out (long March, long Time) last)
        && last.March != march.marchId
        && TimerManager.GetServerTimeSeconds() - last.Time < CommonTimeUtils.SecondsPerMinute;

    public void Note(MarchNotification march) => opened[march.ownerUid] = (march.marchId, TimerManager.GetServerTimeSeconds());
}
