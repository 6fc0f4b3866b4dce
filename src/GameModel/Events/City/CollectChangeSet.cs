namespace Solvane.GameModel.Events;

/// <summary>What was collected, and where.</summary>
public sealed class CollectChangeSet
{
    /// <summary>Shared, so nothing may be added to it.</summary>
    public static readonly CollectChangeSet Empty = new();

    private readonly CurrencySet currencyCollected = new();
    private readonly List<string> currencyLimitsReached = [];
    private readonly List<Structure> collectedStructures = [];

    public void Add(Structure structure, string currencySubtype, long amount)
    {
        currencyCollected.Add(currencySubtype, amount, RewardSource.Generated);
        collectedStructures.Add(structure);
    }

    public void ReachedCurrencyLimit(string currencySubtype) => currencyLimitsReached.Add(currencySubtype);

    public CurrencySet GetCurrencyCollected() => currencyCollected;

    /// <summary>A structure that yielded two currencies is there twice.</summary>
    public List<Structure> GetStructuresCollectedFrom() => collectedStructures;

    public List<string> GetCurrencyLimitsReached() => currencyLimitsReached;

    public bool HasCollectedCurrency() => currencyCollected.ContainsCurrency();
}
