/*
 * Gives the text that names a whole class of specialists for one of its stats. Find looks the stat
 * up in a fixed table, so a stat gets such a name only through an entry there.
 */
namespace Solvane.Game.CityPanels;

/// <summary>The names of stats that stand for a whole class of specialists.</summary>
[LanguageKeys]
public static class SpecialistNames
{
    /// <summary>
    /// Each class has three entries, for attack, defense and health:
    /// "mech_infantry_attack_modifier" leads to the text under
    /// "specialized_unit_research_mech_attack".
    /// </summary>
    private static readonly TextKeys<string> names = new()
    {
        { "mech_infantry_attack_modifier", "specialized_unit_research_mech_attack" },
        { "mech_infantry_defense_modifier", "specialized_unit_research_mech_defense" },
        { "mech_infantry_health_modifier", "specialized_unit_research_mech_health" },
        { "prototype_infantry_attack_modifier", "specialized_unit_research_prototype_attack" },
        { "prototype_infantry_defense_modifier", "specialized_unit_research_prototype_defense" },
        { "prototype_infantry_health_modifier", "specialized_unit_research_prototype_health" },
        { "alien_light_infantry_attack_modifier", "specialized_unit_research_alien_attack" },
        { "alien_light_infantry_defense_modifier", "specialized_unit_research_alien_defense" },
        { "alien_light_infantry_health_modifier", "specialized_unit_research_alien_health" },
    };

    /// <summary>Null for a stat that stands for itself.</summary>
    public static string? Find(string stat) => names.Text(stat);
}
