namespace Solvane.Game.WorldMap;

/// <summary>
/// The world map of the game. It is active while the map is on the screen, and then follows the camera: what comes near the view is taken
/// from the realm's cache and asked for where it is missing.
/// </summary>
public sealed partial class WorldMapController : CoreWorldMapController, IShownLocations
{
    private const float UpdateInterval = 0.5f;

    [Wired] private CameraController cameraController = null!;
    [Wired] private WorldMapBuilder builder = null!;
    [Wired] private TerritoryMeshManager territoryMeshManager = null!;
    [Wired] private SceneObject passing = null!;

    public WorldMapController() => this.Listen(() => Realms?.TerritoryUpdateEvent, OnTerritoryUpdate);

    public override bool IsSecurablesSupported => true;

    /// <summary>Where that is put which is seen for a while only, such as ruins. It stays behind with the region that is left.</summary>
    public Transform Passing => passing.Transform;

    public WorldMapBuilder Builder => builder;

    /// <summary>Null while the map of the scene has never been shown.</summary>
    public static WorldMapController? Get() => Instance as WorldMapController;

    public override bool IsViewingWorldMap() =>
        HudStateManager.GetHudState() is HudState.WorldMap or HudState.RegionView or HudState.NuclearWorldView;

    public override IWorldBuilder GetWorldBuilder() => builder;

    public override IAdvancedCameraController GetCameraController() => cameraController;

    public override void ShowLoadingUI() => SetSwirlEnabled(true);

    public override void HideLoadingUI() => SetSwirlEnabled(false);

    /// <summary>What is selected may have changed, or left.</summary>
    public void RefreshSelection() => (SelectionController as WorldSelectionController)?.Refresh();

    protected override CoreWorldMapEventListener CreateWorldMapEventListener() => new WorldMapEventListener(this);

    protected override CoreWorldMapMarchController CreateMarchController() => new WorldMapMarchController(this);

    protected override void HandleCreated()
    {
        base.HandleCreated();
        pools = new PlacePools(Transform) { PoolObjectChanged = OnPlaceChanged };
        contestingController = new WorldMapContestingController(this, Transform);
        worldMapView.OnViewChanged += (before, now) =>
        {
            if (before == now)
                return;
            Passing.Children.ToList().ForEach(static one => SceneObject.Destroy(one.Object));
            // A missile that was to be watched is out of sight, and its launch may be answered unheard.
            cameraController.UnlockCamera();
        };
        ready = true;
        IShownLocations.Current = this;
        WhenDestroyed(() => IShownLocations.Current = IShownLocations.Current == this ? null : IShownLocations.Current);
    }

    protected override void HandleStarted() => pools.Fill();

    protected override void HandleEnabled()
    {
        Follow(cameraController);
        UpdateCameraBounds();
        MarchController.HandleEnabled();
        LoadPlayer();
        Repeat(nameof(WorldUpdate), UpdateInterval, UpdateInterval, WorldUpdate);
        AwaitMissilesInFlight();
    }

    protected override void HandleDisabled()
    {
        Leave(cameraController);
        Realms?.GetRealmRequestQueue().Clear();
        DisableWorld();
        HideLoadingUI();
        MarchController.HandleDisabled();
        ClearMap();
        CancelAll();
        healthBeforeStrike.Clear();
        leftAt = TimerManager.GetServerTimeSeconds();
        territoryMeshManager.ClearTerritory();
    }

    private static void SetSwirlEnabled(bool isEnabled) =>
        UIController.GetUIController()?.mainHudPanel?.loadingSwirl?.Object.SetActive(isEnabled);

    private void WorldUpdate()
    {
        if (Player.GetCurrentPlayer() == null)
            return;
        MarchController.UpdateMarches();
        Cache?.FollowShields();
    }
}
