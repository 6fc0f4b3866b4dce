/*
 * Builds the production queues, the structures with all their levels, and the two kinds of city,
 * home and outpost. AddSlots is a separate static step, while Build runs the rest. Each structure
 * row goes through AddStructure to Level, which multiplies the row's own factors by curves shared
 * by all structures and then lets Give add the benefits. The headquarters is treated apart: its
 * levels set how many of each structure are allowed, and other structures can require it.
 */
namespace Solvane.DesignData.Building;

/// <summary>Structures with their levels, and the cities that they stand in.</summary>
internal sealed partial class CityBuilder(Design design)
{
    private const string Headquarters = "headquarters";
    private const string OutpostPlot = "slot11";
    private const string Exterior = "slot8";
    private const int HomeLife = 5000;
    private const int OutpostLife = 2500;
    private const int OutpostDemolitionSeconds = 3600;

    public static void AddSlots(Design design)
    {
        // Slots are added by name alone; their quantities are set on the parts that the cities
        // hold.
        foreach (DesignRow row in design.Tables["slot"])
            design.Add<SlotMold>(row.Name);
    }

    public void Build()
    {
        foreach (DesignRow row in design.Tables["production_queue"])
            design.Add<ProductionQueueMold>(row.Name, queue => (queue.collection, queue.help_request_allowed) = (row.Is("waits"), true));
        foreach (DesignRow row in design.Tables["structure"])
        {
            AddStructure(row);
            design.Add<CounterMold>($"built_{row.Name}");
            design.Add<CounterMold>($"{row.Name}_demolished");
        }
        AddCities();
    }

    private void AddCities()
    {
        design.Add<CityMold>("home", city =>
        {
            // The first of the player's cities: outposts are named by the numbers after it.
            city.tag = 1;
            city.life = city.max_life = HomeLife;
            // Plots with a quantity of 0 are left out of the home city.
            city.slots = [.. design.Tables["slot"].Where(row => row.Int("quantity") > 0)
                .Select(row => design.Part<SlotMold>(row.Name, slot => slot.quantity = row.Int("quantity")))];
            city.production_queues = [.. design.Tables["production_queue"].Select(row => design.Part<ProductionQueueMold>(row.Name))];
            // The city starts with the same allowances as a headquarters of level 1.
            city.structure_allowances = Allowances(1);
        });
        design.Add<CityMold>("outpost", city =>
        {
            city.life = city.max_life = OutpostLife;
            city.demolition_time = OutpostDemolitionSeconds;
            city.slots = [design.Part<SlotMold>(OutpostPlot, slot => slot.quantity = 1)];
        });
    }

    private void AddStructure(DesignRow row) => design.Add<StructureMold>(row.Name, structure =>
    {
        structure.slot = design.Part<SlotMold>(row["plot"]);
        structure.target_production_queue = row.Has("queue") ? row["queue"] : null;
        // Only what stands outside may be taken down for good.
        structure.demolish_minimum = row["plot"] == Exterior ? 0 : 1;
        structure.help_request_allowed = true;
        structure.drone = row.Is("drone") ? DroneBuilder.Drone(design) : null;
        // The first entry is the plot before anything stands on it.
        structure.levels = [design.Part<StructureLevelMold>(),
            .. Enumerable.Range(1, row.Int("levels")).Select(level => Level(row, level))];
    });

    private StructureLevelMold Level(DesignRow row, int level)
    {
        StructureLevelMold made = design.Part<StructureLevelMold>();
        // The row holds a factor, the named curve the value for the level: a factor of 2 and a
        // curve value of 300 make 600 before Neat. Power and costs follow the same pattern.
        made.upgrade_cost = (int)Design.Neat(row.Real("time") * design.At("structure_seconds", level));
        made.power = Design.Neat(row.Real("power") * design.At("structure_power", level));
        // Costs may yield null, which counts as an empty list here, so rare costs can stand alone.
        made.costs = [.. design.Costs(row, "pays", row.Real("cost") * design.At("structure_cost", level)) ?? [],
            .. RareCosts(row.Name, level)];
        // Other structures need a headquarters of their own level, but no less than the first
        // entry of "allowed": if that is 5, levels 1 to 5 need 5, and level 7 needs 7. Without
        // that column nothing is required.
        made.requirements = row.Name == Headquarters ? HeadquartersNeeds(level)
            : row.Has("allowed") ? [design.Need("structure", Headquarters, Math.Max(level, int.Parse(row.List("allowed")[0])))]
            : null;
        made.structure_allowances = row.Name == Headquarters ? Allowances(level) : null;
        made.production = Troops(row.Name, level);
        Give(row.Name, made, level);
        return made;
    }

    /// <summary>
    /// Each row asks for a structure at regular steps: from 4 and every 3 apply at levels 4, 7 and
    /// 10, and need it at 3, 6 and 9. The first comparison matters, as level 1 would pass the
    /// remainder test too. "every" must not be 0.
    /// </summary>
    private RequirementMold[]? HeadquartersNeeds(int level) => ListOf(design.Tables["headquarters_needs"]
        .Where(row => level >= row.Int("from") && (level - row.Int("from")) % row.Int("every") == 0)
        .Select(row => design.Need("structure", row.Name, level - 1)));

    /// <summary>
    /// From its starting level on, a rare cost is due at every level, not just at the first.
    /// </summary>
    private IEnumerable<CostMold> RareCosts(string structure, int level) => design.Tables["rare_cost"]
        .Where(row => row.Name == structure && level >= row.Int("from"))
        .Select(row => design.Cost(row, row["item"], Design.Neat(design.At(row["amount"], level))));

    /// <summary>
    /// Each entry of "allowed" is the headquarters level that permits one more: entries 1, 5 and 10
    /// allow two at level 6. Structures not yet allowed are left out rather than listed with 0.
    /// </summary>
    private StructureAllowanceMold[] Allowances(int level) => [.. design.Tables["structure"]
        .Select(row => (row.Name, Count: row.List("allowed").Count(from => int.Parse(from) <= level)))
        .Where(one => one.Count > 0)
        .Select(one => design.Part<StructureAllowanceMold>(null, allowed => (allowed.target_subtype, allowed.quantity) = one))];

    /// <summary>
    /// Lists all units that the structure can make by this level, including those of earlier
    /// levels. The "from" formula is worked out with the unit's tier.
    /// </summary>
    private UnitMold[]? Troops(string structure, int level) => ListOf(design.Tables["unit"]
        .Where(row => row["made"] == structure && design.Formulas.Evaluate(row["from"], ("tier", TroopBuilder.TierOf(row))) <= level)
        .Select(row => design.Part<UnitMold>(row.Name)));

    /// <summary>
    /// Gives null instead of an empty array, so levels without such entries leave the field unset.
    /// </summary>
    private static T[]? ListOf<T>(IEnumerable<T> items) => items.ToArray() is { Length: > 0 } list ? list : null;
}
