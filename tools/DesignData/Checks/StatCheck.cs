/*
 * Builds the names of stats that the rules ask for and tests that each exists with the right base.
 * Some names are fixed lists, others are put together from unit types, races, currencies and
 * queues, so a new document of those kinds can call for new stats. Expect compares a calculated
 * value with 1 or 0, while the counts are tested for their modifier alone.
 */
namespace Solvane.DesignData.Checks;

/// <summary>A missing stat reads 0, so that nothing finishes, stores or marches; a wrong base does the same to everything.</summary>
internal static class StatCheck
{
    /// <summary>
    /// These must begin with 1, together with the speeds and stores that Run adds.
    /// </summary>
    private static readonly string[] factors =
    [
        "structure_speed_modifier", "research_speed_modifier", "carrier_revive_seconds_modifier", "hunt_energy_modifier",
        "unit_upkeep_modifier",
    ];

    /// <summary>
    /// These must begin with 0. A stat put in the wrong one of these two lists is tested against
    /// the wrong base.
    /// </summary>
    private static readonly string[] shares =
    [
        "march_speed_modifier", "march_scout_speed_modifier", "march_delivery_speed_modifier", "march_rally_speed_modifier",
        "march_collect_speed_modifier", "hunt_outgoing_speed_modifier", "hunt_incoming_speed_modifier", "march_load_modifier",
        "march_gather_modifier", "vip_point_modifier", "vip_time_modifier", "hero_xp_modifier", "city_combat_modifier",
        "march_combat_modifier", "outpost_combat_modifier", "capturable_combat_modifier", "rally_combat_modifier",
        "shelter_hospital_produced_units_modifier", "hero_monster_attack_modifier",
    ];

    /// <summary>What helps troops on a march, whatever they are.</summary>
    private static readonly string[] companions = ["carrier", "hero_city_unit", "hero_march_unit"];

    /// <summary>
    /// Joined with each class, race and companion to form a stat name, such as
    /// carrier_attack_modifier.
    /// </summary>
    private static readonly string[] qualities = ["attack", "defense", "health", "speed", "load"];

    /// <summary>
    /// Stats that stand for a number of things. Their modifier must be 1, and their value is left
    /// open.
    /// </summary>
    private static readonly string[] counts =
    [
        "builders", "researchers", "march_maximum", "march_unit_capacity", "march_currency_capacity", "march_stationed_units_limit",
        "march_carrier_active_stats", "outpost_maximum", "alliance_rally_limit", "collect_maximum_level", "hunt_maximum_level",
        "hero_hunting_chain", "hero_max_energy", "hero_energy_regen", "drone_recharge_seconds", "drone_mission_tier",
        "friend_daily_collects", "bonus_station_unit_capacity", "bonus_hospital_unit_capacity", "bonus_shelter_unit_capacity",
        "bonus_static_unit_capacity", "help_request_maximum_helpers", "rally_capacity", "scan_range", "alliance_max_members",
    ];

    public static void Run(MoldManager molds, Faults faults)
    {
        // Types used by NPCs alone ask for no stats here, neither for production and healing nor
        // for marches.
        UnitTypeMold[] trained = [.. (molds.GetMolds<UnitTypeMold>() ?? []).Where(type => !type.npc_only)];
        CurrencyMold[] stored = [.. (molds.GetMolds<CurrencyMold>() ?? []).Where(currency => currency.req_storage)];
        IEnumerable<string> speeds = trained.SelectMany(type =>
            new[] { $"{type.subtype}_produce_speed_modifier", $"{type.subtype}_hospital_speed_modifier" });
        // Three names for each currency that requires storage: one called x asks for
        // structure_x_storage_modifier and the same with protected and limit.
        IEnumerable<string> stores = stored.SelectMany(currency =>
            new[] { "storage", "protected", "limit" }.Select(what => $"structure_{currency.subtype}_{what}_modifier"));
        Expect(molds, factors.Concat(speeds).Concat(stores), 1, faults);
        // What is made grows by its share, so the share begins with nothing.
        Expect(molds, shares.Concat(stored.Select(currency => currency.subtype + "_generate_modifier")), 0, faults);
        // Takes class and race of each unit that has a trained class and a speed of its own. A
        // unit without a race gives its class alone, since OfType drops the null.
        IEnumerable<string> marching = (molds.GetMolds<UnitMold>() ?? [])
            .Where(unit => trained.Any(type => type.subtype == unit.unit_type?.subtype) && unit.attributes.GetMold("speed") != null)
            .SelectMany(unit => new[] { unit.unit_type!.subtype, unit.race?.subtype })
            .OfType<string>();
        // Many units share a class or race, so Distinct comes before the names are multiplied.
        // Each name left asks for five stats; the three companions alone make 15.
        Expect(molds, marching.Concat(companions).Distinct()
            .SelectMany(who => qualities.Select(what => $"{who}_{what}_modifier")), 0, faults);
        // Each production queue adds a capacity stat of its own to the fixed list. A missing stat
        // has no modifier and fails like a wrong one.
        foreach (string count in counts.Concat((molds.GetMolds<ProductionQueueMold>() ?? []).Select(queue =>
            queue.subtype + "_productionqueue_capacity")))
            faults.AddUnless(molds.FindMold<StatMold>(count)?.modifier == 1, $"stat, {count}",
                "a number of things needs its stat, with modifier 1");
    }

    /// <summary>
    /// Tests each name for the exact value, without tolerance.
    /// </summary>
    private static void Expect(MoldManager molds, IEnumerable<string> stats, double value, Faults faults)
    {
        foreach (string subtype in stats)
        {
            // Null means that the stat is missing, which is kept apart from a value of 0. So a
            // missing stat is reported even where 0 is expected.
            double? found = molds.FindMold<StatMold>(subtype)?.CalculateValue();
            faults.AddUnless(found == value, $"stat, {subtype}", found == null ? "rules ask for it, and it is missing"
                : $"must begin with {value}, not {found}");
        }
    }
}
