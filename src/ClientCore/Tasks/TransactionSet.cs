/*
 * Gives several transactions the interface of a single one, so a set can itself be added to a set.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>The transactions of one task.</summary>
public sealed class TransactionSet : ITransaction
{
    public void AddTransaction(ITransaction transaction) => throw new NotImplementedException();

    public bool Revert() => throw new NotImplementedException();

    public void StoreChanges() => throw new NotImplementedException();
}
