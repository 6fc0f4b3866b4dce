/*
 * Decides which figure a ranking shows and turns it into text. OfListed reads the values cached on
 * a listed player, while OfOwn reads the signed-in player's power and counters, so the two can
 * differ for the same person. Both handle power and the win ratio themselves and look up the other
 * types in one table. Whole numbers end in Write, which callers also use directly for alliances. A
 * player ranking missing from both switch and table yields an empty text.
 */
using System.Globalization;
using static Solvane.GameModel.Data.RealmTopListType;

namespace Solvane.Game.Rankings;

/// <summary>What counts in each ranking of players and alliances, and how it is written.</summary>
[LanguageKeys]
internal static class RankingValues
{
    private const string Sectors = "sectors_ranking_text";
    private const string Units = "units_ranking_text";

    /// <summary>What a list tells of somebody, and the counter in which players keep their own.</summary>
    private static readonly Dictionary<RealmTopListType, (Func<Player, long> Listed, string Counter)> counted = new()
    {
        [PlayerLocationsDefeated] = (player => player.toplist3CachedValue, "defeated_locations"),
        [PlayerEnemyUnitsDefeated] = (player => player.toplist4CachedValue, "units_killed"),
        [PlayerEnemyPowerDefeated] = (player => player.toplist5CachedValue, "units_power_killed"),
        [PlayerCombatWins] = (player => player.toplist7CachedValue, Victories),
        [PlayerHuntsDefeated] = (player => player.toplist8CachedValue, "hunt_locations"),
        [PlayerPlatinumTiers] = (player => player.toplist9CachedValue, "challenge_earn_platinum_tier"),
        [PlayerGathered] = (player => player.toplist10CachedValue, "currency_gathered"),
        [PlayerGearBought] = (player => player.toplist11CachedValue, "items_category_gear_bought"),
        [PlayerHeroXpEarned] = (player => player.toplist12CachedValue, "hero_xp_earned"),
    };

    /// <summary>
    /// Serves the table entry for combat wins and the ratio in OfOwn, so both count the same
    /// victories.
    /// </summary>
    private static string Victories => "player_combat_victories";

    private static string Losses => "player_combat_losses";

    /// <summary>
    /// Decides about the power icon only. PlayerEnemyPowerDefeated belongs here although its value
    /// comes from the table like any other count.
    /// </summary>
    public static bool IsOfPower(RealmTopListType type) => type is PlayerPower or AlliancePower or PlayerEnemyPowerDefeated;

    /// <summary>The value of somebody in a list.</summary>
    public static string OfListed(Player player, RealmTopListType type) => type switch
    {
        PlayerPower => PlayerTexts.GetPower(player),
        PlayerCombatWinLossRatio => WriteRatio(player.toplist6CachedValue),
        _ => counted.TryGetValue(type, out var source) ? Write(source.Listed(player), type) : "",
    };

    /// <summary>The value of the signed-in player.</summary>
    public static string OfOwn(Player player, RealmTopListType type) => type switch
    {
        PlayerPower => Write(player.GetPower(), type),
        // Players who have never lost count as if they had once.
        PlayerCombatWinLossRatio =>
            WriteRatio(player.GetCounterQuantity(Victories) / (double)Math.Max(1, player.GetCounterQuantity(Losses))),
        _ => counted.TryGetValue(type, out var source) ? Write(player.GetCounterQuantity(source.Counter), type) : "",
    };

    /// <summary>
    /// The noun is chosen by the value itself and not by its formatted text, which may be
    /// shortened. Types other than the two named give the bare number.
    /// </summary>
    public static string Write(long value, RealmTopListType type)
    {
        string number = SharedCostUtils.LargeValueFormat(value);
        return type switch
        {
            AllianceTerritory => $"{number} {CountedNoun.After(value, Sectors)}",
            PlayerEnemyUnitsDefeated => $"{number} {CountedNoun.After(value, Units)}",
            _ => number,
        };
    }

    /// <summary>
    /// Two decimals, with the separator of the player's culture. In OfOwn, 5 victories and 2 losses
    /// give 2.50, where whole-number division would give 2; 7 victories without a loss are divided
    /// by 1 and give 7.00.
    /// </summary>
    private static string WriteRatio(double ratio) => ratio.ToString("0.00", CultureInfo.CurrentCulture);
}
