namespace Solvane.DesignData.Building;

/// <summary>Structures with their levels, and the cities that they stand in.</summary>
internal sealed class CityBuilder(Design design)
{
    private const string Headquarters = "headquarters";
    private const int HomeLife = 5000;
    private const int OutpostLife = 2500;

    private readonly ILookup<string, DesignRow> gifts = design.Tables["gives"].ToLookup(row => row.Name);

    public void Build()
    {
        foreach (DesignRow row in design.Tables["plot"])
            design.Add<SlotMold>(row.Name);
        foreach (DesignRow row in design.Tables["production_queue"])
            design.Add<ProductionQueueMold>(row.Name, queue => queue.collection = row.Is("waits"));
        foreach (DesignRow row in design.Tables["structure"])
            AddStructure(row);
        design.Add<CityMold>("home", city =>
        {
            city.life = city.max_life = HomeLife;
            city.slots = [.. design.Tables["plot"].Where(row => row.Int("quantity") > 0)
                .Select(row => design.Part<SlotMold>(row.Name, slot => slot.quantity = row.Int("quantity")))];
            city.production_queues = [.. design.Tables["production_queue"].Select(row => design.Part<ProductionQueueMold>(row.Name))];
            city.structure_allowances = Allowances(1);
        });
        design.Add<CityMold>("outpost", city =>
        {
            city.life = city.max_life = OutpostLife;
            city.slots = [design.Part<SlotMold>("slot11", slot => slot.quantity = 1)];
        });
    }

    private void AddStructure(DesignRow row) => design.Add<StructureMold>(row.Name, structure =>
    {
        structure.slot = design.Part<SlotMold>(row["plot"]);
        structure.target_production_queue = row.Has("queue") ? row["queue"] : null;
        structure.demolish_minimum = row["plot"] == "slot8" ? 0 : 1;
        structure.help_request_allowed = true;
        // The first entry is the plot before anything stands on it.
        structure.levels = [design.Part<StructureLevelMold>(), .. Enumerable.Range(1, row.Int("levels")).Select(level => Level(row, level))];
    });

    private StructureLevelMold Level(DesignRow row, int level)
    {
        bool isHeadquarters = row.Name == Headquarters;
        var made = design.Part<StructureLevelMold>();
        made.upgrade_cost = (int)Design.Neat(row.Real("time") * At("structure_seconds", level));
        made.power = Design.Neat(row.Real("power") * At("structure_power", level));
        made.costs = design.Costs(row, "pays", row.Real("cost") * At("structure_cost", level));
        if (!isHeadquarters && row.Has("allowed"))
            made.requirements = [design.Need("structure", Headquarters, Math.Max(level, int.Parse(row.List("allowed")[0])))];
        if (isHeadquarters)
            made.structure_allowances = Allowances(level);
        Give(row.Name, made, level);
        made.production = Troops(row.Name, level);
        return made;
    }

    private void Give(string structure, StructureLevelMold made, int level)
    {
        var generate = new List<CurrencyMold>();
        var limit = new List<CurrencyMold>();
        var storage = new List<CurrencyMold>();
        var protection = new List<CurrencyMold>();
        var stats = new List<StatMold>();
        foreach (DesignRow gift in gifts[structure])
        {
            string[] what = gift["what"].Split(' ', 2);
            double amount = At(gift["amount"], level);
            List<CurrencyMold>? goods = what[0] switch
            {
                "generate" => generate,
                "limit" => limit,
                "storage" => storage,
                "protection" => protection,
                _ => null,
            };
            if (goods != null)
            {
                goods.AddRange(what[1].Split(", ").Select(word =>
                    design.Part<CurrencyMold>(design.Currency(word), currency => currency.quantity = Math.Max(1, Design.Neat(amount)))));
            }
            else if (what[0] is "stat" or "bonus")
            {
                if (amount != 0)
                    stats.Add(Stat(design, what[1], what[0] == "stat" ? Design.Neat(amount) : 0, what[0] == "bonus" ? Math.Round(amount, 4) : 0));
            }
            else
            {
                GiveRoom(gift, what[0], made, (int)Design.Neat(amount));
            }
        }
        made.generate = ListOf(generate);
        made.limit = ListOf(limit);
        made.storage = ListOf(storage);
        made.protection = ListOf(protection);
        made.stats = ListOf(stats);
    }

    /// <summary>What one source adds to a stat.</summary>
    internal static StatMold Stat(Design design, string subtype, double value, double modifier) =>
        design.Part<StatMold>(subtype, stat => (stat.value, stat.modifier) = (value, modifier));

    private void GiveRoom(DesignRow gift, string what, StructureLevelMold made, int amount)
    {
        switch (what)
        {
            case "unit_capacity": made.unit_capacity = amount; break;
            case "production_capacity": made.production_capacity = amount; break;
            case "static_unit_capacity": made.static_unit_capacity = amount; break;
            case "attack": made.attributes = [design.Part<AttributeMold>("attack", one => one.value = amount)]; break;
            default: throw gift.Fault($"no structure gives \"{what}\"");
        }
    }

    private StructureAllowanceMold[] Allowances(int level) => [.. design.Tables["structure"]
        .Select(row => (row.Name, Count: row.List("allowed").Count(from => int.Parse(from) <= level)))
        .Where(one => one.Count > 0)
        .Select(one => design.Part<StructureAllowanceMold>(null, allowed => (allowed.target_subtype, allowed.quantity) = (one.Name, one.Count)))];

    private UnitMold[]? Troops(string structure, int level) => ListOf(design.Tables["unit"]
        .Where(row => row["made"] == structure && design.Formulas.Evaluate(row["from"], ("tier", TroopBuilder.TierOf(row))) <= level)
        .Select(row => design.Part<UnitMold>(row.Name))
        .ToList());

    private double At(string formula, int level) => design.Formulas.Evaluate(formula, ("level", level));

    private static T[]? ListOf<T>(List<T> list) => list.Count == 0 ? null : [.. list];
}
