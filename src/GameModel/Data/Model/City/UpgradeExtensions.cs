/*
 * Offers shared helpers for upgrades and stats, mostly by passing the work to SharedUpgradeUtils
 * with the player, city or level filled in. The cost and requirement checks only answer yes or no,
 * while DeductCosts takes payment. The stat helpers walk a list of containers in order.
 */
namespace Solvane.GameModel.Data;

/// <summary>Takes what a search has found.</summary>
public delegate void SearchResult<in T>(T result);

/// <summary>What holds for everything that is upgraded or has stats. Without a player named, the current one is meant.</summary>
public static class UpgradeExtensions
{
    /// <summary>Takes the costs of the next level.</summary>
    public static List<Cost> DeductCosts(this ILevelable levelable, ActionLocation location)
    {
        // The next level must exist and be an IUpgradeLevel, so callers must not come here at the
        // highest level.
        IReadOnlyList<Cost> costs = ((IUpgradeLevel)levelable.GetNextLevel()!).GetUpgradeCosts();
        return SharedUpgradeUtils.DeductCosts(Player.GetCurrentPlayer(), costs, ActionType.Upgrade, location, levelable, 1);
    }

    /// <summary>
    /// The upgradeable itself is not looked at; the answer rests on the player and the level passed
    /// in.
    /// </summary>
    public static bool ValidateCosts(this IUpgradeable upgradeable, Player? player, IUpgradeLevel? level, bool playSounds) =>
        SharedUpgradeUtils.ValidateCosts(player, level, playSounds);

    public static bool ValidateRequirements(this ILevelable levelable, City? city, IUpgradeLevel? level) =>
        SharedUpgradeUtils.ValidateRequirements(city?.Owner, city, level);

    /// <summary>
    /// False when there is no current player or the player has no home.
    /// </summary>
    public static bool ValidateRequirements(this ILevelable levelable) =>
        Player.GetCurrentPlayer() is { } player
        && player.GetHome() is { } home
        && SharedUpgradeUtils.ValidateRequirements(player, home, levelable);

    /// <summary>
    /// Calls back once for each container that has the stat, so possibly several times or not at
    /// all.
    /// </summary>
    public static void FindStats(IReadOnlyList<IStatContainer> containers, SearchResult<Stat> searchResult, string subtype)
    {
        for (int i = 0; i < containers.Count; i++)
        {
            if (containers[i].GetStat(subtype) is { } stat)
                searchResult(stat);
        }
    }

    /// <summary>
    /// Unlike FindStats, hands the query to each container, and the query picks what it needs.
    /// </summary>
    public static void QueryStats(IReadOnlyList<IStatContainer> containers, IStatQuery query)
    {
        for (int i = 0; i < containers.Count; i++)
            containers[i].QueryStats(query);
    }
}
