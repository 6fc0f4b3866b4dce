namespace Solvane.GameModel.WorldMap;

/// <summary>The terrains of all kinds of realms, kept for the whole run.</summary>
/// <param name="readFile">Reads a file of the content's data; null when there is none of that name.</param>
public sealed class WorldMapCacheManager(Func<string, byte[]?> readFile)
{
    private readonly Dictionary<string, WorldMapCache> worldMapCaches = new(StringComparer.Ordinal);

    /// <summary>The terrain's place; whoever needs the terrain starts to load it.</summary>
    public WorldMapCache GetWorldMapCache(string realmSubtype)
    {
        if (!worldMapCaches.TryGetValue(realmSubtype, out WorldMapCache? cache))
            worldMapCaches[realmSubtype] = cache = new WorldMapCache(realmSubtype, readFile);
        return cache;
    }

    public WorldMapCache GetDefaultWorldMapCache() => GetWorldMapCache(RealmMold.DefaultRealmMold);

    /// <summary>Nobody is told any more; the terrains stay.</summary>
    public void Reset()
    {
        foreach (WorldMapCache cache in worldMapCaches.Values)
            cache.ClearInitEvent();
    }
}
