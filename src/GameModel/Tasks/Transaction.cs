namespace Solvane.GameModel.Tasks;

/// <summary>What a task changed before the server answered, so that it can be taken back.</summary>
public interface ITransaction
{
    /// <summary>Takes the changes back; false when that is no longer possible.</summary>
    bool Revert();

    /// <summary>Works out what has changed since the transaction was made.</summary>
    void StoreChanges();
}

/// <summary>Works on the current player. Only the differences are kept, so what others change meanwhile stays.</summary>
public abstract class Transaction : ITransaction
{
    private bool committed;

    /// <summary>For changes that were noted while they were made.</summary>
    public void SetCommitted() => committed = true;

    public void StoreChanges()
    {
        if (committed || Player.GetCurrentPlayer() is not { } player)
            return;
        OnStoreChanges(player);
        committed = true;
    }

    public bool Revert()
    {
        if (!committed)
        {
            LogUtils.LogWarning("Transaction cannot be reverted, it is not committed");
            return false;
        }
        if (Player.GetCurrentPlayer() is not { } player || !OnRevert(player))
            return false;
        committed = false;
        return true;
    }

    protected abstract void OnStoreChanges(Player player);

    protected abstract bool OnRevert(Player player);
}
