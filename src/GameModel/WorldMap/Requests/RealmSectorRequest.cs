namespace Solvane.GameModel.WorldMap;

/// <summary>
/// Fetches grids one after the other, as far as they are missing or out of date. It waits a moment first, so that a camera on its way
/// does not ask for all that it passes.
/// </summary>
public sealed class RealmSectorRequest(RealmController controller, long realmUid, IReadOnlyList<RealmVectorStruct> grids) : IDisposable
{
    public const int InitialRequestDelayMs = 300;

    private System.Threading.ITimer? timer;
    private int currentGrid;
    private bool disposed;

    /// <summary>Another request has taken the place of this one.</summary>
    public EventSlot<EventArgs?> OnCancel { get; } = new();

    /// <summary>A grid has come, or with null could not be fetched.</summary>
    public EventSlot<RealmGridData?> OnGridResponse { get; } = new();

    private RealmCache Cache => controller.GetRealmCache(realmUid, autoRequestRealm: true);

    public long GetRealmUid() => realmUid;

    /// <summary>Whether the grid is still to come, or has come and nothing has changed there since.</summary>
    public bool ContainsGrid(int x, int y)
    {
        var grid = new RealmVectorStruct(x, y);
        return !disposed && grids.Contains(grid) && (grids.Skip(currentGrid - 1).Contains(grid) || !IsMissing(Cache, grid));
    }

    /// <summary>Whether there is anything to fetch.</summary>
    public bool HasPendingRequests()
    {
        RealmCache cache = Cache;
        int dimension = cache.Realm.GetRealmGridDimension();
        return grids.Any(tile => SharedRealmDefines.IsValidCoordinate(dimension, tile.x, tile.y) && IsMissing(cache, tile));
    }

    public void DelayedStart() => timer = TimerManager.Clock.CreateTimer(
        _ => MessageQueue.InvokeAction(RequestNext),
        null,
        TimeSpan.FromMilliseconds(InitialRequestDelayMs),
        Timeout.InfiniteTimeSpan);

    public void Cancel()
    {
        if (!disposed)
            OnCancel.Post(this, null);
        Dispose();
    }

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        timer?.Dispose();
        OnCancel.Clear();
        OnGridResponse.Clear();
    }

    private static bool IsMissing(RealmCache cache, RealmVectorStruct grid) => cache.GetGridData(grid.x, grid.y)?.IsExpired() != false;

    private void RequestNext()
    {
        RealmCache cache = Cache;
        while (!disposed && currentGrid < grids.Count)
        {
            RealmVectorStruct grid = grids[currentGrid++];
            if (!IsMissing(cache, grid))
                continue;
            var task = new RealmRetrieveGridTask(cache.Realm, realmUid, grid.x, grid.y);
            task.GridResponseEvent.Add(OnResponse);
            if (task.Execute())
                return;
        }
        if (!disposed)
            Complete();
    }

    private void OnResponse(object? sender, RealmGridData? grid)
    {
        if (disposed)
            return;
        if (grid != null)
            Cache.UpdateGridData(grid);
        OnGridResponse.Post(sender, grid);
        RequestNext();
    }

    private void Complete()
    {
        if (controller.GetRealmRequestQueue().GetRequest() == this)
            controller.GetRealmRequestQueue().SetRequest(null);
        Dispose();
    }
}
