namespace Solvane.Game.WorldMap;

/// <summary>The map of all regions: a card for each, laid out in a spiral around the middle, far from the tiles of any realm.</summary>
[LanguageKeys]
public sealed class RegionController : Component
{
    public const float TileWidth = 200;
    public const float TileHeight = 100;

    private const float CardHeight = 50;
    private const float Distance = -6000;
    private const float CardShift = 20;
    private const string Refused = "list_refused";

    private const float IslandDepth = 145;

    /// <summary>How much higher every second island lies, so that they don't stand in a line.</summary>
    private const float IslandRise = 12;

    /// <summary>The sea around the outermost islands that may be seen: they have to come clear of the HUD.</summary>
    private static readonly Vector2 shore = new(120, 90);

    /// <summary>Counted from 1.</summary>
    [Wired] private int centerX = 5;
    [Wired] private int centerY = 5;
    [Wired] private SceneObject? regionMapTemplate;
    [Wired] private Region regionTemplate = null!;
    [Wired] private CameraController cameraController = null!;

    private readonly List<RegionInstance> regionInstances = [];
    private SceneObject? regionMap;

    public IReadOnlyList<RegionInstance> GetRegionInstances() => regionInstances;

    public RegionInstance? GetRegionInstance(long realmId) => regionInstances.Find(one => one.Region.GetRegion().UniqueId == realmId);

    /// <summary>Shows the map, with what the server says of the regions now.</summary>
    public void SpawnRegionMap()
    {
        if (regionMap == null && regionMapTemplate != null)
        {
            regionMap = SceneObject.Clone(regionMapTemplate, Transform);
            regionMap.Transform.Position = Transform.Position;
        }

        PopulateRegions();
    }

    public void PopulateRegions()
    {
        ClearInstances();
        var task = new RealmListTask(pageNum: -1);
        task.OnRealmsReceived.Add(OnRealmsReceived);
        task.RequestFailedEvent.Add((_, _) => TellRefused());
        if (!task.Execute())
            TellRefused();
    }

    public void ClearInstances()
    {
        foreach (RegionInstance one in regionInstances)
            SceneObject.Destroy(one.Region.Object);
        regionInstances.Clear();
    }

    /// <summary>Where a place of the spiral is in the scene.</summary>
    public Vector3 GetPosition(int x, int y, float height) =>
        new(TileWidth * (x - centerX + 1), height, (TileHeight * (y - centerY + 1)) + Distance);

    public void ZoomToHome()
    {
        if (Player.GetCurrentPlayer() is { } player && GetRegionInstance(player.GetRealmUid()) is { } home)
            ZoomToPosition(home.Position.x, home.Position.y);
    }

    public void ZoomToPosition(int x, int y)
    {
        if (CanMove("Ignoring zoom to location as region controller is disabled"))
            cameraController.SetCameraPosition(GetPosition(x, y, 0) + GetIslandShift(y));
    }

    public void SnapToPosition(int x, int y)
    {
        if (CanMove("Ignoring snap to location as region controller is disabled"))
            cameraController.SnapCameraPosition(GetPosition(x, y, 0) + GetIslandShift(y));
    }

    public void SnapToCenter() => SnapToPosition(centerX - 1, centerY - 1);

    /// <summary>Places in the order up, left, down, right, with two legs of each length.</summary>
    public static List<RealmVector> GenerateSpiral(int count, int x, int y)
    {
        (int X, int Y)[] directions = [(0, 1), (-1, 0), (0, -1), (1, 0)];
        var places = new List<RealmVector>(count);
        for (int leg = 0; places.Count < count; leg++)
        {
            (int stepX, int stepY) = directions[leg % directions.Length];
            for (int step = 0; step <= leg / 2 && places.Count < count; step++)
            {
                places.Add(new RealmVector(x, y));
                (x, y) = (x + stepX, y + stepY);
            }
        }

        return places;
    }

    /// <summary>The places at a distance from the middle, column by column.</summary>
    public static List<RealmVector> GenerateEdge(int radius)
    {
        var places = new List<RealmVector>();
        for (int x = -radius; x <= radius; x++)
        {
            for (int y = -radius; y <= radius; y += Math.Abs(x) == radius ? 1 : 2 * radius)
                places.Add(new RealmVector(x, y));
        }

        return places;
    }

    /// <summary>Where the middle of a card is when they lie askew, as the tiles of a realm do.</summary>
    public static Vector3 GetTileCenter(int x, int z) => new(TileWidth * (x - z), 0, TileHeight * (x + z + 1));

    private static void TellRefused()
    {
        if (HudStateManager.GetHudState() == HudState.RegionMap)
            Notices.Error(Refused);
    }

    private void OnRealmsReceived(object? sender, RealmListEventArgs? args)
    {
        if (args == null || HudStateManager.GetHudState() != HudState.RegionMap)
            return;
        ClearInstances();
        List<RealmVector> places = GenerateSpiral(args.realms.Count, centerX - 1, centerY - 1);
        foreach ((Realm realm, RealmVector place) in args.realms.Zip(places))
        {
            Region region = SceneObject.Clone(regionTemplate, Transform);
            region.Transform.Position = GetPosition(place.x, place.y, CardHeight) + new Vector3(0, 0, CardShift);
            region.SetRegion(realm);
            region.StandAside(GetIslandShift(place.y));
            regionInstances.Add(new RegionInstance(region, place));
        }

        KeepIslandsInView();
        ZoomToHome();
    }

    /// <summary>How far an island lies from its place. Two rows of places share a row of islands, which suits a wide screen.</summary>
    private Vector3 GetIslandShift(int y)
    {
        int row = y - centerY + 1;
        int second = row & 1;
        return new Vector3(second * TileWidth / 2, 0, ((row - second) / 2 * IslandDepth) + (second * IslandRise) - (row * TileHeight));
    }

    private void KeepIslandsInView()
    {
        if (regionInstances.Count == 0)
            return;
        List<Vector2> islands = [.. regionInstances.Select(one => new Vector2(one.Region.Middle.X, one.Region.Middle.Z))];
        Vector2 low = islands.Aggregate(Vector2.Min) - shore;
        cameraController.SetBounds(new Rect(low, islands.Aggregate(Vector2.Max) + shore - low));
    }

    private bool CanMove(string warning)
    {
        if (IsActiveAndEnabled)
            return true;
        LogUtils.LogWarning(warning);
        return false;
    }
}
