/*
 * Turns a statistic of PlayerDisplayStatsType into its name through one fixed table, shared by all
 * instances and only read once it is set up. No rule fills in the gaps, so a statistic has a name
 * only if it has a row here. The rows use bare enum members, which the static using brings in.
 */
using static Solvane.Widgets.Localization.PlayerDisplayStatsType;

namespace Solvane.Widgets.Localization;

/// <summary>The names of the statistics that a research or hero skill improves; some have none and are not shown.</summary>
public sealed class DisplayDescriptions
{
    /// <summary>
    /// Most keys are the member's name plus _description, but infantry_defense and vehicle_defense
    /// take _name_description, so the keys can't simply be built from the names. Left out are
    /// empty, no_display_stat, inverse, hero_speed, medical_efficiency, the three training speeds,
    /// the tier 6 efficiencies and the prototype, specialized and alien ones of tier 4. The
    /// spelling defense_effectivness stands in both enum and key; changing the key alone would lose
    /// the text.
    /// </summary>
    private static readonly TextKeys<PlayerDisplayStatsType> names = new()
    {
        { infantry_defense, "infantry_defense_name_description" },
        { vehicle_defense, "vehicle_defense_name_description" },
        { wall_defense, "wall_defense_description" },
        { troop_production_speed, "troop_production_speed_description" },
        { factory_production_speed, "factory_production_speed_description" },
        { defense_production_speed, "defense_production_speed_description" },
        { defense_effectivness, "defense_effectivness_description" },
        { hero_determination, "hero_determination_description" },
        { combat_veteran, "combat_veteran_description" },
        { deployment_tactics, "deployment_tactics_description" },
        { reactive_armor, "reactive_armor_description" },
        { defense_strategist, "defense_strategist_description" },
        { reinforced_fortifications, "reinforced_fortifications_description" },
        { defense_production, "defense_production_description" },
        { tier1_infantry_efficiency, "tier1_infantry_efficiency_description" },
        { tier1_vehicle_efficiency, "tier1_vehicle_efficiency_description" },
        { tier1_defense_efficiency, "tier1_defense_efficiency_description" },
        { tier2_infantry_efficiency, "tier2_infantry_efficiency_description" },
        { tier2_vehicle_efficiency, "tier2_vehicle_efficiency_description" },
        { tier2_defense_efficiency, "tier2_defense_efficiency_description" },
        { resource_generation_all, "resource_generation_all_description" },
        { tier3_infantry_efficiency, "tier3_infantry_efficiency_description" },
        { tier3_vehicle_efficiency, "tier3_vehicle_efficiency_description" },
        { tier3_defense_efficiency, "tier3_defense_efficiency_description" },
        { tier4_infantry_efficiency, "tier4_infantry_efficiency_description" },
        { tier4_vehicle_efficiency, "tier4_vehicle_efficiency_description" },
        { tier4_defense_efficiency, "tier4_defense_efficiency_description" },
        { improved_stamina, "improved_stamina_description" },
        { improved_engines, "improved_engines_description" },
        { tier5_infantry_efficiency, "tier5_infantry_efficiency_description" },
        { tier5_vehicle_efficiency, "tier5_vehicle_efficiency_description" },
        { tier5_defense_efficiency, "tier5_defense_efficiency_description" },
        { adaptive_circuitry, "adaptive_circuitry_description" },
        { advanced_engines, "advanced_engines_description" },
        { resilient_infantry, "resilient_infantry_description" },
        { advanced_stamina, "advanced_stamina_description" },
    };

    /// <summary>
    /// A caller has to expect null and leave the statistic out, as with hero_speed, which has no
    /// row.
    /// </summary>
    public string? Get(PlayerDisplayStatsType stat) => names.Text(stat);
}
