namespace Solvane.GameModel.Tasks;

/// <summary>The player's caches. The server knows them by their place in the list, so each comes back to where it was.</summary>
public sealed class CacheTransaction : Transaction
{
    private readonly (Cache Cache, int Quantity)[] before;

    public CacheTransaction(Player player)
    {
        before = [.. player.caches.Select(cache => (cache, cache.Quantity))];
        SetCommitted();
    }

    /// <summary>
    /// A refusal leaves the caches to whoever is sent away from the alliance in the same moment. Others have been refused
    /// because the server has other ones.
    /// </summary>
    public void TakeBack(NetCommandRequest request)
    {
        if (!ErrorUtils.IsClientSafeError((int)request.Error))
            return;
        Revert();
        new CacheRefreshTask().Execute();
    }

    protected override void OnStoreChanges(Player player)
    {
    }

    protected override bool OnRevert(Player player)
    {
        player.caches.RemoveAll(one => Array.Exists(before, known => known.Cache == one));
        player.caches.InsertRange(0, before.Select(one => one.Cache));
        foreach (var (cache, quantity) in before)
            cache.Quantity = quantity;
        return true;
    }
}
