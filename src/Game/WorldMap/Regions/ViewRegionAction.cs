namespace Solvane.Game.WorldMap;

/// <summary>
/// Shows a region, whatever has to be done first: a place for the player's own city, the world map, the region's record.
/// <code>
/// var action = new ViewRegionAction(realm.UniqueId);
/// if (!action.ShowRegion())
///     action.RegionCompleted += GoOn;
/// </code>
/// </summary>
[LanguageKeys]
public sealed class ViewRegionAction(long realmUid)
{
    private const string NoSuchRegion = "region_not_found";

    private bool isForgotten;

    /// <summary>The region is shown after a wait.</summary>
    public event Action? RegionCompleted;

    /// <summary>The server has not told of the region, and the player knows it; or the player has turned elsewhere meanwhile.</summary>
    public event Action? RegionMissing;

    /// <summary>The player does not wait for it any more.</summary>
    public void Forget() => isForgotten = true;

    /// <summary>True when the region is shown at once. Else it is shown as soon as it can be.</summary>
    public bool ShowRegion()
    {
        if (isForgotten || HudStateManager.Get() is not { realmUIStateController: { } placing } views)
            return false;
        if (RealmUIStateController.CanPlace())
        {
            placing.Place(CityPlaceSource.CustomWorld, Retry);
            return false;
        }

        if (GameScene.Get()?.worldMapController?.Builder is { } builder && !builder.IsWorldMapLoaded())
        {
            builder.BuildWorldMap();
            placing.LoadWorldMap(builder.WorldMapLoaded, Retry);
            return false;
        }

        if (RealmController.Get()?.GetRealmCache(realmUid, autoRequestRealm: false) is not { } cache)
            return false;
        if (cache.Realm is not { } realm)
        {
            Await(cache);
            return false;
        }

        if (RegionUtils.IsOwn(realm))
            views.ShowWorld();
        else
            views.ShowRegion(realm);
        RegionCompleted?.Invoke();
        return true;
    }

    private void Retry() => ShowRegion();

    private void Await(RealmCache cache)
    {
        Action arrive = ActivityManager.WhileHere(Retry, () => RegionMissing?.Invoke());
        cache.RealmUpdateEvent.Add(OnRealmUpdate);
        if (cache.IsRequestingRealm())
            return;
        if (cache.RequestRealm() is { } task)
            task.RequestFailedEvent.Add((_, _) => GiveUp());
        else
            GiveUp();

        void GiveUp()
        {
            cache.RealmUpdateEvent.Remove(OnRealmUpdate);
            if (isForgotten)
                return;
            Notices.Error(NoSuchRegion);
            RegionMissing?.Invoke();
        }

        void OnRealmUpdate(object? sender, EventArgs? args)
        {
            cache.RealmUpdateEvent.Remove(OnRealmUpdate);
            arrive();
        }
    }
}
