namespace Solvane.ClientCore.WorldMap;

/// <summary>Keeps the objects of one kind, so that moving over the map makes none anew.</summary>
/// <param name="parent">Where new ones are made; null for the scene's root.</param>
/// <param name="template">What is cloned.</param>
/// <param name="maxPool">The most that are shown; the one farthest from the camera then moves to the new tile. 0 for no limit.</param>
public abstract class AbstractWorldMapObjectPool(Transform? parent, IWorldMapPoolable template, int maxPool)
{
    private readonly List<IWorldMapPoolable> inactiveObjects = [];
    private readonly List<IWorldMapPoolable> activeObjects = [];

    /// <summary>Objects that stay on the map although their tile is free again.</summary>
    private readonly List<IWorldMapPoolable> lockedObjects = [];

    /// <summary>Is told which objects are handed out and taken back; null for nobody.</summary>
    public WorldMapObjectPoolManager? Manager { get; init; }

    /// <summary>The object that made the pool.</summary>
    public IWorldMapObjectPoolIdentifier? Identifier { get; init; }

    public int NumObjects => inactiveObjects.Count + activeObjects.Count + lockedObjects.Count;

    public IReadOnlyList<IWorldMapPoolable> ActiveObjects => activeObjects;

    /// <summary>Makes objects ahead, until there are that many.</summary>
    public void Fill(int size)
    {
        while (NumObjects < size && Clone() is { } made)
        {
            made.Deactivate();
            inactiveObjects.Add(made);
        }
    }

    public IWorldMapPoolable? GetObjectAt(int x, int y, bool includeLocked = false) =>
        FindAt(activeObjects, x, y) ?? (includeLocked ? FindAt(lockedObjects, x, y) : null);

    /// <summary>The object of a tile: the one that is there, or another one that has to be given its place and content.</summary>
    public IWorldMapPoolable? Activate(int x, int y, RealmVectorStruct cameraTile)
    {
        if (GetObjectAt(x, y, includeLocked: true) is { } present)
            return present;
        if (inactiveObjects.Count == 0 && maxPool > 0 && activeObjects.Count >= maxPool)
        {
            IWorldMapPoolable moved = GetFurthestObject(cameraTile.x, cameraTile.y) ?? TakeOldest();
            moved.SetPosition(x, y);
            return moved;
        }

        if ((TakeInactive() ?? Clone()) is not { IsDestroyed: false } taken)
            return null;
        taken.Activate();
        activeObjects.Add(taken);
        taken.SetPosition(x, y);
        Manager?.Tell(taken, isActive: true);
        return taken;
    }

    public IWorldMapPoolable? GetFurthestObject(int x, int y) => x < 0 || y < 0
        ? null
        : activeObjects.Where(static one => !one.IsDestroyed)
            .MaxBy(one => Vector2.Distance(new Vector2(x, y), new Vector2(one.GetX(), one.GetY())));

    public void Deactivate(IWorldMapPoolable poolable)
    {
        if (!activeObjects.Remove(poolable) && !lockedObjects.Remove(poolable))
            LogUtils.LogWarning("Game object was not in the pool.");
        TakeBack(poolable);
    }

    public void Deactivate(int x, int y)
    {
        if (GetObjectAt(x, y) is { } present)
            Deactivate(present);
    }

    /// <summary>Keeps an object where it is until it is taken back by name, whatever happens to its tile.</summary>
    public void LockObject(IWorldMapPoolable poolable)
    {
        if (!activeObjects.Remove(poolable))
            LogUtils.LogWarning("Game object was not in the pool.");
        lockedObjects.Add(poolable);
    }

    /// <summary>Takes back what stands on tiles that are not seen any more.</summary>
    public void DeactivateOutOfBounds(Func<int, int, bool> isSeen)
    {
        for (int i = activeObjects.Count - 1; i >= 0; i--)
        {
            IWorldMapPoolable one = activeObjects[i];
            if (one.IgnoreCameraBounds() || isSeen(one.GetX(), one.GetY()))
                continue;
            activeObjects.RemoveAt(i);
            TakeBack(one);
        }
    }

    public void DeactivateActiveObjects()
    {
        activeObjects.ForEach(TakeBack);
        activeObjects.Clear();
    }

    /// <summary>Takes back the locked ones, too.</summary>
    public void DeactivateAll()
    {
        DeactivateActiveObjects();
        lockedObjects.ForEach(TakeBack);
        lockedObjects.Clear();
        inactiveObjects.ForEach(static one => one.GetSceneObject().SetActive(false));
    }

    /// <summary>Forgets all objects, and leaves them to the scene.</summary>
    public void Clear()
    {
        inactiveObjects.Clear();
        activeObjects.Clear();
        lockedObjects.Clear();
    }

    private static IWorldMapPoolable? FindAt(List<IWorldMapPoolable> objects, int x, int y)
    {
        for (int i = 0; i < objects.Count; i++)
        {
            if (objects[i].GetX() == x && objects[i].GetY() == y)
                return objects[i];
        }

        return null;
    }

    /// <summary>Takes the object that was used longest ago. It counts as the newest from now on, so that each has its turn.</summary>
    private IWorldMapPoolable TakeOldest()
    {
        IWorldMapPoolable oldest = activeObjects[0];
        activeObjects.RemoveAt(0);
        activeObjects.Add(oldest);
        return oldest;
    }

    private IWorldMapPoolable? TakeInactive()
    {
        if (inactiveObjects.Count == 0)
            return null;
        IWorldMapPoolable last = inactiveObjects[^1];
        inactiveObjects.RemoveAt(inactiveObjects.Count - 1);
        return last;
    }

    private void TakeBack(IWorldMapPoolable poolable)
    {
        poolable.Deactivate();
        // Listed twice, it would later stand for two tiles at once.
        if (!inactiveObjects.Contains(poolable))
            inactiveObjects.Add(poolable);
        Manager?.Tell(poolable, isActive: false);
    }

    private IWorldMapPoolable? Clone()
    {
        SceneObject clone = SceneObject.Clone(template.GetSceneObject(), parent);
        if (clone.Get<IWorldMapPoolable>() is { } made)
            return made;
        LogUtils.LogError("Pool object must implement IWorldMapPoolable");
        SceneObject.Destroy(clone);
        return null;
    }
}

/// <inheritdoc/>
public sealed class WorldMapObjectPool(Transform? parent, IWorldMapPoolable template, int maxPool = 0)
    : AbstractWorldMapObjectPool(parent, template, maxPool);
