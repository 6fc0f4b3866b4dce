/*
 * Compares three sets of counter names: those the game raises, those that objectives wait for, and
 * those that have a mold. The raised names are patterns, which Expand fills with the words that
 * Words draws from the molds, so new troops, structures or currencies widen the check by
 * themselves. Run then reports names from the first two sets that lack a mold, and objectives that
 * wait for a counter outside the first set.
 */
namespace Solvane.DesignData.Checks;

/// <summary>A counter without a document counts nothing, whoever raises it.</summary>
internal static class CounterCheck
{
    // A word in angle brackets stands for each subtype that Words gives for it.
    private static readonly string[] raised =
    [
        "dailies", "consecutive_vip_points", "regular_period_rewards", "epic_period_rewards", "visited_realm",
        "alliances_joined", "alliance_members_helped", "alliance_items_donated", "territory_contested", "alliance_territory_contested",
        "hero_levelups", "hero_xp_earned", "items_upgraded", "items_<item_category>_bought",
        "carriers_upgraded", "carriers_defeated", "carriers_rewarded",
        "objectives_collected", "daily_trials_claimed", "battle_pass_tiers_collected", "drone_missions_collected",
        "missions_<mission_category>_collected", "missions_<mission_rarity>_collected", "challenge_earn_<tier>_tier",
        "built_<structure>", "<structure>_demolished",
        "upgraded_harvest_outposts", "upgraded_strategic_outposts", "destroyed_harvest_outposts", "destroyed_strategic_outposts",
        "units_produced", "static_units_produced", "<troop>_produced", "<troop>_lost", "<troop>_killed",
        "units_killed", "units_power_killed",
        "npc_combat_victories", "npc_combat_losses", "npc_combat_draws",
        "player_combat_victories", "player_combat_losses", "player_combat_draws", "rally_contribution",
        "currency_gathered", "<currency>_gathered", "<currency>_generated", "<currency>_rewarded",
        "collected_locations", "assault_locations", "hunt_locations", "hunt_locations_level<level>",
        "hunt_locations_attacks", "hunt_locations_attacks_level<level>",
        "defeated_locations", "defeated_locations_level<level>", "defeated_locations_<race>",
        "node_<territory_node>_level",
    ];

    public static void Run(MoldManager molds, Faults faults)
    {
        // Expanded into an array once, because both checks below use the names.
        string[] counted = [.. raised.SelectMany(name => Expand(molds, name))];
        // Collects the targets of counter requirements over all levels of all objectives; levels
        // or requirements that are null count as none.
        IEnumerable<string> required = All<ObjectiveMold>(molds).SelectMany(one => one.levels ?? [])
            .SelectMany(level => level.requirements ?? [])
            .Where(need => need.subtype == "counter")
            .Select(need => need.target_subtype ?? "");
        // Distinct keeps a counter that is both raised and required, or expanded twice, from being
        // reported twice.
        foreach (string counter in counted.Concat(required).Distinct())
            faults.AddUnless(molds.HasMold<CounterMold>(counter), $"counter, {counter}", "progress would be lost without it");
        // A separate question from the one above: a required counter can have a mold and still
        // fail here. One that has no mold and is not raised gets both faults.
        foreach (string counter in required.Except(counted))
            faults.Add($"counter, {counter}", "nothing in the game raises it, so nobody reaches an objective that waits for it");
    }

    /// <summary>
    /// Replaces the first word in brackets only, so a name may hold one at most. In
    /// "built_&lt;structure&gt;" the brackets stand at 6 and 16, and with the subtype
    /// "headquarters" it becomes "built_headquarters". A name without brackets comes back
    /// unchanged.
    /// </summary>
    private static IEnumerable<string> Expand(MoldManager molds, string name)
    {
        int start = name.IndexOf('<');
        if (start < 0)
            return [name];
        int end = name.IndexOf('>');
        return Words(molds, name[(start + 1)..end]).Select(word => name[..start] + word + name[(end + 1)..]);
    }

    /// <summary>
    /// Four kinds need words worked out from fields; any other kind is taken as a mold type and
    /// gives its subtypes. For "tier" the word is what follows the last underscore, so
    /// "bracket_1_gold" gives "gold". A kind without molds gives no words, so its pattern asks for
    /// no counters. Words may repeat, as when several locations share a level; Run removes the
    /// duplicates.
    /// </summary>
    private static IEnumerable<string> Words(MoldManager molds, string kind) => kind switch
    {
        "troop" => All<UnitMold>(molds).Select(unit => $"{unit.unit_type?.subtype}_t{unit.tier}"),
        "tier" => All<ChallengeMold>(molds).SelectMany(one => one.brackets ?? []).SelectMany(bracket => bracket.tiers ?? [])
            .Select(tier => tier.subtype[(tier.subtype.LastIndexOf('_') + 1)..]),
        "level" => All<LocationMold>(molds).Where(one => one.level > 0).Select(one => $"{one.level}"),
        "race" => All<LocationMold>(molds).Select(one => one.race?.subtype).OfType<string>(),
        _ => (molds.GetMolds(kind) ?? []).Select(one => one.subtype),
    };

    /// <summary>
    /// Turns the null of a type without molds into an empty sequence, so that the queries above
    /// need no check of their own.
    /// </summary>
    private static IEnumerable<T> All<T>(MoldManager molds)
        where T : JsonGameMold => molds.GetMolds<T>() ?? [];
}
