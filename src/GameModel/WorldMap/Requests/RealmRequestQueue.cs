namespace Solvane.GameModel.WorldMap;

/// <summary>Holds the one request for grids that the client has out.</summary>
public sealed class RealmRequestQueue
{
    private RealmSectorRequest? request;

    /// <summary>Whether grids are being fetched has changed.</summary>
    public EventSlot<bool> OnRequestingChanged { get; } = new();

    public RealmSectorRequest? GetRequest() => request;

    public bool IsRequestingGrids(long realmUid, IReadOnlyList<RealmVectorStruct>? grids) =>
        grids != null && request?.GetRealmUid() == realmUid && grids.All(tile => request.ContainsGrid(tile.x, tile.y));

    /// <summary>Cancels what runs and starts this instead, if there is anything to fetch.</summary>
    public void SetRequest(RealmSectorRequest? newRequest)
    {
        RealmSectorRequest? replaced = request;
        request = null;
        replaced?.Cancel();
        request = newRequest?.HasPendingRequests() == true ? newRequest : null;
        OnRequestingChanged.Post(this, request != null);
        request?.DelayedStart();
    }

    public void Clear() => SetRequest(null);
}
