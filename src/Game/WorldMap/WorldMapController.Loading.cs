namespace Solvane.Game.WorldMap;

/// <content>Brings what is known of the realm's grids onto the map.</content>
public sealed partial class WorldMapController
{
    public override void LoadPlayer()
    {
        if (Player.GetCurrentPlayer() is not { } player || Player.GetCurrentHome() == null || worldMapView.IsViewingOtherRealm())
            return;
        MarchController.SpawnMarches(player);
        SpawnPlayerCities(player);
    }

    public override void TriggerTerritoryUpdate()
    {
        if (!IsActive || Cache is not { } cache)
            return;
        foreach (RealmVectorStruct grid in GetVisibleGrids())
        {
            if (cache.GetGridData(grid.x, grid.y)?.GetTerritory() is { } territory)
                territoryMeshManager.ChunkArrivedEvent(territory);
        }
    }

    private void LoadMap(IReadOnlyList<RealmVectorStruct> grids)
    {
        BuildGround(grids);
        if (Player.GetCurrentPlayer() is { } player && !worldMapView.IsViewingOtherRealm())
            SpawnPlayerCities(player);
        MarchController.UpdateCamera(grids);
        if (Cache is not { } cache)
            return;
        bool isWhole = true;
        foreach (RealmVectorStruct grid in grids)
        {
            RealmGridData? data = cache.GetGridData(grid.x, grid.y);
            isWhole &= data?.IsExpired() == false;
            LoadGrid(data);
        }

        if (!isWhole && IsWorldUpdatesEnabled())
            Realms!.RequestGrid(grids, GetViewingRealm(), force: false);
    }

    private void LoadGrid(RealmGridData? gridData)
    {
        if (gridData == null)
            return;
        RealmVectorStruct cameraTile = GetCameraTile();
        long ownUid = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        foreach (Player player in gridData.GetPlayers() ?? [])
        {
            if (player.UniqueId != ownUid)
                SpawnPlayerCities(player);
        }

        foreach (Location location in gridData.GetLocations() ?? [])
            UpdateLocation(location, cameraTile, spawn: true);
        foreach (TerritoryNode node in gridData.GetTerritoryNodes() ?? [])
            UpdateTerritoryNode(node, cameraTile, spawn: true);
        // Their ground may have been won meanwhile.
        foreach (City own in worldMapView.IsViewingOtherRealm() ? [] : Player.GetCurrentPlayer()?.cities ?? [])
            contestingController.UpdateCity(own);
    }

    private void SpawnPlayerCities(Player player)
    {
        RealmVectorStruct cameraTile = GetCameraTile();
        foreach (City city in player.cities)
            UpdateCity(player, city, cameraTile, spawn: true);
    }

    private void OnRealmUpdate(object? sender, RealmGridArgs args)
    {
        if ((sender as RealmCache)?.RealmUid != GetViewingRealm())
            return;
        transactionHandler.HandleGridDataReceived(args.gridData);
        TakeBackGoneMarches(args.gridData);
        ResumeGridMarches(args.gridData);
        TakeBackGone(args.gridData);
        LoadGrid(args.gridData);
        RefreshSelection();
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

    /// <summary>Nobody tells of what leaves while the link is lost, or while the map is not watched.</summary>
    private void TakeBackGone(RealmGridData grid)
    {
        foreach (WorldMapObjectPool pool in pools.GetObjectPools())
        {
            for (int i = pool.ActiveObjects.Count - 1; i >= 0; i--)
            {
                IWorldMapPoolable shown = pool.ActiveObjects[i];
                if (RealmController.GetGrid(shown.GetX(), shown.GetY()) != new RealmVectorStruct(grid.x, grid.y) || FindPool(shown, grid) == pool)
                    continue;
                if ((shown as CityBaseCanvas)?.GetCity() is { } gone)
                    contestingController.Forget(gone);
                pool.Deactivate(shown);
            }
        }
    }

    /// <summary>Where what stands on the tile now is taken from.</summary>
    private WorldMapObjectPool? FindPool(IWorldMapPoolable shown, RealmGridData grid) => shown switch
    {
        CityBaseCanvas => grid.GetCityAt(shown.GetX(), shown.GetY()) is { } city ? pools.GetPool(city) : null,
        TerritoryNodeCanvas => grid.GetTerritoryNodeAt(shown.GetX(), shown.GetY()) != null ? pools.GetNodePool() : null,
        _ => grid.GetLocationAt(shown.GetX(), shown.GetY()) is { } location ? pools.GetPool(location) : null,
    };

    /// <summary>Marches of others are told of only when they change.</summary>
    private void ResumeGridMarches(RealmGridData gridData)
    {
        if (Player.GetCurrentPlayer() is not { } own)
            return;
        foreach (Player player in gridData.GetPlayers() ?? [])
        {
            foreach (March march in player.UniqueId == own.UniqueId ? [] : player.marches.ToArray())
            {
                if (MarchController.GetMarch(player, march)?.March is { } shown && shown != march)
                    shown.UpdateCopyFields(march);
                march.Resume();
            }
        }
    }

    private void OnTerritoryUpdate(object? sender, TerritoryEventArgs args)
    {
        if ((sender as RealmCache)?.RealmUid != GetViewingRealm())
            return;
        if (args.eventType == TerritoryEventType.Tile)
            territoryMeshManager.TileUpdatedEvent(args.tile, args.position.x, args.position.y);
        else if (args.data?.GetTerritory() is { } territory)
            territoryMeshManager.ChunkArrivedEvent(territory);
    }
}
