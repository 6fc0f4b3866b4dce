namespace Solvane.LocalServer.World;

/// <summary>The seasons of the battle pass. One follows the other, each on a Monday.</summary>
internal static class Seasons
{
    public static BattlePasses CreateEmpty() => new("_battle_passes", "_battle_passes");

    /// <summary>Shows a player this season and the next, the last one, and older ones whose prizes still wait.</summary>
    public static void Renew(Player player)
    {
        BattlePasses seasons = CreateEmpty();
        if (MoldManager.Get()?.GetMolds<BattlePassMold>()?.FirstOrDefault() is { duration: > 0 } kind)
        {
            long current = (TimerManager.GetServerTimeSeconds() - ChallengeCalendar.FirstMonday) / kind.duration;
            foreach (BattlePassContrib part in player.battlePassContrib.Where(one => one.BattlePass < current))
            {
                // A pass that was paid for in the last one may still be on its way.
                BattlePass ended = Create(kind, part.BattlePass);
                if (IsPaid(ended) && (ended.UniqueId == current - 1 || HasPrizes(ended, part)))
                    seasons.pastBattlePasses.Add(ended);
            }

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

    private static bool HasPrizes(BattlePass ended, BattlePassContrib part) =>
        ended.tiers.Count(tier => tier.PointsRequired <= part.Points) is var reached
        && (part.ClaimedTier < reached || (part.Premium && part.ClaimedPremiumTier < reached));

    private static BattlePass Create(BattlePassMold kind, long number)
    {
        long start = ChallengeCalendar.FirstMonday + (number * kind.duration);
        return new BattlePass(kind) { UniqueId = number, StartTime = start, EndTime = start + kind.duration };
    }
}
