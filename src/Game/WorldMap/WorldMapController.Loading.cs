/*
 * Puts the cities, locations and alliance headquarters of loaded grids on the map and hands their
 * territory to the mesh manager. The Show overrides and LoadGrid spawn objects through the Update
 * methods, which skip tiles outside the camera's bounds. TakeBackGone works the other way and
 * returns objects to their pools once the grid's data no longer calls for them. Territory comes in
 * by TriggerTerritoryUpdate for the visible grids, or by OnTerritoryUpdate as events arrive.
 */
namespace Solvane.Game.WorldMap;

/// <content>Brings what is known of the realm's grids onto the map.</content>
public sealed partial class WorldMapController
{
    public override void TriggerTerritoryUpdate()
    {
        if (!IsActive || Cache is not { } cache)
            return;
        foreach (RealmVectorStruct grid in GetVisibleGrids())
        {
            // Grids without data or territory yet are skipped; OnTerritoryUpdate can hand theirs
            // over later.
            if (cache.GetGridData(grid.x, grid.y)?.GetTerritory() is { } territory)
                territoryMeshManager.ChunkArrivedEvent(territory);
        }
    }

    protected override void ShowCity(Player player, City city, RealmVectorStruct cameraTile) =>
        UpdateCity(player, city, cameraTile, spawn: true);

    protected override void ShowLocation(Location location, RealmVectorStruct cameraTile) =>
        UpdateLocation(location, cameraTile, spawn: true);

    protected override void LoadGrid(RealmGridData gridData)
    {
        base.LoadGrid(gridData);
        RealmVectorStruct cameraTile = GetCameraTile();
        foreach (TerritoryNode node in gridData.GetTerritoryNodes() ?? [])
            UpdateTerritoryNode(node, cameraTile, spawn: true);
    }

    protected override void OnRealmUpdate(RealmGridData gridData)
    {
        base.OnRealmUpdate(gridData);
        // What they win may lie in the new grid, or be disputed by a city there.
        foreach (City city in ShownCities.Select(shown => shown.GetCity()).OfType<City>())
            contestingController.UpdateCity(city);
        RefreshSelection();
    }

    protected override void TakeBackGone(RealmGridData grid)
    {
        foreach (WorldMapObjectPool pool in pools.GetObjectPools())
        {
            // Runs backwards, since Deactivate shortens the list that is being walked.
            for (int i = pool.ActiveObjects.Count - 1; i >= 0; i--)
            {
                IWorldMapPoolable shown = pool.ActiveObjects[i];
                // An object stays if it lies in another grid or its tile still draws on this pool.
                // Where a city gave way to a resource field, GetCityAt finds nothing, FindPool
                // gives null and the city's object goes back.
                if (RealmController.GetGrid(shown.GetX(), shown.GetY()) != new RealmVectorStruct(grid.x, grid.y)
                    || FindPool(shown, grid) == pool)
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

    private void OnTerritoryUpdate(object? sender, TerritoryEventArgs args)
    {
        // A sender that is no RealmCache gives null, which never equals the viewed realm, so its
        // event is dropped as well.
        if ((sender as RealmCache)?.RealmUid != GetViewingRealm())
            return;
        if (args.eventType == TerritoryEventType.Tile)
        {
            territoryMeshManager.TileUpdatedEvent(args.tile, args.position.x, args.position.y);
            contestingController.UpdateTile(args.position.x, args.position.y);
        }
        else if (args.data?.GetTerritory() is { } territory)
            territoryMeshManager.ChunkArrivedEvent(territory);
    }
}
