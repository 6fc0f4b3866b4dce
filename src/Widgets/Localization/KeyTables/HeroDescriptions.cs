/*
 * Holds two shared tables, one for skill texts and one for rank names, and each lookup reads just
 * one of them. Skills are listed by hand, as the steps of a skill share a text; ranks get their
 * keys from a rule on the enum name. A new skill therefore needs an entry here, while a new rank
 * needs only a matching key in the language files.
 */
using static Solvane.Widgets.Localization.HeroSkillType;

namespace Solvane.Widgets.Localization;

/// <summary>What a hero's skills do, and what a hero's rank is called.</summary>
public sealed class HeroDescriptions
{
    /// <summary>
    /// A list on the left gives each of its skills the same key: food_production_1, 2 and 3 all
    /// lead to heroskill_food_production_description. A new step must join its list, since nothing
    /// here strips the number. The neutronium key breaks the pattern, with tech_neutronium in place
    /// of neutronium_production, so it can't be derived from the skill's name.
    /// </summary>
    private static readonly TextKeys<HeroSkillType> skills = new()
    {
        { [troop_production_1, troop_production_2], "heroskill_troop_production_description" },
        { [food_production_1, food_production_2, food_production_3], "heroskill_food_production_description" },
        { [alloy_production_1, alloy_production_2, alloy_production_3], "heroskill_alloy_production_description" },
        { [oil_production_1, oil_production_2, oil_production_3], "heroskill_oil_production_description" },
        { [tech_production_1, tech_production_2, tech_production_3], "heroskill_tech_production_description" },
        { [neutronium_production_1, neutronium_production_2, neutronium_production_3], "heroskill_tech_neutronium_description" },
        { [construction_1, construction_2], "heroskill_construction_description" },
        { [research_1, research_2], "heroskill_research_description" },
        { [gatherer_1, gatherer_2], "heroskill_gatherer_description" },
        { gathering_loot, "heroskill_gathering_loot_description" },
        { [factory_production_1, factory_production_2], "heroskill_factory_production_description" },
        { [light_infantry_attack_1, light_infantry_attack_2], "heroskill_light_infantry_attack_description" },
        { [heavy_infantry_attack_1, heavy_infantry_attack_2], "heroskill_heavy_infantry_attack_description" },
        { [ground_vehicle_attack_1, ground_vehicle_attack_2], "heroskill_ground_vehicle_attack_description" },
        { [air_vehicle_attack_1, air_vehicle_attack_2], "heroskill_air_vehicle_attack_description" },
        { [infantry_defense_1, infantry_defense_2], "heroskill_infantry_defense_description" },
        { [vehicle_defense_1, vehicle_defense_2], "heroskill_vehicle_defense_description" },
        { [defense_production_1, defense_production_2], "heroskill_defense_production_description" },
        { [defense_effectiveness_1, defense_effectiveness_2], "heroskill_defense_effectiveness_description" },
        { combat_veteran, "heroskill_combat_veteran_description" },
        { determination, "heroskill_determination_description" },
        { [energy_usage_1, energy_usage_2, energy_usage_3], "heroskill_energy_usage_description" },
        { [energy_restoration_1, energy_restoration_2], "heroskill_energy_restoration_description" },
        { [energy_total_1, energy_total_2, energy_total_3], "heroskill_energy_total_description" },
        { [sustained_attack_1, sustained_attack_2], "heroskill_sustained_attack_description" },
        { [speed_1, speed_2], "heroskill_speed_description" },
        { [attack_1, attack_2], "heroskill_attack_description" },
        { [spoils_of_war_1, spoils_of_war_2], "heroskill_spoils_of_war_description" },
        { effortless_victory, "heroskill_effortless_victory_description" },
    };

    /// <summary>
    /// The table starts empty, so the rule makes the key of each rank: hero_ is cut out and _desc
    /// added, and a member named hero_x would give x_desc. Renaming a rank in the enum changes its
    /// key and loses its text unless the language files follow.
    /// </summary>
    private static readonly TextKeys<HeroRankType> ranks =
        new TextKeys<HeroRankType>().AddRest(rank => rank.ToString().Replace("hero_", "") + "_desc");

    public static HeroDescriptions Instance { get; } = new();

    public string? Get(HeroSkillType skill) => skills.Text(skill);

    public string? GetHeroRank(HeroRankType rank) => ranks.Text(rank);
}
