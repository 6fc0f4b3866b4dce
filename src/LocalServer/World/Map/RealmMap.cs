namespace Solvane.LocalServer.World;

/// <summary>
/// What stands on the tiles of the realms and marches over them, as one change of the store sees it. Everyone who watches a realm is
/// shown what changes there. Model objects come from it, so it is used while a player is visited.
/// </summary>
/// <example><code>
/// RealmMap map = call.World.OpenMap(call.Store);
/// if (map.LocationAt(player.GetRealmUid(), x, y) is { } field)
///     map.Remove(field);
/// </code></example>
public sealed class RealmMap(StoreChange store, GameDesign design)
{
    /// <summary>Farther away from a tile nobody would call a place near.</summary>
    private const int FarthestSearch = 60;

    private readonly Dictionary<long, WorldMap?> terrains = [];

    /// <summary>What stands on the tile; null for nothing.</summary>
    public Place? At(long realm, int x, int y) => store.Places.At(realm, x, y);

    /// <summary>The field, monster, camp or landmark on the tile.</summary>
    public Location? LocationAt(long realm, int x, int y) => At(realm, x, y) is { IsCity: false } place ? Read(place) : null;

    public Location? FindLocation(long uid) => store.Places.Find(uid) is { IsCity: false } place ? Read(place) : null;

    /// <summary>Whether something could be put on the tile: open ground, and nothing on it.</summary>
    public bool IsFree(long realm, int x, int y) => IsOpen(realm, x, y) && At(realm, x, y) == null;

    /// <summary>The nearest free tile, the tile itself included; null when everything around is taken.</summary>
    public (int X, int Y)? FindFree(long realm, int x, int y)
    {
        HashSet<(int, int)> taken =
        [
            .. store.Places.In(realm, x - FarthestSearch, y - FarthestSearch, x + FarthestSearch, y + FarthestSearch)
                .Select(place => (place.X, place.Y)),
        ];
        for (int distance = 0; distance <= FarthestSearch; distance++)
        {
            foreach ((int X, int Y) tile in Ring(x, y, distance))
            {
                if (IsOpen(realm, tile.X, tile.Y) && !taken.Contains(tile))
                    return tile;
            }
        }

        return null;
    }

    /// <summary>Puts a location on its tile and numbers it.</summary>
    public void Add(Location location)
    {
        location.UniqueId = GameWorld.NextId(store);
        Write(location);
        Show("new", location, GridOf(location.X, location.Y));
    }

    /// <summary>Keeps and shows what has changed about a location: its troops, its health, its goods.</summary>
    public void Change(Location location)
    {
        Write(location);
        Show("change", location, GridOf(location.X, location.Y));
    }

    public void Move(Location location, int x, int y)
    {
        RealmVectorStruct[] grids = [GridOf(location.X, location.Y), GridOf(x, y)];
        (location.X, location.Y) = (x, y);
        Write(location);
        Show("change", location, grids);
    }

    public void Remove(Location location)
    {
        store.Places.Delete(location.UniqueId);
        Show("remove", location.Realm, [GridOf(location.X, location.Y)], ("location_uid", location.UniqueId));
    }

    /// <summary>Shows a city on the tile where it now stands.</summary>
    public void Add(Player owner, City city)
    {
        Write(owner, city);
        Show("new", owner, city, GridOf(city.X, city.Y));
    }

    /// <summary>Shows how a city has changed: its level, its health, its shield.</summary>
    public void Change(Player owner, City city) => Show("change", owner, city, GridOf(city.X, city.Y));

    /// <summary>Moves a city within its realm.</summary>
    public void Move(Player owner, City city, int x, int y)
    {
        RealmVectorStruct[] grids = [GridOf(city.X, city.Y), GridOf(x, y)];
        (city.X, city.Y) = (x, y);
        Write(owner, city);
        Show("change", owner, city, grids);
    }

    public void Remove(Player owner, City city)
    {
        store.Places.Delete(city.GetUniqueId());
        Show("remove", owner.GetRealmUid(), [GridOf(city.X, city.Y)], ("player_uid", owner.UniqueId), ("city_uid", city.GetUniqueId()));
    }

    /// <summary>Shows a march that has set out.</summary>
    public void Add(Player owner, March march) => Show("new", owner, march);

    /// <summary>Shows a march in its next stage.</summary>
    public void Change(Player owner, March march) => Show("change", owner, march);

    /// <summary>Shows that a march is over.</summary>
    public void Remove(Player owner, March march) =>
        Show("remove", owner.GetRealmUid(), GridsOf(march), ("player_uid", owner.UniqueId), ("march_id", march.Id));

    private bool IsOpen(long realm, int x, int y)
    {
        if (!terrains.TryGetValue(realm, out WorldMap? terrain))
            terrains[realm] = terrain = store.Documents.Read(Realms.Kind, realm) is { } known ? design.GetTerrain((string)known["subtype"]) : null;
        return terrain?.IsBlocked(x, y) == false;
    }

    private Location? Read(Place place) => (Location?)JsonData.Parse(place.Json).ParseBaseObject<LocationMold>(design.Documents);

    private void Write(Location location) => store.Places.Write(
        new Place(location.UniqueId, location.Realm, location.X, location.Y, Json: design.Writer.Write(location).ToJson()));

    private void Write(Player owner, City city) =>
        store.Places.Write(new Place(city.GetUniqueId(), owner.GetRealmUid(), city.X, city.Y, owner.UniqueId));

    private void Show(string change, Location location, params RealmVectorStruct[] grids) =>
        Show(change, location.Realm, grids, design.Writer.Write(location), ("location_uid", location.UniqueId));

    private void Show(string change, Player owner, City city, params RealmVectorStruct[] grids) => Show(
        change, owner.GetRealmUid(), grids, Describe(owner, "cities", city), ("player_uid", owner.UniqueId), ("city_uid", city.GetUniqueId()));

    private void Show(string change, Player owner, March march) => Show(
        change, owner.GetRealmUid(), GridsOf(march), Describe(owner, "marches", march), ("player_uid", owner.UniqueId), ("march_id", march.Id));

    private void Show(string change, long realm, IEnumerable<RealmVectorStruct> grids, params (string Key, long Uid)[] about) =>
        Show(change, realm, grids, null, about);

    private void Show(string change, long realm, IEnumerable<RealmVectorStruct> grids, JsonData? document, params (string Key, long Uid)[] about)
    {
        var data = new JsonData { ["realm_uid"] = realm, ["type"] = change, ["timestamp"] = store.Now };
        // Clients learn from the numbers what kind of document follows them.
        foreach (var (key, uid) in about)
            data[key] = uid;
        data["intersects"] = JsonData.NewArray(grids.Distinct().Select(grid => new JsonData { ["x"] = grid.x, ["y"] = grid.y }));
        if (document != null)
            data["data"] = document.ToJson();
        store.Pushes.ToRealm(realm, data);
    }

    /// <summary>What others may know of a player, with one city or one march alone.</summary>
    private JsonData Describe(Player owner, string list, GameData one)
    {
        JsonData player = design.Writer.Write(owner);
        foreach (string other in new[] { "cities", "marches" })
            player[other] = JsonData.NewArray(other == list ? [design.Writer.Write(one)] : []);
        return PublicProfile.Of(player);
    }

    private static RealmVectorStruct GridOf(int x, int y) => SharedRealmDefines.GetGrid(x, y);

    private static IEnumerable<RealmVectorStruct> GridsOf(March march)
    {
        int steps = Math.Max(Math.Abs(march.DestinationX - march.StartX), Math.Abs(march.DestinationY - march.StartY));
        for (int step = 0; step <= steps; step++)
        {
            double part = steps == 0 ? 0 : (double)step / steps;
            yield return GridOf(
                (int)Math.Round(march.StartX + ((march.DestinationX - march.StartX) * part)),
                (int)Math.Round(march.StartY + ((march.DestinationY - march.StartY) * part)));
        }
    }

    private static IEnumerable<(int X, int Y)> Ring(int x, int y, int distance)
    {
        for (int step = -distance; step <= distance; step++)
        {
            yield return (x + step, y - distance);
            yield return (x + step, y + distance);
            yield return (x - distance, y + step);
            yield return (x + distance, y + step);
        }
    }
}
