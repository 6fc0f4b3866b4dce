using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.ClientCore.WorldMap;

/// <summary>Which realm the map shows. Mostly it is the player's own.</summary>
public sealed class WorldMapView(IWorldMapStage stage)
{
    private const long NoRealm = -1;

    private long currentRealmId = NoRealm;
    private string? realmSubtype;
    private RealmMold? cachedRealmMold;
    private int padding = 1;
    private Routine? rest;

    /// <summary>Called with the realm that was shown before and the one that is now.</summary>
    public event Action<long, long>? OnViewChanged;

    /// <summary>The viewed realm's subtype, or the common one while its record is not there.</summary>
    public static string GetRealmSubtype(long realmId) => GetCache(realmId)?.Realm?.subtype ?? RealmMold.DefaultRealmMold;

    /// <summary>Leaves the realm that is shown and shows another, all of it fetched anew.</summary>
    public void SetViewingRealm(long realmId)
    {
        if (currentRealmId > 0)
        {
            stage.DisableWorld();
            Expire(currentRealmId);
            stage.ClearMap();
        }
        SetCurrentRealmId(realmId);
        Routiner.Stop(rest);
        rest = Routiner.Start(RequestRest());
        stage.WorldBuilder.GetTerritoryBuilder()?.SetRealmUid(realmId);
        stage.WorldBuilder.RefreshWorldObjects();
        stage.EnableWorld();
        if (stage.IsActive)
            stage.UpdateWorld();
    }

    public void SetCurrentRealmId(long realmUid)
    {
        long previous = currentRealmId;
        currentRealmId = realmUid;
        CacheRealmData();
        Expire(realmUid);
        Guarded.Run(() => OnViewChanged?.Invoke(previous, realmUid));
    }

    /// <summary>Reads again what depends on the kind of realm.</summary>
    public void CacheRealmData()
    {
        string? previous = realmSubtype;
        realmSubtype = GetRealmSubtype(currentRealmId);
        cachedRealmMold = MoldManager.Get()?.FindMold<RealmMold>(realmSubtype);
        padding = stage.WorldBuilder.GetVisibilityPadding(realmSubtype);
        if (cachedRealmMold == null)
            LogUtils.LogError("Unable to find realm mold!");
        if (realmSubtype != previous)
            stage.WorldBuilder.OnWorldChanged();
    }

    public bool IsViewingOtherRealm() => Player.GetCurrentPlayer() is { } player && player.GetRealmUid() != currentRealmId;

    public long GetViewingRealm() => currentRealmId;

    public string? GetViewingRealmSubtype() => realmSubtype;

    public RealmMold? GetViewingRealmMold() => cachedRealmMold;

    public int GetPadding() => padding;

    /// <summary>The terrain of the viewed realm; null while it is not loaded.</summary>
    public Terrain? GetActiveWorldMap() =>
        SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager.GetWorldMapCache(realmSubtype ?? RealmMold.DefaultRealmMold).WorldMap;

    private static RealmCache? GetCache(long realmId) =>
        realmId > 0 ? RealmController.Get()?.GetRealmCache(realmId, autoRequestRealm: true) : null;

    private static void Expire(long realmId)
    {
        GetCache(realmId)?.Expire(clearCache: true);
        RealmController.Get()?.GetRealmRequestQueue().Clear();
    }

    /// <summary>Over a slow link each question takes its time, and the grid that the player looks at comes first.</summary>
    private IEnumerator<Wait> RequestRest()
    {
        yield return Wait.Seconds(2 * RealmSectorRequest.InitialRequestDelayMs / 1000f);
        if (!IsViewingOtherRealm())
            Player.GetCurrentPlayer()?.Controller?.GetRallyCache()?.RequestRallies();
        RequestLandmarks();
    }

    /// <summary>
    /// Asks for the landmarks of the viewed realm. Whoever has not looked at the map has heard nothing of them meanwhile.
    /// </summary>
    public void RequestLandmarks()
    {
        if (GetCache(currentRealmId) is not { } realm)
            return;
        if (stage.IsCapturablesSupported)
            realm.GetCapturableController().RequestCapturables();
        if (stage.IsSecurablesSupported)
            realm.GetSecurableController().RequestSecurables();
        if (stage.IsControllablesSupported)
            realm.GetControllableController().RequestControllables();
    }
}
