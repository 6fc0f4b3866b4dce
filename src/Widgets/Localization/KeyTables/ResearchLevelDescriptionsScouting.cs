namespace Solvane.Widgets.Localization;

/// <summary>What a scouting report tells at each level of the scouting research, from 0 on.</summary>
[LanguageKeys]
public static class ResearchLevelDescriptionsScouting
{
    private const string And = "scouting_and";

    private static readonly string[][] levelDescriptions =
    [
        ["scouting_estimate_total_units"],
        [
            "scouting_territory_supply", "scouting_territory_control_value", "scouting_controlling_alliance_tag",
            "scouting_controlling_alliance_name", "scouting_controlling_alliance_uid",
        ],
        ["scouting_currency_at_location", "scouting_currency_to_steal_in_city"],
        ["scouting_accurate_total_units"],
        ["scouting_hero_present", "scouting_hero_portrait", "scouting_hero_name"],
        ["scouting_hero_level"],
        ["scouting_unit_type_breakdown"],
        ["scouting_full_unit_breakdown"],
        ["scouting_player_combat_stats"],
        ["scouting_structures_attack_value"],
        ["scouting_fake_army_negation"],
    ];

    /// <summary>The level's sentence; empty for a level that scouting does not have.</summary>
    public static string GetLevelDescription(int level) =>
        level >= 0 && level < levelDescriptions.Length ? TextSentence.Of(levelDescriptions[level], And) : "";
}
