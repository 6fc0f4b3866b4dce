namespace Solvane.ClientCore.Pools;

/// <summary>Makes one new object for a pool.</summary>
public delegate SceneObject CreateNew();

/// <summary>Readies an object that is handed out, or one that was made or taken back.</summary>
/// <param name="sceneObject">The object.</param>
/// <param name="freeStore">Where those rest that nobody has; null when the pools have ended.</param>
public delegate void ProcessSceneObject(SceneObject sceneObject, SceneObject? freeStore);

/// <summary>What a pool is made of.</summary>
/// <param name="poolManager">Where free objects are kept.</param>
/// <param name="createFunc">Makes them.</param>
/// <param name="name">For the log.</param>
/// <param name="capacity">How many are expected.</param>
/// <param name="prefillCount">How many are made at once.</param>
public abstract class BaseDesc(IPoolManager poolManager, CreateNew createFunc, string name, ushort capacity, ushort prefillCount)
{
    public readonly IPoolManager poolManager = poolManager;
    public readonly CreateNew createFunc = createFunc;
    public readonly string poolName = "Pool: " + name;
    public readonly ushort capacity = capacity;
    public readonly ushort prefillCount = prefillCount;

    /// <summary>Shows it outside the store, unless this is set.</summary>
    public ProcessSceneObject? PostAlloc { get; init; }

    /// <summary>Hides it in the store, unless this is set.</summary>
    public ProcessSceneObject? PostFree { get; init; }
}

/// <inheritdoc/>
public sealed class ExpandingPoolDesc(
    IPoolManager poolManager, CreateNew createFunc, string name, ushort capacityGrowth, ushort capacity, ushort prefillCount)
    : BaseDesc(poolManager, createFunc, name, capacity, prefillCount)
{
    /// <summary>How many are made when none is free.</summary>
    public readonly ushort capacityGrowth = capacityGrowth;

    public ExpandingPoolDesc(IPoolManager poolManager, CreateNew createFunc, string name, ushort capacityGrowth, ushort capacity)
        : this(poolManager, createFunc, name, capacityGrowth, capacity, capacity)
    {
    }
}

/// <inheritdoc/>
public sealed class FixedPoolDesc(IPoolManager poolManager, CreateNew createFunc, string name, ushort capacity)
    : BaseDesc(poolManager, createFunc, name, capacity, capacity);
