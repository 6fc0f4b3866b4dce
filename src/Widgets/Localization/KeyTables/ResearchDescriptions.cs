/*
 * Gives a research its text from one shared table, filled in two steps. First come the entries
 * written out, for researches whose key is shared or differs from their name; then AddRest gives
 * the remaining ones their own name plus _description. So offensive_light_infantry_attack_2 needs
 * its entry, because the rule would keep the _2 that the shared key lacks. The defensive unlocks
 * need theirs because their keys have no _description ending, and the claymore one even turns from
 * mine to mines.
 */
using static Solvane.Widgets.Localization.ResearchType;

namespace Solvane.Widgets.Localization;

/// <summary>What a research brings. Its steps and its kin often share one text.</summary>
public sealed class ResearchDescriptions
{
    // Some keys are misspelt, and the language files hold them so.
    private static readonly TextKeys<ResearchType> descriptions = new TextKeys<ResearchType>
    {
        { drone_command_1, "drone_drone_command_1_description" },
        { drone_command_2, "drone_drone_command_2_description" },
        { drone_command_3, "drone_drone_command_3_description" },
        { drone_command_4, "drone_drone_command_4_description" },
        { drone_command_5, "drone_drone_command_5_description" },
        { drone_command_6, "drone_drone_command_6_description" },
        { drone_command_7, "drone_drone_command_7_description" },
        { drone_command_8, "drone_drone_command_8_description" },
        { drone_command_9, "drone_drone_command_9_description" },
        { [drone_power_cell_1, drone_power_cell_2], "drone_power_cell_description" },
        { [drone_scanners_1, drone_scanners_2, drone_scanners_3], "drone_scanners_description" },
        { [drone_weapons_mk1, drone_weapons_mk2, drone_weapons_mk3], "drone_weapons_description" },
        { [drone_support_1, drone_support_2, drone_support_3], "drone_suppport_description" },
        { [drone_advanced_capabilities, drone_experimental_capabilities], "drone_capabilities_description" },
        { defensive_unlock_flame_throwers, "defensive_unlock_flame_throwers" },
        { defensive_unlock_rocket_propelled_grenades, "defensive_unlock_rocket_propelled_grenades" },
        { defensive_unlock_mortar_rounds, "defensive_unlock_mortar_rounds" },
        { defensive_unlock_surface_to_air_missiles, "defensive_unlock_surface_to_air_missiles" },
        { defensive_unlock_thermite_grenades, "defensive_unlock_thermite_grenades" },
        { defensive_unlock_electric_fence, "defensive_unlock_electric_fence" },
        { defensive_unlock_missile_battery, "defensive_unlock_missile_battery" },
        { defensive_unlock_claymore_mine, "defensive_unlock_claymore_mines" },
        { specialized_unlock_prototype_tier_5, "specialized_prototype_tier_5_description" },
        { specialized_unlock_alien_tier_5, "specialized_alien_tier_5_description" },
        { specialized_unlock_mech_tier_5, "specialized_mech_tier_5_description" },
        { specialized_unlock_mech_tier_6, "specialized_mech_tier_6_description" },
        { specialized_unlock_alien_tier_6, "specialized_alien_tier_6_description" },
        { specialized_unlock_prototype_tier_6, "specialized_prototype_tier_6_description" },
        { prototype_training_speed, "prototype_training_description" },
        { mech_training_speed, "mech_training_description" },
        { alien_training_speed, "alien_training_description" },
        { specialized_alien_speed, "alien_speed_description" },
        { specialized_prototype_speed, "prototype_speed_description" },
        { specialized_mech_speed, "mech_speed_description" },
        { offensive_resilent_infantry, "offensive_resilient_infantry_description" },
        { offensive_light_infantry_attack_2, "offensive_light_infantry_attack_description" },
        { offensive_heavy_infantry_attack_2, "offensive_heavy_infantry_attack_description" },
        { offensive_ground_vehicle_attack_2, "offensive_ground_vehicle_attack_description" },
        { offensive_air_vehicle_attack_2, "offensive_air_vehicle_attack_description" },
        { offensive_light_infantry_defense_2, "offensive_light_infantry_defense_description" },
        { offensive_heavy_infantry_defense_2, "offensive_heavy_infantry_defense_description" },
        { offensive_ground_vehicle_defense_2, "offensive_ground_vehicle_defense_description" },
        { offensive_air_vehicle_defense_2, "offensive_air_vehicle_defense_description" },
        { operations_troop_load_2, "operations_troop_load_description" },
        { gathering_speed_2, "operations_gathering_speed_description" },
        { capture_speed, "operations_capture_speed_description" },
    }.AddRest(research => $"{research}_description");

    /// <summary>
    /// Reads written and rule-made keys alike. For drone_scanners_3 the written entry leads to
    /// drone_scanners_description, the text that steps 1 and 2 also show. Since the rule uses the
    /// enum member's name, renaming an unlisted research changes its key, while a listed one keeps
    /// the key in its row. A new research needs a row only when its key is not its name plus
    /// _description; nothing in this class checks that the language files hold the key.
    /// </summary>
    public string? Get(ResearchType research) => descriptions.Text(research);
}
