/*
 * Translates research types and research categories to and from the subtype strings that stand for
 * them. Two static tables hold the pairs, and the small methods at the end look them up in one
 * direction or the other. The research table mixes hand-written pairs with a naming rule, while
 * the category table is made by rule alone. An unknown subtype throws in both tables, but a
 * research type without a subtype yields null, where a category without one throws.
 */
using static Solvane.Widgets.Localization.ResearchType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    /// <summary>
    /// The listed pairs are those that the closing rule would get wrong; AddRest then covers the
    /// remaining members by removing the underscores from their names. So
    /// operations_research_knowledge becomes "operationsresearchknowledge" without an entry, while
    /// defensive_unlock_razorwire needs one because its subtype lacks "unlock", and the salvaging
    /// steps need theirs to keep the underscore before the number. Renaming an unlisted member
    /// therefore changes its subtype.
    /// </summary>
    internal static readonly SubtypeTable<ResearchType> Researches = new SubtypeTable<ResearchType>(
        OnUnknown.Throw<ResearchType>("Research type [{0}] not mapped to a sub type!"))
    {
        { defensive_unlock_heavyammunition, "defensiveheavyammunition" },
        { defensive_unlock_armorpiercingammunition, "defensivearmorpiercingammunition" },
        { defensive_unlock_highexplosiveammunition, "defensivehighexplosiveammunition" },
        { defensive_unlock_razorwire, "defensiverazorwire" },
        { defensive_unlock_airburstrounds, "defensiveairburstrounds" },
        { defensive_unlock_antivehiclemines, "defensiveantivehiclemines" },
        { defensive_unlock_combatdrone, "defensivecombatdrone" },
        { defensive_unlock_phosporus_ammunition, "defensivephosporusammunition" },
        { defensive_unlock_laser_ammunition, "defensivelaserammunition" },
        { defensive_unlock_high_velocity_ammunition, "defensivehighvelocityammunition" },
        { defensive_unlock_electromagnetic_pulse_ammunition, "defensiveelectromagneticpulseammunition" },
        { defensive_unlock_flame_throwers, "defensiveflamethrowers" },
        { defensive_unlock_rocket_propelled_grenades, "defensiverocketpropelledgrenades" },
        { defensive_unlock_mortar_rounds, "defensivemortarrounds" },
        { defensive_unlock_surface_to_air_missiles, "defensivesurfacetoairmissiles" },
        { defensive_unlock_thermite_grenades, "defensivethermitegrenades" },
        { defensive_unlock_claymore_mine, "defensiveclaymoremines" },
        { defensive_unlock_electric_fence, "defensiveelectricfence" },
        { defensive_unlock_missile_battery, "defensivemissilebattery" },
        { defensive_defense_salvaging_1, "defensivedefensesalvaging_1" },
        { defensive_defense_salvaging_2, "defensivedefensesalvaging_2" },
        { defensive_defense_salvaging_3, "defensivedefensesalvaging_3" },
        { defensive_defense_salvaging_4, "defensivedefensesalvaging_4" },
        { defensive_defense_salvaging_5, "defensivedefensesalvaging_5" },
        { defensive_defense_salvaging_6, "defensivedefensesalvaging_6" },
        { prototype_training_speed, "specializedprototypetrainingspeed" },
        { mech_training_speed, "specializedmechtrainingspeed" },
        { alien_training_speed, "specializedalientrainingspeed" },
        { offensive_resilent_infantry, "offensiveresilientinfantry" },
        { gathering_speed_2, "operationsgatheringspeed2" },
        { capture_speed, "operationscapturespeed" },
    }.AddRest(research => research.ToString().Replace("_", ""));

    /// <summary>The researches that can be switched on for a while, in the order of their window.</summary>
    public static readonly IReadOnlyList<ResearchType> Operations =
    [
        operations_research_knowledge, operations_construction_knowledge, operations_defensive_coordination, operations_resource_knowledge,
        operations_infantry_knowledge, operations_factory_knowledge, operations_offensive_coordination, operations_outpost_knowledge,
    ];

    /// <summary>
    /// The subtype comes from the member's numeric value plus one, so the category with value 0 is
    /// "category1". Reordering the enum would shift the subtypes, while renaming a member would
    /// not.
    /// </summary>
    private static readonly SubtypeTable<ResearchCategoryType> researchCategories = new SubtypeTable<ResearchCategoryType>(
        OnUnknown.Throw<ResearchCategoryType>("Research category{0} not mapped to a type!"),
        OnUnknown.Throw<string>("Research category{0} not mapped to a type!"))
        .AddRest(category => $"category{(int)category + 1}");

    public static ResearchType GetResearchType(string? subtype) => Researches.Get(subtype);

    /// <summary>
    /// Uses Find rather than Get, so a research type without a subtype gives null and the caller
    /// has to handle it.
    /// </summary>
    public static string? GetResearchSubtype(ResearchType researchType) => Researches.Find(researchType);

    public static ResearchCategoryType GetResearchCategoryType(string? subtype) => researchCategories.Get(subtype);

    public static string GetResearchCategorySubtype(ResearchCategoryType categoryType) => researchCategories.Get(categoryType);
}
