namespace Solvane.Game.WorldMap;

/// <content>Cities, outposts and locations on their tiles.</content>
public sealed partial class WorldMapController
{
    /// <summary>What stands on tiles is drawn over the ground, and marches over that.</summary>
    public const float ObjectHeight = 60;

    /// <summary>What belongs to the ground lies below all that.</summary>
    public const float SceneryHeight = 40;

    // What stands nearer to the viewer covers what is behind it.
    private const float HeightOfRow = 0.01f;

    // Fields and camps lie flatter than cities.
    private const float LowObjectHeight = ObjectHeight - 5;

    /// <summary>A place that was won waits so long for the march that the player still sees on its way there.</summary>
    private const int ArrivalSeconds = 3;

    /// <summary>The capital landmark, which exists once.</summary>
    [Wired] private MotherShipCanvas? motherShip;

    private PlacePools pools = null!;
    private WorldMapContestingController contestingController = null!;
    private ArrivingPlaces? arriving;

    private IEnumerable<CityBaseCanvas> ShownCities =>
        pools.GetObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityBaseCanvas>();

    /// <summary>All pools that have been used.</summary>
    public IReadOnlyList<WorldMapObjectPool> GetWorldMapObjectPools() => pools.GetObjectPools();

    public override WorldMapObjectPoolManager GetWorldMapObjectPoolManager() => pools;

    public override void DeactivateCities()
    {
        if (!ready)
            return;
        pools.DeactivateCities();
        contestingController.Reset();
    }

    public override void DeactivateActiveObjects() => DeactivateAll();

    // Nothing is locked on this map.
    public override void DeactivateAll()
    {
        if (ready)
        {
            pools.DeactivateActive();
            contestingController.Reset();
        }

        motherShip?.Object.SetActive(false);
    }

    public override SceneObject? GetLandmark(string landmarkSubtype) => landmarkSubtype == SharedRealmDefines.CapitalLandmarkSubtype
        ? motherShip?.Object
        : pools.GetObjectPools().SelectMany(static pool => pool.ActiveObjects).OfType<AbstractLocationCanvas>()
            .FirstOrDefault(one => one.GetLocation()?.subtype == landmarkSubtype)?.Object;

    /// <param name="player">Its owner.</param>
    /// <param name="spawn">Shows it if it is not shown yet; else it is only brought up to date.</param>
    public void UpdateCity(Player player, City city, RealmVectorStruct cameraTile, bool spawn)
    {
        if (!IsWithinCameraTileBounds(city.X, city.Y))
            return;
        WorldMapObjectPool pool = pools.GetPool(city);
        if ((spawn ? pool.Activate(city.X, city.Y, cameraTile) : pool.GetObjectAt(city.X, city.Y)) is not CityBaseCanvas canvas)
            return;
        bool isNew = spawn || !canvas.IsCity(city);
        canvas.SetCity(player, city);
        contestingController.UpdateCity(city);
        if (isNew)
            Place(canvas.Transform, city.X, city.Y, ObjectHeight);
    }

    /// <inheritdoc cref="UpdateCity"/>
    public void UpdateLocation(Location location, RealmVectorStruct cameraTile, bool spawn)
    {
        if (!IsWithinCameraTileBounds(location.X, location.Y))
            return;
        if (location.IsCapitalLandmark())
        {
            if (motherShip == null)
                return;
            if (spawn)
            {
                Place(motherShip.Transform, location.X, location.Y, ObjectHeight);
                motherShip.Object.SetActive(true);
            }

            motherShip.Init(location);
            return;
        }

        WorldMapObjectPool? pool = pools.GetPool(location);
        if ((spawn ? pool?.Activate(location.X, location.Y, cameraTile) : pool?.GetObjectAt(location.X, location.Y))
            is not AbstractLocationCanvas canvas || canvas.IsLocation(location))
            return;
        canvas.SetLocation(location);
        Place(canvas.Transform, location.X, location.Y, GetLocationHeight(location));
    }

    public override void ForceUpdateLocation(Location location)
    {
        if (pools.GetPool(location)?.GetObjectAt(location.X, location.Y) is AbstractLocationCanvas shown)
            shown.SetLocation(location);
    }

    public override void RemoveLocation(Location? location)
    {
        if (location == null)
        {
            LogUtils.LogWarning("Location was null in RemoveLocation()");
            return;
        }

        FreeGround(location);
        if (!ready)
            return;
        if (MarchController.GetArrivingMarch(location.X, location.Y, ArrivalSeconds) is { March: { Stage: MarchStage.Marching } march })
            StartRoutine(TakeBack(location, march.GetStageTimeRemaining()));
        else
            pools.TakeBack(location);
    }

    private void OnPlaceChanged(IWorldMapPoolable place, bool isShown)
    {
        if (!isShown)
            return;
        if (arriving is not { HasBegun: false })
            arriving = new ArrivingPlaces(Object);
        arriving.Add(place);
    }

    private IEnumerator<Wait> TakeBack(Location won, long seconds)
    {
        yield return Wait.Seconds(seconds);
        pools.TakeBack(won);
    }

    private void Place(Transform canvas, int x, int y, float height) =>
        canvas.Position = GetPosition(x, y, height - ((x + y) * HeightOfRow));

    private static float GetLocationHeight(Location location) =>
        location.IsHarvestTile() || location.IsUnitTile() ? LowObjectHeight : ObjectHeight;
}
