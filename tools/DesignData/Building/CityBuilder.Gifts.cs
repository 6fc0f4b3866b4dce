/*
 * Fills one level of a structure with what the "gives" table lists for it. Level calls Give once
 * per level; the first word of a row's "what" picks the field, and the formula in "amount" is
 * worked out for that level. Stats are gathered over all rows and set at the end, while currency
 * lists grow row by row through Add.
 */
namespace Solvane.DesignData.Building;

/// <content>What a structure gives at each level.</content>
internal sealed partial class CityBuilder
{
    /// <summary>
    /// A structure without rows gets an empty sequence here, so Give needs no check for it.
    /// </summary>
    private readonly ILookup<string, DesignRow> gifts = design.Tables["gives"].ToLookup(row => row.Name);

    private void Give(string structure, StructureLevelMold made, int level)
    {
        var stats = new List<StatMold>();
        foreach (DesignRow gift in gifts[structure])
        {
            // Only the first space splits, so a list such as "generate a, b" leaves "a, b" whole
            // for Add.
            string[] what = gift["what"].Split(' ', 2);
            double amount = design.At(gift["amount"], level);
            switch (what[0])
            {
                case "generate": Add(ref made.generate, what[1], amount); break;
                case "limit": Add(ref made.limit, what[1], amount); break;
                case "storage": Add(ref made.storage, what[1], amount); break;
                case "protection": Add(ref made.protection, what[1], amount); break;
                // Amounts of zero add no stat.
                case "stat" when amount != 0: stats.Add(design.Stat(what[1], Design.Neat(amount), 0)); break;
                // One row may expand to several stats, each with the full amount, passed as the
                // third argument where "stat" passes the second.
                case "bonus" when amount != 0: stats.AddRange(DesignRow.Expand(what[1])
                    .Select(one => design.Stat(one.Name, 0, amount))); break;
                // Catches the zero amounts that the guards above turn away, which would otherwise
                // end in the fault below.
                case "stat" or "bonus": break;
                case "friend_collect_reward": made.friend_collect_reward = design.Reward(gift, [(design.Currency(what[1]), amount)]); break;
                // The level is part of the name, so the chances of different levels stay apart. A
                // second such row for the structure would replace the first.
                case "execute_reward": made.execute_rewards =
                    [design.Chance($"{structure}_{level}", 1, design.Reward(gift, [(what[1], amount)]))]; break;
                case "unit_capacity": made.unit_capacity = (int)Design.Neat(amount); break;
                case "production_capacity": made.production_capacity = (int)Design.Neat(amount); break;
                case "static_unit_capacity": made.static_unit_capacity = (int)Design.Neat(amount); break;
                case "attack": made.attributes = [design.Part<AttributeMold>("attack", one => one.value = (int)Design.Neat(amount))]; break;
                default: throw gift.Fault($"no structure gives \"{what[0]}\"");
            }
        }
        made.stats = ListOf(stats);
    }

    /// <summary>
    /// Appends to what earlier rows gave, starting a list if there is none. Every currency named
    /// gets the whole amount, and at least 1, even where the formula yields 0.
    /// </summary>
    private void Add(ref CurrencyMold[]? list, string words, double amount) =>
        list = [.. list ?? [], .. words.Split(", ").Select(word =>
            design.Part<CurrencyMold>(design.Currency(word), currency => currency.quantity = Math.Max(1, Design.Neat(amount))))];
}
