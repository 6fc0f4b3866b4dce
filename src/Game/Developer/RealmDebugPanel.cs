namespace Solvane.Game.Developer;

/// <summary>Lists the grids around the world map's camera, and lets go of what the game keeps of them.</summary>
public sealed class RealmDebugPanel : WindowPanel
{
    [Wired] private Label visibleCoordinates = null!;
    [Wired] private Label expectedCoordinates = null!;
    [Wired] private Label pooledObjects = null!;
    [Wired] private Toggle worldUpdates = null!;

    private HudStateManager? views;
    private CameraController? followed;

    public override bool BlockInput => false;

    private static WorldMapController? Map => GameScene.Get()?.worldMapController;

    /// <summary>The tiles between two corners of the view, and as far again below and above as the corners are from each other.</summary>
    public static (RealmVectorStruct Low, RealmVectorStruct High, int Distance) Widen(RealmVectorStruct a, RealmVectorStruct b)
    {
        int distance = (int)Math.Ceiling(Math.Sqrt(Math.Pow(a.x - b.x, 2) + Math.Pow(a.y - b.y, 2)));
        return (new RealmVectorStruct(a.x, a.y - distance), new RealmVectorStruct(b.x, b.y + distance), distance);
    }

    protected override void HandleCreated() => visibleCoordinates.Text = expectedCoordinates.Text = pooledObjects.Text = "";

    protected override void HandleEnabled()
    {
        worldUpdates.SetSilently(Map?.IsWorldUpdatesEnabled() == true);
        if (followed != null)
            Refresh();
    }

    protected override void HandleStarted()
    {
        views = HudStateManager.Get();
        views?.OnStateChanged.Add(OnHudStateChanged);
        OnHudStateChanged(this, HudStateManager.GetHudState());
    }

    protected override void HandleDestroyed()
    {
        base.HandleDestroyed();
        views?.OnStateChanged.Remove(OnHudStateChanged);
        Follow(null);
    }

    private void OnHudStateChanged(object? sender, HudState state) => Follow(state == HudState.WorldMap ? Map?.Camera : null);

    private void Follow(CameraController? camera)
    {
        followed?.CameraMoved -= OnCameraMoved;
        followed?.CameraZoomed -= Refresh;
        followed = camera;
        camera?.CameraMoved += OnCameraMoved;
        camera?.CameraZoomed += Refresh;
        if (camera != null)
            Refresh();
    }

    private void OnCameraMoved(bool isFollowing) => Refresh();

    private void Refresh()
    {
        if (Map is not { } map || RealmCache.Get(map.GetViewingRealm()) is not RealmCache cache)
            return;
        (RealmVectorStruct low, RealmVectorStruct high, int reach) = Widen(TileAt(map, Vector2.Zero, 1), TileAt(map, Vector2.One, 1));
        RealmVectorStruct centre = TileAt(map, new Vector2(0.5f), 0.5f);
        visibleCoordinates.Text = List(cache.GetVisibleGrids(low, high));
        expectedCoordinates.Text = List(
            cache.GetVisibleGrids(new(centre.x - reach, centre.y - reach), new(centre.x + reach, centre.y + reach)));
        pooledObjects.Text = $"World Objects: {map.GetWorldMapObjectPools().Sum(pool => pool.NumObjects)}";
    }

    private static RealmVectorStruct TileAt(WorldMapController map, Vector2 viewport, float depth)
    {
        Vector3 place = map.Camera.GetCamera().ViewportToWorld(viewport, depth);
        return map.Builder.GetTilePosition(place.X, place.Z);
    }

    private static string List(IEnumerable<RealmVectorStruct> grids) => string.Join('\n', grids.Select(grid => $"({grid.x}, {grid.y})"));

    private void OnRealmChunksUnloadButtonPress()
    {
        Map?.Builder.ResetChunks();
        Map?.TriggerWorldUpdate();
    }

    private void OnExpireRealmCacheButtonPress()
    {
        if (Map is { } map)
            RealmController.Get()?.GetRealmCache(map.GetViewingRealm(), autoRequestRealm: false)?.Expire(clearCache: false);
    }

    private void OnWorldUpdatesToggle(bool isOn)
    {
        if (isOn)
            Map?.EnableWorldUpdates();
        else
            Map?.DisableWorldUpdates();
    }

    private void ClosePanel() => SceneObject.Destroy(Object);
}
