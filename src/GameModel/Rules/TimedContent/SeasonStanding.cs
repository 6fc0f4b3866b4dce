namespace Solvane.GameModel.Rules;

/// <summary>Where a player stands in the season that runs.</summary>
public sealed record SeasonStanding(BattlePass Season, long Points)
{
    /// <summary>How many prizes the points have reached.</summary>
    public int Reached => Season.tiers.Count(tier => Points >= tier.PointsRequired);

    /// <summary>The points of the next prize, or of the last one.</summary>
    public long Goal => (Season.tiers.Find(tier => Points < tier.PointsRequired) ?? Season.tiers[^1]).PointsRequired;

    /// <summary>Null while no season runs.</summary>
    public static SeasonStanding? Of(Player player) =>
        player.GetRunningBattlePasses().FirstOrDefault(one => one.IsActive() && one.tiers.Count > 0) is { } season
            ? new SeasonStanding(season, player.battlePassContrib.Find(one => one.BattlePass == season.UniqueId)?.Points ?? 0)
            : null;
}
