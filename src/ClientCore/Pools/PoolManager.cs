/*
 * Keeps pools by owner key, ticks them at intervals and gives them a common store for their free
 * objects. The first use of Instance makes the manager, which registers itself in HandleCreated;
 * HandleStarted then begins the ticking. A dictionary serves the lookup by key and a list serves
 * the passes over the pools, so Add, Remove and Clear have to change both. When the component is
 * destroyed, Clear ends the pools and then the store.
 */
using System.Diagnostics.CodeAnalysis;

namespace Solvane.ClientCore.Pools;

/// <summary>Where the free objects of pools are kept.</summary>
public interface IPoolManager
{
    /// <summary>Null when it has ended.</summary>
    SceneObject? FreeStoreObject { get; }

    bool IsDestroyed { get; }
}

/// <summary>Keeps the pools of a scene under keys of their owners. It makes itself, and ends with the scene.</summary>
public sealed class PoolManager : Component, IPoolManager
{
    /// <summary>
    /// This is only the interval asked of Repeat; the pools are told the time that really passed.
    /// </summary>
    private const float TickRateSeconds = 10;

    private static readonly SingleComponent<PoolManager> single = new();

    /// <summary>
    /// Ticking and clearing go through this list, so a pool that is missing here gets neither.
    /// List.ForEach throws when the list changes under it, so a pool must not add or remove pools
    /// from its Tick or Destroy.
    /// </summary>
    private readonly List<IPool> pools = [];
    private readonly Dictionary<object, IPool> poolDictionary = [];
    private SceneObject? freeStoreObject;

    public static PoolManager Instance => single.Instance ?? new SceneObject("GOP Pool Manager").Add<PoolManager>();

    /// <summary>
    /// The store is made on first request, as a child of the manager. After destruction the answer
    /// is null, which keeps a late request from making a new store.
    /// </summary>
    public SceneObject? FreeStoreObject => IsDestroyed ? null : freeStoreObject ??= new SceneObject("Free Store", Transform);

    public void Add(object key, IPool pool)
    {
        // A key already in use is logged, and the next line then points it to the new pool. The
        // earlier pool stays in the list, where it is still ticked and is destroyed by Clear.
        if (!poolDictionary.TryAdd(key, pool))
            LogUtils.LogWarning($"key [{key}] has already been used!");
        poolDictionary[key] = pool;
        pools.Add(pool);
    }

    /// <summary>
    /// An unknown key throws KeyNotFoundException, so the owner must have added its pool before.
    /// </summary>
    public IPool GetPool(object key) => poolDictionary[key];

    /// <summary>The pool goes on without the manager.</summary>
    public IPool? Remove(object key)
    {
        // An unknown key leaves the list alone and gives null. A pool that is found is not
        // destroyed, so the caller has to tick and destroy it from now on.
        if (poolDictionary.Remove(key, out IPool? pool))
            pools.Remove(pool);
        return pool;
    }

    public void Clear()
    {
        pools.ForEach(static pool => pool.Destroy());
        pools.Clear();
        poolDictionary.Clear();
        SceneObject.Destroy(freeStoreObject);
        // Forgetting the store lets FreeStoreObject make a new one if the manager is used again
        // after Clear.
        freeStoreObject = null;
    }

    protected override void HandleCreated() => single.Take(this);

    protected override void HandleStarted()
    {
        // The last tick's time lives in the closure, so each pass measures from the one before. If
        // a pass comes after 12 seconds instead of 10, the pools are told 12 and their decay keeps
        // to real time.
        double last = Clock.RealTime;
        Repeat(nameof(IPool.Tick), 0, TickRateSeconds, () =>
        {
            float passed = (float)(Clock.RealTime - last);
            last = Clock.RealTime;
            pools.ForEach(pool => pool.Tick(passed));
        });
    }

    protected override void HandleDestroyed() => Clear();
}
