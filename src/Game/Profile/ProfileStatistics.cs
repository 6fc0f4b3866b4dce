/*
 * Turns a player's counters, armies, captured heroes and outposts into ProfileStat lines, one
 * method for each group. Counted lines come from two helpers: Counter takes its label from the
 * counter's own subtype, Line takes it from a text key, and both format the number with
 * LargeValueFormat. A group with nothing to tell comes back empty rather than null, which lets
 * ProfileSection.Fill hide itself. Nothing is stored here, so a later change shows only after the
 * group is asked for again.
 */
using System.Globalization;

namespace Solvane.Game.Profile;

/// <summary>What a profile tells of a player's deeds, section by section.</summary>
[LanguageKeys]
public static class ProfileStatistics
{
    private const string UnitsDefeated = "player_pvp_units_defeated";
    private const string HeroesCaptured = "player_profile_heroes_captured";
    private const string UnitsInFacility = "player_profile_total_units_in_facility";
    private const string DefensesInFacility = "player_profile_total_defenses_in_facility";
    private const string HeroLevel = "player_profile_hero_level";
    private const string UnitsProduced = "player_profile_total_units_produced";
    private const string DefensesProduced = "player_profile_total_defenses_produced";
    private const string GearCrafted = "player_gear_crafted";
    private const string GearUpgraded = "player_gear_upgraded";
    private const string Unknown = "unknown_text";

    /// <summary>Territory is counted in thousandths of a sector.</summary>
    private const long TerritoryUnit = 1000;

    public static IEnumerable<ProfileStat> GetCombat(Player player) =>
    [
        Counter(player, "player_combat_victories"),
        Counter(player, "npc_combat_victories"),
        Counter(player, "player_combat_losses"),
        Counter(player, "npc_combat_losses"),
        Line(UnitsDefeated, player.GetCounterQuantity("units_killed")),
    ];

    /// <summary>Heroes of others in the player's prison; nothing without any.</summary>
    public static IEnumerable<ProfileStat> GetHeldHeroes(Player player)
    {
        // A missing home and a missing list both become an empty list, so the count below needs no
        // null check.
        List<Hero> held = player.GetHome() is { } home ? player.GetCapturedHeroes(home) ?? [] : [];
        // The total comes first, then a line for each hero: 3 captives give 4 lines.
        return held.Count == 0 ? [] : [Line(HeroesCaptured, held.Count), .. held.Select(Describe)];
    }

    /// <summary>What only the player and their allies are told.</summary>
    public static IEnumerable<ProfileStat> GetFacility(Player player) =>
    [
        Line(UnitsInFacility, PlayerCounts.GetUnitsAtHome(player)),
        Line(DefensesInFacility, PlayerCounts.GetDefensesAtHome(player)),
        new(LanguageContext.GetText(HeroLevel), player.GetHero()?.Level.ToString(CultureInfo.CurrentCulture)
            ?? LanguageContext.GetText(Unknown)),
        Counter(player, "carriers_upgraded"),
        Line(UnitsProduced, PlayerCounts.GetUnitsProduced(player)),
        Line(DefensesProduced, PlayerCounts.GetDefensesProduced(player)),
        Counter(player, "objectives_collected"),
        Line(GearCrafted, player.GetCounterQuantity("items_category_gear_bought")),
        Line(GearUpgraded, player.GetCounterQuantity("items_upgraded")),
    ];

    public static IEnumerable<ProfileStat> GetAlliance(Player player) => player.HasAlliance()
        ?
        [
            Counter(player, "alliance_members_helped"),
            Counter(player, "territory_contested", TerritoryUnit),
            Counter(player, "upgraded_harvest_outposts"),
            Counter(player, "upgraded_strategic_outposts"),
        ]
        : [];

    /// <summary>
    /// The query runs when the lines are read, not when this is called. An outpost without a
    /// structure is written as level 0.
    /// </summary>
    public static IEnumerable<ProfileStat> GetOutposts(
        Player player) => player.cities.Where(city => city.IsOutpost()).Select(city => new ProfileStat(
        PlayerTexts.GetName(city),
        TextUtils.Level(city.GetOutpostStructure()?.Level ?? 0),
        ResourceManager.GetMarchResources().GetCityIcon(city)));

    private static ProfileStat Describe(Hero hero)
    {
        string owner = PlayerTexts.GetName(hero.NetworkOwnerName);
        if (hero.NetworkOwnerAllianceUID > 0)
        {
            // Only the tag is escaped; escaping after ColorTag would also hit the colour markup.
            // GetName has already escaped the owner's name.
            string hex = AllianceUtils.AllianceColorHex(Player.GetCurrentPlayer(), hero.NetworkOwnerAllianceTag);
            owner += " " + TextUtils.ColorTag(Label.Escape($"({hero.NetworkOwnerAllianceTag})"), hex);
        }

        // A negative icon counts as 0 before the cast, so -1 gives the same picture as 0.
        return new ProfileStat(
            HeroContext.GetRankAndName(hero),
            owner,
            ResourceManager.GetHeroThumbnailSprite(EnumUtils.GetHeroThumbnailAvatarSpriteName((HeroAvatarType)Math.Max(0, hero.Icon))));
    }

    /// <summary>
    /// The division is by whole numbers and drops the rest: with TerritoryUnit a count of 2500 is
    /// shown as 2, and 999 as 0. When no name is found for the subtype, the label is empty.
    /// </summary>
    private static ProfileStat Counter(Player player, string subtype, long unit = 1) =>
        new(LanguageContextHelper.GetNameFromMold("counter", subtype) ?? "",
            SharedCostUtils.LargeValueFormat(player.GetCounterQuantity(subtype) / unit));

    private static ProfileStat Line(string textKey, long value) =>
        new(LanguageContext.GetText(textKey), SharedCostUtils.LargeValueFormat(value));
}
