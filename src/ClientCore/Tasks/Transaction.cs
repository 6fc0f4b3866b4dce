namespace Solvane.ClientCore.Tasks;

/// <summary>What a task changed before the server answered, so that it can be taken back.</summary>
public interface ITransaction
{
    /// <summary>Takes the changes back; false when that is no longer possible.</summary>
    bool Revert();

    /// <summary>Works out what has changed since the transaction was made.</summary>
    void StoreChanges();
}

public abstract class Transaction : ITransaction
{
    /// <summary>For changes that were noted while they were made.</summary>
    public void SetCommitted() => throw new NotImplementedException();

    public bool Revert() => throw new NotImplementedException();

    public void StoreChanges() => throw new NotImplementedException();

    protected abstract void OnStoreChanges(Player player);

    protected abstract bool OnRevert(Player player);
}
