/*
 * Shortens lists of bonuses and turns bonuses into display text. ConcatenateStats copies the stats
 * and passes the copy through each entry of groups in order, so a later group sees what the
 * earlier ones left. A merged stat is marked by the subtype SharedBuffUtils.Merged, and
 * GetStatName uses that mark to choose between the client's texts and the server's. GetEffects and
 * GetEffect skip the merging and write one text for each bonus of a landmark.
 */
namespace Solvane.Widgets;

/// <summary>Keeps lists of bonuses short: related ones that all give the same become one line.</summary>
public static class BuffUtils
{
    /// <summary>
    /// Leaves out mech_aircraft on purpose of the groups below: those that cover it add it
    /// themselves, while the tier 4 cost group does without it. Adding it here would change that
    /// group and list it twice in specialists.
    /// </summary>
    private static readonly string[] mechs = ["mech_infantry", "mech_vehicle", "mech_antiair", "mech_antipersonnel"];
    private static readonly string[] prototypes = ["prototype_infantry", "prototype_vehicle", "prototype_air", "prototype_sniper"];
    private static readonly string[] aliens = ["alien_light_infantry", "alien_heavy_infantry", "alien_vehicle", "alien_air_vehicle"];
    /// <summary>
    /// Static fields are initialised from top to bottom, so this must stay below the arrays that it
    /// spreads, and groups below them all; a spread of an array that is still null throws.
    /// </summary>
    private static readonly string[] specialists = [.. mechs, "mech_aircraft", .. prototypes, .. aliens];
    private static readonly string[] troops = ["light_infantry", "heavy_infantry", "vehicle", "air", .. specialists];
    private static readonly string[] defenses = ["basic_defense", "advanced_defense", "experimental_defense", "air_defense"];

    // Wide groups come first, so that narrow ones merge only what is left.
    private static readonly StatGroups groups =
    [
        ("ui_dummy_buff_unit_attack_name", Each(troops, "_attack_modifier")),
        ("ui_dummy_buff_unit_defense_name", Each(troops, "_defense_modifier")),
        ("ui_dummy_buff_unit_health_name", Each(troops, "_health_modifier")),
        ("ui_dummy_buff_healing_speed_name", Each(troops, "_hospital_speed_modifier")),
        ("ui_dummy_buff_currency_generation_name",
            Each(["currency3", "currency4", "currency5", "currency6", "currency7"], "_generate_modifier")),
        ("ui_dummy_buff_unit_defense_production_speed_name", Each([.. defenses, .. troops], "_produce_speed_modifier")),
        ("ui_dummy_buff_unit_production_speed_name", Each(troops, "_produce_speed_modifier")),
        ("ui_dummy_buff_infantry_healing_speed_name", Each(["light_infantry", "heavy_infantry"], "_hospital_speed_modifier")),
        ("ui_dummy_buff_specialized_healing_speed_name", Each(specialists, "_hospital_speed_modifier")),
        ("ui_dummy_buff_vehicle_healing_speed_name", Each(["vehicle", "air"], "_hospital_speed_modifier")),
        ("ui_dummy_buff_defense_salvage_name", [.. Enumerable.Range(0, 7).Select(tier => $"static_tier{tier}_unit_save_modifier")]),
        ("ui_dummy_buff_hunting_speed_name", ["hunt_outgoing_speed_modifier", "hunt_incoming_speed_modifier"]),
        ("ui_dummy_buff_drone_mission_success_name", Each(["drone_collect", "drone_rescue", "drone_salvage"], "_failure_modifier")),
        ("ui_dummy_buff_mech_unit_attack_name", Each([.. mechs, "mech_aircraft"], "_attack_modifier")),
        ("ui_dummy_buff_prototype_unit_attack_name", Each(prototypes, "_attack_modifier")),
        ("ui_dummy_buff_alien_unit_attack_name", Each(aliens, "_attack_modifier")),
        ("ui_dummy_buff_mech_unit_defense_name", Each([.. mechs, "mech_aircraft"], "_defense_modifier")),
        ("ui_dummy_buff_prototype_unit_defense_name", Each(prototypes, "_defense_modifier")),
        ("ui_dummy_buff_alien_unit_defense_name", Each(aliens, "_defense_modifier")),
        ("ui_dummy_buff_mech_tier_4_cost_name", Each(mechs, "_t4_cost_modifier")),
        ("ui_dummy_buff_prototype_tier_4_cost_name", Each(prototypes, "_t4_cost_modifier")),
        ("ui_dummy_buff_alien_tier_4_cost_name", Each(aliens, "_t4_cost_modifier")),
        ("ui_dummy_buff_vehicle_air_health_name", Each(["vehicle", "air"], "_health_modifier")),
        ("ui_dummy_buff_vehicle_air_speed_name", Each(["vehicle", "air"], "_speed_modifier")),
        ("ui_dummy_buff_light_infantry_health_name", Each(["light_infantry", "heavy_infantry"], "_health_modifier")),
        ("ui_dummy_buff_light_infantry_speed_name", Each(["light_infantry", "heavy_infantry"], "_speed_modifier")),
    ];

    /// <summary>The same list with fewer lines; a merged one is named by a key of the client's texts.</summary>
    public static List<Stat> ConcatenateStats(IReadOnlyList<Stat>? stats)
    {
        // The merging changes its list in place, so it works on a copy and the caller's list stays
        // as it was; null gives an empty list.
        List<Stat> lines = [.. stats ?? []];
        foreach (var (nameKey, merged) in groups)
            SharedBuffUtils.ConcatenateSpecificStat(nameKey, merged, lines);
        return lines;
    }

    /// <summary>In the player's language; a merged stat has a name of the client's.</summary>
    public static string GetStatName(Stat stat) =>
        stat.subtype == SharedBuffUtils.Merged
            ? LanguageContext.GetText(stat.Name)
            : LanguageContext.GetServerLanguageEntry(stat.Name) ?? "";

    /// <summary>
    /// Knows only the server's names, so a merged stat needs the overload that takes a Stat; a
    /// subtype without an entry gives an empty text.
    /// </summary>
    public static string GetStatName(string subtype) =>
        LanguageContext.GetServerLanguageEntry(LanguageUtils.DocumentNameKey("stat", subtype)) ?? "";

    /// <summary>What a landmark does for its holders, a text for each bonus.</summary>
    public static IEnumerable<string> GetEffects(Location? landmark) => (landmark?.activateBuffs ?? []).Select(GetEffect);

    /// <summary>
    /// The name comes from the server's texts by the buff's subtype; when there is none, the
    /// percentage is still shown, with an empty name.
    /// </summary>
    public static string GetEffect(Buff buff) =>
        TextUtils.Bonus(FormatUtils.DisplayModifierAsSignedPercentage(buff.Modifier, 1), GetStatName(buff.subtype));

    /// <summary>
    /// Builds full stat subtypes by appending the ending to each kind: "vehicle" and "air" with
    /// "_speed_modifier" give "vehicle_speed_modifier" and "air_speed_modifier". The ending must
    /// bring its own underscore.
    /// </summary>
    private static string[] Each(string[] kinds, string stat) => [.. kinds.Select(kind => kind + stat)];

    /// <summary>
    /// Deriving from List lets groups be written as a collection expression of tuples, while
    /// ITextKeys gives out the name keys of the same table, so a new group's key is included
    /// without a second list.
    /// </summary>
    private sealed class StatGroups : List<(string NameKey, string[] Stats)>, ITextKeys
    {
        public IEnumerable<string> LanguageKeys => this.Select(group => group.NameKey);
    }
}
