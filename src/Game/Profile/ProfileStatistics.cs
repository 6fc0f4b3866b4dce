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

    /// <summary>Each kind of troops, with the highest tier that counts here.</summary>
    private static readonly (string Kind, int First, int Last)[] units =
        [("light_infantry", 1, 4), ("heavy_infantry", 1, 4), ("vehicle", 1, 4), ("air", 1, 4)];

    private static readonly (string Kind, int First, int Last)[] defenses =
        [("basic_defense", 0, 4), ("advanced_defense", 1, 4), ("experimental_defense", 1, 4), ("air_defense", 1, 4)];

    private static readonly string[] unitSubtypes = [.. Tiers("light_infantry", "heavy_infantry", "ground_vehicle", "air_vehicle")];

    private static readonly string[] defenseSubtypes =
        ["tier_0_defense", .. Tiers("basic_defense", "advanced_defense", "experimental_defense", "air_defense")];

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
        List<Hero> held = player.GetHome() is { } home ? player.GetCapturedHeroes(home) ?? [] : [];
        return held.Count == 0 ? [] : [Line(HeroesCaptured, held.Count), .. held.Select(Describe)];
    }

    /// <summary>What only the player and their allies are told.</summary>
    public static IEnumerable<ProfileStat> GetFacility(Player player) =>
    [
        Line(UnitsInFacility, CountAtHome(player, unitSubtypes)),
        Line(DefensesInFacility, CountAtHome(player, defenseSubtypes)),
        new(LanguageContext.GetText(HeroLevel), player.GetHero()?.Level.ToString(CultureInfo.CurrentCulture) ?? LanguageContext.GetText(Unknown)),
        Counter(player, "carriers_upgraded"),
        Line(UnitsProduced, CountProduced(player, units)),
        Line(DefensesProduced, CountProduced(player, defenses)),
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

    public static IEnumerable<ProfileStat> GetOutposts(Player player) => player.cities.Where(city => city.IsOutpost()).Select(city => new ProfileStat(
        Label.Escape(city.GetDisplayName() ?? ""),
        $"{LanguageContext.GetText("level_generic_text")} {city.GetOutpostStructure()?.Level ?? 0}",
        ResourceManager.GetMarchResources().GetCityIcon(city)));

    private static ProfileStat Describe(Hero hero)
    {
        string rank = GameScene.GetHeroRank(EnumUtils.GetHeroRankPrefixFromLevel(hero.Level)) ?? "";
        string owner = Label.Escape(hero.NetworkOwnerName ?? "");
        if (hero.NetworkOwnerAllianceUID > 0)
        {
            string hex = AllianceUtils.AllianceColorHex(Player.GetCurrentPlayer(), hero.NetworkOwnerAllianceTag);
            owner += " " + TextUtils.ColorTag(Label.Escape($"({hero.NetworkOwnerAllianceTag})"), hex);
        }

        return new ProfileStat(
            $"{rank} {PlayerTexts.GetHeroName(hero)}".Trim(),
            owner,
            ResourceManager.GetHeroThumbnailSprite(EnumUtils.GetHeroThumbnailAvatarSpriteName((HeroAvatarType)Math.Max(0, hero.Icon))));
    }

    private static ProfileStat Counter(Player player, string subtype, long unit = 1) =>
        new(LanguageContextHelper.GetNameFromMold("counter", subtype) ?? "", SharedCostUtils.LargeValueFormat(player.GetCounterQuantity(subtype) / unit));

    private static ProfileStat Line(string textKey, long value) => new(LanguageContext.GetText(textKey), SharedCostUtils.LargeValueFormat(value));

    private static long CountAtHome(Player player, string[] subtypes) =>
        player.GetHome() is { } home ? subtypes.Sum(home.GetUnitCountByUnit) : 0;

    private static long CountProduced(Player player, (string Kind, int First, int Last)[] kinds) => kinds.Sum(kind =>
        Enumerable.Range(kind.First, kind.Last - kind.First + 1).Sum(tier => player.GetCounterQuantity($"{kind.Kind}_t{tier}_produced")));

    private static IEnumerable<string> Tiers(params string[] kinds) =>
        kinds.SelectMany(kind => Enumerable.Range(1, 6).Select(tier => $"tier_{tier}_{kind}"));
}
