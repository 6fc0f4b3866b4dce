namespace Solvane.LocalServer.World;

/// <summary>The ground around the nodes of alliances.</summary>
internal static class NodeGround
{
    /// <summary>How far it reaches around each of them.</summary>
    public const int Reach = 4;

    /// <summary>The tiles along a side of it.</summary>
    public const int Side = (2 * Reach) + 1;

    /// <summary>The ground of a node, which ends with the map.</summary>
    public static TileBox Around(int x, int y)
    {
        int last = (MoldManager.Get()?.FindMold<RealmMold>(RealmMold.DefaultRealmMold)?.size ?? int.MaxValue) - 1;
        return TileBox.Around(x, y, Reach).Within(new TileBox(0, 0, last, last));
    }

    /// <summary>Where a node stands. At the edge of the map a 0 is not written down.</summary>
    public static (int X, int Y) FindTile(JsonData node) =>
        (Math.Max(0, node[WireWords.X].GetInt(warn: false)), Math.Max(0, node[WireWords.Y].GetInt(warn: false)));

    /// <summary>The node that holds a tile for which nobody has fought: where several reach it, the one that was built first.</summary>
    public static Place? FindHolder(StoreChange store, long realm, int x, int y) =>
        store.Places.In(realm, TileBox.Around(x, y, Reach)).Where(place => place.IsNode).MinBy(place => place.Uid);

    /// <summary>The tiles that an alliance holds.</summary>
    public static long Count(StoreChange store, JsonData alliance)
    {
        List<Hold> contested = store.Ground.Of((long)alliance[WireWords.Uid]);
        long count = contested.Count(one => one.Owner > 0);
        return count + (alliance["nodes"]?.Items ?? []).Sum(node => Count(store, (long)alliance["realm"], node!));
    }

    /// <summary>The tiles around a node that nobody has fought for, and no older node reaches.</summary>
    public static long Count(StoreChange store, long realm, JsonData node)
    {
        (int x, int y) = FindTile(node);
        return CountHeld(store, realm, Around(x, y), (long)node[WireWords.Uid]);
    }

    private static int CountHeld(StoreChange store, long realm, TileBox box, long node)
    {
        var fought = store.Ground.In(realm, box).Select(one => (one.X, one.Y)).ToHashSet();
        List<Place> older = store.Places.In(realm, box.Widen(Reach)).FindAll(place => place.IsNode && place.Uid < node);
        return older.Count == 0 ? box.Count - fought.Count
            : box.Tiles.Count(tile => !fought.Contains(tile) && !older.Exists(one => Around(one.X, one.Y).Contains(tile.X, tile.Y)));
    }
}
