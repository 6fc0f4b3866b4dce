/*
 * Finds the language key for a ranking's title in one fixed table. GetName returns the key, not
 * the translated title, and throws an ArgumentException when the lookup gives null, so a ranking
 * without a row fails at the caller.
 */
using static Solvane.GameModel.Data.RealmTopListType;

namespace Solvane.Widgets.Localization;

/// <summary>The titles of the rankings that the game shows.</summary>
public static class RealmTopListTypeConverter
{
    /// <summary>
    /// A new ranking needs its own row, since the keys can't be derived from the member names:
    /// PlayerHuntsDefeated has "invaders_defeated_toplist_name", and PlayerGearBought has
    /// "items_crafted_toplist_name".
    /// </summary>
    private static readonly TextKeys<RealmTopListType> titles = new()
    {
        { PlayerPower, "top_player_toplist_name" },
        { AlliancePower, "top_alliances_toplist_name" },
        { AllianceTerritory, "alliance_territory_toplist_name" },
        { PlayerLocationsDefeated, "alien_sectors_defeated_toplist_name" },
        { PlayerEnemyUnitsDefeated, "enemy_units_destroyed_toplist_name" },
        { PlayerEnemyPowerDefeated, "enemy_unit_power_destroyed_toplist_name" },
        { PlayerCombatWinLossRatio, "victory_defeat_ratio_toplist_name" },
        { PlayerCombatWins, "combat_victories_toplist_name" },
        { PlayerHuntsDefeated, "invaders_defeated_toplist_name" },
        { PlayerPlatinumTiers, "platinum_awards_toplist_name" },
        { PlayerGathered, "resources_gathered_toplist_name" },
        { PlayerGearBought, "items_crafted_toplist_name" },
        { PlayerHeroXpEarned, "hero_xp_toplist_name" },
    };

    /// <summary>The language key of a ranking's title.</summary>
    public static string GetName(RealmTopListType toplistType) =>
        titles.Key(toplistType) ?? throw new ArgumentException($"ResearchType subtype not mapped: {toplistType}");
}
