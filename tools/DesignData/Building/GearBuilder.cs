/*
 * Turns the gear_set and gear tables into item set molds and item molds on the design. Build adds
 * the sets first, then the pieces, and a piece refers to its set by name through a lazy mold. A
 * piece carries a recipe for being made in the armory and a list of levels from 0 to 6, filled by
 * Level from formulas over level and rarity.
 */
namespace Solvane.DesignData.Building;

/// <summary>The hero's gear, which is made in the armory and can be made better there.</summary>
internal static class GearBuilder
{
    private const string Armory = "hero_armory";
    private const int Levels = 6;

    public static void Build(Design design)
    {
        // A set has one row for each number of pieces that unlocks something, all under the set's
        // name, so the rows are grouped before a mold is made.
        foreach (IGrouping<string, DesignRow> set in design.Tables["gear_set"].GroupBy(row => row.Name))
            AddSet(design, set);
        foreach (DesignRow row in design.Tables["gear"])
            AddGear(design, row);
    }

    // Entry N of the bonuses counts while N pieces are worn.
    private static void AddSet(Design design, IGrouping<string, DesignRow> rows) => design.Add<ItemSetMold>(rows.Key, set =>
        set.bonuses = [.. Enumerable.Range(0, rows.Max(row => row.Int("pieces")) + 1)
            .Select(worn => design.Part<ItemSetBonusMold>(null, bonus =>
            {
                // The last matching row in table order wins, so a set's rows must stand in rising
                // order of pieces. With rows for 2 and 4, entries 0 and 1 have no stats, 2 and 3
                // take the first row, and 4 takes the second.
                if (rows.LastOrDefault(row => row.Int("pieces") <= worn) is { } reached)
                    bonus.stats = design.Stats(reached, "gives");
            }))]);

    private static void AddGear(Design design, DesignRow row) => design.Add<ItemMold>(row.Name, gear =>
    {
        gear.category = design.Part<ItemCategoryMold>("category_gear");
        gear.slot = design.Part<SlotMold>(row["slot"]);
        gear.rarity = row.Int("rarity");
        if (row.Has("set"))
            gear.set = new LazyMold<ItemSetMold>(design.Molds, row["set"]);
        gear.item_costs = [design.Part<ItemCostsMold>(null, recipe =>
        {
            recipe.costs = design.Costs(row, "made_of");
            recipe.requirements = [design.Need("structure", Armory, row.Int("armory"))];
        })];
        // A piece is made at level 1. Level 0 stands for what is not made yet, and shows what to expect.
        gear.level = 1;
        gear.levels = [.. Enumerable.Range(0, Levels + 1).Select(level => Level(design, row, level))];
    });

    private static ItemLevelMold Level(Design design, DesignRow row, int level)
    {
        // Level 0 is evaluated as level 1, so the preview shows what the piece will have once it
        // is made.
        double At(string curve) => design.Formulas.Evaluate(curve, ("level", Math.Max(level, 1)), ("rarity", row.Int("rarity")));
        ItemLevelMold made = design.Part<ItemLevelMold>();
        made.attributes = [.. design.Amounts(row, "attributes")
            .Select(one => design.Part<AttributeMold>(one.Name, attribute =>
                attribute.value = (int)Design.Neat(one.Amount * At("gear_strength"))))];
        made.stats = [design.Stat(row["gives"], 0, At("gear_bonus"))];
        // The step to level 1 is paid through the recipe in item_costs, so costs begin at level 2.
        made.costs = level > 1 ? design.Costs(row, "made_of", level) : null;
        return made;
    }
}
