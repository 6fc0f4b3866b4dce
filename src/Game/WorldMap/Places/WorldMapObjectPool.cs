namespace Solvane.Game.WorldMap;

/// <summary>Keeps the objects of one kind, so that moving over the map makes none anew.</summary>
/// <param name="parent">Where new ones are made; null for the scene's root.</param>
/// <param name="template">What is cloned.</param>
/// <param name="maxPool">The most that are shown; the one farthest from the camera then moves to the new tile. 0 for no limit.</param>
public sealed class WorldMapObjectPool(Transform? parent, IWorldMapPoolable template, int maxPool = 0)
{
    private readonly List<IWorldMapPoolable> inactiveObjects = [];
    private readonly List<IWorldMapPoolable> activeObjects = [];

    public int NumObjects => inactiveObjects.Count + activeObjects.Count;

    public IReadOnlyList<IWorldMapPoolable> ActiveObjects => activeObjects;

    /// <summary>Makes objects ahead, until there are that many.</summary>
    public void Fill(int size)
    {
        while (NumObjects < size && SpawnInactiveObject())
        {
        }
    }

    public IWorldMapPoolable? GetObjectAt(int x, int y)
    {
        for (int i = 0; i < activeObjects.Count; i++)
        {
            if (activeObjects[i].GetX() == x && activeObjects[i].GetY() == y)
                return activeObjects[i];
        }

        return null;
    }

    /// <summary>The object of a tile: the one that is there, or another one that has to be given its place and content.</summary>
    public IWorldMapPoolable? Activate(int x, int y, RealmVectorStruct cameraTile)
    {
        if (GetObjectAt(x, y) is { } present)
            return present;
        IWorldMapPoolable? taken;
        if (inactiveObjects.Count > 0)
        {
            taken = inactiveObjects[^1];
            inactiveObjects.RemoveAt(inactiveObjects.Count - 1);
            taken.Activate();
            activeObjects.Add(taken);
        }
        else if (maxPool <= 0 || activeObjects.Count < maxPool)
        {
            taken = Clone();
            if (taken == null)
                return null;
            taken.Activate();
            activeObjects.Add(taken);
        }
        else
        {
            taken = GetFurthestObject(cameraTile.x, cameraTile.y);
            if (taken == null)
            {
                taken = activeObjects[0];
                activeObjects.RemoveAt(0);
                activeObjects.Add(taken);
            }
        }

        taken.SetPosition(x, y);
        return taken;
    }

    public IWorldMapPoolable? GetFurthestObject(int x, int y) =>
        x < 0 || y < 0 ? null : activeObjects.MaxBy(one => Vector2.Distance(new Vector2(x, y), new Vector2(one.GetX(), one.GetY())));

    public void Deactivate(IWorldMapPoolable poolable)
    {
        poolable.Deactivate();
        if (!activeObjects.Remove(poolable))
            LogUtils.LogWarning("Game object was not in the pool.");
        // Listed twice, it would later stand for two tiles at once.
        if (!inactiveObjects.Contains(poolable))
            inactiveObjects.Add(poolable);
    }

    /// <summary>Takes back what stands outside the tiles from <paramref name="a"/> to <paramref name="b"/>.</summary>
    public void DeactivateOutOfBounds(RealmVectorStruct a, RealmVectorStruct b)
    {
        for (int i = activeObjects.Count - 1; i >= 0; i--)
        {
            IWorldMapPoolable one = activeObjects[i];
            if (one.IgnoreCameraBounds() || (one.GetX() >= a.x && one.GetY() >= a.y && one.GetX() <= b.x && one.GetY() <= b.y))
                continue;
            one.Deactivate();
            inactiveObjects.Add(one);
            activeObjects.RemoveAt(i);
        }
    }

    public void DeactivateActiveObjects()
    {
        foreach (IWorldMapPoolable one in activeObjects)
            one.Deactivate();
        inactiveObjects.AddRange(activeObjects);
        activeObjects.Clear();
    }

    private bool SpawnInactiveObject()
    {
        if (Clone() is not { } made)
            return false;
        made.Deactivate();
        inactiveObjects.Add(made);
        return true;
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
