/*
 * Holds the stat tags behind each category of the overview and gives them out with their display
 * type. Table turns tags into records once, when the class is initialised, and takes the record
 * from special where the tag is listed there. Of filters at each enumeration and leaves out tags
 * for which no StatMold is found, so a page can be shorter than its table or empty.
 * FacilityOverviewStatPanel makes a row of each record, in table order, while
 * FacilityOverviewMainPanel only asks whether the knowledge category has any.
 */
using static Solvane.Game.CityPanels.FacilityOverviewStatDisplayType;

namespace Solvane.Game.CityPanels;

/// <summary>What each category of the overview lists, in this order.</summary>
public static class FacilityOverviewStats
{
    /// <summary>Shown in another way than the rest of their category.</summary>
    private static readonly Dictionary<string, FacilityOverviewStat> special = new FacilityOverviewStat[]
    {
        new("drone_recharge_seconds", Time),
        new("hero_xp_loss_modifier", NeutralReverse),
        new("drone_collect_failure_modifier", NeutralReverse),
        new("drone_rescue_failure_modifier", NeutralReverse),
        new("drone_salvage_failure_modifier", NeutralReverse),
    }.ToDictionary(one => one.Tag);

    /// <summary>
    /// Has to stay below special: static fields are initialised from top to bottom, and Table reads
    /// special while this dictionary is being built. Moved above it, Table would meet null and the
    /// class would fail to initialise. A category passed to Of needs an entry here, since the
    /// indexer throws on a missing key, at the call itself and not later during enumeration.
    /// Records written with new, such as march_combat_modifier, do not pass through Table; special
    /// is not consulted for them, and they are of type Default unless told otherwise.
    /// </summary>
    private static readonly Dictionary<OverviewPanelType, FacilityOverviewStat[]> stats = new()
    {
        [OverviewPanelType.combat] =
        [
            .. Table(Default,
                "light_infantry_attack_modifier", "heavy_infantry_attack_modifier", "vehicle_attack_modifier", "air_attack_modifier",
                "mech_infantry_attack_modifier", "prototype_infantry_attack_modifier", "alien_light_infantry_attack_modifier",
                "light_infantry_defense_modifier", "heavy_infantry_defense_modifier", "vehicle_defense_modifier", "air_defense_modifier",
                "mech_infantry_defense_modifier", "prototype_infantry_defense_modifier", "alien_light_infantry_defense_modifier",
                "light_infantry_health_modifier", "heavy_infantry_health_modifier", "vehicle_health_modifier", "air_health_modifier",
                "mech_infantry_health_modifier", "prototype_infantry_health_modifier", "alien_light_infantry_health_modifier",
                "basic_defense_attack_modifier", "advanced_defense_attack_modifier", "experimental_defense_attack_modifier",
                "air_defense_attack_modifier", "basic_defense_defense_modifier", "advanced_defense_defense_modifier",
                "experimental_defense_defense_modifier", "air_defense_defense_modifier", "basic_defense_health_modifier",
                "advanced_defense_health_modifier", "experimental_defense_health_modifier", "air_defense_health_modifier",
                "structure_attack_modifier"),
            new("march_combat_modifier"),
        ],
        [OverviewPanelType.hero] = Table(Default,
            "hero_xp_modifier", "hero_xp_loss_modifier", "hero_city_unit_attack_modifier", "hero_city_unit_defense_modifier",
            "hero_city_unit_health_modifier", "hero_march_unit_attack_modifier", "hero_march_unit_defense_modifier",
            "hero_march_unit_health_modifier", "hero_reward_modifier", "random_reward_modifier"),
        [OverviewPanelType.drone] = Table(Default,
            "drone_mission_tier", "drone_recharge_seconds", "drone_collect_failure_modifier", "drone_rescue_failure_modifier",
            "drone_salvage_failure_modifier", "drone_bonus_reward1_modifier", "drone_bonus_reward2_modifier", "drone_premium_modifier"),
        [OverviewPanelType.efficiency] =
        [
            new("help_request_maximum_helpers"),
            .. Table(Invert,
                "light_infantry_t1_cost_modifier", "heavy_infantry_t1_cost_modifier", "vehicle_t1_cost_modifier", "air_t1_cost_modifier",
                "basic_defense_t1_cost_modifier", "advanced_defense_t1_cost_modifier", "experimental_defense_t1_cost_modifier",
                "air_defense_t1_cost_modifier", "light_infantry_t2_cost_modifier", "heavy_infantry_t2_cost_modifier",
                "vehicle_t2_cost_modifier", "air_t2_cost_modifier", "basic_defense_t2_cost_modifier", "advanced_defense_t2_cost_modifier",
                "experimental_defense_t2_cost_modifier", "air_defense_t2_cost_modifier", "light_infantry_t3_cost_modifier",
                "heavy_infantry_t3_cost_modifier", "vehicle_t3_cost_modifier", "air_t3_cost_modifier", "basic_defense_t3_cost_modifier",
                "advanced_defense_t3_cost_modifier", "experimental_defense_t3_cost_modifier", "air_defense_t3_cost_modifier",
                "light_infantry_t4_cost_modifier", "heavy_infantry_t4_cost_modifier", "vehicle_t4_cost_modifier", "air_t4_cost_modifier",
                "basic_defense_t4_cost_modifier", "advanced_defense_t4_cost_modifier", "experimental_defense_t4_cost_modifier",
                "air_defense_t4_cost_modifier"),
            .. Table(Default,
                "static_tier1_unit_save_modifier", "static_tier2_unit_save_modifier", "static_tier3_unit_save_modifier",
                "static_tier4_unit_save_modifier", "static_tier5_unit_save_modifier"),
        ],
        [OverviewPanelType.productionSpeed] = Table(RemoveBase,
            "research_speed_modifier", "structure_speed_modifier", "light_infantry_produce_speed_modifier",
            "heavy_infantry_produce_speed_modifier", "vehicle_produce_speed_modifier", "air_produce_speed_modifier",
            "mech_infantry_produce_speed_modifier", "mech_vehicle_produce_speed_modifier", "mech_antiair_produce_speed_modifier",
            "mech_antipersonnel_produce_speed_modifier",
            "mech_aircraft_produce_speed_modifier", "prototype_infantry_produce_speed_modifier",
            "prototype_sniper_produce_speed_modifier", "prototype_vehicle_produce_speed_modifier", "prototype_air_produce_speed_modifier",
            "alien_light_infantry_produce_speed_modifier", "alien_heavy_infantry_produce_speed_modifier",
            "alien_vehicle_produce_speed_modifier", "alien_air_vehicle_produce_speed_modifier", "basic_defense_produce_speed_modifier",
            "advanced_defense_produce_speed_modifier", "experimental_defense_produce_speed_modifier", "air_defense_produce_speed_modifier",
            "light_infantry_hospital_speed_modifier", "heavy_infantry_hospital_speed_modifier", "vehicle_hospital_speed_modifier",
            "air_hospital_speed_modifier", "mech_infantry_hospital_speed_modifier", "mech_vehicle_hospital_speed_modifier",
            "mech_antiair_hospital_speed_modifier", "mech_antipersonnel_hospital_speed_modifier", "mech_aircraft_hospital_speed_modifier",
            "prototype_infantry_hospital_speed_modifier", "prototype_sniper_hospital_speed_modifier",
            "prototype_vehicle_hospital_speed_modifier", "prototype_air_hospital_speed_modifier",
            "alien_light_infantry_hospital_speed_modifier", "alien_heavy_infantry_hospital_speed_modifier",
            "alien_vehicle_hospital_speed_modifier", "alien_air_vehicle_hospital_speed_modifier"),
        [OverviewPanelType.knowledge] = Table(Default,
            "operations_research_knowledge", "operations_construction_knowledge", "operations_resource_knowledge",
            "operations_infantry_knowledge", "operations_outpost_knowledge"),
        [OverviewPanelType.deployment] = Table(Default,
            "march_unit_capacity", "march_maximum", "march_speed_modifier", "march_load_modifier", "march_gather_modifier",
            "march_currency_capacity", "march_currency_tax_modifier", "march_stationed_units_limit", "march_rally_speed_modifier",
            "rally_capacity"),
        [OverviewPanelType.world] = Table(Default, "scan_range", "radar_level", "scout_level", "outpost_maximum"),
    };

    /// <summary>The stats of a page that the design documents know.</summary>
    public static IEnumerable<FacilityOverviewStat> Of(OverviewPanelType category) =>
        stats[category].Where(one => MoldManager.Get()?.FindMold<StatMold>(one.Tag) != null);

    /// <summary>
    /// An entry in special wins over the type given here. In the hero table, called with Default,
    /// hero_xp_modifier gets Default but hero_xp_loss_modifier gets NeutralReverse; in the drone
    /// table drone_recharge_seconds gets Time. The type must suit the stat's LockValue, because
    /// GetValue logs an error and writes nothing for RemoveBase on a stat that is not locked, or
    /// for Time on one that is. So a tag that differs from its neighbours belongs in special, which
    /// keeps its place in the list. The order of the tags is kept.
    /// </summary>
    private static FacilityOverviewStat[] Table(FacilityOverviewStatDisplayType type, params string[] tags) =>
        [.. tags.Select(tag => special.GetValueOrDefault(tag) ?? new FacilityOverviewStat(tag, type))];
}
