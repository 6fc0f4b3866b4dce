namespace Solvane.Game.WorldMap;

/// <content>What the camera sees, and when the map is looked through again.</content>
public sealed partial class WorldMapController
{
    private const float SecondsOfFight = 1.5f;

    private RealmVectorStruct cameraTileBoundsA;
    private RealmVectorStruct cameraTileBoundsB;
    private Camera? viewCamera;

    public bool IsWithinCameraTileBounds(int x, int y) =>
        x >= cameraTileBoundsA.x && y >= cameraTileBoundsA.y && x <= cameraTileBoundsB.x && y <= cameraTileBoundsB.y;

    /// <summary>Whoever looks at a tile sees what happens there before a window covers it.</summary>
    public static void HoldWindows(int x, int y, float seconds = SecondsOfFight)
    {
        if (HudStateManager.GetHudState() == HudState.WorldMap
            && !ActivityManager.HasActivity() && Get()?.IsWithinCameraTileBounds(x, y) == true)
            ActivityQueue.HoldFor(seconds);
    }

    public override RealmVectorStruct GetCameraTile() => TileAt(0.5f);

    /// <summary>The grids near the view.</summary>
    public IReadOnlyList<RealmVectorStruct> GetVisibleGrids() => Cache?.GetVisibleGrids(cameraTileBoundsA, cameraTileBoundsB) ?? [];

    /// <summary>Fetches a realm again whose map the server has contradicted: it shows what is no longer there.</summary>
    public static void FetchAnew(long realmUid)
    {
        RealmCache.Get(realmUid)?.Expire(clearCache: false);
        Get()?.TriggerWorldUpdate();
    }

    public override void ForceWorldUpdate() => UpdateWorldFromCamera();

    public override void UpdateWorldFromCamera()
    {
        UpdateCameraBounds();
        pools.DeactivateOutOfBounds(IsWithinCameraTileBounds);
        contestingController.DeactivateOutOfBounds(cameraTileBoundsA, cameraTileBoundsB);
        LoadMap(GetVisibleGrids());
    }

    /// <summary>Asks for what will be seen around a tile, while the camera is still on its way there.</summary>
    public void RequestAround(int tileX, int tileY)
    {
        int reach = GetViewReach();
        if (Cache?.GetVisibleGrids(new(tileX - reach, tileY - reach), new(tileX + reach, tileY + reach)) is { } grids
            && IsWorldUpdatesEnabled())
            Request(grids, new RealmVectorStruct(tileX, tileY));
    }

    public override void LoadMap(int tileX, int tileY)
    {
        int reach = SharedRealmDefines.GridSize / 4;
        int size = GetViewingRealmMold()?.size ?? 0;
        cameraTileBoundsA = new RealmVectorStruct(Math.Max(tileX - reach, 0), Math.Max(tileY - reach, 0));
        cameraTileBoundsB = new RealmVectorStruct(Math.Min(tileX + reach, size), Math.Min(tileY + reach, size));
        LoadMap(GetVisibleGrids());
        // The edges of the view follow.
        TriggerWorldUpdate();
    }

    private RealmVectorStruct TileAt(float share)
    {
        // The camera looks straight down, so a point at any depth lies over its tile.
        Vector3 place = (viewCamera ??= cameraController.Object.Get<Camera>()!).ViewportToWorld(new Vector2(share), 1);
        return builder.GetTilePosition(place.X, place.Z);
    }

    protected override void OnCameraZoomed() => UpdateCameraBounds();

    protected override void OnCameraMoved(bool tracked)
    {
        // What a drag brings into view is asked for when it ends.
        if (cameraController.IsDragging())
            ChunkUpdate();
        else
            base.OnCameraMoved(tracked);
    }

    protected override void ChunkUpdate()
    {
        UpdateCameraBounds();
        BuildGround(GetVisibleGrids());
    }

    protected override void BuildGround(IReadOnlyList<RealmVectorStruct> grids)
    {
        if (builder.DelayChunkBuilding())
            builder.BuildChunks(grids, []);
        territoryMeshManager.BuildChunks(grids);
    }

    /// <summary>The bounds reach a whole diagonal of the view in each direction.</summary>
    private void UpdateCameraBounds()
    {
        RealmVectorStruct middle = GetCameraTile();
        int reach = GetViewReach();
        cameraTileBoundsA = new RealmVectorStruct(middle.x - reach, middle.y - reach);
        cameraTileBoundsB = new RealmVectorStruct(middle.x + reach, middle.y + reach);
    }

    private int GetViewReach()
    {
        RealmVectorStruct across = TileAt(1) - TileAt(0);
        return (int)MathF.Ceiling(new Vector2(across.x, across.y).Length());
    }
}
