namespace Solvane.ClientCore.WorldMap;

/// <content>Brings what is known of the realm's grids onto the map, and asks for the rest.</content>
public abstract partial class CoreWorldMapController
{
    protected static RealmController? Realms => RealmController.Get() as RealmController;

    protected RealmCache? Cache => GetViewingRealm() > 0 ? Realms?.GetRealmCache(GetViewingRealm(), autoRequestRealm: true) : null;

    /// <summary>Shows the player's own marches and cities.</summary>
    public virtual void LoadPlayer()
    {
        if (Player.GetCurrentPlayer() is not { } player || Player.GetCurrentHome() == null || worldMapView.IsViewingOtherRealm())
            return;
        MarchController.SpawnMarches(player);
        LoadCities(player);
    }

    /// <summary>Lays the ground of some grids.</summary>
    protected abstract void BuildGround(IReadOnlyList<RealmVectorStruct> grids);

    protected abstract void ShowCity(Player player, City city, RealmVectorStruct cameraTile);

    protected abstract void ShowLocation(Location location, RealmVectorStruct cameraTile);

    protected void LoadMap(IReadOnlyList<RealmVectorStruct> grids)
    {
        BuildGround(grids);
        if (Player.GetCurrentPlayer() is { } player && !worldMapView.IsViewingOtherRealm())
            LoadCities(player);
        MarchController.UpdateCamera(grids);
        if (Cache is not { } cache)
            return;
        cache.Shown = grids;
        bool isWhole = true;
        foreach (RealmVectorStruct grid in grids)
        {
            RealmGridData? data = cache.GetGridData(grid.x, grid.y);
            isWhole &= data?.IsExpired() == false;
            if (data != null)
                LoadGrid(data);
        }

        if (!isWhole && IsWorldUpdatesEnabled())
            Request(grids, GetCameraTile());
    }

    /// <summary>
    /// Asks for grids. Over a slow link each takes its time, so those come first that are not known yet, and then the nearest to a tile.
    /// Where something always happens beside the player, that part would be asked for again and again, and no other one.
    /// </summary>
    protected void Request(IEnumerable<RealmVectorStruct> grids, RealmVectorStruct tile)
    {
        Realms!.RequestGrid(
            [.. grids.OrderBy(grid => Cache?.GetGridData(grid.x, grid.y) != null).ThenBy(Distance)], GetViewingRealm(), force: false);

        float Distance(RealmVectorStruct grid) => Vector2.DistanceSquared(
            new Vector2(grid.x + 0.5f, grid.y + 0.5f) * SharedRealmDefines.GridSize, new Vector2(tile.x, tile.y));
    }

    protected virtual void LoadGrid(RealmGridData gridData)
    {
        long ownUid = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        foreach (Player player in gridData.GetPlayers() ?? [])
        {
            if (player.UniqueId != ownUid)
                LoadCities(player);
        }

        RealmVectorStruct cameraTile = GetCameraTile();
        foreach (Location location in gridData.GetLocations() ?? [])
            ShowLocation(location, cameraTile);
    }

    /// <summary>Nobody tells of what leaves while the link is lost, or while the map is not watched.</summary>
    protected abstract void TakeBackGone(RealmGridData gridData);

    /// <summary>A grid has arrived.</summary>
    protected virtual void OnRealmUpdate(RealmGridData gridData)
    {
        transactionHandler.HandleGridDataReceived(gridData);
        TakeBackGoneMarches(gridData);
        ResumeGridMarches(gridData);
        TakeBackGone(gridData);
        LoadGrid(gridData);
    }

    /// <summary>Ground that only this location had locked is free again.</summary>
    protected void FreeGround(Location gone)
    {
        if (!gone.Neutralize || Cache?.GetTerritoryFromTile(gone.X, gone.Y) is not TerritoryTileInstance ground || !ground.IsLocked())
            return;
        ground.SetLocked(false);
        Cache.FireTerritoryUpdateEvent(gone.X, gone.Y, ground);
    }

    private void TellOfLoading(bool isLoading)
    {
        // The player may have left the map since it was told.
        if (isLoading && IsActive)
            ShowLoadingUI();
        else
            HideLoadingUI();
    }

    private void TakeBackGoneMarches(RealmGridData grid)
    {
        if (Cache?.GetMarchCache() is not { } known)
            return;
        known.ForgetGone(grid);
        foreach (AbstractWorldMapMarch shown in MarchController.GetMarches().ToArray())
        {
            if (!shown.player.IsCurrentPlayer() && known.GetMarch(shown.player, shown.March) == null)
                MarchController.DespawnMarch(shown.player, shown.March);
        }
    }

    /// <summary>Marches of others are told of only when they change.</summary>
    private void ResumeGridMarches(RealmGridData gridData)
    {
        if (Player.GetCurrentPlayer() is not { } own)
            return;
        foreach (Player player in gridData.GetPlayers() ?? [])
        {
            foreach (March march in player.UniqueId == own.UniqueId ? [] : player.marches.ToArray())
            {
                AbstractWorldMapMarch? shown = MarchController.GetMarch(player, march);
                if (shown != null && shown.March != march)
                {
                    shown.March.UpdateCopyFields(march);
                    shown.SetOwner(player);
                }

                // Whoever looks at a march knows the one that is shown.
                (shown?.March ?? march).Resume();
            }
        }
    }

    private void LoadCities(Player player)
    {
        RealmVectorStruct cameraTile = GetCameraTile();
        foreach (City city in player.cities)
            ShowCity(player, city, cameraTile);
    }
}
