/*
 * Checks the descriptions of crafting components and core upgrades against the game's design data.
 * The test first collects from the costs of gear, structures and supply shops what an item is
 * spent on, then reads rarity and use out of its description and compares both. Mismatches are
 * gathered and reported together, so one run shows them all.
 */
using System.Text.RegularExpressions;

namespace Solvane.Game.Tests.Items;

/// <summary>What gear and late upgrades are made of is what its description says.</summary>
public sealed partial class ComponentTests : IDisposable
{
    /// <summary>
    /// The place of a word is its rarity number, so the order matters: "epic" is 3. A word that is
    /// not listed gives -1 and so fits no rarity from 0 up.
    /// </summary>
    private static readonly string[] grades = ["common", "uncommon", "rare", "epic", "augmented", "prototype"];
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_component_is_as_rare_as_it_is_called_and_goes_where_it_says()
    {
        var uses = new Dictionary<string, HashSet<string>>();
        foreach (ItemMold gear in Molds<ItemMold>().Where(one => one.subtype.StartsWith("gear_", StringComparison.Ordinal)))
            Use(gear.item_costs!.SelectMany(one => one.costs ?? []),
                gear.subtype.Contains("_gun", StringComparison.Ordinal) ? "weapons" : "armor");
        foreach (StructureMold structure in Molds<StructureMold>())
            Use(structure.levels!.SelectMany(one => one.costs ?? []), "upgrade");
        foreach (SupplyShopMold shop in Molds<SupplyShopMold>())
            Use(shop.currencies!.Select(one => new CostMold { target_subtype = one.target_subtype }), "exchange");

        List<string> problems = [];
        foreach (ItemMold item in Molds<ItemMold>()
            .Where(one => one.category?.subtype is "category_craftingcomponents" or "category_coreupgrades"))
        {
            if (!uses.TryGetValue(item.subtype, out HashSet<string>? found))
                problems.Add($"{item.subtype} is of no use");
            string text = new ItemDescriptions().Get(EnumUtils.GetItemTypeFromSubtype(item.subtype)) ?? "";
            // A text that does not follow the pattern is passed over. "An epic component for
            // weapons" needs rarity 3 and no use besides weapons, while "gear" is held to the
            // rarity alone.
            if (Component().Match(text) is { Success: true } told && (Array.IndexOf(grades, told.Groups[1].Value) != item.rarity
                || (told.Groups[2].Value != "gear" && found?.All(one => one == told.Groups[2].Value) != true)))
                problems.Add($"{item.subtype} of rarity {item.rarity} for {string.Join(", ", found ?? [])} is called {told}");
        }

        Assert.True(problems.Count == 0, string.Join('\n', problems));

        void Use(IEnumerable<CostMold> costs, string where)
        {
            // OfType drops costs that name no item. TryAdd keeps the set of an item that was met
            // before, so uses from several sources add up.
            foreach (string name in costs.Select(one => one.target_subtype).OfType<string>())
                uses.TryAdd(name, []);
            foreach (string name in costs.Select(one => one.target_subtype).OfType<string>())
                uses[name].Add(where);
        }
    }

    private static List<T> Molds<T>()
        where T : JsonGameMold, new() => MoldManager.Get()!.GetMolds<T>()!;

    /// <summary>
    /// The second group ends at the first character that is neither a small letter nor a space,
    /// such as a full stop.
    /// </summary>
    [GeneratedRegex("^An? ([a-z]+) component for ([a-z ]+)")]
    private static partial Regex Component();
}
