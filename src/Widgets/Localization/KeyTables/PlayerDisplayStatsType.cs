/*
 * Numbers the statistics from 0 to 49 without gaps; DisplayDescriptions gives names to those that
 * have one.
 */
namespace Solvane.Widgets.Localization;

/// <summary>The player's statistics that researches and hero skills name as their effect.</summary>
public enum PlayerDisplayStatsType
{
    empty, infantry_defense, vehicle_defense, wall_defense, troop_production_speed, factory_production_speed, defense_production_speed,
    defense_effectivness, hero_determination, combat_veteran,
    /// <summary>
    /// The written numbers 10, 20, 30 and 40 equal what plain counting gives, so they change no
    /// value. They hold later members in place: one put in after combat_veteran would also get 10,
    /// the same as deployment_tactics, and the compiler accepts such a double. New members go at
    /// the end, where they shift nothing.
    /// </summary>
    deployment_tactics = 10, reactive_armor, defense_strategist, reinforced_fortifications, defense_production,
    tier1_infantry_efficiency, tier1_vehicle_efficiency, tier1_defense_efficiency, tier2_infantry_efficiency, tier2_vehicle_efficiency,
    tier2_defense_efficiency = 20, resource_generation_all, tier3_infantry_efficiency, tier3_vehicle_efficiency,
    tier3_defense_efficiency, tier4_infantry_efficiency, tier4_vehicle_efficiency, tier4_defense_efficiency, medical_efficiency,
    improved_stamina,
    improved_engines = 30, no_display_stat, inverse, hero_speed, tier5_infantry_efficiency, tier5_vehicle_efficiency,
    tier5_defense_efficiency, mech_training_speed, alien_training_speed, prototype_training_speed,
    tier4_prototype_efficiency = 40, tier4_specialized_efficiency, tier4_alien_efficiency, tier6_prototype_efficiency,
    tier6_specialized_efficiency, tier6_alien_efficiency, adaptive_circuitry, advanced_engines, resilient_infantry, advanced_stamina,
}
