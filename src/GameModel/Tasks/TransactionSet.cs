namespace Solvane.GameModel.Tasks;

/// <summary>The transactions of one task.</summary>
public sealed class TransactionSet : ITransaction
{
    private readonly List<ITransaction> transactions = [];

    public void AddTransaction(ITransaction transaction) => transactions.Add(transaction);

    /// <summary>Takes back what still can be; false when something could not.</summary>
    public bool Revert()
    {
        bool all = true;
        foreach (ITransaction transaction in transactions)
            all &= transaction.Revert();
        return all;
    }

    public void StoreChanges() => transactions.ForEach(one => one.StoreChanges());
}
