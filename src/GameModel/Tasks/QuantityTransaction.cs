namespace Solvane.GameModel.Tasks;

/// <summary>Changes of quantities by subtype. A plain one also serves as a ledger for sums that touch nobody's goods.</summary>
public abstract class QuantityTransaction : Transaction
{
    protected readonly Dictionary<string, SubtypeTransactionState> states = new(StringComparer.Ordinal);

    public SubtypeTransactionState? GetTransactionState(string subtype) => states.GetValueOrDefault(subtype);

    /// <summary>The state of a subtype, starting from nothing when there is none yet.</summary>
    public SubtypeTransactionState CreateTransaction(string subtype) => GetTransactionState(subtype) ?? Track(subtype, 0);

    /// <summary>Notes a change that is being made.</summary>
    public void AddTransaction(string subtype, long initialQuantity, long change)
    {
        if (states.ContainsKey(subtype))
            LogUtils.LogWarning($"Already contained a transaction state for: {subtype} replacing...");
        Track(subtype, initialQuantity).Set(change);
    }

    public long Quantity(string subtype) => GetTransactionState(subtype)?.GetQuantity() ?? 0;

    public void Subtract(string subtype, long quantity)
    {
        if (quantity < 0)
            LogUtils.LogError("Quantity is invalid: " + quantity);
        else
            CreateTransaction(subtype).Adjust(-quantity);
    }

    protected SubtypeTransactionState Track(string subtype, long initialQuantity) =>
        states[subtype] = new SubtypeTransactionState(subtype, initialQuantity);

    protected void StoreChange(string subtype, long quantityNow)
    {
        SubtypeTransactionState state = CreateTransaction(subtype);
        state.Set(quantityNow - state.initialQuantity);
    }
}
