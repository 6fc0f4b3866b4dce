/*
 * Keeps scene objects for reuse, split between a used and a free list. Alloc gets an object from
 * the subclass's Take, enters it as used and prepares it; Free moves it back and parks it. Both
 * hooks can be replaced through the description, and get the manager's store for free objects.
 * Prefill fills the free list ahead, and Destroy ends the objects of both lists.
 */
namespace Solvane.ClientCore.Pools;

/// <summary>A pool whose kind decides what happens when no object is free.</summary>
public abstract class BasePool : IPool
{
    /// <summary>Handed out, the oldest first.</summary>
    protected readonly List<SceneObject> usedSet;

    /// <summary>The last one is handed out next.</summary>
    protected readonly List<SceneObject> freeSet;

    private readonly IPoolManager poolManager;
    private readonly CreateNew createFunc;
    private readonly IDecayPolicy decayPolicy = NoDecay.Instance;
    private readonly ProcessSceneObject postAlloc;
    private readonly ProcessSceneObject postFree;
    private bool isDestroyed;

    protected BasePool(BaseDesc desc)
    {
        // This capacity only sets the first size of the lists; the property Capacity counts
        // objects made.
        if (desc.capacity == 0)
            throw new ArgumentException($"capacity [0] for pool [{desc.poolName}] must be greater than zero");
        (Name, poolManager, createFunc) = (desc.poolName, desc.poolManager, desc.createFunc);
        (postAlloc, postFree) = (desc.PostAlloc ?? Show, desc.PostFree ?? Park);
        (usedSet, freeSet) = (new List<SceneObject>(desc.capacity), new List<SceneObject>(desc.capacity));
        // Has to come last, since it uses createFunc, postFree and freeSet.
        Prefill(desc.prefillCount);
    }

    public string Name { get; }

    /// <summary>How many objects it has made.</summary>
    public int Capacity { get; private set; }

    public bool IsDestroyed => isDestroyed || poolManager.IsDestroyed;

    public SceneObject Alloc()
    {
        // Take only hands the object over; entering it in usedSet is done here, so a subclass must
        // not do it as well.
        SceneObject taken = Take();
        usedSet.Add(taken);
        decayPolicy.OnObjectAllocate();
        postAlloc(taken, poolManager.FreeStoreObject);
        return taken;
    }

    public SceneObject Alloc(Transform parent)
    {
        SceneObject taken = Alloc();
        // Must follow the plain Alloc, whose default hook Show clears the parent.
        taken.Transform.SetParent(parent);
        (taken.Transform.LocalPosition, taken.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        return taken;
    }

    public void Free(SceneObject sceneObject)
    {
        if (usedSet.Remove(sceneObject))
        {
            freeSet.Add(sceneObject);
            decayPolicy.OnObjectRelease();
        }
        else if (freeSet.Contains(sceneObject))
        {
            LogUtils.LogWarning($"Returning object [{sceneObject}] to pool [{Name}] but it was already free!");
        }
        else
        {
            // While a scene ends, pools may be gone before what they have handed out.
            if (!poolManager.IsDestroyed)
                LogUtils.LogWarning($"Fail - Attempted to return object [{sceneObject}] to pool [{this}] it did not come from!");
            return;
        }

        postFree(sceneObject, poolManager.FreeStoreObject);
    }

    public void Free(List<SceneObject> sceneObjects)
    {
        sceneObjects.ForEach(Free);
        // Empties the caller's own list, including objects that this pool refused.
        sceneObjects.Clear();
    }

    /// <summary>Makes objects ahead.</summary>
    public void Prefill(int count)
    {
        for (int i = 0; i < count; i++)
        {
            SceneObject made = createFunc();
            // A new object is parked just like a returned one, so it does not show before its
            // first Alloc.
            postFree(made, poolManager.FreeStoreObject);
            freeSet.Add(made);
        }

        // Adds up over calls: 5 and then 3 give 8.
        Capacity += count;
    }

    public void Tick(float deltaTime) => decayPolicy.Tick(deltaTime, freeSet);

    public void Destroy()
    {
        isDestroyed = true;
        foreach (SceneObject one in usedSet.Concat(freeSet))
            SceneObject.Destroy(one);
        usedSet.Clear();
        freeSet.Clear();
    }

    public override string ToString() =>
        $"{GetType().Name} [name={Name}, usedCount={usedSet.Count}, freeCount={freeSet.Count}, isDestroyed={isDestroyed}]";

    /// <summary>Takes an object out of the sets.</summary>
    protected abstract SceneObject Take();

    /// <summary>
    /// Needs at least one free object, which the caller has to check: with none the index is -1 and
    /// the list throws. Taking from the end, index 2 of 3, moves no other entry.
    /// </summary>
    protected SceneObject TakeFree()
    {
        int index = freeSet.Count - 1;
        SceneObject taken = freeSet[index];
        if (taken.IsDestroyed)
            throw new InvalidOperationException($"freeSet[{index}] in pool [{Name}] contains a null reference!");
        freeSet.RemoveAt(index);
        return taken;
    }

    private static void Show(SceneObject sceneObject, SceneObject? freeStore)
    {
        // Takes the object out of the store for free objects before it is shown.
        sceneObject.Transform.SetParent(null);
        sceneObject.SetActive(true);
    }

    private static void Park(SceneObject sceneObject, SceneObject? freeStore)
    {
        sceneObject.SetActive(false);
        // Without a store the object is left with no parent.
        sceneObject.Transform.SetParent(freeStore?.Transform);
    }
}
