/*
 * Refills an empty pool in steps of a fixed size, so Take can go on handing out objects. The base
 * class supplies the free set, Prefill and TakeFree; only the decision when to grow is made here.
 */
namespace Solvane.ClientCore.Pools;

/// <summary>Makes some more when none is free.</summary>
public sealed class ExpandingPool : BasePool
{
    private readonly int capacityGrowth;

    public ExpandingPool(ExpandingPoolDesc desc) : base(desc)
    {
        // The count is unsigned, so zero is the one value to refuse: growing by zero would leave
        // Take with nothing to hand out.
        if (desc.capacityGrowth == 0)
            throw new ArgumentException($"capacityGrowth [0] for pool [{desc.poolName}] must be greater than zero");
        capacityGrowth = desc.capacityGrowth;
    }

    protected override SceneObject Take()
    {
        // Growth waits until the last free object is gone. With a growth of 5, the Take that finds
        // none has five made, hands out one and leaves four.
        if (freeSet.Count == 0)
            Prefill(capacityGrowth);
        return TakeFree();
    }
}
