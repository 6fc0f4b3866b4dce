namespace Solvane.LocalServer.World;

/// <summary>The alliances of this server, kept as documents.</summary>
public static class Alliances
{
    /// <summary>The document kind of alliances.</summary>
    public const string Kind = "alliance";

    /// <summary>How far an alliance's ground reaches around each of its nodes.</summary>
    public const int NodeReach = 4;

    /// <summary>The tiles along a side of a node's ground.</summary>
    public const int GroundSide = (2 * NodeReach) + 1;

    private static readonly string[] shown =
    [
        "subtype", WireWords.Uid, "tag", "name", "icon", "faction", "language", "description", "status", "min_core_level", "realm",
        "created_ts", "_members_count", "max_members", "_power", "nodes", "nap_alliances",
    ];

    /// <summary>What everyone may know of an alliance; null when it does not exist.</summary>
    public static JsonData? Describe(StoreChange store, long alliance) =>
        store.Documents.Read(Kind, alliance) is { } document ? PublicProfile.Pick(document, shown) : null;

    /// <summary>Where a node stands. At the edge of the map a 0 is not written down.</summary>
    public static (int X, int Y) FindTile(JsonData node) =>
        (Math.Max(0, node[WireWords.X].GetInt(warn: false)), Math.Max(0, node[WireWords.Y].GetInt(warn: false)));

    /// <summary>The tiles that an alliance holds.</summary>
    public static long CountTerritory(StoreChange store, JsonData alliance)
    {
        List<Hold> contested = store.Ground.Of((long)alliance[WireWords.Uid]);
        long count = contested.Count(one => one.Owner > 0);
        foreach (JsonData? node in alliance["nodes"]?.Items ?? [])
        {
            (int x, int y) = FindTile(node!);
            TileBox box = TileBox.Around(x, y, NodeReach);
            count += (GroundSide * GroundSide) - store.Ground.In((long)alliance["realm"], box).Count;
        }

        return count;
    }
}
