/*
 * Totals storage and protection modifiers over the player's stats and buffs, then lets each city
 * turn them into limits and adds these up. Run is the way in: it prepares the arrays, and
 * CalculateStorageLimits passes this query to the player, whose answers come back through the
 * handlers. All arrays follow the order of the currency list, and GetStorageData hands out the
 * results of the latest run.
 */
namespace Solvane.GameModel.Rules;

/// <summary>How much of each generated currency the player's cities store and protect.</summary>
public sealed class GenerateStorageQuery : IStatQuery
{
    private IReadOnlyList<Currency>? currencies;
    private StatStorageStruct[] storageData = [];
    private StatStruct[] storageStats = [];
    private StatStruct[] protectionStats = [];
    /// <summary>
    /// No handler adds to these, so they keep their starting values and Run need not reset them.
    /// </summary>
    private StatStruct[] structureStats = [];

    public void Run(Player player)
    {
        IReadOnlyList<Currency> generated = GetCurrencies();
        // New documents bring a new list.
        if (currencies != generated)
        {
            currencies = generated;
            storageData = [.. currencies.Select(currency => new StatStorageStruct(currency.subtype, currency.requireStorage))];
            storageStats = StatQueryUtils.Create(currencies, "structure_", "_storage_modifier");
            protectionStats = StatQueryUtils.Create(currencies, "structure_", "_protected_modifier");
            structureStats = StatQueryUtils.Create(currencies, "structure_", "_limit_modifier");
        }
        StatQueryUtils.Reset(storageStats);
        StatQueryUtils.Reset(protectionStats);
        CalculateStorageLimits(player, currencies.Count);
    }

    /// <summary>
    /// Expects totals that were just reset, and at most as many currencies as the arrays hold.
    /// </summary>
    public void CalculateStorageLimits(Player player, int numCurrencies)
    {
        player.QueryStats(this, 0);
        for (int i = 0; i < numCurrencies; i++)
        {
            // The elements are structs, so without the reference the results would go into a copy
            // and be lost.
            ref StatStorageStruct data = ref storageData[i];
            // Currencies that need no storage keep the modifiers of 1 they were created with.
            if (data.reqStorage)
            {
                data.storageModifier = storageStats[i].CalculateValue();
                data.protectionModifier = protectionStats[i].CalculateValue();
                data.structureModifier = structureStats[i].CalculateValue();
            }
            (data.limit, data.protectionLimit) = (0, 0);
            // Two cities with limits of 500 and 300 make 800; a player without cities gets 0.
            foreach (City city in player.cities)
            {
                data.limit += city.GetStorageLimit(data.currencySubtype, data.storageModifier);
                data.protectionLimit += city.GetProtectionLimit(data.currencySubtype, data.protectionModifier);
            }
        }
    }

    // What a structure may hold itself is scaled by its template alone.
    public void HandleStats(IReadOnlyList<Stat> stats)
    {
        StatQueryUtils.HandleStats(storageStats, stats);
        StatQueryUtils.HandleStats(protectionStats, stats);
    }

    public void HandleBuffs(IReadOnlyList<Buff> buffs, long time)
    {
        StatQueryUtils.HandleBuffs(storageStats, buffs, time);
        StatQueryUtils.HandleBuffs(protectionStats, buffs, time);
    }

    public void HandlePermanentBuffs(IReadOnlyList<Buff> buffs)
    {
        StatQueryUtils.HandlePermanentBuffs(storageStats, buffs);
        StatQueryUtils.HandlePermanentBuffs(protectionStats, buffs);
    }

    public StatStorageStruct[] GetStorageData() => storageData;

    /// <summary>
    /// GenerateModifierQuery reads the same list, which keeps its indexes in step with the storage
    /// data. Without an instance manager the list is empty.
    /// </summary>
    internal static IReadOnlyList<Currency> GetCurrencies() =>
        SharedPlayerUtils.GetInstanceManager()?.PlayerDataCache.GetGeneratedCurrencies() ?? [];
}
