namespace Solvane.LocalServer.World;

/// <summary>
/// What stands on the tiles of the realms and marches over them, as one change of the store sees it. Everyone who watches a realm is
/// shown what changes there; cities and marches follow their players by themselves. What takes or gives model objects works while a player
/// is visited.
/// </summary>
/// <example><code>
/// RealmMap map = call.World.OpenMap(call.Store);
/// if (map.LocationAt(player.GetRealmUid(), x, y) is { } field)
///     map.Remove(field);
/// </code></example>
public sealed partial class RealmMap
{
    /// <summary>Cities keep the tiles around them free.</summary>
    public const int RoomOfCity = 1;

    /// <summary>Farther away from a tile nobody would call a place near.</summary>
    private const int FarthestSearch = 60;

    /// <summary>From every tile this reaches the whole map.</summary>
    private const int FarthestPlace = 16 * FarthestSearch;

    /// <summary>No rule that judges a tile looks farther: to the node whose ground it is, or to the landmark beside it.</summary>
    private const int SightOfRules = 2 * NodeGround.Reach;

    private readonly StoreChange store;
    private readonly GameDesign design;
    private readonly RealmNews news;
    private readonly MapView view;
    private readonly Dictionary<long, WorldMap?> terrains = [];

    internal RealmMap(StoreChange store, GameDesign design, PublicProfiles profiles)
    {
        (this.store, this.design) = (store, design);
        news = new RealmNews(store, design);
        view = new MapView(store, design, profiles);
        Ground = new Ground(store, news);
    }

    /// <summary>Whose ground each tile is.</summary>
    internal Ground Ground { get; }

    /// <summary>What stands on the tile; null for nothing.</summary>
    public Place? At(long realm, int x, int y) => store.Places.At(realm, x, y);

    /// <summary>The field, monster, camp or landmark on the tile.</summary>
    public Location? LocationAt(long realm, int x, int y) => Read(At(realm, x, y));

    public Location? FindLocation(long uid) => Read(store.Places.Find(uid));

    /// <summary>The silos and the capital.</summary>
    internal IEnumerable<Location> FindSecurables(long realm) =>
        store.Places.OfKinds(realm, RealmSecurable.GetKinds(design)).Select(Read).OfType<Location>();

    /// <summary>Puts an alliance's headquarters on its tile. The land around that nobody held is the alliance's from now on.</summary>
    internal void PutNode(Place node)
    {
        store.Places.Write(node);
        news.TellNode(node);
    }

    /// <summary>Shows what has changed about an alliance that has its headquarters here.</summary>
    internal void ShowNode(long uid)
    {
        if (store.Places.Find(uid) is { } node)
            news.TellNode(node);
    }

    /// <summary>An alliance is no more, and nobody holds its land.</summary>
    internal void RemoveNode(long uid)
    {
        if (store.Places.Find(uid) is not { } node)
            return;
        store.Places.Delete(uid);
        news.TellNode(node);
    }

    /// <summary>Another player's record, to be read and forgotten.</summary>
    public Player? ReadPlayer(long uid) => design.Documents.ParsePlayer<PlayerMold>(store.Documents.Read(WireWords.Player, uid));

    /// <summary>Whether something could be put on the tile: open ground, and nothing on it.</summary>
    public bool IsFree(long realm, int x, int y) => IsOpen(realm, x, y) && At(realm, x, y) == null;

    /// <summary>Whether a city stands on one of the tiles around.</summary>
    public bool HasCityAround(long realm, int x, int y) => store.Places.In(realm, TileBox.Around(x, y, 1)).Exists(place => place.IsCity);

    /// <summary>The nearest free tile, the tile itself included; null when everything around is taken.</summary>
    /// <param name="realm">The realm.</param>
    /// <param name="x">The tile's column.</param>
    /// <param name="y">The tile's row.</param>
    /// <param name="room">How many tiles around it must be free too; a city needs 1.</param>
    /// <param name="promised">A tile that is about to be taken.</param>
    /// <param name="isWanted">What else must be true of the tile.</param>
    public (int X, int Y)? FindFree(
        long realm, int x, int y, int room = 0, (int X, int Y)? promised = null, Func<(int X, int Y), bool>? isWanted = null) =>
        FindFree(realm, x, y, room, promised, isWanted, FarthestSearch);

    /// <summary>Where a home can stand.</summary>
    public (int X, int Y)? FindHome(long realm, int x, int y) => FindAnywhere(realm, x, y, RoomOfCity);

    /// <summary>The nearest free tile of the whole realm: where thousands live already, that may be far away.</summary>
    /// <param name="realm">The realm.</param>
    /// <param name="x">The tile's column.</param>
    /// <param name="y">The tile's row.</param>
    /// <param name="room">How many tiles around it must be free, too.</param>
    public (int X, int Y)? FindAnywhere(long realm, int x, int y, int room)
    {
        (int X, int Y)? tile = null;
        for (int farthest = FarthestSearch; tile == null && farthest <= FarthestPlace; farthest *= 2)
            tile = FindFree(realm, x, y, room, promised: null, isWanted: null, farthest);
        return tile;
    }

    /// <summary>Puts a location on its tile and numbers it.</summary>
    public void Add(Location location)
    {
        location.UniqueId = GameWorld.NextId(store);
        Write(location);
        news.Tell(RealmNews.New, location, (location.X, location.Y));
    }

    /// <summary>Keeps and shows what has changed about a location: its troops, its health, its goods.</summary>
    public void Change(Location location)
    {
        Write(location);
        news.Tell(RealmNews.Change, location, (location.X, location.Y));
    }

    public void Move(Location location, int x, int y)
    {
        (int, int) before = (location.X, location.Y);
        (location.X, location.Y) = (x, y);
        Write(location);
        news.Tell(RealmNews.Change, location, before, (x, y));
    }

    /// <summary>Takes away what is emptied or killed. Its like comes back near by after a while.</summary>
    public void Remove(Location location)
    {
        store.Places.Delete(location.UniqueId);
        news.TellGone(location);
        if (location.SpawnAmount > 0)
            store.Returns.Add(location.Realm, location.subtype, store.Now + Spawner.SecondsUntilReturn, (location.X, location.Y));
    }

    /// <summary>A grid as clients read it.</summary>
    public JsonData DescribeGrid(long realm, int gridX, int gridY) => view.DescribeGrid(realm, gridX, gridY);

    /// <summary>What stands on a tile and beside it, as clients read it.</summary>
    public JsonData DescribeSurroundings(long realm, int x, int y) => view.DescribeSurroundings(realm, x, y);

    /// <summary>
    /// Lets the visited player know what stands around a tile. The rules look there when they judge whether a march or a city may go to it.
    /// </summary>
    public void Reveal(long realm, int x, int y)
    {
        RealmCache cache = RealmController.Get()!.GetRealmCache(realm, autoRequestRealm: false);
        // What was seen earlier in this visit may be gone.
        cache.Expire(clearCache: true);
        GetTerrain(realm);
        if (cache.Realm == null)
            cache.SetRealm((Realm?)Realms.Read(store, realm).ParseBaseObject<RealmMold>(design.Documents));
        // The rules would look at every grid on the way there.
        if (!SharedRealmDefines.IsValidCoordinate(cache.Realm.GetRealmGridDimension() * SharedRealmDefines.GridSize, x, y))
            throw new RefusedException(Error.MarchDestination, $"Realm {realm} has no tile {x}, {y}.");
        foreach (RealmVectorStruct grid in Around((x, y), 1).Select(tile => SharedRealmDefines.GetGrid(tile.X, tile.Y)).Distinct())
        {
            if (SharedRealmDefines.IsValidCoordinate(cache.Realm.GetRealmGridDimension(), grid.x, grid.y))
            {
                var task = new RealmRetrieveGridTask(cache.Realm, realm, grid.x, grid.y);
                cache.UpdateGridData(task.ReadGrid(view.DescribeGrid(realm, grid.x, grid.y, TileBox.Around(x, y, SightOfRules))));
            }
        }
    }

    private (int X, int Y)? FindFree(
        long realm, int x, int y, int room, (int X, int Y)? promised, Func<(int X, int Y), bool>? isWanted, int farthest)
    {
        var taken = store.Places.In(realm, TileBox.Around(x, y, farthest + room)).Select(place => (place.X, place.Y)).ToHashSet();
        if (promised is { } soon)
            taken.Add(soon);
        // Whoever stood there would be in the way of all who fight for the capital.
        foreach (Place capital in store.Places.OfKinds(realm, [SharedRealmDefines.GetCapitalLandmarkSubtype(design.Config) ?? ""]))
            taken.UnionWith(TileBox.Around(capital.X, capital.Y, SharedLandmarkUtils.CapitalReach).Tiles);
        return Rings(x, y, farthest).Select(tile => ((int X, int Y)?)tile).FirstOrDefault(tile =>
            IsOpen(realm, tile!.Value.X, tile.Value.Y) && !Around(tile.Value, room).Any(taken.Contains)
            && isWanted?.Invoke(tile.Value) != false);
    }

    private bool IsOpen(long realm, int x, int y) => GetTerrain(realm)?.IsBlocked(x, y) == false;

    private WorldMap? GetTerrain(long realm)
    {
        if (!terrains.TryGetValue(realm, out WorldMap? terrain))
            terrains[realm] = terrain = Realms.Read(store, realm) is { } known ? design.GetTerrain((string)known["subtype"]) : null;
        return terrain;
    }

    private Location? Read(Place? place) => place is { IsLocation: true }
        ? (Location?)JsonData.Parse(place.Json).ParseBaseObject<LocationMold>(design.Documents)
        : null;

    private void Write(Location location) => store.Places.Write(
        new Place(location.UniqueId, location.Realm, location.X, location.Y, Json: design.Writer.Write(location).ToJson()));

    private static IEnumerable<(int X, int Y)> Around((int X, int Y) tile, int distance) =>
        TileArea.Around(tile.X, tile.Y, distance).Select(one => (one.x, one.y));

    /// <summary>The tile and those around it, the nearest first.</summary>
    private static IEnumerable<(int X, int Y)> Rings(int x, int y, int farthest)
    {
        yield return (x, y);
        for (int distance = 1; distance <= farthest; distance++)
        {
            for (int step = -distance; step < distance; step++)
            {
                yield return (x + step, y - distance);
                yield return (x + distance, y + step);
                yield return (x - step, y + distance);
                yield return (x - distance, y - step);
            }
        }
    }
}
