using System.Text;

namespace Solvane.GameModel.WorldMap;

/// <summary>The terrain of one kind of realm, once it has been loaded.</summary>
/// <param name="realmSubtype">The kind of realm, which is also the name of its files.</param>
/// <param name="readFile">Reads a file of the content; null when there is none of that name.</param>
public sealed class WorldMapCache(string realmSubtype, Func<string, byte[]?> readFile)
{
    private readonly WorkerJob<WorldMap?> loading = new();
    private WorldMap? worldMap;

    /// <summary>The terrain has arrived; it is the sender.</summary>
    public EventSlot<EventArgs?> WorldMapInit { get; } = new();

    public WorldMap? WorldMap
    {
        get => worldMap;
        set
        {
            worldMap = value;
            if (value != null)
                WorldMapInit.Post(value, null);
        }
    }

    public string GetRealmSubtype() => realmSubtype;

    public bool IsLoading() => worldMap == null && loading.IsRunning;

    /// <summary>Starts to load the terrain unless it is being loaded; false when it is there. What fails can be tried again.</summary>
    public bool LoadWorldMap()
    {
        if (worldMap != null)
            return false;
        if (!loading.IsRunning)
            loading.Run(Read, map => WorldMap = map);
        return true;
    }

    public void ClearInitEvent() => WorldMapInit.Clear();

    private WorldMap? Read()
    {
        if (readFile(realmSubtype + ".bytes") is not { } bytes)
        {
            LogUtils.LogError("Failed to load World Map");
            return null;
        }
        WorldMap map = WorldMap.Load(bytes);
        map.SetName(realmSubtype);
        // Without its decoration the ground can still be played on.
        if (readFile(realmSubtype + "_tiles.json") is { } decoration)
            map.Load3DData(JsonUtils.ConvertToJsonData(Encoding.UTF8.GetString(decoration)));
        return map;
    }
}
