using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.Gallery;

/// <summary>Has a pool for each template.</summary>
/// <param name="manager">Keeps the pools.</param>
/// <param name="type">What they are for.</param>
/// <param name="parent">Where objects are made.</param>
/// <param name="findTemplate">Null for what is not shown.</param>
public sealed class GalleryTerrainPools(
    WorldMapObjectPoolManager manager, RealmLocationType type, Transform parent, Func<IRealmLocation, IWorldMapPoolable?> findTemplate)
        : IWorldMapObjectPoolIdentifier
{
    private readonly Dictionary<IWorldMapPoolable, WorldMapObjectPool> pools = [];

    public RealmLocationType GetPoolType() => type;

    public bool IsCustomWorldMapObject(IRealmLocation location) => findTemplate(location) == null;

    public void GetObjectPool(Terrain worldMap, IRealmLocation location, Action<WorldMapObjectPool?> onSuccess, Action onFail, int priority)
    {
        if (findTemplate(location) is not { } template)
        {
            onFail();
            return;
        }

        if (!pools.TryGetValue(template, out WorldMapObjectPool? pool))
        {
            pools[template] = pool = new WorldMapObjectPool(parent, template) { Manager = manager, Identifier = this };
            manager.GetObjectPools().Add(pool);
        }

        onSuccess(pool);
    }
}
