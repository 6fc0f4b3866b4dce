namespace Solvane.ClientCore.WorldMap;

/// <summary>The terrains of all kinds of realms, kept for the whole run.</summary>
public sealed class WorldMapCacheManager
{
    private readonly List<WorldMapCache> worldMapCaches = [];

    /// <summary>The terrain's place; whoever needs the terrain starts to load it.</summary>
    public WorldMapCache GetWorldMapCache(string realmSubtype)
    {
        WorldMapCache? cache = worldMapCaches.Find(one => one.GetRealmSubtype() == realmSubtype);
        if (cache == null)
            worldMapCaches.Add(cache = new WorldMapCache(realmSubtype));
        return cache;
    }

    public WorldMapCache GetDefaultWorldMapCache() => GetWorldMapCache(RealmMold.DefaultRealmMold);

    /// <summary>Nobody is told any more; the terrains stay.</summary>
    public void Reset() => worldMapCaches.ForEach(one => one.ClearInitEvent());
}
