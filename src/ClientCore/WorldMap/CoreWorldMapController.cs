namespace Solvane.ClientCore.WorldMap;

/// <summary>
/// Runs the world map: which realm is viewed, where the camera goes, and what becomes of all that is shown when the link was lost. What the
/// map looks like is up to the game.
/// </summary>
public abstract partial class CoreWorldMapController : Component, IWorldMapStage
{
    private static CoreWorldMapController? instance;

    protected readonly WorldMapTransactionHandler transactionHandler = new();
    protected readonly WorldMapView worldMapView;

    /// <summary>Everything that the map shows can be made now.</summary>
    protected bool ready;

    private bool enableWorldUpdates = true;

    protected CoreWorldMapController()
    {
        worldMapView = new WorldMapView(this);
        this.Listen(() => Realms?.RealmGridUpdateEvent, (sender, args) =>
        {
            if ((sender as RealmCache)?.RealmUid == GetViewingRealm() && IsActive)
                OnRealmUpdate(args.gridData);
        });
        this.Listen(() => Realms?.GetRealmRequestQueue().OnRequestingChanged, (_, isRequesting) => TellOfLoading(isRequesting));
        // The first grids are asked for before the map is there.
        this.WhileEnabled(() => TellOfLoading(Realms?.GetRealmRequestQueue().GetRequest() != null), HideLoadingUI);
    }

    /// <summary>The map of the scene that was loaded last; null while it has never been shown.</summary>
    public static CoreWorldMapController? Instance => instance.IsGone() ? null : instance;

    public CoreWorldMapMarchController MarchController => field ??= CreateMarchController();

    /// <summary>What the player has selected with. It registers itself.</summary>
    public CoreSelectionController? SelectionController { get; set; }

    public WorldMapTransactionHandler TransactionHandler => transactionHandler;

    public virtual bool IsSecurablesSupported => false;

    public virtual bool IsCapturablesSupported => false;

    public virtual bool IsControllablesSupported => false;

    /// <summary>The map is in the scene and not hidden.</summary>
    public virtual bool IsActive => !IsDestroyed && Object.ActiveInHierarchy;

    IWorldBuilder IWorldMapStage.WorldBuilder => GetWorldBuilder();

    private CoreWorldMapEventListener EventListener => field ??= CreateWorldMapEventListener();

    public abstract bool IsViewingWorldMap();

    /// <summary>The tile in the middle of the view.</summary>
    public abstract RealmVectorStruct GetCameraTile();

    public abstract IWorldBuilder GetWorldBuilder();

    public abstract IAdvancedCameraController GetCameraController();

    /// <summary>Shows what is around a tile.</summary>
    public abstract void LoadMap(int tileX, int tileY);

    /// <summary>Shows what is around the middle of the view.</summary>
    public abstract void UpdateWorldFromCamera();

    /// <summary>Does so in any case, also when the camera has not moved.</summary>
    public abstract void ForceWorldUpdate();

    public abstract void TriggerTerritoryUpdate();

    public abstract void DeactivateCities();

    public abstract void DeactivateActiveObjects();

    /// <summary>Takes everything off the map, also what was to stay although its tile is free.</summary>
    public abstract void DeactivateAll();

    /// <summary>The pools of what stands on tiles.</summary>
    public abstract WorldMapObjectPoolManager GetWorldMapObjectPoolManager();

    /// <summary>Tells that grids are on their way.</summary>
    public abstract void ShowLoadingUI();

    public abstract void HideLoadingUI();

    /// <summary>Draws a location anew where it stands.</summary>
    public abstract void ForceUpdateLocation(Location location);

    /// <summary>The same for an alliance's node, on maps that show them.</summary>
    public virtual void ForceUpdateTerritoryNode(TerritoryNode node)
    {
    }

    /// <summary>Lets a march head for what stands at a location, on maps whose marches are shown in time of their own.</summary>
    public virtual void SetTarget(Location location, March march)
    {
    }

    /// <summary>What the landmark is in the scene; null where it is not shown.</summary>
    public abstract SceneObject? GetLandmark(string landmarkSubtype);

    public abstract void RemoveLocation(Location? location);

    /// <summary>The middle of a tile at a height of the scene.</summary>
    public Vector3 GetPosition(int tileX, int tileY, float height) =>
        GetWorldBuilder().GetWorldPositionCenter(tileX, tileY) with { Y = height };

    public WorldMapView GetWorldMapView() => worldMapView;

    public long GetViewingRealm() => worldMapView.GetViewingRealm();

    public string? GetViewingRealmSubtype() => worldMapView.GetViewingRealmSubtype();

    public RealmMold? GetViewingRealmMold() => worldMapView.GetViewingRealmMold();

    /// <summary>Without updates the map shows what is known and asks for nothing.</summary>
    public bool IsWorldUpdatesEnabled() => enableWorldUpdates;

    public void EnableWorldUpdates() => enableWorldUpdates = true;

    public void DisableWorldUpdates() => enableWorldUpdates = false;

    /// <summary>
    /// What changed while the link was down was never told, so all is asked for again. Until it comes, the map shows what was known.
    /// </summary>
    public void OnTcpStateChange(object? sender, TcpConnectionStateEventArgs args)
    {
        if (args.State != TcpConnectionState.Ready || RealmController.Get() is not { } realms || GetViewingRealm() < 1)
            return;
        RealmCache cache = realms.GetRealmCache(GetViewingRealm(), autoRequestRealm: true);
        cache.Expire(clearCache: false);
        realms.GetRealmRequestQueue().Clear();
        if (IsCapturablesSupported)
            cache.GetCapturableController().Expire();
        if (IsSecurablesSupported)
            cache.GetSecurableController().Expire();
        if (IsControllablesSupported)
            cache.GetControllableController().Expire();
        worldMapView.RequestLandmarks();
        transactionHandler.ClearTransactions();
        UpdateWorld();
    }

    void IWorldMapStage.DisableWorld() => DisableWorld();

    void IWorldMapStage.ClearMap() => ClearMap();

    void IWorldMapStage.EnableWorld() => EventListener.OnEnableWorld();

    void IWorldMapStage.UpdateWorld() => UpdateWorld();

    protected abstract CoreWorldMapEventListener CreateWorldMapEventListener();

    protected abstract CoreWorldMapMarchController CreateMarchController();

    protected void DisableWorld() => EventListener.OnDisableWorld();

    /// <summary>Nobody tells again of what belongs to the player.</summary>
    private void UpdateWorld()
    {
        LoadPlayer();
        TriggerWorldUpdate();
    }

    /// <summary>Takes off the map whatever belongs to the realm that was viewed.</summary>
    protected virtual void ClearMap()
    {
        MarchController.ClearMarches();
        DeactivateActiveObjects();
        transactionHandler.ClearTransactions();
    }

    protected override void HandleCreated() => instance = this;

    protected override void HandleDestroyed()
    {
        DisableWorld();
        GetWorldMapObjectPoolManager().Destroy();
        MarchController.Destroy();
        if (instance == this)
            instance = null;
    }

    protected override void HandlePaused(bool paused)
    {
        if (paused || GameClient.IsDisposed || RealmController.Get() is not { } realms || GetViewingRealm() < 1)
            return;
        realms.GetRealmCache(GetViewingRealm(), autoRequestRealm: true).Expire(clearCache: false);
        if (IsActive)
            TriggerWorldUpdate();
    }
}
