/*
 * Checks the server's configuration against what the game needs from it. Three tables say which
 * values must be numbers above 0, which must name an existing mold of a given type, and which must
 * be lists of a minimum length. Run looks the values up by path and reports each breach to the
 * shared faults. A last check compares a stat with a configured multiplier, so it needs the molds
 * and the configuration together.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Values without which a part of the game is dead: nobody can rally, block, heal in time or earn points in a war.</summary>
internal static class ConfigurationCheck
{
    /// <summary>
    /// Paths have the form section.name with exactly one dot, as Find takes no other.
    /// </summary>
    private static readonly string[] numbers =
    [
        "client.command_response_timeout", "costs.hospital_time_multiplier",
        "game.hero_icons", "game.blocked_player_limit", "game.nap_alliance_limit", "game.cache_limit",
        "game.donations_per_req_core", "game.donations_per_req_uncommon", "game.donations_per_req_rare",
        "game.donations_per_req_epic", "game.donations_per_req_augmented", "game.donations_per_req_eternal",
        "game.donations_per_helper_core", "game.donations_per_helper_uncommon", "game.donations_per_helper_rare",
        "game.donations_per_helper_epic", "game.donations_per_helper_augmented", "game.donations_per_helper_eternal",
        "realm_wars.defeat_invader_defender_units", "realm_wars.gather_defender_currencies", "realm_wars.hunt_defender_locations",
        "realm_wars.destroy_invader", "realm_wars.lock_capturable",
    ];

    /// <summary>
    /// Type is the mold type in which the configured name is looked up, not a part of the path.
    /// </summary>
    private static readonly (string Type, string Value)[] names =
    [
        ("currency", "game.help_currency"), ("currency", "game.alliance_currency"), ("location", "game.mothership_subtype"),
        ("title", "game.mothership_leader_title"), ("reward", "game.city_relocate_reward"), ("reward", "game.mail_list_reward"),
    ];

    /// <summary>
    /// Count is the smallest number of entries that passes; longer lists are fine.
    /// </summary>
    private static readonly (string Value, int Count)[] lists = [("game.rally_seconds", 3), ("combat.hostile_intents", 1)];

    public static void Run(JsonData configuration, MoldManager molds, Faults faults)
    {
        // "game.cache_limit" is read as section "game", then "cache_limit" within it. A path with
        // no dot or with two gives null, and so does a missing section.
        JsonData? Find(string value) => value.Split('.') is [var section, var name] ? configuration[section]?[name] : null;
        foreach (string value in numbers)
            faults.AddUnless(Find(value).GetDouble() > 0, "configuration, " + value, "must be a number above 0");
        foreach ((string type, string value) in names)
            faults.AddUnless(molds.HasMold(type, Find(value).GetString() ?? ""), "configuration, " + value, $"must name a {type}");
        // A missing list has no count, and comparing null with a number is false, so it is
        // reported like one that is too short.
        foreach ((string value, int count) in lists)
            faults.AddUnless(Find(value)?.Items.Count >= count, "configuration, " + value, $"needs {count} entries or more");
        // Equal values pass. A refund of 0.5 against a healing cost of 0.4 would fail, because
        // healing troops and then discarding them would bring a profit. The stat must exist, since
        // its modifier is read directly.
        const string refund = "discard_refund_non_static_units_modifier";
        faults.AddUnless(
            molds.FindMold<StatMold>(refund)!.modifier <= Find("costs.hospital_cost_multiplier").GetDouble(), "stat, " + refund,
            "pays more for troops than healing them has cost");
    }
}
