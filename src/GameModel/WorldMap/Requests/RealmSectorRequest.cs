namespace Solvane.GameModel.WorldMap;

/// <summary>
/// Fetches grids one after the other, as far as they are missing or out of date. It waits a moment first, so that a camera on its way
/// does not ask for all that it passes.
/// </summary>
public sealed class RealmSectorRequest(RealmController controller, long realmUid, IReadOnlyList<RealmVectorStruct> grids) : IDisposable
{
    public const int InitialRequestDelayMs = 300;

    /// <summary>All that were asked for, and after them those that have to be fetched once more.</summary>
    private readonly List<RealmVectorStruct> waiting = [.. grids];

    private System.Threading.ITimer? timer;
    private int currentGrid;
    private bool isOvertaken;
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
        return !disposed && grids.Contains(grid) && (GetWaiting().Contains(grid) || !IsMissing(Cache, grid));
    }

    /// <summary>The grids that are still to come, first the one that is on its way.</summary>
    public IEnumerable<RealmVectorStruct> GetWaiting() => waiting.Skip(currentGrid - 1);

    /// <summary>Something has happened in a grid. If it is being fetched, the answer may not know of that.</summary>
    public void NoteChange(int x, int y) => isOvertaken |= currentGrid > 0 && waiting[currentGrid - 1] == new RealmVectorStruct(x, y);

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
        isOvertaken = false;
        while (!disposed && currentGrid < waiting.Count)
        {
            RealmVectorStruct grid = waiting[currentGrid++];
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
            Take(grid);
        OnGridResponse.Post(sender, grid);
        RequestNext();
    }

    private void Take(RealmGridData grid)
    {
        // Where something happens all the time, the second answer has to do.
        if (isOvertaken && currentGrid <= grids.Count)
        {
            waiting.Add(waiting[currentGrid - 1]);
            // What is known of the grid has heard the news.
            if (Cache.GetGridData(grid.x, grid.y) != null)
                return;
            grid.Expire();
        }

        Cache.UpdateGridData(grid);
    }

    private void Complete()
    {
        if (controller.GetRealmRequestQueue().GetRequest() == this)
            controller.GetRealmRequestQueue().SetRequest(null);
        Dispose();
    }
}
