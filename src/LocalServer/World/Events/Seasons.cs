namespace Solvane.LocalServer.World;

/// <summary>The seasons of the battle pass. One follows the other, each on a Monday.</summary>
internal static class Seasons
{
    public static BattlePasses CreateEmpty() => new("_battle_passes", "_battle_passes");

    /// <summary>Shows a player the last season, as long as it pays, this one and the next.</summary>
    public static void Renew(Player player)
    {
        BattlePasses seasons = CreateEmpty();
        if (MoldManager.Get()?.GetMolds<BattlePassMold>()?.FirstOrDefault() is { duration: > 0 } kind)
        {
            long current = (TimerManager.GetServerTimeSeconds() - ChallengeCalendar.FirstMonday) / kind.duration;
            if (Create(kind, current - 1) is var last && player.GetBattlePassContrib(last.UniqueId) != null && IsPaid(last))
                seasons.pastBattlePasses.Add(last);
            seasons.activeBattlePasses.Add(Create(kind, current));
            seasons.futureBattlePasses.Add(Create(kind, current + 1));
        }

        player.SetBattlePasses(seasons);
    }

    /// <summary>
    /// The season in which a pass was paid for, although its goods may come when that is over; null where nothing
    /// was reached that it could pay.
    /// </summary>
    public static BattlePass? FindPaidFor(Player player, long paidAt) => player.battlePassContrib
        .Select(part => (part.Points, Season: player.GetBattlePass(part.BattlePass)))
        .FirstOrDefault(one => one.Season is { } season && season.StartTime <= paidAt && paidAt < season.EndTime
            && season.tiers[0].PointsRequired <= one.Points)
        .Season;

    private static bool IsPaid(BattlePass ended) =>
        TimerManager.GetServerTimeSeconds() - ended.EndTime <= ServerConfigKeys.PastPassSeconds.Value;

    private static BattlePass Create(BattlePassMold kind, long number)
    {
        long start = ChallengeCalendar.FirstMonday + (number * kind.duration);
        return new BattlePass(kind) { UniqueId = number, StartTime = start, EndTime = start + kind.duration };
    }
}
