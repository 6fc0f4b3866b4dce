/*
 * Settles one minute of the economy for the current player on each call of GenerateResources. It
 * fills a stats query with the modifiers and limits of the currencies, sums the upkeep due, lets
 * the structures of the player's remaining cities produce, and takes what is still owed from the
 * player. The list of due costs links these steps: PayUpkeep lowers its entries structure by
 * structure, and TakeFromPlayer sees only the rest. The query and the set of produced currencies
 * are fields reused from call to call, so calls must not overlap.
 */
namespace Solvane.GameModel.Rules;

/// <summary>
/// One minute of the economy. Structures keep what they produce until it is collected; the troops' upkeep comes out of the same
/// minute's production first, then out of what the player holds above the protected amount.
/// </summary>
public sealed class ResourceAndUpkeepGenerator : IResourceGenerator
{
    private const int MinutesPerHour = 60;

    private readonly GenerateModifierQuery generateModifierQuery = new();
    /// <summary>
    /// Holds the output of one structure at a time. Generate fills it and empties it again before
    /// it returns.
    /// </summary>
    private readonly CurrencySet produced = new();
    /// <summary>
    /// Read once at construction, so this generator keeps its answer while GetUpkeepPerHour asks
    /// anew each time.
    /// </summary>
    private readonly bool upkeep = SharedPlayerUtils.HasUnitUpkeep();
    private int upkeepDivideConfig = ServerConfigKeys.UnitUpkeepDivide.Value;

    /// <summary>What the troops of a player eat in an hour, wherever it is taken from.</summary>
    public static long GetUpkeepPerHour(Player player, string currencySubtype) =>
        SharedPlayerUtils.HasUnitUpkeep()
            && GetUpkeep(player, ServerConfigKeys.UnitUpkeepDivide.Value).Find(cost => cost.currencySubtype == currencySubtype) is { } cost
                ? MinutesPerHour * cost.quantity
                : 0;

    /// <summary>
    /// Minutes are settled with the stored divisor, so a changed config value has no effect on them
    /// until this is called.
    /// </summary>
    public void SetUpkeepDivideConfigValue() => upkeepDivideConfig = ServerConfigKeys.UnitUpkeepDivide.Value;

    public void GenerateResources()
    {
        if (Player.GetCurrentPlayer() is not { Controller: not null } player)
            return;
        // The query is reused, so it has to be set up for this player before the stats are asked.
        generateModifierQuery.Init(player);
        player.QueryStats(generateModifierQuery);
        CurrencyInfo[] currencies = generateModifierQuery.GetLiteCurrencies();

        // GetUpkeep builds new cost objects each time, so lowering them below leaves the costs of
        // the units untouched.
        List<CurrencyCost> due = upkeep ? GetUpkeep(player, upkeepDivideConfig) : [];
        foreach (City city in ListCities(player))
        {
            // What is being taken down was gone on the server when it was ordered.
            foreach (Structure structure in city.structures.Where(one => !one.IsLeaving))
                Generate(player, structure, currencies, due);
        }
        // Comes after the last city, because the production of every structure may pay first. With
        // 100 due and structures that yield 30 and 50, only 20 are asked of the player.
        foreach (CurrencyCost cost in due)
            TakeFromPlayer(player, cost, Find(currencies, cost.currencySubtype).protectionLimit);
    }

    /// <summary>
    /// A subtype that is not listed gives the default value and no error. Generate recognises it by
    /// its null subtype.
    /// </summary>
    private static CurrencyInfo Find(CurrencyInfo[] currencies, string subtype) => Array.Find(currencies, one => one.subtype == subtype);

    /// <summary>The news that an outpost is gone may come a minute late.</summary>
    private static List<City> ListCities(Player player) => player.cities.FindAll(one => !one.IsDemolished());

    /// <summary>
    /// Sums the costs of all units first and applies the modifier and the divisor to the totals.
    /// Without a structure service or a shelter subtype the list is empty, so no upkeep is due at
    /// all.
    /// </summary>
    private static List<CurrencyCost> GetUpkeep(Player player, int divisor)
    {
        var costs = new List<CurrencyCost>();
        if (SharedPlayerUtils.GetService<IStructureService>()?.GetShelterSubtype() is not { } shelter)
            return costs;
        foreach (City city in ListCities(player))
        {
            AddUpkeep(costs, city.units);
            // Sheltered units eat as well. A city without a shelter passes null, which AddUpkeep
            // takes as no units.
            AddUpkeep(costs, city.GetStructureByBuildingSubtype(shelter)?.units);
        }
        double modifier = player.GetStatValue("unit_upkeep_modifier");
        foreach (CurrencyCost cost in costs)
        {
            cost.Multiply(modifier);
            cost.Divide(divisor);
        }
        return costs;
    }

    /// <summary>
    /// Keeps one entry per currency, since PayUpkeep and GetUpkeepPerHour look only at the first
    /// entry that matches.
    /// </summary>
    private static void AddUpkeep(List<CurrencyCost> costs, List<Unit>? units)
    {
        foreach (Unit unit in units ?? [])
        {
            foreach (Cost cost in unit.upkeepCosts)
            {
                if (!cost.IsCurrency())
                {
                    LogUtils.LogError("Upkeep cost is not a currency");
                    continue;
                }
                if (costs.Find(one => one.currencySubtype == cost.TargetSubtype) is not { } sum)
                    costs.Add(sum = new CurrencyCost(cost.TargetSubtype, 0));
                // 50 units at 2 each and 10 units at 3 each make one entry of 130.
                sum.Add(cost.Quantity * unit.Quantity);
            }
        }
    }

    private void Generate(Player player, Structure structure, CurrencyInfo[] currencies, List<CurrencyCost> due)
    {
        if (structure.GetCurrentLevel() is not { } level)
        {
            LogUtils.LogError("Current level is null generating resources");
            return;
        }
        foreach (Currency generated in level.GeneratedResources)
        {
            CurrencyInfo info = Find(currencies, generated.subtype);
            long amount = SharedStructureUtils.GetProduction(generated, info.generateModifier);
            // Currencies that the query does not list and amounts below 1 are dropped.
            if (info.subtype != null && amount >= 1)
                produced.Add(generated.subtype, amount, RewardSource.Unknown);
        }
        foreach (Currency currency in produced.GetCurrencies())
        {
            // Upkeep goes first, so Store sees only what the troops have left.
            PayUpkeep(currency, due);
            Store(player, structure, level, currency, Find(currencies, currency.subtype));
        }
        // Otherwise the next structure would store this one's output again.
        produced.GetCurrencies().Clear();
    }

    /// <summary>
    /// Moves the smaller of the two amounts. With 30 due and 50 produced, nothing stays due and 20
    /// are left to store; with 80 due and 50 produced, 30 stay due for the next structure and
    /// nothing is left.
    /// </summary>
    private static void PayUpkeep(Currency currency, List<CurrencyCost> due)
    {
        if (due.Find(one => one.currencySubtype == currency.subtype) is not { } cost)
            return;
        long paid = Math.Min(cost.quantity, currency.Quantity);
        cost.Decrease(paid, force: true);
        currency.Subtract(paid);
    }

    private static void Store(Player player, Structure structure, StructureLevel level, Currency currency, CurrencyInfo info)
    {
        CurrencySet target = currency.GenerateToPlayer ? player.CurrencySet : structure.CurrencySet;
        // The player's limit comes from the query as it is. A structure's limit is that of its
        // level times the modifier, rounded down: 1000 at 1.25 gives 1250.
        long limit = currency.GenerateToPlayer
            ? info.limit
            : GameMath.Floor(info.structureLimitModifier * level.GetStorageLimit(currency.subtype));
        long added = SharedCurrencyUtils.AddCurrency(target, currency, limit, RewardSource.Unknown);
        if (added <= 0)
            return;
        // Counts the amount that AddCurrency reports, not the amount produced, so what went to
        // upkeep is not in this counter.
        player.AdjustCounter(currency.subtype + "_generated", added);
        // What stays in the structure counts once it is collected.
        if (currency.GenerateToPlayer)
            SharedChallengeUtils.AddCurrencyPoints(player, currency.subtype, added);
    }

    /// <summary>
    /// Takes no more than what lies above the protected amount. With 500 held, 450 protected and 80
    /// due, 50 are taken and the other 30 are forgotten, since the next minute works out its costs
    /// anew. When less than the protected amount is held, the difference is negative and nothing is
    /// taken.
    /// </summary>
    private static void TakeFromPlayer(Player player, CurrencyCost cost, long protectionLimit)
    {
        long held = player.CurrencySet.Quantity(cost.currencySubtype);
        long taken = Math.Min(cost.quantity, held - protectionLimit);
        if (taken >= 1)
            player.CurrencySet.Subtract(cost.currencySubtype, taken, RewardSource.Unknown);
    }
}
