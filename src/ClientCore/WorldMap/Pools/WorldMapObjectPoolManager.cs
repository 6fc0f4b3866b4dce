using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.ClientCore.WorldMap;

/// <summary>All pools of one map, and those who find them.</summary>
public class WorldMapObjectPoolManager
{
    private readonly List<WorldMapObjectPool> objectPools = [];
    private readonly List<IWorldMapObjectPoolIdentifier> poolIdentifiers = [];
    private bool destroyed;

    /// <summary>Told what is handed out (true) and taken back (false).</summary>
    public Action<IWorldMapPoolable, bool>? PoolObjectChanged { get; set; }

    /// <summary>The list of all pools, to which whoever makes a pool adds it.</summary>
    public List<WorldMapObjectPool> GetObjectPools() => objectPools;

    public void AddIdentifier(IWorldMapObjectPoolIdentifier identifier) => poolIdentifiers.Add(identifier);

    /// <summary>Finds the pool for what stands on a tile, at once or later.</summary>
    /// <param name="worldMap">The terrain; null while it is not there.</param>
    /// <param name="location">What is to be shown.</param>
    /// <param name="onSuccess">Gets the pool.</param>
    /// <param name="onFail">Called when nobody knows of such pools.</param>
    /// <param name="priority">Of what has to be loaded for it.</param>
    public void GetPool(Terrain? worldMap, IRealmLocation location, Action<WorldMapObjectPool?> onSuccess, Action? onFail, int priority)
    {
        IWorldMapObjectPoolIdentifier? identifier = poolIdentifiers.Find(one => one.GetPoolType() == location.GetLocationType());
        if (worldMap == null || destroyed || identifier == null || identifier.IsCustomWorldMapObject(location))
        {
            onFail?.Invoke();
            return;
        }

        identifier.GetObjectPool(worldMap, location, pool =>
        {
            if (location.GetLocationType() == RealmLocationType.City)
                DeactivateExistingCity(pool, location);
            onSuccess(pool);
        }, () => LogUtils.LogError($"Unable to find pool for: {location}"), priority);
    }

    public List<WorldMapObjectPool> GetPools(RealmLocationType type) => objectPools.FindAll(pool => pool.Identifier?.GetPoolType() == type);

    public void Deactivate() => ForEachPool(static pool => pool.DeactivateAll());

    public void DeactivateActive() => ForEachPool(static pool => pool.DeactivateActiveObjects());

    /// <summary>Lets the objects of cities go on.</summary>
    public void PoolUpdate()
    {
        if (destroyed)
            return;
        foreach (WorldMapObjectPool pool in GetPools(RealmLocationType.City))
        {
            for (int i = 0; i < pool.ActiveObjects.Count; i++)
                pool.ActiveObjects[i].UpdateTick();
        }
    }

    /// <summary>Does nothing more from now on.</summary>
    public void Destroy()
    {
        ForEachPool(static pool => pool.Clear());
        (destroyed, PoolObjectChanged) = (true, null);
    }

    internal void Tell(IWorldMapPoolable poolable, bool isActive) => Guarded.Run(() => PoolObjectChanged?.Invoke(poolable, isActive));

    private void ForEachPool(Action<WorldMapObjectPool> action)
    {
        if (!destroyed)
            objectPools.ForEach(action);
    }

    /// <summary>A city that became an outpost would stand there twice.</summary>
    private void DeactivateExistingCity(WorldMapObjectPool? current, IRealmLocation location)
    {
        foreach (WorldMapObjectPool pool in GetPools(RealmLocationType.City))
        {
            if (pool != current)
                pool.Deactivate(location.GetX(), location.GetY());
        }
    }
}
