/*
 * Gathers a hero's stats from the hero itself, its skills, its worn items and its item sets. One
 * method hands matching stats of a subtype to a callback, the other passes a query object through
 * the same four sources, so a new source belongs in both.
 */
namespace Solvane.GameModel.Rules;

/// <content>What a hero, its skills and its gear add to the player's stats.</content>
public static partial class SharedHeroUtils
{
    public static void CalculateHeroStat(SearchResult<Stat> searchResult, Hero? hero, string subtype)
    {
        if (hero == null)
            return;
        if (hero.GetStat(subtype) is { } stat)
            searchResult(stat);
        UpgradeExtensions.FindStats(hero.skills, searchResult, subtype);
        UpgradeExtensions.FindStats(hero.equipped, searchResult, subtype);
        UpgradeExtensions.FindStats(hero.itemSetRecords, searchResult, subtype);
    }

    public static void QueryHeroStat(IStatQuery query, Hero? hero)
    {
        if (hero == null)
            return;
        hero.QueryStats(query);
        UpgradeExtensions.QueryStats(hero.skills, query);
        UpgradeExtensions.QueryStats(hero.equipped, query);
        UpgradeExtensions.QueryStats(hero.itemSetRecords, query);
    }
}
