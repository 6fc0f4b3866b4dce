namespace Solvane.GameModel.WorldMap;

/// <summary>The terrains of all kinds of realms, kept for the whole run.</summary>
/// <param name="readFile">Reads a file of the content; without it, the one in the content's data folder.</param>
public sealed class WorldMapCacheManager(Func<string, byte[]?>? readFile = null)
{
    private readonly Dictionary<string, WorldMapCache> worldMapCaches = new(StringComparer.Ordinal);

    /// <summary>The terrain's place; whoever needs the terrain starts to load it.</summary>
    public WorldMapCache GetWorldMapCache(string realmSubtype)
    {
        if (!worldMapCaches.TryGetValue(realmSubtype, out WorldMapCache? cache))
            worldMapCaches[realmSubtype] = cache = new WorldMapCache(realmSubtype, readFile ?? ReadContent);
        return cache;
    }

    public WorldMapCache GetDefaultWorldMapCache() => GetWorldMapCache(RealmMold.DefaultRealmMold);

    /// <summary>Nobody is told any more; the terrains stay.</summary>
    public void Reset()
    {
        foreach (WorldMapCache cache in worldMapCaches.Values)
            cache.ClearInitEvent();
    }

    // The server names the kinds of realms, and no name may lead out of the folder.
    private static byte[]? ReadContent(string name) =>
        StoredFile.IsPlainName(name) ? FileUtils.ReadFile(Path.Combine(Application.ContentFolder, "data", name)) : null;
}
