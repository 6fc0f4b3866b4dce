/*
 * Finds the text for a stat by its name, given as a string. The table starts with entries written
 * out by hand; the static constructor then builds the regular ones by joining a unit class with an
 * attribute or a tier, in both the stat name and the key. Add skips a stat that already has a key,
 * so the hand-written entries win over the built ones. All this happens once, before the first
 * lookup, and later calls only read the table.
 */
namespace Solvane.Widgets.Localization;

/// <summary>What a player's stat means, by the name that documents give it.</summary>
public sealed class StatDescriptions
{
    // Some keys are misspelt or lead to a neighbour's text, and the language files hold them so.
    private static readonly TextKeys<string> descriptions = new()
    {
        { "infantry_productionqueue_capacity", "production_queue_capacity_infantry_stat_description" },
        { "vehicle_productionqueue_capacity", "production_queue_capacity_vehicle_stat_description" },
        { "defense_productionqueue_capacity", "production_queue_capacity_defense_stat_description" },
        { "hospital_productionqueue_capacity", "production_queue_capacity_hospital_stat_description" },
        { "currency3_generate_modifier", "generation_modifier_currency3_stat_description" },
        { "currency4_generate_modifier", "generation_modifier_currency4_stat_description" },
        { "currency5_generate_modifier", "generation_modifier_currency5_stat_description" },
        { "currency6_generate_modifier", "generation_modifier_currency6_stat_description" },
        { "currency7_generate_modifier", "generation_modifier_currency7_stat_description" },
        { "static_tier0_unit_save_modifier", "static_unit_save_modifier_tier0_stat_description" },
        { "static_tier1_unit_save_modifier", "static_unit_save_modifier_tier1_stat_description" },
        { "static_tier2_unit_save_modifier", "static_unit_save_modifier_tier2_stat_description" },
        { "static_tier3_unit_save_modifier", "static_unit_save_modifier_tier3_stat_description" },
        { "static_tier4_unit_save_modifier", "static_unit_save_modifier_tier4_stat_description" },
        { "city_combat_modifier", "combat_modifier_city_stat_description" },
        { "march_combat_modifier", "combat_modifier_march_stat_description" },
        { "outpost_combat_modifier", "combat_modifier_outpost_stat_description" },
        { "city_attacker_attack_modifier", "attack_modifier_city_attacker_stat_description" },
        { "drone_collect_failure_modifier", "drone_failure_modifier_collect_stat_description" },
        { "drone_rescue_failure_modifier", "drone_failure_modifier_rescue_stat_description" },
        { "drone_salvage_failure_modifier", "drone_failure_modifier_salvage_stat_description" },
        { "drone_bonus_reward1_modifier", "drone_bonus_reward_modifier_1_stat_description" },
        { "drone_bonus_reward2_modifier", "drone_bonus_reward_modifier_2_stat_description" },
        { "mission_category1_instant_finish", "instant_mission_finish_category_1_stat_description" },
        { "mission_category2_instant_finish", "instant_mission_finish_category_2_stat_description" },
        { "outpost_maximum", "maximum_outposts_stat_description" },
        { "bonus_static_unit_capacity", "bonus_unit_capacity_static_stat_description" },
        { "bonus_station_unit_capacity", "bonus_unit_capacity_stationed_stat_description" },
        { "bonus_hospital_unit_capacity", "bonus_unit_capacity_hospital_stat_description" },
        { "alliance_rally_limit", "alliance_rally_limit_description" },
        { "rally_capacity", "rally_capacity_description" },
        { "scan_range", "scan_range_description" },
        { "friend_collection_modifier", "friend_collection_modifier_description" },
        { "march_rally_speed_modifier", "rally_speed_modifier_description" },
        { "alien_air_vehicle_defense_modifier", "defense_modifier_air_vehicle_stat_description" },
        { "alien_light_infantry_health_modifier", "health_modifieralien_light_infantry_stat_description" },
        { "alien_heavy_infantry_health_modifier", "health_modifier_heavy_infantry_stat_description" },
    };

    /// <summary>Stats whose key is their own name.</summary>
    private static readonly string[] plainStats =
    [
        "structure_speed_modifier", "research_speed_modifier", "help_request_maximum_helpers", "hero_skill_points", "hero_xp_modifier",
        "hero_xp_loss_modifier", "vip_time_modifier", "vip_point_modifier", "resource_reward_modifier", "radar_level", "scout_level",
        "random_reward_modifier", "hero_reward_modifier", "march_speed_modifier", "march_load_modifier", "march_currency_tax_modifier",
        "march_gather_modifier", "march_contest_modifier", "march_stationed_units_limit", "march_maximum", "march_unit_capacity",
        "march_currency_capacity", "drone_premium_modifier", "drone_mission_tier", "drone_recharge_seconds",
        "hero_city_unit_attack_modifier", "hero_city_unit_defense_modifier", "hero_city_unit_health_modifier",
        "hero_march_unit_attack_modifier", "hero_march_unit_defense_modifier", "hero_march_unit_health_modifier", "unit_speed_modifier",
        "alliance_max_members", "alliance_bonus_cache_modifier", "alliance_cache_xp_modifier",
    ];

    /// <summary>The classes that every player can train; the specialised ones follow.</summary>
    private static readonly string[] regularClasses =
        ["light_infantry", "heavy_infantry", "vehicle", "air", "basic_defense", "advanced_defense", "experimental_defense", "air_defense"];

    /// <summary>
    /// These get attack, defense and health stats only; the loop over production, hospital and cost
    /// stats leaves them out.
    /// </summary>
    private static readonly string[] specializedClasses =
    [
        "prototype_infantry", "prototype_vehicle", "prototype_air", "prototype_sniper", "mech_infantry", "mech_vehicle", "mech_antiair",
        "mech_antipersonnel", "alien_light_infantry", "alien_heavy_infantry", "alien_vehicle", "alien_air_vehicle", "mech_aircraft",
    ];

    /// <summary>
    /// Runs after the static fields above are set, so the exceptions are in the table before the
    /// patterns are added.
    /// </summary>
    static StatDescriptions()
    {
        foreach (var stat in plainStats)
            Add(stat, stat);
        foreach (var unitClass in regularClasses)
        {
            // Stat and key put the class at opposite ends: air_produce_speed_modifier leads to
            // production_speed_modifier_air_vehicle_stat_description. The stat keeps the plain
            // class name, and only the key goes through KeyClass.
            Add(unitClass + "_produce_speed_modifier", "production_speed_modifier_" + KeyClass(unitClass));
            Add(unitClass + "_hospital_speed_modifier", "hospital_speed_modifier_" + KeyClass(unitClass));
            // Tiers run up to and including 4. Only basic_defense has a tier 0, so it gets five
            // cost stats and the other classes four, such as vehicle_t2_cost_modifier with the key
            // cost_modifier_ground_vehicle_tier_2_stat_description.
            for (var tier = unitClass == "basic_defense" ? 0 : 1; tier <= 4; tier++)
                Add($"{unitClass}_t{tier}_cost_modifier", $"cost_modifier_{KeyClass(unitClass)}_tier_{tier}");
        }

        Add("structure_attack_modifier", "attack_modifier_structure");
        // The 21 classes with three attributes make 63 names, of which three alien ones are
        // already written out and keep their own keys: alien_air_vehicle_defense_modifier stays
        // with defense_modifier_air_vehicle_stat_description, where the pattern would have kept
        // alien_ in the key.
        foreach (var unitClass in regularClasses.Concat(specializedClasses))
        {
            foreach (var attribute in (string[])["attack", "defense", "health"])
                Add($"{unitClass}_{attribute}_modifier", $"{attribute}_modifier_{KeyClass(unitClass)}");
        }
    }

    /// <summary>
    /// Asks for the key and not the text, and passes by the error that Get logs, so a caller can
    /// test a stat first.
    /// </summary>
    public bool Knows(string subtype) => descriptions.Key(subtype) != null;

    /// <summary>Null, after an error in the log, for a stat that nobody describes.</summary>
    public string? Get(string subtype)
    {
        // The error does not stop the call: the lookup below still runs, and its null goes back to
        // the caller.
        if (!Knows(subtype))
            LogUtils.LogError($"No stat description [statType={subtype}]");
        return descriptions.Text(subtype);
    }

    /// <summary>
    /// Takes the key without its ending, which it adds itself. Entries in the table above hold the
    /// full key, as some, like rally_capacity_description, lack the _stat part.
    /// </summary>
    private static void Add(string stat, string key)
    {
        // The first key for a stat stays, so a pattern can't replace a hand-written exception, and
        // a repeated name is passed over in silence.
        if (descriptions.Key(stat) == null)
            descriptions.Add(stat, key + "_stat_description");
    }

    /// <summary>
    /// Only the whole name is matched: vehicle becomes ground_vehicle, but prototype_vehicle and
    /// air_defense pass through unchanged. It shapes keys alone, never stat names.
    /// </summary>
    private static string KeyClass(string unitClass) => unitClass switch
    {
        "vehicle" => "ground_vehicle",
        "air" => "air_vehicle",
        _ => unitClass,
    };
}
