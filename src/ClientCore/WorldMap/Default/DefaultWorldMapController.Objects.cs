/*
 * Shows, moves and removes what occupies tiles: cities, locations and territory nodes. Each
 * operation goes through WithPool, which finds the pool for the object's kind and runs the rest
 * once the pool is there, possibly after the method has returned. Within it, Take either activates
 * an object for the tile or finds the one already shown, and Place sets it on the ground. Results
 * therefore reach callers through callbacks, and state checked before WithPool may have changed
 * when they run. TakeBackGone compares the pools with fresh grid data and frees what is no longer
 * listed.
 */
namespace Solvane.ClientCore.WorldMap;

/// <content>Cities, locations and nodes on their tiles. Their pools may answer later, when the map is no longer there.</content>
public abstract partial class DefaultWorldMapController
{
    private const int PoolPriority = 1;

    // A place that was won stays for a march that is that near.
    private const int ArrivalSeconds = 3;

    /// <summary>Shows a city arriving.</summary>
    public void AddCity(City city)
    {
        if (IsActive)
            ShowArriving(city);
    }

    /// <param name="player">Its owner.</param>
    /// <param name="city">The city.</param>
    /// <param name="cameraTile">The middle of the view.</param>
    /// <param name="onSuccess">Gets its object; null where there is none.</param>
    /// <param name="onFail">Called when it has no place on the map now.</param>
    /// <param name="spawn">Shows it if it is not shown yet; else it is only brought up to date.</param>
    public void UpdateCity(
        Player player, City city, RealmVectorStruct cameraTile, Action<WorldMapCityPoolable?>? onSuccess, Action? onFail, bool spawn)
    {
        // A city that leaves, or holds a landmark, is shown as such.
        if (!IsWithinCameraTileBounds(city.X, city.Y) || city.teleportState == TeleportType.TeleportOut || city.Capturable != null)
        {
            // Called for these cases only. When the pool does not come or the map is destroyed
            // meanwhile, neither callback runs.
            onFail?.Invoke();
            return;
        }

        WithPool(city, pool =>
        {
            var shown = Take(pool, city, cameraTile, spawn) as WorldMapCityPoolable;
            if (shown != null)
            {
                // Has to be asked before SetCity, which gives the object its new city. An object
                // that keeps its city is not moved, so an update leaves its position alone.
                bool isNew = spawn || !shown.IsCity(city);
                shown.SetCity(player, city);
                if (isNew)
                    Place(shown, builder.GetWorldPositionCenter(city.X, city.Y));
            }

            onSuccess?.Invoke(shown);
        });
    }

    /// <summary>Brings a city up to date that is shown.</summary>
    public void UpdatePlayerCity(City city)
    {
        // A city without an owner is skipped, as UpdateCity needs the player.
        if (IsActive && city.Owner is { } owner)
            UpdateCity(owner, city, GetCameraTile(), onSuccess: null, onFail: null, spawn: false);
    }

    /// <summary>Shows that a city prepares to leave.</summary>
    public void BeginTeleportCity(City city, int oldX, int oldY)
    {
        if (!IsActive)
            return;
        WithPool(city, pool =>
        {
            // Looks at the old tile, since the city may already carry its new coordinates. The id
            // check keeps another city that stands there from playing the animation.
            if (pool.GetObjectAt(oldX, oldY, includeLocked: true) is WorldMapCityPoolable shown
                && shown.GetCity()?.GetUniqueId() == city.GetUniqueId())
                shown.BeginTeleport();
        });
    }

    /// <summary>Shows a city leaving one tile and arriving at its own.</summary>
    public void MoveCity(City city, int oldX, int oldY)
    {
        if (!IsActive)
            return;
        // For a move from (10, 4) to (12, 9), the object at (10, 4) is looked up, (12, 9) is
        // freed, the departure plays at (10, 4), and only then the city arrives at (12, 9). If the
        // old tile shows nothing or another city, there is no departure to play.
        WithPool(city, pool =>
        {
            var shown = pool.GetObjectAt(oldX, oldY, includeLocked: true) as WorldMapCityPoolable;
            if (shown == null)
            {
                // When no departure can be shown, only the current player's own city is shown
                // arriving here; for others nothing is done.
                if (city.Owner?.IsCurrentPlayer() == true)
                    ShowArriving(city);
                return;
            }

            // Somebody else may have settled there meanwhile.
            if (shown.GetCity() is { } present && present.GetUniqueId() != city.GetUniqueId())
            {
                ShowArriving(city);
                return;
            }

            // Its grid may have told of it already. It is not in both places at once.
            pool.Deactivate(city.X, city.Y);
            // The arrival waits for the end of the departure, so that both are not seen together.
            Leave(pool, shown, () => ShowArriving(city));
        });
    }

    /// <summary>Takes a city off the map.</summary>
    public void RemoveCity(City? city, bool teleportAnimation)
    {
        if (city == null)
            LogUtils.LogWarning("City was null in RemoveCity()");
        // A hidden map is left as it is.
        if (city == null || !IsActive)
            return;
        WithPool(city, pool =>
        {
            // Without animation the tile is freed whatever stands on it; with animation nothing
            // happens unless a city is shown there.
            if (!teleportAnimation)
                pool.Deactivate(city.X, city.Y);
            else if (pool.GetObjectAt(city.X, city.Y, includeLocked: true) is WorldMapCityPoolable shown)
                Leave(pool, shown, static () => { });
        });
    }

    /// <inheritdoc cref="UpdateCity"/>
    public void UpdateTerritoryNode(
        TerritoryNode node, RealmVectorStruct cameraTile, Action<WorldMapTerritoryNodePoolable?>? onSuccess, bool spawn)
    {
        // Unlike UpdateCity there is no failure callback: out of view, onSuccess is simply not
        // called.
        if (!IsWithinCameraTileBounds(node.X, node.Y))
            return;
        WithPool(node, pool =>
        {
            var shown = Take(pool, node, cameraTile, spawn) as WorldMapTerritoryNodePoolable;
            if (shown != null)
            {
                bool isNew = spawn || !shown.IsTerritoryNode(node);
                shown.SetTerritoryNode(node);
                // Nodes are placed from the tile's corner, whereas cities and locations stand in
                // its middle.
                if (isNew)
                    Place(shown, builder.GetWorldPosition(node.X, node.Y));
            }

            onSuccess?.Invoke(shown);
        });
    }

    public void RemoveTerritoryNode(TerritoryNode? node)
    {
        if (node == null)
            LogUtils.LogWarning("Territory Node was null in RemoveTerritoryNode()");
        else if (IsActive)
            WithPool(node, pool => pool.Deactivate(node.X, node.Y));
    }

    /// <inheritdoc cref="UpdateCity"/>
    /// <param name="ignoreCameraBounds">Also shows what is out of view.</param>
    public void UpdateLocation(Location location, RealmVectorStruct cameraTile, bool spawn, bool ignoreCameraBounds)
    {
        // A location that is being removed is not shown again, even when the camera bounds are
        // ignored.
        if (location.Removing || !(ignoreCameraBounds || IsWithinCameraTileBounds(location.X, location.Y)))
            return;
        WithPool(location, pool =>
        {
            // An object that already shows this location is left untouched; ForceUpdateLocation is
            // the way to draw it anew.
            if (Take(pool, location, cameraTile, spawn) is not WorldMapLocationPoolable shown || shown.IsLocation(location))
                return;
            shown.SetLocation(location);
            Place(shown, builder.GetWorldPositionCenter(location.X, location.Y));
        });
    }

    /// <summary>
    /// Sets the location without asking whether it is already shown, and does nothing where the
    /// tile has no object.
    /// </summary>
    public override void ForceUpdateLocation(Location location) =>
        GetWorldMapLocation(location, shown => shown?.SetLocation(location));

    public override void ForceUpdateTerritoryNode(TerritoryNode node) => WithPool(node, pool =>
        (pool.GetObjectAt(node.X, node.Y, includeLocked: true) as WorldMapTerritoryNodePoolable)?.SetTerritoryNode(node));

    /// <summary>Finds what a location is in the scene; null where it is not shown.</summary>
    public void GetWorldMapLocation(Location location, Action<WorldMapLocationPoolable?> onResult) => WithPool(location, pool =>
        onResult(pool.GetObjectAt(location.X, location.Y, includeLocked: true) as WorldMapLocationPoolable));

    public override void RemoveLocation(Location? location)
    {
        if (location == null)
            LogUtils.LogWarning("Location was null in RemoveLocation()");
        if (location == null || !IsActive)
            return;
        FreeGround(location);
        WithPool(location, pool =>
        {
            // Does not ask for locked objects as the other lookups do, since a locked one has
            // already been handed to a march.
            if (pool.GetObjectAt(location.X, location.Y) is not { } shown)
                return;
            // A returning march does not count, as it is on its way home and not to this place.
            // Without a suitable march the object goes at once.
            if (MarchController.GetArrivingMarch(location.X, location.Y, ArrivalSeconds)?.GetClientState() is { } march
                && march.Stage != MarchStage.Returning)
            {
                // Locked before the march gets it, so it is already set aside from the tile's
                // ordinary objects. The location is gone here, hence removeTarget is true;
                // SetTarget passes false because its location remains.
                pool.LockObject(shown);
                march.SetTarget(pool, shown, removeTarget: true);
            }
            else
            {
                pool.Deactivate(shown);
            }
        });
    }

    public override void SetTarget(Location location, March march) => WithPool(location, pool =>
    {
        if (pool.GetObjectAt(location.X, location.Y, includeLocked: true) is not { } shown)
            return;
        // The march is looked up by owner and id together. One that is found but has no client
        // state is passed over without a warning.
        if (MarchController.GetMarch(march.GetOwnerUid(), march.Id) is { } found)
            found.GetClientState()?.SetTarget(pool, shown, removeTarget: false);
        else
            LogUtils.LogWarning("WorldMapController.SetTarget - WorldMapMarch not found!");
    });

    protected override void ShowCity(Player player, City city, RealmVectorStruct cameraTile) =>
        UpdateCity(player, city, cameraTile, onSuccess: null, onFail: null, spawn: true);

    protected override void ShowLocation(Location location, RealmVectorStruct cameraTile) =>
        UpdateLocation(location, cameraTile, spawn: true, ignoreCameraBounds: false);

    /// <summary>
    /// Adds the nodes to what the base class loads; a grid without a node list is treated as one
    /// with none.
    /// </summary>
    protected override void LoadGrid(RealmGridData gridData)
    {
        base.LoadGrid(gridData);
        foreach (TerritoryNode node in gridData.GetTerritoryNodes() ?? [])
            UpdateTerritoryNode(node, GetCameraTile(), onSuccess: null, spawn: true);
    }

    protected override void TakeBackGone(RealmGridData gridData)
    {
        foreach (WorldMapObjectPool pool in objectPoolManager.GetObjectPools())
        {
            // Works on a copy, because deactivating may change ActiveObjects during the loop.
            foreach (IWorldMapPoolable shown in pool.ActiveObjects.ToList())
            {
                (int x, int y) = (shown.GetX(), shown.GetY());
                // An object goes only if it lies in this grid, keeps to the camera bounds and its
                // tile has neither city, node nor location in the new data. The kinds are not
                // compared: the object of a former city stays here if the tile now holds a
                // location.
                if (SharedRealmDefines.GetGrid(x, y) == new RealmVectorStruct(gridData.x, gridData.y) && !shown.IgnoreCameraBounds()
                    && (gridData.GetCityAt(x, y) ?? (IRealmLocation?)gridData.GetTerritoryNodeAt(x, y)
                        ?? gridData.GetLocationAt(x, y)) == null)
                    pool.Deactivate(shown);
            }
        }
    }

    /// <summary>
    /// With spawn the pool is asked to activate an object for the tile; without it only one already
    /// shown is returned, even if locked. Callers have to expect null in both cases.
    /// </summary>
    private static IWorldMapPoolable? Take(
        WorldMapObjectPool pool, IRealmLocation location, RealmVectorStruct cameraTile, bool spawn) => spawn
        ? pool.Activate(location.GetX(), location.GetY(), cameraTile)
        : pool.GetObjectAt(location.GetX(), location.GetY(), includeLocked: true);

    /// <summary>
    /// The guard is repeated when the pool arrives because the map or its builder may be destroyed
    /// by then. Whether the map is hidden is not checked again, so actions that depend on it must
    /// do so themselves.
    /// </summary>
    private void WithPool(IRealmLocation location, Action<WorldMapObjectPool> action) =>
        objectPoolManager.GetPool(worldMapView.GetActiveWorldMap(), location, pool =>
        {
            if (pool != null && !IsDestroyed && !builder.IsDestroyed)
                action(pool);
        }, onFail: null, PoolPriority);

    private void ShowArriving(City city)
    {
        // Checked here again, since this may run at the end of a departure, when the map can be
        // hidden. The camera tile is read now for the same reason.
        if (IsActive && city.Owner is { } owner)
            UpdateCity(owner, city, GetCameraTile(), static shown => shown?.TeleportIn(), onFail: null, spawn: true);
    }

    private void Leave(WorldMapObjectPool pool, WorldMapCityPoolable shown, Action left)
    {
        // False means that no animation runs and no completion would follow, so the end is handled
        // at once.
        if (shown.TeleportOut())
            shown.AddTeleportCompleteListener(_ => End());
        else
            End();

        void End()
        {
            // The object is given back before the follow-up runs, so an arrival started there
            // finds the old tile already freed.
            pool.Deactivate(shown);
            left();
        }
    }

    /// <summary>
    /// Keeps x and z and takes the height from the terrain under the object's own tile, so the pool
    /// must have assigned that tile before.
    /// </summary>
    private void Place(WorldMapPoolable shown, Vector3 place) =>
        shown.Transform.Position = place with { Y = GetTerrainHeight(shown.GetX(), shown.GetY()) };
}
