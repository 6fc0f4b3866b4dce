/*
 * Gives the hero skill steps the unbroken values 0 to 60, with the number in a name marking the
 * step. The explicit values restate where each run begins, so a member inserted in mid-run would
 * collide with the start of the next one.
 */
namespace Solvane.Widgets.Localization;

/// <summary>Every step of every hero skill.</summary>
public enum HeroSkillType
{
    troop_production_1 = 0, food_production_1, alloy_production_1, oil_production_1, tech_production_1, neutronium_production_1,
    food_production_2, oil_production_2, alloy_production_2, tech_production_2, neutronium_production_2, food_production_3,
    alloy_production_3, oil_production_3, tech_production_3, neutronium_production_3,
    construction_1 = 16, research_1, gatherer_1, gathering_loot, construction_2, research_2, gatherer_2,
    factory_production_1 = 23, light_infantry_attack_1, heavy_infantry_attack_1, ground_vehicle_attack_1, air_vehicle_attack_1,
    infantry_defense_1, vehicle_defense_1, defense_production_1, defense_effectiveness_1, combat_veteran,
    /// <summary>
    /// The second steps do not follow the order of the first: heavy infantry comes before ground
    /// vehicles at 25 and 26, but after them at 37 and 36. No fixed offset leads from one step to
    /// the next.
    /// </summary>
    troop_production_2 = 33, factory_production_2, light_infantry_attack_2, ground_vehicle_attack_2, heavy_infantry_attack_2,
    air_vehicle_attack_2, defense_production_2, infantry_defense_2, vehicle_defense_2, defense_effectiveness_2, determination,
    energy_usage_1 = 44, energy_usage_2, energy_usage_3, energy_restoration_1, energy_restoration_2, energy_total_1, energy_total_2,
    energy_total_3,
    sustained_attack_1 = 52, sustained_attack_2, speed_1, speed_2, attack_1, attack_2, spoils_of_war_1, spoils_of_war_2,
    effortless_victory,
}
