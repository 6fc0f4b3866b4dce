/*
 * Ties the drawn map to the camera: it works out which tiles and grids are in view, builds ground
 * and loads objects for those grids, and hands pooled objects back once their tiles leave the
 * view. UpdateCameraBounds fills worldMapCulling, which ground, loading and pools then read, so it
 * has to run before them. OnEnableWorld starts a session with a repeating WorldUpdate and
 * OnDisableWorld takes it down again, with controllerEnabled marking the time between. Derived
 * classes supply the terrain height.
 */
using Solvane.ClientCore.Tutorials;

namespace Solvane.ClientCore.WorldMap;

/// <summary>
/// A world map that shows what stands in view, whatever its ground and objects look like. Whoever derives from it says when the map is
/// shown (<see cref="OnEnableWorld"/>) and adds identifiers for the pools of its objects.
/// </summary>
public abstract partial class DefaultWorldMapController : CoreWorldMapController
{
    private const float UpdateInterval = 1;

    [Wired] private CoreWorldMapBuilder builder = null!;
    [Wired] private AdvancedCameraController cameraController = null!;

    private readonly WorldMapCulling worldMapCulling = new();
    private readonly WorldMapObjectPoolManager objectPoolManager = new();
    /// <summary>
    /// Clock.Time at the last measurement of the view; UpdateCameraBounds compares it for exact
    /// equality, which works because it is a stored copy of the same clock value.
    /// </summary>
    private double lastBoundUpdateTime;
    private bool controllerEnabled;

    protected DefaultWorldMapController() => this.Listen(hub => hub.UIEvent, (_, args) =>
    {
        if (args.eventType == UIEventType.HUDResized)
            TriggerWorldUpdate(forceDelay: true);
    });

    /// <summary>
    /// Needs both HandleStarted, which sets ready, and an OnEnableWorld that has not been undone
    /// yet.
    /// </summary>
    public override bool IsActive => base.IsActive && ready && controllerEnabled;

    public override bool IsCapturablesSupported => true;

    /// <summary>Only common realms have places for one player alone.</summary>
    private bool ShowPrivateLocations => GetViewingRealmSubtype() == RealmMold.DefaultRealmMold;

    public override bool IsViewingWorldMap() => CoreHudStateManager.Instance?.GetState() is HudState.WorldMap or HudState.RegionView;

    public override IWorldBuilder GetWorldBuilder() => builder;

    public override IAdvancedCameraController GetCameraController() => cameraController;

    public override WorldMapObjectPoolManager GetWorldMapObjectPoolManager() => objectPoolManager;

    public override RealmVectorStruct GetCameraTile() =>
        SharedWorldMapUtils.GetCameraTile(builder, cameraController.GetCamera(), 0.5f, 0.5f);

    /// <summary>
    /// Tests against the tiles of the last measurement, so the answer is only as recent as the last
    /// UpdateCameraBounds.
    /// </summary>
    public bool IsWithinCameraTileBounds(int x, int y) => worldMapCulling.visibleTiles.Contains(new RealmVectorStruct(x, y));

    /// <summary>The map is shown from now on.</summary>
    public void OnEnableWorld()
    {
        // A second run would follow the camera and start the repeating update again, while
        // OnDisableWorld is written to undo one run.
        if (controllerEnabled)
        {
            LogUtils.LogWarning("Controller already enabled");
            return;
        }

        // World updates stay off below only if the player has private locations and a tutorial
        // controller that answers false. With no such controller the check compares null with
        // false, which does not hold, so updates are enabled.
        controllerEnabled = true;
        // The first session has places of its own on the map, and nobody else's.
        if (Player.GetCurrentPlayer() is { privateLocations.Count: > 0, Controller: { } own }
            && (own.GetTutorialController() as AbstractTutorialController)?.IsFTUETutorialComplete(validateActiveTutorial: true,
                validateFtuePlaylist: false) == false)
            DisableWorldUpdates();
        else
            EnableWorldUpdates();
        Follow(cameraController);
        builder.OnEnableWorld();
        // Has to precede BuildGround, which is given the visibleGrids measured here.
        UpdateCameraBounds(force: false);
        BuildGround(worldMapCulling.visibleGrids);
        LoadPlayer();
        MarchController.HandleEnabled();
        Repeat(nameof(WorldUpdate), UpdateInterval, UpdateInterval, WorldUpdate);
    }

    /// <summary>The map is hidden, and forgets what it showed.</summary>
    public void OnDisableWorld()
    {
        Leave(cameraController);
        DisableWorld();
        worldMapCulling.Clear();
        HideLoadingUI();
        MarchController.HandleDisabled();
        builder.OnDisableWorld();
        MarchController.ClearMarches();
        transactionHandler.ClearTransactions();
        DeactivateAll();
        CancelAll();
        StopRoutines();
        // Cleared last, so this flag keeps IsActive from changing while the steps above still run.
        controllerEnabled = false;
    }

    public override void LoadPlayer()
    {
        base.LoadPlayer();
        if (!ShowPrivateLocations || worldMapView.IsViewingOtherRealm())
            return;
        foreach (PrivateLocation found in Player.GetCurrentPlayer()?.privateLocations ?? [])
        {
            // Both coordinates must be above 0, so a place at (0, 5) is skipped. The rest are
            // passed with ignoreCameraBounds, as nothing here checks whether they are in view.
            if (found is { X: > 0, Y: > 0 } && found.GetLocation() is { } location)
                UpdateLocation(location, GetCameraTile(), spawn: true, ignoreCameraBounds: true);
        }
    }

    /// <summary>
    /// The tile passed in has no influence: the grids to load come from what the camera shows.
    /// </summary>
    public override void LoadMap(int tileX, int tileY)
    {
        UpdateCameraBounds(force: false);
        LoadMap(worldMapCulling.visibleGrids);
    }

    public override void UpdateWorldFromCamera()
    {
        UpdateCameraBounds(force: false);
        ShowView();
    }

    /// <summary>
    /// Differs from UpdateWorldFromCamera only in measuring the view again even if that was already
    /// done at the same Clock.Time.
    /// </summary>
    public override void ForceWorldUpdate()
    {
        UpdateCameraBounds(force: true);
        ShowView();
    }

    public override void TriggerTerritoryUpdate()
    {
    }

    public override void DeactivateCities()
    {
        if (ready)
            objectPoolManager.GetPools(RealmLocationType.City).ForEach(static pool => pool.DeactivateActiveObjects());
    }

    public override void DeactivateAll()
    {
        if (ready)
            objectPoolManager.Deactivate();
    }

    public override void DeactivateActiveObjects()
    {
        if (ready)
            objectPoolManager.DeactivateActive();
    }

    /// <summary>The ground's height at a tile, where objects are placed.</summary>
    protected abstract float GetTerrainHeight(int x, int y);

    /// <summary>
    /// Until this has run, IsActive is false and the Deactivate methods leave the pools alone.
    /// </summary>
    protected override void HandleStarted() => ready = true;

    protected override void HandleDestroyed()
    {
        // OnDisableWorld has already left the camera if it ran before, so this covers only a map
        // destroyed while it is shown.
        if (controllerEnabled)
            Leave(cameraController);
        controllerEnabled = false;
        base.HandleDestroyed();
    }

    /// <summary>
    /// Builds ground only where the builder delays its chunks; otherwise OnEnableWorld has already
    /// asked for all of them, and just the bounds are refreshed.
    /// </summary>
    protected override void ChunkUpdate()
    {
        UpdateCameraBounds(force: false);
        if (builder.DelayChunkBuilding())
            BuildGround(worldMapCulling.visibleGrids);
    }

    /// <summary>Where chunks are not built when they come into view, all of them are there from the start.</summary>
    protected override void BuildGround(IReadOnlyList<RealmVectorStruct> grids)
    {
        // Without delayed building the grids passed in are ignored: a dimension of 8 asks for
        // Box(4, 4, 8, 8), and an odd one is halved downwards, 9 to 4. The edge grids still come
        // from the last measurement of the view.
        int dimension = GetViewingRealmMold().GetRealmGridDimension();
        builder.BuildChunks(builder.DelayChunkBuilding() ? grids : [.. TileArea.Box(dimension / 2, dimension / 2, dimension, dimension)],
            worldMapCulling.edgeGrids);
    }

    private void ShowView()
    {
        // The pools are checked against visibleTiles, so callers must have updated the bounds
        // first; otherwise objects would be judged by the old view.
        objectPoolManager.GetObjectPools().ForEach(pool => pool.DeactivateOutOfBounds(IsWithinCameraTileBounds));
        LoadMap(worldMapCulling.visibleGrids);
    }

    /// <summary>
    /// An earlier result is reused only if it found grids. After an empty one, a second call at the
    /// same Clock.Time measures again.
    /// </summary>
    private void UpdateCameraBounds(bool force)
    {
        // Several events of one frame ask for the same.
        if (!force && lastBoundUpdateTime == Clock.Time && worldMapCulling.visibleGrids.Count > 0)
            return;
        lastBoundUpdateTime = Clock.Time;
        SharedWorldMapUtils.UpdateVisibleTiles(worldMapCulling, builder, cameraController, worldMapView.GetPadding());
        worldMapCulling.CalculateVisibleGrids(GetViewingRealmMold());
    }

    private void WorldUpdate()
    {
        // Without a player this round is skipped, but the repetition goes on and picks up again
        // once there is one.
        if (Player.GetCurrentPlayer() == null)
            return;
        MarchController.UpdateMarches();
        objectPoolManager.PoolUpdate();
    }
}
