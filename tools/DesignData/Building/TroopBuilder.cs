/*
 * Builds the molds for races, unit types and units, and the counters that belong to the units.
 * Classes turns a list column of a unit type into its targets. AddUnit takes the tier from the
 * unit's name, evaluates the shared troop curves at that tier and scales the results by the
 * factors in the row. AddCounters goes over the same unit rows once more and names its counters
 * after type and tier, so a new kind of unit brings its counters along.
 */
namespace Solvane.DesignData.Building;

/// <summary>Troops, their classes and races.</summary>
internal static class TroopBuilder
{
    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["race"])
            design.Add<RaceMold>(row.Name, race => race.npc_only = row.Is("npc"));
        foreach (DesignRow row in design.Tables["unit_type"])
        {
            design.Add<UnitTypeMold>(row.Name, type =>
            {
                type.npc_only = row.Is("npc");
                type.bonus = Classes(design, row, "beats");
                type.weakness = Classes(design, row, "fears");
            });
        }
        foreach (DesignRow row in design.Tables["unit"])
            AddUnit(design, row);
        AddCounters(design);
    }

    /// <summary>The tier that stands in the name, as in "tier_2_light_infantry".</summary>
    public static int TierOf(DesignRow row) =>
        row.Name.StartsWith("tier_", StringComparison.Ordinal) && int.TryParse(row.Name.AsSpan(5, 1), out int tier) ? tier
        : throw row.Fault($"{row.Name} does not begin with its tier");

    private static void AddUnit(Design design, DesignRow row)
    {
        int tier = TierOf(row);
        // Evaluates a named formula with this unit's tier as its only variable, so units of one
        // tier differ only by their rows.
        double At(string curve) => design.Formulas.Evaluate(curve, ("tier", tier));
        design.Add<UnitMold>(row.Name, unit =>
        {
            unit.tier = tier;
            unit.unit_type = design.Part<UnitTypeMold>(row["type"]);
            unit.race = design.Part<RaceMold>(row["race"]);
            // An empty power column counts as 1, which leaves the curve's value for the tier
            // unchanged.
            unit.power = Design.Neat(At("troop_power") * row.Real("power", whenEmpty: 1));
            unit.build_cost = (int)Design.Neat(At("troop_seconds"));
            unit.costs = design.Costs(row, "pays", At("troop_cost"));
            // Upkeep is only for units that cost something and can move; with speed 0 or no costs
            // the field is left unset.
            if (unit.costs != null && row.Real("speed") > 0)
                unit.upkeep_costs = [design.Cost(row, design.Currency("food"), tier)];
            unit.requirements = design.Needs(row, "needs");
            double strength = At("troop_strength");
            (string Name, double Value)[] attributes =
            [
                ("attack", row.Real("attack") * strength),
                ("defense", row.Real("defense") * strength),
                ("health", row.Real("health") * strength),
                ("speed", row.Real("speed")),
                ("load", row.Real("load")),
            ];
            // Columns that yield 0 are left out of the list instead of being written as attributes
            // of value 0. Speed and load come straight from the row, while the other three grow
            // with the tier's strength.
            unit.attributes = [.. attributes.Where(one => one.Value > 0)
                .Select(one => design.Part<AttributeMold>(one.Name, attribute => attribute.value = (int)Design.Neat(one.Value)))];
        });
    }

    private static void AddCounters(Design design)
    {
        // Units that share type and tier share their counters, hence Distinct. A unit of type
        // "infantry" and tier 2 leads to "infantry_t2_produced", "infantry_t2_lost" and
        // "infantry_t2_killed". CounterCheck expands its troop names by the same pattern, so both
        // must change together.
        var kinds = design.Tables["unit"].Select(row => $"{row["type"]}_t{TierOf(row)}").Distinct();
        foreach (string counter in kinds.SelectMany(kind => new[] { kind + "_produced", kind + "_lost", kind + "_killed" }))
            design.Add<CounterMold>(counter);
    }

    /// <summary>
    /// Gives null, not an empty array, when the row leaves the column out.
    /// </summary>
    private static TargetUnitTypeMold[]? Classes(Design design, DesignRow row, string column) =>
        row.Has(column) ? [.. row.List(column).Select(one =>
            design.Part<TargetUnitTypeMold>(null, target => target.target_subtype = one))] : null;
}
