namespace Solvane.Game.Marches;

/// <summary>
/// Whose marches have opened a window lately. An enemy next door can send twenty a minute with one man each, and the player would do
/// nothing but close windows. So only some marches of each enemy open one in a minute, and the others are told in another way meanwhile.
/// Five friends would still open one every four seconds, so there is an end for all of them together. An army that comes behind single men
/// opens one all the same.
/// </summary>
/// <param name="most">So many of each enemy in a minute.</param>
/// <param name="mostOfAll">So many of all enemies together.</param>
internal sealed class EnemyPace(int most, int mostOfAll)
{
    /// <summary>Whoever is so many times as strong as those before is another matter.</summary>
    private const int MuchLarger = 10;

    /// <summary>So often in a minute does one march, which is told of anew each time when it has become faster.</summary>
    private const int MostOfOne = 2;

    /// <summary>When a march has done so, with how many troops, and how often in a row.</summary>
    private readonly Dictionary<(long Owner, long March), (long Time, long Troops, int Times)> opened = [];

    /// <summary>How many troops come, as far as the radar can tell.</summary>
    public static long CountTroops(MarchNotification march) =>
        march is IncomingMarchMarchNotification news ? news.totalUnits ?? news.estimateTotalUnits ?? 0 : 0;

    /// <summary>Whether enough other marches have opened a window within the last minute, or this one alone.</summary>
    public bool IsTooFast(MarchNotification march)
    {
        if (CountTimes(march) >= MostOfOne)
            return true;
        long troops = CountTroops(march);
        long[] others =
        [
            .. opened.Where(one => one.Key != (march.ownerUid, march.marchId)
                && IsRecent(one.Value.Time) && troops <= one.Value.Troops * MuchLarger).Select(one => one.Key.Owner),
        ];
        return others.Length >= mostOfAll || others.Count(one => one == march.ownerUid) >= most;
    }

    public void Note(MarchNotification march)
    {
        int times = CountTimes(march) + 1;
        foreach (var (other, (time, _, _)) in opened)
        {
            if (!IsRecent(time))
                opened.Remove(other);
        }

        opened[(march.ownerUid, march.marchId)] = (TimerManager.GetServerTimeSeconds(), CountTroops(march), times);
    }

    private int CountTimes(MarchNotification march) =>
        opened.TryGetValue((march.ownerUid, march.marchId), out var last) && IsRecent(last.Time) ? last.Times : 0;

    private static bool IsRecent(long time) => TimerManager.GetServerTimeSeconds() - time < CommonTimeUtils.SecondsPerMinute;
}
