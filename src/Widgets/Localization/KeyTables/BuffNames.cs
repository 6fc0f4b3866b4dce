/*
 * Gives the short name of a buff by way of a static table from BuffType to language key, in the
 * same manner as BuffDescriptions does for the longer text. The two tables are kept separately, so
 * a new buff that should have both texts needs a line in each.
 */
using static Solvane.Widgets.Localization.BuffType;

namespace Solvane.Widgets.Localization;

/// <summary>The names of buffs; those that no item or title grants have none.</summary>
public sealed class BuffNames
{
    /// <summary>
    /// Most keys end in "_name" after the words of the member, but Gathering has
    /// "gathering_buff_name" and Researchers has "researcher_buff_name", so a key should be looked
    /// up here and not guessed from the member or from the description's key.
    /// </summary>
    private static readonly TextKeys<BuffType> names = new()
    {
        { ResourceGenerationTech, "resource_generation_tech_name" },
        { ResourceGenerationFood, "resource_generation_food_name" },
        { ResourceGenerationOil, "resource_generation_oil_name" },
        { ResourceGenerationAlloy, "resource_generation_alloy_name" },
        { ResourceGenerationNeutronium, "resource_generation_neutronium_name" },
        { HeroXP, "hero_xp_name" },
        { Gathering, "gathering_buff_name" },
        { AttackStructure, "attack_structure_name" },
        { AttackLightInfantry, "attack_light_infantry_name" },
        { AttackHeavyInfantry, "attack_heavy_infantry_name" },
        { AttackVehicle, "attack_vehicle_name" },
        { AttackAir, "attack_air_name" },
        { AttackBasicDefense, "attack_basic_defense_name" },
        { AttackAdvancedDefense, "attack_advanced_defense_name" },
        { AttackExperimentalDefense, "attack_experimental_defense_name" },
        { AttackAirDefense, "attack_air_defense_name" },
        { DefenseStructure, "defense_structure_name" },
        { DefenseAir, "defense_air_name" },
        { DefenseLightInfantry, "defense_light_infantry_name" },
        { DefenseHeavyInfantry, "defense_heavy_infantry_name" },
        { DefenseVehicle, "defense_vehicle_name" },
        { DefenseBasicDefense, "defense_basic_defense_name" },
        { DefenseAdvancedDefense, "defense_advanced_defense_name" },
        { DefenseExperimentalDefense, "defense_experimental_defense_name" },
        { DefenseAirDefense, "defense_air_defense_name" },
        { Buidlers, "builder_buff_name" },
        { Researchers, "researcher_buff_name" },
    };

    /// <summary>
    /// Null for a buff without a line above: MechAircraftAttack and MechAircraftDefense have a
    /// description but no name.
    /// </summary>
    public string? Get(BuffType buff) => names.Text(buff);
}
