/*
 * Turns enum values and subtype strings into the names of pictures; it loads none itself. A name
 * is put together from a prefix and the text of the value, or looked up in a table. Item ranges
 * and buff bounds are compared by enum order, so reordering those enums changes which picture is
 * found. A buff is first turned into an item and takes its large picture, which falls back to the
 * small one. Unknown values end in the placeholder, or in null for buffs and loot crates.
 */
namespace Solvane.Widgets;

/// <summary>Which picture stands for a research, an item, a skill...</summary>
public static class SpriteUtils
{
    public const string Placeholder = "Icon - Placeholder";

    /// <summary>The first item of each range, and its picture in large.</summary>
    private static readonly (ItemType First, ItemType Last, string Name)[] largeItems =
    [
        (ItemType.Boost_3m, ItemType.Boost_10d, "speedup"),
        (ItemType.Healing_Boost_10d, ItemType.Healing_Boost_8h, "healthspeedup"),
        (ItemType.Currency2_7k, ItemType.Currency2_600k, "casinochips"),
        (ItemType.Currency3_30k, ItemType.Currency3_6m, "tech"),
        (ItemType.Currency4_30k, ItemType.Currency4_6m, "food"),
        (ItemType.Currency5_30k, ItemType.Currency5_6m, "oil"),
        (ItemType.Currency6_30k, ItemType.Currency6_6m, "alloy"),
        (ItemType.Currency7_3k, ItemType.Currency7_600k, "neutronium"),
        (ItemType.Boost_Currency3_1d, ItemType.Boost_Currency3_7d, "boosttech"),
        (ItemType.Boost_Currency4_1d, ItemType.Boost_Currency4_7d, "boostfood"),
        (ItemType.Boost_Currency5_1d, ItemType.Boost_Currency5_7d, "boostoil"),
        (ItemType.Boost_Currency6_1d, ItemType.Boost_Currency6_7d, "boostalloy"),
        (ItemType.Boost_Currency7_1d, ItemType.Boost_Currency7_7d, "boostneutronium"),
        (ItemType.HeroXP_5k, ItemType.Boost_HeroXP_1d, "heroxp"),
        (ItemType.Shield_8h, ItemType.Shield_3d, "peaceshield"),
        (ItemType.AntiScout_1d, ItemType.AntiScout_7d, "antiscout"),
        (ItemType.FakeArmy_8h, ItemType.FakeArmy_8h, "fakearmy"),
        (ItemType.VIPTime_30m, ItemType.VIPTime_30d, "viptime"),
        (ItemType.VIPTime_6h, ItemType.VIPTime_6h, "viptime"),
        (ItemType.VIPPoints_150, ItemType.VIPPoints_5000, "vippoints"),
        (ItemType.Boost_March_25PercentSpeed, ItemType.Boost_March_50PercentCapacity, "marchcapacity"),
        (ItemType.Boost_Combat_Attack_12h, ItemType.Boost_Combat_Defense_1d, "defenseboost"),
        (ItemType.Boost_MarchGather_24h, ItemType.Boost_MarchGather_7d, "gather"),
        (ItemType.HeroEnergy_100, ItemType.HeroEnergy_1000, "heroenergypotion"),
    ];

    /// <summary>The item that stands for all buffs up to this one; none for those without a picture.</summary>
    private static readonly (BuffType Last, ItemType? Item)[] buffs =
    [
        (BuffType.ResourceGenerationTech, ItemType.Boost_Currency3_1d),
        (BuffType.ResourceGenerationFood, ItemType.Boost_Currency4_1d),
        (BuffType.ResourceGenerationOil, ItemType.Boost_Currency5_1d),
        (BuffType.ResourceGenerationAlloy, ItemType.Boost_Currency6_1d),
        (BuffType.ResourceGenerationNeutronium, ItemType.Boost_Currency7_1d),
        (BuffType.HeroXP, ItemType.Boost_HeroXP_12h),
        (BuffType.Gathering, ItemType.Boost_MarchGather_24h),
        (BuffType.HeroAttack, ItemType.Boost_Combat_Attack_12h),
        (BuffType.HeroDefense, ItemType.Boost_Combat_Defense_12h),
        (BuffType.Debug, null),
    ];

    /// <summary>
    /// The middle part of a crate's picture names: Bundle_UFOCrate gives lootcrate_ufo_box and
    /// lootcrate_ufo_lid.
    /// </summary>
    private static readonly Dictionary<ItemType, string> lootCrates = new()
    {
        [ItemType.Bundle_ArmoryCrate] = "armory",
        [ItemType.Bundle_SwarmCrate] = "invasion",
        [ItemType.Bundle_UFOCrate] = "ufo",
        [ItemType.Bundle_StriderCrate] = "plasma",
        [ItemType.Xenosaur_Crate] = "xenosaur",
        [ItemType.Evolved_Crate] = "evolvedxenosaur",
    };

    /// <summary>
    /// The index is the rarity, so the order counts. Rarities outside the table are clamped: -1
    /// takes slot_core, and 9 takes slot_prototype.
    /// </summary>
    private static readonly string[] rarityFrames =
        ["slot_core", "slot_uncommon", "slot_rare", "slot_epic", "slot_augmented", "slot_prototype"];

    /// <summary>The frame behind the picture of an item.</summary>
    public static string GetRarityFrameName(int rarity) => rarityFrames[Math.Clamp(rarity, 0, rarityFrames.Length - 1)];

    /// <summary>
    /// The name ends in the enum member's own name, so renaming a member asks for another picture.
    /// An undefined value would be written as digits, hence the check.
    /// </summary>
    public static string GetResearchSpriteName(ResearchType type) => Enum.IsDefined(type) ? "icon_research_" + type : Placeholder;

    /// <summary>The steps of a skill are counted in Roman numbers.</summary>
    public static string GetHeroSkillSpriteName(HeroSkillType type)
    {
        // An undefined value turns into digits, which would be read as a step below: 7 would
        // become icon_hero_iiiiiii.
        if (!Enum.IsDefined(type))
            return Placeholder;
        // A member named Abc_Def_3 splits into Abc, Def and 3. The 3 becomes iii, and the result
        // is icon_hero_AbcDefiii. A last word that is no number stays as it is.
        string[] words = type.ToString().Split('_');
        if (int.TryParse(words[^1], out int step))
            words[^1] = new string('i', step);
        return "icon_hero_" + string.Concat(words);
    }

    /// <summary>
    /// Small pictures are named after the subtype. For types up to Boost_10d in enum order a
    /// subtype boost_3m becomes item_shop_speedup3m; later types keep their subtype whole. The arm
    /// with the condition has to stand before the general one, or it would not be reached.
    /// </summary>
    public static string GetItemSpriteName(ItemType type) => EnumUtils.Items.Find(type) switch
    {
        null => Placeholder,
        var subtype when type <= ItemType.Boost_10d => "item_shop_" + subtype.Replace("boost_", "speedup"),
        var subtype => "item_shop_" + subtype,
    };

    /// <summary>The picture of an item by its subtype; the placeholder for one that the client does not know.</summary>
    public static string GetItemSpriteName(string? subtype) =>
        EnumUtils.Items.TryGet(subtype, out ItemType type) ? GetItemSpriteName(type) : Placeholder;

    /// <summary>
    /// Either lookup can miss, that of the subtype or that of the picture for its cache type; both
    /// misses give the placeholder.
    /// </summary>
    public static string GetCacheSpriteName(string? subtype) =>
        EnumUtils.AllianceCaches.TryGet(subtype, out AllianceCacheType type)
            ? EnumUtils.GetAllianceCacheSpriteName(type) ?? Placeholder
            : Placeholder;

    /// <summary>
    /// Both ends of a range belong to it, and the first range that fits wins. Where none fits, Find
    /// returns a default tuple whose Name is null, and that sends the type on to its small picture.
    /// Boost_3m opens the first range and gives item_large_shop_speedup.
    /// </summary>
    public static string GetItemLargeSpriteName(ItemType type) =>
        Array.Find(largeItems, range => type >= range.First && type <= range.Last).Name is { } name
            ? "item_large_shop_" + name
            : GetItemSpriteName(type);

    /// <summary>Null for buffs without a picture.</summary>
    public static string? GetBuffSpriteName(BuffType type) =>
        Array.Find(buffs, one => type <= one.Last).Item is { } item ? GetItemLargeSpriteName(item) : null;

    /// <summary>Whether the chest has a picture of its own for its opening.</summary>
    public static bool HasLootCrate(ItemType type) => lootCrates.ContainsKey(type);

    /// <summary>
    /// The last argument only goes into the log message, where the box is called bottom.
    /// </summary>
    public static string? GetLootCrateBoxSpriteName(ItemType type) => GetLootCrateSpriteName(type, "box", "bottom");

    public static string? GetLootCrateLidSpriteName(ItemType type) => GetLootCrateSpriteName(type, "lid", "lid");

    public static string GetChallengeSpriteName(ChallengeType type)
    {
        if (ChallengeVocabulary.Challenges.TryGetValue(type, out ChallengeKind? known))
            return known.Sprite;
        // Only a warning, because the caller still gets a name that it can use.
        LogUtils.LogWarning($"No icon sprite defined, using placeholder [type={type}]");
        return Placeholder;
    }

    private static string? GetLootCrateSpriteName(ItemType type, string part, string called)
    {
        if (lootCrates.TryGetValue(type, out string? crate))
            return $"lootcrate_{crate}_{part}";
        // Here the caller gets null and not the placeholder. HasLootCrate asks the same table
        // without logging an error.
        LogUtils.LogError($"No {called} setup for loot crate [{type}]");
        return null;
    }
}
