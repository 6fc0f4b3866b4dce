/*
 * Checks which text key each description class chooses for a value, and what it gives when there
 * is none. Most tests do without a game: LoadedTexts supplies a small set of texts, so the result
 * shows which key was asked for. One test opens a city and goes through all molds of items,
 * structures, research and units to find those without a description. The last one covers finding
 * silos by their coordinates.
 */
namespace Solvane.Game.Tests.Localization;

public class KeyTableTests
{
    /// <summary>The keys that follow no rule; each text is its own key.</summary>
    [Fact]
    public void Values_lead_to_their_texts()
    {
        // Since a text equals its key, the asserts below read the chosen key directly. A key used
        // below has to be listed here too.
        using var texts = LoadedTexts.Echo(
            "target_not_self_error", "premium_shop_purchase_verify_issue", "item_alien_component_description", "hard_currency_description",
            "drone_suppport_description", "defensive_unlock_mortar_rounds", "light_vehicle_tier3_description",
            "air_defense_tier5_description", "vehicle_defense_name_description", "heroskill_tech_neutronium_description", "general_desc",
            "attack_mech_air_unit_description", "cost_modifier_ground_vehicle_tier_3_stat_description", "rally_speed_modifier_description",
            "gold_achieved_text", "health_modifieralien_light_infantry_stat_description", "farm_long_description");

        Assert.Equal("target_not_self_error", ErrorDescriptions.Instance.GetClient(MarchValidationResult.TargetIsSelf));
        Assert.Equal("premium_shop_purchase_verify_issue", ErrorDescriptions.Instance.Get(Error.InvalidReceipt));
        Assert.Equal("item_alien_component_description", new ItemDescriptions().Get(ItemType.Core_AlienArmor));
        Assert.Equal("hard_currency_description", new ItemCategoryDescriptions().GetItemCategory(ShopCategoryType.Display_Shards));
        // The number of the level is dropped, and the key is spelled with three p's. The spelling
        // has to match that of the texts.
        Assert.Equal("drone_suppport_description", new ResearchDescriptions().Get(ResearchType.drone_support_2));
        // Some research keys lack the ending "_description", unlike the line above.
        Assert.Equal("defensive_unlock_mortar_rounds", new ResearchDescriptions().Get(ResearchType.defensive_unlock_mortar_rounds));
        Assert.Equal("light_vehicle_tier3_description", new UnitDescriptions().Get(UnitSpecificType.LightInfantry_Tier3));
        // The number in a key need not be that of the value: Tier6 is looked up under tier5.
        Assert.Equal("air_defense_tier5_description", new UnitDescriptions().Get(UnitSpecificType.AirDefense_Tier6));
        Assert.Equal("vehicle_defense_name_description", new DisplayDescriptions().Get(PlayerDisplayStatsType.vehicle_defense));
        Assert.Equal("heroskill_tech_neutronium_description", HeroDescriptions.Instance.Get(HeroSkillType.neutronium_production_2));
        Assert.Equal("general_desc", HeroDescriptions.Instance.GetHeroRank(HeroRankType.hero_general));
        Assert.Equal("attack_mech_air_unit_description", new BuffDescriptions().Get(BuffType.MechAircraftAttack));
        Assert.Equal("gold_achieved_text", ChallengeDescriptions.Instance.GetRewardType(ChallengeDescriptions.RewardTiers.GoldAchieved));
        Assert.Equal("farm_long_description", new BuildingDescriptions().GetLongDescription(StructureType.HydroponicFarm));

        var stats = new StatDescriptions();
        // The parts change places on the way: the kind of modifier comes first, vehicle becomes
        // ground_vehicle, and t3 becomes tier_3.
        Assert.Equal("cost_modifier_ground_vehicle_tier_3_stat_description", stats.Get("vehicle_t3_cost_modifier"));
        Assert.Equal("rally_speed_modifier_description", stats.Get("march_rally_speed_modifier"));
        // This key has no underscore after "modifier", so joining the parts in a uniform way would
        // miss it.
        Assert.Equal("health_modifieralien_light_infantry_stat_description", stats.Get("alien_light_infantry_health_modifier"));
    }

    [Fact]
    public void What_has_no_text_gives_nothing()
    {
        using var log = new LogRecorder();

        Assert.Null(ErrorDescriptions.Instance.Get(Error.RetryRequest));
        Assert.Null(ErrorDescriptions.Instance.GetClient(MarchValidationResult.Success));
        Assert.Null(new ItemDescriptions().Get(ItemType.PremiumShopFreeChest));
        Assert.Null(new BuffNames().Get(BuffType.MechAircraftAttack));
        Assert.Null(new BuildingDescriptions().GetShortDescription(StructureType.HarvestOutpost));
        Assert.Null(new AllianceDescriptions().Get(AllianceSetting.Discord));
        // Having no text is an expected case for the values above, so nothing may be logged. The
        // check stands before the next call, which does log.
        Assert.Empty(log.TakeLines());

        // A word that is not known at all also gives null, but leaves an error that names it.
        Assert.Null(new StatDescriptions().Get("luck"));
        Assert.Equal(["error: No stat description [statType=luck]"], log.TakeLines());
    }

    [Fact]
    public void Sentences_list_what_a_level_tells()
    {
        // Short words in place of the real texts make the joining visible: which parts a level
        // names, and where commas, "and" and the full stop go.
        using var texts = new LoadedTexts(
            ("~script_scouting_and", "and"), ("~script_scouting_hero_level", "its level"),
            ("~script_scouting_currency_at_location", "goods"),
            ("~script_scouting_currency_to_steal_in_city", "loot"), ("~script_radar_and", "and"), ("~script_radar_radar_level", "Radar"),
            ("~script_radar_hero_name", "a"), ("~script_radar_hero_level", "b"), ("~script_radar_hero_portrait", "c"));

        // One part stands alone with a full stop, and two are joined by "and". A level that tells
        // nothing gives an empty string, not a lone full stop.
        Assert.Equal("its level.", ResearchLevelDescriptionsScouting.GetLevelDescription(5));
        Assert.Equal("goods and loot.", ResearchLevelDescriptionsScouting.GetLevelDescription(2));
        Assert.Equal("", ResearchLevelDescriptionsScouting.GetLevelDescription(11));
        // The level itself is put after the first part. Three parts get a comma between the first
        // two and "and" before the last.
        Assert.Equal("Radar 5 - a, b and c.", BuildingLevelDescriptionsSatelliteUplink.GetLevelDescription(5));
        Assert.Equal("", BuildingLevelDescriptionsSatelliteUplink.GetLevelDescription(0));
    }

    /// <summary>What is new in the design would otherwise open windows with an empty place where its description belongs.</summary>
    [Fact]
    public void Everything_that_players_build_train_research_or_hold_is_described()
    {
        using TestGame game = NewCity.Open();

        // Gear lists what it is good for.
        Assert.Equal([], Missing<ItemMold>(
            one => one.category?.subtype == "category_gear" ? "gear" : ItemDetailsPanel.Describe((Item)one)));
        // Outposts stand outside, and have windows of their own.
        Assert.Equal(["outpost_harvest", "outpost_strategic"], Missing<StructureMold>(
            one => GameScene.GetStructureLongDescription(StructureTypeConverter.Get(one.subtype))));
        // An empty list is expected, so a new research without a description is named in the
        // failure by its subtype.
        Assert.Equal([], Missing<ResearchMold>(one => GameScene.GetResearchDescription(EnumUtils.GetResearchType(one.subtype))));
        Assert.Equal([], Missing<UnitMold>(one => GameScene.GetUnitDescription(EnumUtils.GetUnitSpecificType(one.subtype))));

        // Null and empty text both count as missing. The molds come from the manager, which is why
        // the test opens a city first.
        static IEnumerable<string> Missing<T>(Func<T, string?> describe)
            where T : JsonGameMold, new() =>
            MoldManager.Get()!.GetMolds<T>()!.Where(one => string.IsNullOrEmpty(describe(one))).Select(one => one.subtype);
    }

    /// <summary>
    /// The first lookup wants the exact middle, the second takes any tile of the silo. At 301, 327
    /// both find MiddleCenter; one tile further, at 302, 328, just the second does. For TopCenter
    /// 247, 437 still belongs to it and 246, 438 no longer does. A miss gives Error as a value and
    /// throws nothing.
    /// </summary>
    [Theory]
    [InlineData(301, 327, SiloType.MiddleCenter, SiloType.MiddleCenter)]
    [InlineData(302, 328, SiloType.Error, SiloType.MiddleCenter)]
    [InlineData(247, 437, SiloType.Error, SiloType.TopCenter)]
    [InlineData(246, 438, SiloType.Error, SiloType.Error)]
    [InlineData(507, 57, SiloType.Error, SiloType.Error)]
    public void Silos_are_found_by_their_middle_or_by_any_of_their_tiles(int x, int y, SiloType middle, SiloType any)
    {
        var silos = new SiloDescriptions();
        Assert.Equal(middle, silos.GetSiloNameFromCoords(x, y));
        Assert.Equal(any, silos.GetStaticSiloNameFromCoords(x, y));
    }
}
