namespace Solvane.GameModel.Data;

/// <content>What the alliance owns.</content>
public partial class Alliance
{
    // The server tells what an alliance has, never from where.
    private const RewardSource NoSource = RewardSource.Unknown;

    public void AddAllianceItem(AllianceItem allianceItem)
    {
        allianceItems.Add(allianceItem);
        InvokeAllianceEvent(new AllianceItemEventArgs(this, AllianceItemEventType.Added, allianceItem));
    }

    /// <summary>Takes items from the last stacks on. What was found stays taken when it was not enough.</summary>
    public bool SubtractFromInventory(string subtype, int quantity)
    {
        if (quantity == 0)
            LogUtils.LogWarning("Attempting to subtract nothing: " + subtype);
        else if (quantity < 0)
            LogUtils.LogError("Quantity is less than zero");
        if (quantity <= 0)
            return quantity == 0;
        int taken = (int)allianceItems.TakeStack(one => one.TargetSubtype == subtype, quantity);
        if (taken == quantity)
            return true;
        LogUtils.LogError($"Can't subtract alliance item: {subtype} quantity: {quantity} taken: {taken}");
        return false;
    }

    public Currency? GetCurrency(string subtype) => currencySet.Get(subtype);

    public void AddCurrency(string currencyType, long quantity) => currencySet.Add(currencyType, quantity, NoSource);

    public void SetCurrency(string currencySubtype, long quantity) => currencySet.SetCurrency(currencySubtype, quantity, NoSource);

    public void RemoveCurrency(string currencyType, long quantity) => currencySet.Subtract(currencyType, quantity, NoSource);

    public void RemoveCosts(IReadOnlyList<Cost> costs)
    {
        foreach (Cost cost in costs)
        {
            if (!cost.IsCurrency())
                LogUtils.LogWarning($"Unable to remove cost {cost.TargetSubtype} from alliance");
            else if (GetCurrency(cost.TargetSubtype) != null)
                RemoveCurrency(cost.TargetSubtype, cost.Quantity);
        }
    }

    public TerritoryNode? GetTerritoryNode(long uid) => nodes.Find(node => node.UniqueId == uid);

    public bool RemoveTerritoryNode(long uid) => GetTerritoryNode(uid) is { } node && nodes.Remove(node);

    /// <summary>The alliance's counter, made at 0 when it is missing; null for a counter without a document.</summary>
    public Counter? GetCounter(string counterSubtype) => Counter.GetOrAdd(counters, counterSubtype);

    public long GetCounterQuantity(string counterSubtype) => counters.Get(counterSubtype)?.Quantity ?? 0;
}
