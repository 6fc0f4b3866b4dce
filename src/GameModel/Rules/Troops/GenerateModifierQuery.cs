/*
 * Combines two sets of numbers for each generated currency: the limits that GenerateStorageQuery
 * finds, and the production modifier totalled here from stats and buffs. Init starts the totals
 * afresh and runs the storage query to the end, so the limits are ready before the handlers add to
 * the production totals. The arrays of both queries run parallel to one currency list, and an
 * index means the same currency in each.
 */
namespace Solvane.GameModel.Rules;

/// <summary>
/// How fast the player makes each generated currency, and how much of it the cities hold. Made once and run again and again:
/// <see cref="Init"/>, then the player's <see cref="Player.QueryStats"/>, then <see cref="GetLiteCurrencies"/>.
/// </summary>
public sealed class GenerateModifierQuery : IStatQuery
{
    private readonly GenerateStorageQuery generateStorageQuery = new();
    private IReadOnlyList<Currency>? currencies;
    private CurrencyInfo[] liteCurrencies = [];
    private StatStruct[] generateStats = [];

    public void Init(Player player)
    {
        IReadOnlyList<Currency> generated = GenerateStorageQuery.GetCurrencies();
        // Lists are compared by reference, so the arrays are kept until another list object comes.
        if (currencies != generated)
        {
            currencies = generated;
            liteCurrencies = [.. currencies.Select(currency => new CurrencyInfo(currency.subtype, 1, 1, 0, 0))];
            generateStats = StatQueryUtils.Create(currencies, "", Currency.GenerateModifier);
        }
        // Without this, each run would add its bonuses on top of those of the run before.
        StatQueryUtils.Reset(generateStats);
        UpdateStorageLimits(player, currencies.Count);
    }

    public void UpdateStorageLimits(Player player, int numCurrencies)
    {
        generateStorageQuery.Run(player);
        StatStorageStruct[] storage = generateStorageQuery.GetStorageData();
        for (int i = 0; i < numCurrencies; i++)
        {
            liteCurrencies[i].limit = storage[i].limit;
            liteCurrencies[i].protectionLimit = storage[i].protectionLimit;
            liteCurrencies[i].structureLimitModifier = storage[i].structureModifier;
        }
    }

    public void HandleStats(IReadOnlyList<Stat> stats) => StatQueryUtils.HandleStats(generateStats, stats);

    public void HandleBuffs(IReadOnlyList<Buff> buffs, long time) => StatQueryUtils.HandleBuffs(generateStats, buffs, time);

    public void HandlePermanentBuffs(IReadOnlyList<Buff> buffs) => StatQueryUtils.HandlePermanentBuffs(generateStats, buffs);

    public CurrencyInfo[] GetLiteCurrencies()
    {
        // Value and modifier are summed apart and multiplied only here: a value of 100 with a
        // modifier of 1 + 0.25 gives 125.
        for (int i = 0; i < liteCurrencies.Length; i++)
            liteCurrencies[i].generateModifier = generateStats[i].CalculateValue();
        // This is the query's own array, which the next run overwrites.
        return liteCurrencies;
    }
}
