/*
 * Adds the optional decoration to the terrain, parsed from JSON into two arrays that stay null
 * until it is loaded. Load3DData needs the tile list but can do without the objects. Both lists go
 * through Read, which keeps each entry at its position in the file.
 */
namespace Solvane.GameModel.WorldMap;

/// <content>What stands on the terrain to be looked at.</content>
public sealed partial class WorldMap
{
    public WorldMapTile3D?[]? Tile3DData { get; private set; }

    public WorldMapTileObject?[]? TileObjects { get; private set; }

    /// <summary>Reads the decoration file; false when it names no tiles.</summary>
    public bool Load3DData(JsonData? json)
    {
        if (json.Get("tiles") is not { Kind: JsonKind.Array } tileList)
            return false;
        Tile3DData = Read(tileList, one => new WorldMapTile3D(
            one.GetInt("id"), one.GetBoolean("blocked"), one.Get("object_offset").GetDouble(), one.Get("rotations").GetIntArray()));
        // Without this list TileObjects stays as it was, and the load still counts as successful.
        if (json.Get("objects") is { Kind: JsonKind.Array } objects)
        {
            TileObjects = Read(objects, one => new WorldMapTileObject(
                one.GetPropertyString("id"),
                one.GetInt("x"),
                one.GetInt("y"),
                one.Get("offset").GetDouble(),
                one.Get("global").GetBoolean(warn: false)));
        }
        return true;
    }

    /// <summary>
    /// Looks for the id, not the position, and skips empty entries. The first match wins; before
    /// loading the answer is null.
    /// </summary>
    public WorldMapTile3D? GetWorldMapTile3D(int tileId) => Array.Find(Tile3DData ?? [], one => one?.id == tileId);

    private static T?[] Read<T>(JsonData list, Func<JsonData, T> read)
        where T : class
    {
        var entries = new T?[list.Count];
        for (int i = 0; i < entries.Length; i++)
        {
            // An entry that is not an object leaves a gap: of three with a bad second one, indexes
            // 0 and 2 are filled and 1 is null.
            if (list[i] is { Kind: JsonKind.Object } one)
                entries[i] = read(one);
            else
                LogUtils.LogWarning("Invalid tile object detected, index: " + i);
        }
        return entries;
    }
}

public sealed record WorldMapTile3D(int id, bool blocked, double objectOffset, int[]? rotations);

public sealed record WorldMapTileObject(string? id, int x, int y, double offset, bool global);
