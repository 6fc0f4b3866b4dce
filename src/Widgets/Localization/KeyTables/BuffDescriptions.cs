/*
 * Gives the descriptive text of a buff by way of a static table from BuffType to language key. The
 * table is shared by the instances, which hold nothing themselves. It does not cover the same
 * buffs as the table in BuffNames, so having a description does not mean having a name, and a
 * caller that shows both has to allow for either being null.
 */
using static Solvane.Widgets.Localization.BuffType;

namespace Solvane.Widgets.Localization;

/// <summary>What a buff does while it lasts.</summary>
public sealed class BuffDescriptions
{
    /// <summary>
    /// The bare names are members of BuffType, brought in by the static using. The keys cannot be
    /// built from them by rule: HeroXP has "buff_hero_xp_description" and MechAircraftAttack has
    /// "attack_mech_air_unit_description", so each buff needs its own line.
    /// </summary>
    private static readonly TextKeys<BuffType> descriptions = new()
    {
        { ResourceGenerationTech, "resource_generation_tech_description" },
        { ResourceGenerationFood, "resource_generation_food_description" },
        { ResourceGenerationOil, "resource_generation_oil_description" },
        { ResourceGenerationAlloy, "resource_generation_alloy_description" },
        { ResourceGenerationNeutronium, "resource_generation_neutronium_description" },
        { HeroXP, "buff_hero_xp_description" },
        { Gathering, "resource_gathering_description" },
        { AttackStructure, "attack_structure_description" },
        { AttackLightInfantry, "attack_light_infantry_description" },
        { AttackHeavyInfantry, "attack_heavy_infantry_description" },
        { AttackVehicle, "attack_vehicle_description" },
        { AttackAir, "attack_air_description" },
        { AttackBasicDefense, "attack_basic_defense_description" },
        { AttackAdvancedDefense, "attack_advanced_defense_description" },
        { AttackExperimentalDefense, "attack_experimental_defense_description" },
        { AttackAirDefense, "attack_air_defense_description" },
        { DefenseStructure, "defense_structure_description" },
        { DefenseAir, "defense_air_description" },
        { DefenseLightInfantry, "defense_light_infantry_description" },
        { DefenseHeavyInfantry, "defense_heavy_infantry_description" },
        { DefenseVehicle, "defense_vehicle_description" },
        { DefenseBasicDefense, "defense_basic_defense_description" },
        { DefenseAdvancedDefense, "defense_advanced_defense_description" },
        { DefenseExperimentalDefense, "defense_experimental_defense_description" },
        { DefenseAirDefense, "defense_air_defense_description" },
        { MechAircraftAttack, "attack_mech_air_unit_description" },
        { MechAircraftDefense, "defense_mech_air_unit_description" },
    };

    /// <summary>
    /// Null where the table has no line, as for Buidlers and Researchers, which have only a name.
    /// </summary>
    public string? Get(BuffType buff) => descriptions.Text(buff);
}
