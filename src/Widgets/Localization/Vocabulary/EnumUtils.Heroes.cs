/*
 * Finds the subtypes, sprite names and ranks of heroes and the names of their gear. The methods
 * that take a slot subtype go through FindGearSlot, whose number also indexes gearNames, and throw
 * ArgumentException for a slot it does not find. Rarities outside the range are clamped for gear
 * pictures but throw for materials and for rarity names. An avatar without a portrait falls back
 * to "HeroMale1" instead.
 */
using static Solvane.Widgets.Localization.HeroArmoryCategoryType;
using static Solvane.Widgets.Localization.HeroSkillType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    private const int LevelsPerRank = 10;

    /// <summary>
    /// The rows are the skills whose subtype departs from the rule; AddRest then forms the others
    /// from the member name, so renaming such a member changes its subtype.
    /// </summary>
    public static readonly SubtypeTable<HeroSkillType> HeroSkills = new SubtypeTable<HeroSkillType>
    {
        { energy_total_1, "hero_skill_max_energy_1" },
        { energy_total_2, "hero_skill_max_energy_2" },
        { energy_total_3, "hero_skill_max_energy_3" },
        { spoils_of_war_1, "hero_skill_loot_chance_increase_1" },
        { spoils_of_war_2, "hero_skill_loot_chance_increase_2" },
        { effortless_victory, "hero_skill_bonus_energy" },
    }.AddRest(skill => $"hero_skill_{skill}");

    private static readonly SubtypeTable<HeroAvatarType> heroPortraits = new()
    {
        { HeroAvatarType.hero_avatar_male_1, "HeroMale1" },
        { HeroAvatarType.hero_avatar_female_1, "HeroFemale1" },
        { HeroAvatarType.hero_avatar_male_2, "HeroMale2" },
        { HeroAvatarType.hero_avatar_female_2, "HeroFemale2" },
        { HeroAvatarType.hero_avatar_male_3, "HeroMale3" },
        { HeroAvatarType.hero_avatar_female_3, "HeroFemale3" },
    };

    /// <summary>The gear slots in the order in which a hero wears them.</summary>
    private static readonly SubtypeTable<HeroArmoryCategoryType> gearSlots = new()
    {
        { Helmet, "hero_slot1" },
        { Chest, "hero_slot2" },
        { Weapon, "hero_slot3" },
        { Boots, "hero_slot4" },
    };

    /// <summary>
    /// Indexed by the number of a HeroArmoryCategoryType, so the words must stay in the order of
    /// that enum.
    /// </summary>
    private static readonly string[] gearNames = ["helmet", "chest", "gun", "boots"];

    /// <summary>
    /// Indexed by rarity, from 0 for "core" to 5 for "prototype". Both the clamp and the range
    /// check below use the length, so an added name widens them too.
    /// </summary>
    private static readonly string[] materialRarities = ["core", "uncommon", "rare", "epic", "augmented", "prototype"];

    public static string? GetHeroSkillSubtype(HeroSkillType heroSkillType) => HeroSkills.Find(heroSkillType);

    public static string GetHeroLargeAvatarSpriteName(HeroAvatarType heroAvatarType) => Portrait(heroAvatarType) + "_Full";

    public static string GetHeroThumbnailAvatarSpriteName(HeroAvatarType heroAvatarType) => Portrait(heroAvatarType) + "_Thumb";

    public static HeroRankType GetHeroRankPrefixFromLevel(long heroLevel)
    {
        // This only logs; a level of 0 or less still gets a rank, the lowest one, through the
        // clamp below.
        if (heroLevel <= 0)
            LogUtils.LogWarning("Error");
        // The division drops the remainder: levels 10 to 19 give 1 and level 37 gives 3. The clamp
        // keeps very high levels at hero_general, where the bare cast would yield a number without
        // a rank.
        return (HeroRankType)Math.Clamp(heroLevel / LevelsPerRank, (long)HeroRankType.hero_private, (long)HeroRankType.hero_general);
    }

    public static string? GetGearComponentCategory(HeroArmoryCategoryType category) => GetGearSlot(category);

    public static string? GetGearSlot(HeroArmoryCategoryType category) => gearSlots.Find(category);

    /// <summary>The place of a gear slot on the hero, from 0.</summary>
    public static int GetSlotPosition(string? slotSubtype) =>
        FindGearSlot(slotSubtype) ?? throw new ArgumentException($"Slot subtype [{slotSubtype}] is not in range");

    /// <summary>The word for a slot's gear in picture names.</summary>
    public static string GetGearNameType(string? slotSubtype) =>
        gearNames[FindGearSlot(slotSubtype) ?? throw new ArgumentException($"Slot subtype [{slotSubtype}] does not match")];

    /// <summary>The picture of a slot's gear: each rarity has a shape of its own.</summary>
    public static string GetGearPictureName(string? slotSubtype, int rarity) =>
        $"{GetGearNameType(slotSubtype)}_{materialRarities[Math.Clamp(rarity, 0, materialRarities.Length - 1)]}";

    /// <summary>The picture of a slot's crafting material.</summary>
    public static string GetMaterialRarityName(string? slotSubtype, int rarity)
    {
        var slot = FindGearSlot(slotSubtype) ?? throw new ArgumentException($"subtype for [{slotSubtype}] outside of range");
        // Unlike GetGearPictureName, which clamps, this refuses a rarity outside 0 to 5.
        if (rarity < 0 || rarity >= materialRarities.Length)
            throw new ArgumentException($"rarity for [{slotSubtype}] does not match");
        // The "gun" slot with rarity 3 gives "material_gun_epic".
        return $"material_{gearNames[slot]}_{materialRarities[rarity]}";
    }

    /// <summary>The name of a rarity in the player's language.</summary>
    public static string? GetItemRarityName(int rarity)
    {
        // The range is that of TextUtils.raritiesArray, not of materialRarities, as the former
        // supplies the language key.
        if (rarity < 0 || rarity >= TextUtils.raritiesArray.Length)
            throw new ArgumentException($"Item rarity [{rarity}] is out of range");
        return LanguageContext.GetScriptLanguageEntry(TextUtils.raritiesArray[rarity]);
    }

    private static string Portrait(HeroAvatarType type) => heroPortraits.Find(type) ?? "HeroMale1";

    /// <summary>
    /// Null means that no slot matched, which a plain int could not express, since 0 is a valid
    /// index into gearNames.
    /// </summary>
    private static int? FindGearSlot(string? subtype) => gearSlots.TryGet(subtype, out var slot) ? (int)slot : null;
}
