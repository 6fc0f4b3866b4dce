/*
 * Pins down how the words of the design data turn into enum values and into names of pictures and
 * texts. Round trips through whole enums find values without a subtype, and the tables below them
 * hold chosen cases, many of them with spellings or fallbacks that cannot be derived. The last
 * test fixes the wording of the errors for unknown words. Everything here calls static converters,
 * so no game has to be opened.
 */
namespace Solvane.Game.Tests.Localization;

/// <summary>The words that documents, pictures and texts depend on, above all those that follow no rule.</summary>
public class EnumUtilsTests
{
    [Fact]
    public void Every_subtype_leads_to_a_value_and_every_value_that_documents_name_has_one()
    {
        // The inner Get turns the value into its subtype and the outer one turns that back. Two
        // values sharing one subtype would fail, because the way back can lead to just one of
        // them.
        foreach (var type in Enum.GetValues<StructureType>())
            Assert.Equal(type, StructureTypeConverter.Get(StructureTypeConverter.Get(type)));
        foreach (var type in Enum.GetValues<ResearchType>())
            Assert.Equal(type, EnumUtils.GetResearchType(EnumUtils.GetResearchSubtype(type)));

        // A fixed count, to be changed whenever a unit is added or removed.
        Assert.Equal(92, UnitVocabulary.Units.Count);
        // Both sides are in order, so a kind that is missing, extra or used twice breaks the
        // equality.
        Assert.Equal(Enum.GetValues<UnitSpecificType>(), UnitVocabulary.Units.Values.Select(unit => unit.Kind).Order());
    }

    /// <summary>
    /// The type of the expected value picks the converter, with UnitSpecificType as the remaining
    /// case; a row for a new enum needs an arm of its own in the switch. Some unknown words have a
    /// value to fall back on: "no_such_modifier" gives Debug and "category_of_nothing" gives Other.
    /// Spellings such as "bundle_basic_resoure_chest" must stay as they are, since the data uses
    /// them.
    /// </summary>
    [Theory]
    [InlineData(StructureType.Wall, "walls")]
    [InlineData(ResearchType.defensive_unlock_buckshot, "defensiveunlockbuckshot")]
    [InlineData(ResearchType.defensive_unlock_heavyammunition, "defensiveheavyammunition")]
    [InlineData(ResearchType.offensive_resilent_infantry, "offensiveresilientinfantry")]
    [InlineData(ResearchType.operations_troop_load_2, "operationstroopload2")]
    [InlineData(ItemType.Armory_Blueprints, "research_notes")]
    [InlineData(ItemType.Bundle_BasicResourceChest, "bundle_basic_resoure_chest")]
    [InlineData(WorldLocationBaseType.CovertTestingStation, "covert_testing_station_10d")]
    [InlineData(WorldLocationBaseType.Aliens, "invasion_invaded_city_6")]
    [InlineData(WorldLocationBaseType.Unknown, "farm_13")]
    [InlineData(WorldLocationBaseType.Unknown, "farm_01")]
    [InlineData(BuffType.DefenseAir, "air_defense_modifier")]
    [InlineData(BuffType.DefenseAirDefense, "air_defense_defense_modifier")]
    [InlineData(BuffType.Debug, "no_such_modifier")]
    [InlineData(ChallengeType.AllianceDefeatOutposts, "challenge_flash_alliance_destroy_outposts_event")]
    [InlineData(TitleType.TheCommando, "realm_buff_jester")]
    [InlineData(ShopCategoryType.Other, "category_of_nothing")]
    [InlineData(SlotType.Headquarters, "slot18")]
    [InlineData(UnitTypes.SpecializedInfantry, "tier_6_specialized_mech")]
    [InlineData(UnitSpecificType.BasicDefense_Tier0, "tier_0_defense")]
    public void Subtypes_lead_to_their_value(Enum expected, string subtype) => Assert.Equal(expected, (Enum)(expected switch
    {
        StructureType => StructureTypeConverter.Get(subtype),
        ResearchType => EnumUtils.GetResearchType(subtype),
        ItemType => EnumUtils.GetItemTypeFromSubtype(subtype),
        WorldLocationBaseType => EnumUtils.GetWorldLocationBaseType(subtype),
        BuffType => EnumUtils.GetBuffType(subtype),
        ChallengeType => EnumUtils.GetChallengeType(subtype),
        TitleType => EnumUtils.GetTitleType(subtype),
        ShopCategoryType => EnumUtils.GetShopCategoryType(subtype),
        SlotType => SlotTypeConverter.Get(subtype),
        UnitTypes => EnumUtils.GetUnitTypesFromSubtype(subtype),
        _ => EnumUtils.GetUnitSpecificType(subtype),
    }));

    [Fact]
    public void Names_of_pictures_and_texts_follow_the_content()
    {
        Assert.Equal("unit_icon_offense_light_1_marines_squad", EnumUtils.GetTroopSpriteName("tier_1_light_infantry"));
        Assert.Equal("unit_icon_defense_basic_4_phosphorus_ammo", EnumUtils.GetTroopSpriteName("tier_4_basic_defense"));
        Assert.Equal("vehicle_temp", EnumUtils.GetTroopSpriteName("tier_7_alien"));
        Assert.Equal("structure_icon_plain", EnumUtils.GetBuildingSpriteName(StructureType.HarvestOutpost));
        Assert.Equal("resource_oil", EnumUtils.GetCurrencySpriteNameFromResourceName("oilrig"));
        // A building that yields no resource gives null, not an exception, so callers have to
        // allow for it.
        Assert.Null(EnumUtils.GetCurrencySpriteNameFromResourceName("barracks"));
        Assert.Equal("resource_food_flat", EnumUtils.GetCurrencySpriteFlatName(CurrencyType.Food));
        Assert.Null(EnumUtils.GetCurrencyLargeSpriteName("currency2"));
        Assert.Equal("premium_pack_blackfriday", EnumUtils.GetPurchaseRewardSpriteByType("prototype_promo"));
        Assert.Equal("premium_pack_mini", EnumUtils.GetPurchaseRewardSpriteByType("mega_mini"));
        // Slot and rarity are joined: hero_slot3 gives the gun, and 3 gives epic.
        Assert.Equal("material_gun_epic", EnumUtils.GetMaterialRarityName("hero_slot3", 3));
        Assert.Equal("icon_mission_alliance3",
            EnumUtils.GetMissionRaritySpriteName(MissionRarityType.Hazardous, MissionCategoryType.Training));
        // The number at the end does not show up in the name of the text.
        Assert.Equal("invaded_city_text", EnumUtils.GetUnitTileName("invasion_invaded_city_6"));
        Assert.Equal("hostile_crash_site_text", EnumUtils.GetUnitTileName("specialized_hostile_crash_site_4"));
        // Here the number does matter: the crash site is known with 4 and refused with 3.
        Assert.Throws<ArgumentException>(() => EnumUtils.GetUnitTileName("specialized_hostile_crash_site_3"));
        Assert.Throws<ArgumentException>(() => EnumUtils.GetUnitTileName("invader_6"));
        Assert.Equal("interacting_text", EnumUtils.GetMarchObjectiveName(MarchIntent.Hunt));
    }

    /// <summary>
    /// Level and heading count only for some classes. Combat at 5 and forward gives
    /// dropship_5_combat, and Speed at 3 turned away gives dropship_3_speed_back. Generic shows 0
    /// in spite of its level 5, and Build has a name without a level. The value 9 lies outside the
    /// enum and falls back to dropship_0 without a heading.
    /// </summary>
    [Theory]
    [InlineData(CarrierType.Generic, 5, false, "dropship_0_back")]
    [InlineData(CarrierType.Combat, 5, true, "dropship_5_combat")]
    [InlineData(CarrierType.Speed, 3, false, "dropship_3_speed_back")]
    [InlineData(CarrierType.Build, 3, false, "truck_mcv_b")]
    [InlineData((CarrierType)9, 3, false, "dropship_0")]
    public void Carriers_on_the_map_show_class_level_and_heading(CarrierType type, int level, bool forward, string sprite) =>
        Assert.Equal(sprite, EnumUtils.GetCarrierSpriteName(type, level, forward));

    /// <summary>
    /// The rows test the borders: 9 is still the first rank and 10 the second. Level 500 is far
    /// past the last step and stays at general.
    /// </summary>
    [Theory]
    [InlineData(0, HeroRankType.hero_private)]
    [InlineData(9, HeroRankType.hero_private)]
    [InlineData(10, HeroRankType.hero_corporal)]
    [InlineData(69, HeroRankType.hero_colonel)]
    [InlineData(500, HeroRankType.hero_general)]
    public void Heroes_rise_a_rank_every_ten_levels(long level, HeroRankType rank) =>
        Assert.Equal(rank, EnumUtils.GetHeroRankPrefixFromLevel(level));

    [Fact]
    public void Unknown_words_are_named_in_the_error()
    {
        // Capitals count: "OilRig" is not accepted.
        AssertRefused("StructureType subtype not mapped: OilRig", () => StructureTypeConverter.Get("OilRig"));
        // The correct spelling is the unknown one here, as the data writes "resoure".
        AssertRefused("Subtype [bundle_basic_resource_chest] is not mapped to an item!",
            () => EnumUtils.GetItemTypeFromSubtype("bundle_basic_resource_chest"));
        AssertRefused("Unit subtype [tier_1_alien] not mapped to type!", () => EnumUtils.GetUnitTypesFromSubtype("tier_1_alien"));
        AssertRefused("rarity for [hero_slot3] does not match", () => EnumUtils.GetMaterialRarityName("hero_slot3", 6));
        // The slot is judged before the rarity. Rarity 6 would be refused as well, yet the message
        // speaks of the subtype.
        AssertRefused("subtype for [hat] outside of range", () => EnumUtils.GetMaterialRarityName("hat", 6));
        AssertRefused("ResearchType subtype not mapped: AllianceHeldLandmark",
            () => RealmTopListTypeConverter.GetName(RealmTopListType.AllianceHeldLandmark));
    }

    /// <summary>
    /// Assert.Throws accepts exactly ArgumentException, not a class derived from it. The message
    /// has to match as a whole, so naming a parameter in the exception, which appends to the
    /// message, would fail here.
    /// </summary>
    private static void AssertRefused(string message, Func<object> look) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(look).Message);
}
