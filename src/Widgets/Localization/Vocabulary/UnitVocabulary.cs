/*
 * Builds one table of units, keyed by subtype, when the class is first used. Regular makes 48
 * entries, eight classes of six tiers, by handing picture names to Tiers, which derives the rest
 * of each entry. Special writes out 44 more whose names, classes or pictures follow no common
 * pattern. Together they cover each member of UnitSpecificType once. No member name occurs in both
 * imported enums, which is why classes and kinds can stand here without their enum's name.
 */
using static Solvane.Widgets.Localization.UnitSpecificType;
using static Solvane.Widgets.Localization.UnitTypes;

namespace Solvane.Widgets.Localization;

/// <summary>A unit as the client knows it; aliens and other hosts that nobody trains have no class.</summary>
public sealed record UnitEntry(string Subtype, UnitTypes? Class, UnitSpecificType Kind, string Sprite);

/// <summary>All units by subtype.</summary>
public static class UnitVocabulary
{
    /// <summary>
    /// ToDictionary runs both sequences at once and throws on a subtype that occurs twice. As this
    /// happens in a static initializer, a duplicate or a kind that can't be parsed shows up as a
    /// TypeInitializationException at the first use of the class, and the class stays unusable for
    /// the rest of the run. Subtypes are compared ordinally, so "Tier_1_alien" doesn't find
    /// "tier_1_alien".
    /// </summary>
    public static readonly IReadOnlyDictionary<string, UnitEntry> Units =
        Regular().Concat(Special()).ToDictionary(unit => unit.Subtype, StringComparer.Ordinal);

    /// <summary>The eight classes with one unit for each tier from 1 to 6.</summary>
    private static IEnumerable<UnitEntry> Regular() =>
    [
        .. Tiers("light_infantry", LightInfantry, "offense_light",
            "marines_squad", "infiltrator_squad", "assault_squad", "jetpack_squad", "strike_squad", "breacher"),
        .. Tiers("heavy_infantry", HeavyInfantry, "offense_heavy",
            "heavy_weapons_squad", "pyro_squad", "commando_squad", "shock_squad", "hellfire_squad", "rocket_trooper"),
        .. Tiers("ground_vehicle", GroundVehicle, "offense_ground",
            "armored_car", "apc", "heavy_tank", "titan_tank", "spider_tank", "laser_crawler"),
        .. Tiers("air_vehicle", AirVehicle, "offense_air",
            "scout_helicopter", "attack_helicopter", "jet_fighter", "hybrid_interceptor", "space_fighter", "supersonic_warplane"),
        .. Tiers("basic_defense", BasicDefense, "defense_basic",
            "buckshot", "bio_grenades", "razor_wire", "phosphorus_ammo", "flame_thrower", "thermite_grenade"),
        .. Tiers("advanced_defense", AdvancedDefense, "defense_advanced",
            "armor_piercing_ammo", "caltrops", "anti_vehicle_mines", "laser_ammo", "rocket_propelled_grenades", "claymore_mine"),
        .. Tiers("experimental_defense", ExperimentalDefense, "defense_experimental",
            "high_explosive_ammo", "frag_grenades", "combat_drone", "electromagnetic_pulse_ammo", "mortar_rounds", "electric_fence"),
        .. Tiers("air_defense", AirDefense, "defense_air",
            "heavy_ammo", "flak_launchers", "air_burst_rounds", "high_velocity_ammo", "surface_to_air_missiles", "missile_battery"),
    ];

    /// <summary>
    /// The place of a picture name in the list sets the tier, so the names must stand in order of
    /// tier and none may be left out. For AirDefense the third name, "air_burst_rounds", has index
    /// 2 and gives the subtype "tier_3_air_defense", the kind AirDefense_Tier3 and the sprite
    /// "unit_icon_defense_air_3_air_burst_rounds". The kind is found by the text of the class name,
    /// so both enums must spell it alike. A seventh name would ask for a Tier7 member, and
    /// Enum.Parse would throw.
    /// </summary>
    private static IEnumerable<UnitEntry> Tiers(string name, UnitTypes unitClass, string pictures, params string[] pictureNames) =>
        pictureNames.Select((picture, index) => new UnitEntry(
            $"tier_{index + 1}_{name}",
            unitClass,
            Enum.Parse<UnitSpecificType>($"{unitClass}_Tier{index + 1}"),
            $"unit_icon_{pictures}_{index + 1}_{picture}"));

    /// <summary>
    /// Rows must be written in full, since neither kind nor class can be read off the subtype.
    /// "tier_4_prototype_vehicle_speed" is PrototypeVehicle_Tier4_Speed, but
    /// "tier_4_prototype_air_speed" is PrototypeAirSpeed_Tier4; "tier_5_mech_new" counts as a
    /// vehicle, "tier_6_specialized_mech" as infantry. Sprites don't identify a unit either: the
    /// four black ops tiers share one, as do the five scavenger tiers, and "tier_5_alien" shows the
    /// picture numbered 6. Whoever reads Class must allow for null.
    /// </summary>
    private static IEnumerable<UnitEntry> Special() =>
    [
        new("tier_0_defense", BasicDefense, BasicDefense_Tier0, "unit_icon_defense_basic_1_sand_bastion"),

        new("tier_1_alien", null, Alien_Tier1, "unit_icon_alien_1"),
        new("tier_2_alien", null, Alien_Tier2, "unit_icon_alien_2"),
        new("tier_3_alien", null, Alien_Tier3, "unit_icon_alien_3"),
        new("tier_4_alien", null, Alien_Tier4, "unit_icon_alien_4"),
        new("tier_5_alien", null, Alien_Tier5, "unit_icon_alien_6"),
        new("tier_6_alien", null, Alien_Tier6, "unit_icon_abomination"),
        new("tier_1_blackops", null, BlackOps_Tier1, "unit_icon_black_ops_squad"),
        new("tier_2_blackops", null, BlackOps_Tier2, "unit_icon_black_ops_squad"),
        new("tier_3_blackops", null, BlackOps_Tier3, "unit_icon_black_ops_squad"),
        new("tier_4_blackops", null, BlackOps_Tier4, "unit_icon_black_ops_squad"),
        new("tier_1_scavengers", null, Scavengers_Tier1, "unit_icon_scavenger"),
        new("tier_2_scavengers", null, Scavengers_Tier2, "unit_icon_scavenger"),
        new("tier_3_scavengers", null, Scavengers_Tier3, "unit_icon_scavenger"),
        new("tier_4_scavengers", null, Scavengers_Tier4, "unit_icon_scavenger"),
        new("tier_5_scavengers", null, Scavengers_Tier5, "unit_icon_scavenger"),
        new("tier_5_alien_strider_shield", null, TitanicStriderShield, "unit_icon_alien_strider_shield"),
        new("tier_6_alien_strider_laser", null, TitanicStriderLaser, "unit_icon_alien_strider_laser"),

        new("tier_4_mech_infantry", SpecializedInfantry, MechInfantry_Tier4, "unit_icon_offense_mech_small"),
        new("tier_4_mech_vehicle", SpecializedVehicle, MechVehicle_Tier4, "unit_icon_offense_mech_large"),
        new("tier_4_mech_antiair", SpecializedVehicle, MechAntiAir_Tier4, "unit_icon_offense_rocket_mech"),
        new("tier_4_mech_antipersonnel", SpecializedVehicle, MechAntiPersonnel_Tier4, "unit_icon_offense_artillery_mech"),
        new("tier_4_mech_vehicle_attack", SpecializedVehicle, MechVehicle_Tier4_Attack, "unit_icon_offense_mech_4_mobile_cannon_battery"),
        new("tier_4_prototype_infantry", SpecializedInfantry, PrototypeInfantry_Tier4, "unit_icon_offense_nanosuit"),
        new("tier_4_prototype_infantry_defense", SpecializedInfantry, PrototypeInfantry_Tier4_Defense, "unit_icon_offense_covert_agent"),
        new("tier_4_prototype_sniper", SpecializedInfantry, PrototypeSniper_Tier4, "unit_icon_offense_assassin"),
        new("tier_4_prototype_vehicle", SpecializedVehicle, PrototypeVehicle_Tier4, "unit_icon_offense_hover_tank"),
        new("tier_4_prototype_vehicle_speed", SpecializedVehicle, PrototypeVehicle_Tier4_Speed,
            "unit_icon_offense_prototype_4_armored_rover"),
        new("tier_4_prototype_vehicle_attack", SpecializedVehicle, PrototypeVehicleAttack_Tier4, "unit_icon_offense_scorpion"),
        new("tier_4_prototype_air", SpecializedVehicle, PrototypeAir_Tier4, "unit_icon_offense_advanced_bomber"),
        new("tier_4_prototype_air_attack", SpecializedVehicle, PrototypeAirAttack_Tier4, "unit_icon_offense_hornet"),
        new("tier_4_prototype_air_defense", SpecializedVehicle, PrototypeAirDefense_Tier4, "unit_icon_offense_falcon"),
        new("tier_4_prototype_air_speed", SpecializedVehicle, PrototypeAirSpeed_Tier4, "unit_icon_offense_firefly"),
        new("tier_4_prototype_mech_health", SpecializedVehicle, PrototypeMechHealth_Tier4, "unit_icon_offense_behemoth"),
        new("tier_4_alien_light_infantry", SpecializedInfantry, Alien_LightInfantry_Tier4, "unit_icon_offense_alien_light_infantry_4"),
        new("tier_4_alien_heavy_infantry", SpecializedInfantry, Alien_HeavyInfantry_Tier4, "unit_icon_offense_alien_heavy_infantry_4"),
        new("tier_4_alien_vehicle", SpecializedVehicle, Alien_Vehicle_Tier4, "unit_icon_offense_alien_vehicle_4"),
        new("tier_4_alien_air_vehicle", SpecializedVehicle, Alien_AirVehicle_Tier4, "unit_icon_offense_alien_air_vehicle_4"),

        new("tier_5_mech_new", SpecializedVehicle, Specialized_Mech_Tier5_New, "unit_icon_specialized_mech_aircraft_tier_5"),
        new("tier_5_prototype_new", SpecializedVehicle, Specialized_Prototype_Tier5_New, "unit_icon_specialized_prototype_vehicle_tier_5"),
        new("tier_5_alien_new", SpecializedInfantry, Specialized_Alien_Tier5_New, "unit_icon_offense_alien_hunter_tier_5"),
        new("tier_6_specialized_mech", SpecializedInfantry, Specialized_Mech_Tier6, "unit_icon_offense_6_mech_trooper"),
        new("tier_6_specialized_prototype", SpecializedVehicle, Specialized_Prototype_Tier6, "unit_icon_offense_6_prototype_obsidian_hawk"),
        new("tier_6_specialized_alien", SpecializedInfantry, Specialized_Alien_Tier6, "unit_icon_offense_6_alien_breacher"),
    ];
}
