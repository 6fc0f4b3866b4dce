/*
 * Keeps one RealmCache per realm and passes on their grid and territory events, so that a listener
 * subscribes here once for all realms. GetRealmCache makes a cache on first use and hooks both
 * events to the Forward methods. Dispose unhooks the same handlers, then drops the caches and the
 * request queue.
 */
namespace Solvane.GameModel.WorldMap;

/// <inheritdoc/>
public partial class RealmController(int maxGridsCached = RealmController.DefaultMaxGrids) : IRealmController, IDisposable
{
    /// <summary>A grid that the camera is in, and those around it.</summary>
    public const int DefaultMaxGrids = 9;

    private readonly Dictionary<long, RealmCache> realmCaches = [];

    /// <summary>A grid has come, of any realm.</summary>
    public EventSlot<RealmGridArgs> RealmGridUpdateEvent { get; } = new();

    public EventSlot<TerritoryEventArgs> TerritoryUpdateEvent { get; } = new();

    /// <summary>The running session's controller.</summary>
    public static IRealmController? Get() => GameClient.Session?.GetRealmController();

    public static RealmVectorStruct GetGrid(int tileX, int tileY) => SharedRealmDefines.GetGrid(tileX, tileY);

    public RealmCache GetRealmCache(long realmUid, bool autoRequestRealm)
    {
        if (realmUid < 1)
            LogUtils.LogError("Invalid Realm Uid provided: " + realmUid);
        // A known cache comes back as it is, so autoRequestRealm counts only on the call that
        // creates it.
        if (realmCaches.TryGetValue(realmUid, out RealmCache? known))
            return known;
        var cache = new RealmCache(realmUid, maxGridsCached);
        realmCaches[realmUid] = cache;
        if (autoRequestRealm)
            cache.RequestRealm();
        cache.RealmDataUpdateEvent.Add(ForwardGrid);
        cache.TerritoryUpdateEvent.Add(ForwardTerritory);
        return cache;
    }

    /// <summary>Forgets all that was seen on the maps.</summary>
    public void ForgetGrids()
    {
        // Only grids and marches go; the caches, their realm records and the event hooks stay.
        foreach (RealmCache cache in realmCaches.Values)
            cache.Expire(clearCache: true);
    }

    public void Dispose()
    {
        ForgetGrids();
        foreach (RealmCache cache in realmCaches.Values)
        {
            // Whoever still holds a cache could otherwise make it raise events through this
            // controller after its disposal.
            cache.RealmDataUpdateEvent.Remove(ForwardGrid);
            cache.TerritoryUpdateEvent.Remove(ForwardTerritory);
        }
        realmCaches.Clear();
        requestQueue.Clear();
    }

    private void ForwardGrid(object? sender, RealmGridArgs args) => RealmGridUpdateEvent.RaiseNow(sender, args);

    private void ForwardTerritory(object? sender, TerritoryEventArgs args) => TerritoryUpdateEvent.RaiseNow(sender, args);
}
