/*
 * Holds the shop's vocabulary: item categories and their subtypes, the tabs that group them, the
 * pictures of purchases, and the alliance caches. A subtype from outside is first turned into an
 * enum value through a table, and that value then serves as the key for subtypes, tabs or sprites.
 * The tables differ in how they treat the unknown: shop categories fall back to Other, cache
 * subtypes throw, and purchase pictures fall back to the mini pack with a warning. The tables are
 * static and the methods here just read them.
 */
using static Solvane.Widgets.Localization.ShopCategoryType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    /// <summary>
    /// The two handlers serve the two directions. An unknown subtype quietly becomes Other, so a
    /// new kind of item does not stop the shop; a category without an entry logs a warning and
    /// gives null, although the type argument is a non-nullable string. Other has no entry on
    /// purpose of lookup: GetShopCategorySubtype answers for it before the table is asked.
    /// </summary>
    private static readonly SubtypeTable<ShopCategoryType> shopCategories = new(
        OnUnknown.Answer(Other),
        OnUnknown.Warn<string>("No mapping for {0}", null!))
    {
        { HospitalSpeedUp, "category_hospital_speedup" },
        { Speedup, "category_speedup" },
        { HeroXp, "category_heroxp" },
        { HeroXpBoosts, "category_heroxpboosts" },
        { ShopCategoryType.Currency, "category_currencyitem" },
        { CurrencyBoosts, "category_currencyboosts" },
        { Shields, "category_shielditems" },
        { VipTime, "category_viptime" },
        { VipPoints, "category_vippoints" },
        { Misc, "category_misc" },
        { Teleports, "category_teleports" },
        { QuestResets, "category_quest_refreshes" },
        { Radar, "category_radarjamming" },
        { FakeArmy, "category_fake_army" },
        { CombatBoosts, "category_combatboosts" },
        { MarchItems, "category_marchitems" },
        { GatheringBuffs, "category_gatheringbuffs" },
        { CoreUpgrades, "category_coreupgrades" },
        { Chests, "category_chests" },
        { Icon, "category_icon" },
        { Rename, "category_rename" },
        { HeroRename, "category_heroname" },
        { Mov, "category_mov" },
        { Recall, "category_recall" },
        { Highspin, "category_highspin" },
        { Reset, "category_reset" },
        { RallyItems, "category_rallyitems" },
        { Gear, "category_gear" },
        { Crafting, "category_craftingcomponents" },
        { HeroEnergy, "category_heroenergy" },
    };

    /// <summary>
    /// The order inside an array is the order in which the tab lists its categories. No category
    /// stands in two tabs, and Highspin, though it has a subtype, stands in none. The arrays are
    /// shared static state, which is why GetMainShopCategoryContents hands out a copy.
    /// </summary>
    private static readonly Dictionary<MainShopCategoryType, ShopCategoryType[]> shopTabs = new()
    {
        [MainShopCategoryType.Speedup] = [Speedup, HospitalSpeedUp],
        [MainShopCategoryType.Resource] = [ShopCategoryType.Currency],
        [MainShopCategoryType.Buff] = [CombatBoosts, CurrencyBoosts, GatheringBuffs, MarchItems, Recall, RallyItems],
        [MainShopCategoryType.Hero] = [HeroXp, HeroXpBoosts, HeroEnergy, Icon, HeroRename, Reset],
        [MainShopCategoryType.Special] = [VipPoints, VipTime, QuestResets, Teleports, Rename, Misc],
        [MainShopCategoryType.War] = [Mov, Shields, Radar, FakeArmy],
        [MainShopCategoryType.Components] = [CoreUpgrades],
        [MainShopCategoryType.Bundle] = [Chests],
        [MainShopCategoryType.Gear] = [Gear],
        [MainShopCategoryType.Crafting] = [Crafting],
    };

    /// <summary>
    /// Gear and Crafting have contents in shopTabs but no language key here, so callers of
    /// GetMainShopCategoryName must be ready for null on those two tabs.
    /// </summary>
    private static readonly TextKeys<MainShopCategoryType> shopTabNames = new()
    {
        { MainShopCategoryType.Speedup, "shop_speedup_text" },
        { MainShopCategoryType.Resource, "shop_resource_text" },
        { MainShopCategoryType.Buff, "shop_buff_text" },
        { MainShopCategoryType.Hero, "shop_hero_text" },
        { MainShopCategoryType.Special, "shop_special_text" },
        { MainShopCategoryType.War, "shop_war_text" },
        { MainShopCategoryType.Components, "shop_components_text" },
        { MainShopCategoryType.Bundle, "shop_bundle_text" },
    };

    /// <summary>A purchase's picture goes by the first of these words in its subtype.</summary>
    private static readonly (string Word, string Sprite)[] purchaseSprites =
    [
        ("mini", "premium_pack_mini"),
        ("mega", "premium_pack_mega"),
        ("trickle", "premium_pack_trickle"),
        ("mech", "premium_pack_halloween"),
        ("promo", "premium_pack_blackfriday"),
        ("prototype", "premium_pack_christmas"),
        ("reinforcement_pack", "dlc_steam_starterpack"),
        ("recruit_pack", "dlc_steam_freepack"),
    ];

    /// <summary>
    /// Has a handler for unknown subtypes alone, which throws. The prefixes are not uniform
    /// ("aliens_", "events_", "hunting_monster_"), so the strings are written out and no rule
    /// derives them from the member names.
    /// </summary>
    internal static readonly SubtypeTable<AllianceCacheType> AllianceCaches = new(
        OnUnknown.Throw<AllianceCacheType>("{0} Invalid Alliance Cache Subtype!"))
    {
        { AllianceCacheType.Basic, "basic_alliance_cache" },
        { AllianceCacheType.Bronze, "bronze_alliance_cache" },
        { AllianceCacheType.Silver, "silver_alliance_cache" },
        { AllianceCacheType.Gold, "gold_alliance_cache" },
        { AllianceCacheType.Platinum, "platinum_alliance_cache" },
        { AllianceCacheType.MinorAllianceCache, "aliens_minor_alliance_cache" },
        { AllianceCacheType.RegularAllianceCache, "aliens_regular_alliance_cache" },
        { AllianceCacheType.EpicAllianceCache, "aliens_epic_alliance_cache" },
        { AllianceCacheType.RegularEventsCache, "events_regular_alliance" },
        { AllianceCacheType.EpicEventsCache, "events_epic_alliance" },
        { AllianceCacheType.Festive, "festive_alliance" },
        { AllianceCacheType.InvaderCache, "hunting_monster_alliance" },
        { AllianceCacheType.UFOCache, "ufocache_components" },
        { AllianceCacheType.WorldEventCache, "world_event_alliance" },
    };

    /// <summary>
    /// Covers the same cache types as AllianceCaches, and a new type needs a line in both. The
    /// sprite name cannot be worked out from the subtype: "aliens_minor_alliance_cache" reads as
    /// MinorAllianceCache, whose picture is "aliencache_small". UFOCache is the one type whose two
    /// strings are equal.
    /// </summary>
    private static readonly SubtypeTable<AllianceCacheType> allianceCacheSprites = new()
    {
        { AllianceCacheType.Basic, "alliancecache_basic" },
        { AllianceCacheType.Bronze, "alliancecache_bronze" },
        { AllianceCacheType.Silver, "alliancecache_silver" },
        { AllianceCacheType.Gold, "alliancecache_gold" },
        { AllianceCacheType.Platinum, "alliancecache_platinum" },
        { AllianceCacheType.MinorAllianceCache, "aliencache_small" },
        { AllianceCacheType.RegularAllianceCache, "aliencache_regular" },
        { AllianceCacheType.EpicAllianceCache, "aliencache_epic" },
        { AllianceCacheType.RegularEventsCache, "eventcache_regular" },
        { AllianceCacheType.EpicEventsCache, "eventcache_epic" },
        { AllianceCacheType.Festive, "alliancecache_christmas" },
        { AllianceCacheType.InvaderCache, "invadercache_components" },
        { AllianceCacheType.UFOCache, "ufocache_components" },
        { AllianceCacheType.WorldEventCache, "megaship_cache" },
    };

    /// <summary>
    /// An unrecognised subtype gives Other and no exception, so callers can't tell it from a
    /// category that has no subtype.
    /// </summary>
    public static ShopCategoryType GetShopCategoryType(string? subtype) => shopCategories.Get(subtype);

    /// <summary>The category's subtype; null for the categories that only the client has.</summary>
    public static string? GetShopCategorySubtype(ShopCategoryType categoryType) =>
        categoryType == Other ? null : shopCategories.Get(categoryType);

    /// <summary>
    /// Whichever slot GetGearSlot finds, the answer is the single category Gear; the slot itself is
    /// lost. Without a slot the result is Other, for which GetShopCategorySubtype returns null.
    /// </summary>
    public static ShopCategoryType GetShopType(HeroArmoryCategoryType gearType) => GetGearSlot(gearType) != null ? Gear : Other;

    /// <summary>What a tab of the shop lists, in its order; the array is the caller's.</summary>
    public static ShopCategoryType[]? GetMainShopCategoryContents(MainShopCategoryType categoryType) =>
        shopTabs.TryGetValue(categoryType, out var categories) ? [.. categories] : null;

    /// <summary>The language key of a tab of the shop.</summary>
    public static string? GetMainShopCategoryName(MainShopCategoryType categoryType) => shopTabNames.Key(categoryType);

    /// <summary>
    /// Gives a picture for any non-null subtype, because an unmatched or empty one ends at the mini
    /// pack; null throws at the first Contains.
    /// </summary>
    public static string GetPurchaseRewardSpriteByType(string purchaseSubtype)
    {
        // The array's order decides when several words fit: "mega_mech_pack" contains both "mega"
        // and "mech" and gets premium_pack_mega, since "mega" is listed earlier. Put a new word
        // before any broader one that it should beat.
        foreach (var (word, sprite) in purchaseSprites)
        {
            // Matches anywhere in the subtype, not just whole words, and is case-sensitive:
            // "Mega_pack" does not match "mega" and drops through to the fallback.
            if (purchaseSubtype.Contains(word, StringComparison.Ordinal))
                return sprite;
        }

        LogUtils.LogWarning($"Graphic not found, returning mini! [purchaseSubtype={purchaseSubtype}]");
        return "premium_pack_mini";
    }

    public static AllianceCacheType GetAllianceCacheType(string? cacheSubtype) => AllianceCaches.Get(cacheSubtype);

    /// <summary>
    /// Null when the type has no picture; unlike GetAllianceCacheType, this lookup does not throw.
    /// </summary>
    public static string? GetAllianceCacheSpriteName(AllianceCacheType type) => allianceCacheSprites.Find(type);
}
