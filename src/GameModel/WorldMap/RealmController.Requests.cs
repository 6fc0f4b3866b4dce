namespace Solvane.GameModel.WorldMap;

/// <content>Asks the server for grids. Whoever asks for what is on its way already gets that request.</content>
public partial class RealmController
{
    private readonly RealmRequestQueue requestQueue = new();

    public RealmRequestQueue GetRealmRequestQueue() => requestQueue;

    public RealmSectorRequest RequestGrid(IReadOnlyList<RealmVectorStruct> grids, long realmUid, bool force)
    {
        if (!force && requestQueue.IsRequestingGrids(realmUid, grids))
            return requestQueue.GetRequest()!;
        var request = new RealmSectorRequest(this, realmUid, grids);
        requestQueue.SetRequest(request);
        return request;
    }

    /// <summary>Asks for the grid of a tile that may be out of sight. What the map still waits for comes after it.</summary>
    public RealmSectorRequest RequestGridSingle(long realmUid, int tileX, int tileY, bool force)
    {
        RealmSectorRequest? running = requestQueue.GetRequest();
        return RequestGrid(
            [GetGrid(tileX, tileY), .. running?.GetRealmUid() == realmUid ? running.GetWaiting() : []], realmUid, force);
    }
}
