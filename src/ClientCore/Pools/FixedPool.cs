namespace Solvane.ClientCore.Pools;

/// <summary>Never grows: when none is free, the object that was handed out first serves again.</summary>
public sealed class FixedPool(FixedPoolDesc desc) : BasePool(desc)
{
    protected override SceneObject Take()
    {
        if (freeSet.Count > 0)
            return TakeFree();
        if (usedSet.Count == 0)
            throw new InvalidOperationException($"{this} has nothing left to hand out.");
        SceneObject oldest = usedSet[0];
        usedSet.RemoveAt(0);
        return oldest;
    }
}
