namespace Solvane.LocalServer.World;

/// <summary>Shows those who watch a realm what changes on its map.</summary>
internal sealed class RealmNews(StoreChange store, GameDesign design)
{
    public const string New = "new";
    public const string Change = "change";

    private const string Gone = "remove";
    private const string LocationUid = "location_uid";
    private const string PlayerUid = "player_uid";

    /// <param name="kind">What happened.</param>
    /// <param name="location">The location as it is now.</param>
    /// <param name="tiles">Where it stood and stands.</param>
    public void Tell(string kind, Location location, params (int, int)[] tiles) =>
        Tell(kind, location.Realm, tiles, design.Writer.Write(location), (LocationUid, location.UniqueId));

    /// <summary>A location as its document begins.</summary>
    public void Tell(Place place, string kind = New) =>
        Tell(kind, place.Realm, [(place.X, place.Y)], JsonData.Parse(place.Json), (LocationUid, place.Uid));

    /// <param name="kind">What happened.</param>
    /// <param name="city">The city as it is now.</param>
    /// <param name="profile">What others may know of its player.</param>
    /// <param name="tiles">Where it stood and stands.</param>
    public void Tell(string kind, Place city, JsonData profile, params (int, int)[] tiles) => Tell(
        kind, city.Realm, tiles, PublicProfile.Narrow(profile, uid => uid == city.Uid, _ => false),
        (PlayerUid, city.Owner), (WireWords.CityUid, city.Uid));

    /// <param name="kind">What happened.</param>
    /// <param name="march">The march.</param>
    /// <param name="profile">What others may know of its player.</param>
    public void Tell(string kind, MarchEntry march, JsonData profile) => Tell(
        kind, march.Realm, march.Tiles, PublicProfile.Narrow(profile, _ => false, id => id == march.Id),
        (PlayerUid, march.Player), (WireWords.MarchId, march.Id));

    public void TellGone(Location location) =>
        Tell(Gone, location.Realm, [(location.X, location.Y)], null, (LocationUid, location.UniqueId));

    public void TellGone(Place city) =>
        Tell(Gone, city.Realm, [(city.X, city.Y)], null, (PlayerUid, city.Owner), (WireWords.CityUid, city.Uid));

    public void TellGone(MarchEntry march) =>
        Tell(Gone, march.Realm, march.Tiles, null, (PlayerUid, march.Player), (WireWords.MarchId, march.Id));

    /// <summary>A tile belongs to somebody else now. Whoever sees it asks for the ground again.</summary>
    public void TellGround(long realm, int x, int y) => TellGround(realm, [(x, y)]);

    /// <summary>The same for all the ground around an alliance's node, which may lie in several grids.</summary>
    public void TellNode(Place node) => TellGround(node.Realm, NodeGround.Around(node.X, node.Y).Corners);

    /// <summary>The grids in which tiles lie.</summary>
    public static JsonData ListGrids(IEnumerable<(int X, int Y)> tiles) => JsonData.NewArray(
        tiles.Select(tile => SharedRealmDefines.GetGrid(tile.X, tile.Y)).Distinct()
            .Select(grid => new JsonData { [WireWords.X] = grid.x, [WireWords.Y] = grid.y }));

    private void TellGround(long realm, IEnumerable<(int X, int Y)> tiles) => Tell("territory", realm, tiles, null);

    private void Tell(string kind, long realm, IEnumerable<(int X, int Y)> tiles, JsonData? document, params (string Key, long Uid)[] about)
    {
        var data = new JsonData { [WireWords.RealmUid] = realm, ["type"] = kind, ["timestamp"] = store.Now };
        // Clients learn from the numbers what kind of document follows them.
        foreach (var (key, uid) in about)
            data[key] = uid;
        data["intersects"] = ListGrids(tiles);
        if (document != null)
            data["data"] = document.ToJson();
        store.Pushes.ToRealm(realm, data);
    }
}
