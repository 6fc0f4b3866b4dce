namespace Solvane.GameModel.Rules;

/// <summary>Where a player stands in the season that runs.</summary>
public sealed record SeasonStanding(BattlePass Season, long Points, bool HasPass)
{
    /// <summary>How many prizes the points have reached.</summary>
    public int Reached => Season.tiers.Count(tier => Points >= tier.PointsRequired);

    /// <summary>The points of the next prize, or of the last one.</summary>
    public long Goal => (Season.tiers.Find(tier => Points < tier.PointsRequired) ?? Season.tiers[^1]).PointsRequired;

    /// <summary>Null while no season runs.</summary>
    public static SeasonStanding? Of(Player player)
    {
        if (player.GetRunningBattlePasses().FirstOrDefault(pass => pass.IsActive() && pass.tiers.Count > 0) is not { } season)
            return null;
        BattlePassContrib? contrib = player.battlePassContrib.Find(one => one.BattlePass == season.UniqueId);
        return new SeasonStanding(season, contrib?.Points ?? 0, contrib?.Premium == true);
    }
}
