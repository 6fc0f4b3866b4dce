namespace Solvane.ClientCore.WorldMap;

/// <summary>A place on the map that a player wants to find again.</summary>
public sealed class Bookmark
{
    private const string X = "x";
    private const string Y = "y";
    private const string NameKey = "name";
    private const string RealmKey = "realm";

    public Bookmark()
    {
    }

    public Bookmark(int x, int y, string? name) => (this.x, this.y, this.name) = (x, y, name);

    /// <summary>The tile, -1 while it is not set; as is the other.</summary>
    public int x { get; init; } = -1;

    public int y { get; init; } = -1;

    /// <summary>The region of the tile; 0 while it is not set.</summary>
    public long Realm { get; internal set; }

    /// <summary>Null until there is one.</summary>
    public string? name { get; set; }

    public bool HasLocation() => x >= 0 && y >= 0;

    public string? GetName() => name;

    /// <summary>A stored place; what makes no sense in it is left unset.</summary>
    internal static Bookmark Read(JsonData? entry) =>
        new(ReadTile(entry, X), ReadTile(entry, Y), entry.Get(NameKey)
            .GetString(warn: false)) { Realm = Math.Max(entry.Get(RealmKey).GetLong(warn: false), 0) };

    internal JsonData Write()
    {
        var entry = new JsonData { [X] = x, [Y] = y };
        if (Realm > 0)
            entry[RealmKey] = Realm;
        if (name != null)
            entry[NameKey] = name;
        return entry;
    }

    private static int ReadTile(JsonData? entry, string key)
    {
        if (entry.Get(key) is { Kind: JsonKind.Int } tile)
            return (int)tile;
        LogUtils.LogWarning($"A bookmark has no whole number as its {key}.");
        return -1;
    }
}
