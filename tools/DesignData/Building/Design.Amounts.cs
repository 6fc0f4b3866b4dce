/*
 * Reads cells that list goods, costs and requirements, and makes from them the parts that other
 * documents hold. Amounts splits a cell into names and numbers, KindOf tells which table a name
 * belongs to, and Costs, Reward and Need choose the part by that kind. Both lookups, words and
 * kinds, are filled in the constructor from the tables, so names can be resolved before their
 * documents are added.
 */
using System.Globalization;

namespace Solvane.DesignData.Building;

/// <content>Cells that name goods: "500 food, 2 boost_1h, 100 hero_xp".</content>
public sealed partial class Design
{
    /// <summary>
    /// From a currency's word to its subtype. A name that is not in here passes through Currency
    /// unchanged, as items and units do.
    /// </summary>
    private readonly Dictionary<string, string> words = [];

    /// <summary>The subtype of a currency that the tables call by its word.</summary>
    public string Currency(string word) => words.GetValueOrDefault(word, word);

    /// <summary>The amounts of a cell, each times the factor, in the cell's order.</summary>
    public IEnumerable<(string Name, double Amount)> Amounts(DesignRow row, string column)
    {
        // This is an iterator, so a bad cell raises its fault only when the result is walked
        // through.
        foreach (string one in row.List(column))
        {
            // Splits at the first space only: "2 boost_1h" gives 2 and "boost_1h".
            string[] parts = one.Split(' ', 2);
            if (parts.Length != 2 || !double.TryParse(parts[0], NumberStyles.Float, CultureInfo.InvariantCulture, out double amount))
                throw row.Fault($"\"{one}\" under {column} is no amount, such as \"500 food\"");
            yield return (Currency(parts[1]), amount);
        }
    }

    /// <summary>
    /// The factor is applied before rounding by Neat, and what rounds to 0 is dropped: "500 food"
    /// times 2.468 is 1234 and costs 1230, while "1 food" times 0.25 costs nothing. Null when no
    /// cost is left.
    /// </summary>
    public CostMold[]? Costs(DesignRow row, string column, double factor = 1)
    {
        CostMold[] costs = [.. Amounts(row, column)
            .Select(one => (one.Name, Amount: Neat(one.Amount * factor)))
            .Where(one => one.Amount > 0)
            .Select(one => Cost(row, one.Name, one.Amount))];
        return costs.Length == 0 ? null : costs;
    }

    /// <summary>
    /// Takes the amount as it is, without Neat, for prices that must stay exact.
    /// </summary>
    public CostMold Cost(DesignRow row, string name, long amount) =>
        Part<CostMold>(KindOf(row, name), cost => (cost.target_subtype, cost.quantity) = (name, amount));

    /// <summary>What must be there: "headquarters 3, 2 barracks 5, offensivescouting 1".</summary>
    public RequirementMold[]? Needs(DesignRow row, string column)
    {
        RequirementMold[] needs = [.. row.List(column).Select(one => Need(row, one))];
        return needs.Length == 0 ? null : needs;
    }

    public RequirementMold Need(string kind, string target, int level, int quantity = 0) =>
        Part<RequirementMold>(kind, need => (need.target_subtype, need.level, need.quantity) = (target, level, quantity));

    /// <summary>Goods and gains; null for an empty cell.</summary>
    public RewardMold? Reward(DesignRow row, string column, double factor = 1) =>
        row.Has(column) ? Reward(row, Amounts(row, column).Select(one => (one.Name, one.Amount * factor))) : null;

    /// <summary>One of several rewards, drawn by chance.</summary>
    public RandomRewardMold Chance(string subtype, double chance, RewardMold reward)
    {
        // The template is added first because Part then clones it by subtype. Add refuses a
        // subtype that exists, so each caller needs a name of its own.
        Add<RandomRewardMold>(subtype, one =>
        {
            one.chance = Math.Round(chance, 4);
            one.min_quantity = one.max_quantity = 1;
            one.reward = reward;
        });
        return Part<RandomRewardMold>(subtype);
    }

    /// <summary>A table of which one row is drawn: the heavier ones more often.</summary>
    public RandomRewardMold[] Draw(string name, IReadOnlyList<DesignRow> rows, double factor = 1)
    {
        // Weights count only against each other: weights 1 and 3 give chances of 0.25 and 0.75.
        double all = rows.Sum(row => row.Real("weight"));
        // Numbers from 1 make the subtypes, such as "crate_1" and "crate_2", so a name can be
        // drawn up only once. Every row must have "gives" filled in, as Reward returns null for an
        // empty cell.
        return [.. rows.Select((row, index) => Chance($"{name}_{index + 1}", row.Real("weight") / all, Reward(row, "gives", factor)!))];
    }

    public RewardMold Reward(DesignRow row, IEnumerable<(string Name, double Amount)> goods)
    {
        var currencies = new List<LazyMold<CurrencyMold>>();
        var items = new List<LazyMold<ItemMold>>();
        var units = new List<LazyMold<UnitMold>>();
        var caches = new List<LazyMold<CacheMold>>();
        RewardMold reward = Part<RewardMold>();
        foreach ((string name, double exact) in goods)
        {
            long amount = Neat(exact);
            // These goods are fields of the reward itself and are taken out before KindOf, which
            // faults on a name that no table has. They are set, not summed: of two equal names the
            // last one counts.
            switch (name)
            {
                case "hero_xp": reward.hero_xp = amount; continue;
                case "vip_points": reward.vip_points = amount; continue;
                case "vip_seconds": reward.vip_seconds = (int)amount; continue;
                case "purchase_xp": reward.purchase_xp = amount; continue;
                case "alliance_cache_xp": reward.alliance_cache_xp = amount; continue;
                case "battle_pass_points": reward.battle_pass_points = amount; continue;
            }
            switch (KindOf(row, name))
            {
                case "currency": currencies.Add(new(Molds, name, amount)); break;
                case "item": items.Add(new(Molds, name, amount)); break;
                case "unit": units.Add(new(Molds, name, amount)); break;
                case "cache": caches.Add(new(Molds, name, amount)); break;
                // The pass is given by name, and its amount is not used.
                case "battle_pass": reward.battle_pass_premium = name; break;
                case var kind: throw row.Fault($"a {kind} such as {name} cannot be given");
            }
        }
        // Kinds that got nothing are left null by ListOf. Unlike in Costs, an amount that rounds
        // to 0 stays in.
        reward.currencies = ListOf(currencies);
        reward.items = ListOf(items);
        reward.units = ListOf(units);
        reward.caches = ListOf(caches);
        return reward;
    }

    /// <summary>
    /// A name found in several tables has the kind that comes first in the constructor's list; gear
    /// counts as "item".
    /// </summary>
    public string KindOf(DesignRow row, string name) =>
        kinds.TryGetValue(name, out string? kind) ? kind : throw row.Fault($"no table has \"{name}\"");

    private static LazyMoldArray<T>? ListOf<T>(List<LazyMold<T>> references)
        where T : JsonGameMold, new() => references.Count == 0 ? null : LazyMoldArray<T>.Create([.. references]);

    private RequirementMold Need(DesignRow row, string text)
    {
        string[] parts = text.Split(' ');
        int quantity = 0;
        // Three words mean that a quantity leads: "2 barracks 5" is two barracks of level 5. With
        // two words the quantity stays 0.
        if (parts.Length == 3 && int.TryParse(parts[0], out quantity))
            parts = parts[1..];
        if (parts.Length != 2 || !int.TryParse(parts[1], out int level))
            throw row.Fault($"\"{text}\" is no requirement, such as \"headquarters 3\"");
        string kind = KindOf(row, parts[0]);
        // A counter has no level, so its number becomes the quantity: "offensivescouting 1" gives
        // level 0 and quantity 1.
        return kind == "counter" ? Need(kind, parts[0], 0, level) : Need(kind, parts[0], level, quantity);
    }
}
