/*
 * Checks how pools hand out, take back and destroy scene objects, and how a list of rows and the
 * objects of the world map are served from them. A HeadlessHost is started for each test and
 * disposed after it, and the pools other than the map's are made with the shared
 * PoolManager.Instance. The tests allocate, free or destroy, and then compare object identity,
 * counts and recorded callbacks.
 */
namespace Solvane.ClientCore.Tests;

public sealed class PoolTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start();

    public void Dispose() => host.Dispose();

    [Fact]
    public void An_expanding_pool_makes_more_and_takes_back_only_its_own()
    {
        // The pool begins with ten objects, and the eleventh Alloc adds five at once, so the
        // capacity ends at 15 with four objects still free.
        var pool = new ExpandingPool(
            new ExpandingPoolDesc(PoolManager.Instance, () => new SceneObject("row"), "Chat", capacityGrowth: 5, capacity: 10));
        var list = new SceneObject("list");
        list.Transform.Position = new Vector3(7);
        List<SceneObject> rows = [.. Enumerable.Range(0, 11).Select(_ => pool.Alloc(list.Transform))];

        Assert.Equal((15, 11), (pool.Capacity, rows.Distinct().Count()));
        Assert.All(rows, row => Assert.Equal((true, list.Transform.Position), (row.ActiveInHierarchy, row.Transform.Position)));

        pool.Free(rows[0]);
        // Freeing a row twice, or an object that the pool did not make, changes nothing: list
        // stays active, and the free count below is 15 and not 16.
        pool.Free(rows[0]);
        pool.Free(list);
        Assert.Equal("Free Store", rows[0].Transform.Parent!.Object.Name);
        Assert.False(rows[0].ActiveSelf);
        Assert.True(list.ActiveSelf);
        // The row that was freed last comes back first, although four others are free.
        Assert.Same(rows[0], pool.Alloc());

        pool.Free(rows);
        Assert.Equal("ExpandingPool [name=Pool: Chat, usedCount=0, freeCount=15, isDestroyed=False]", pool.ToString());
        Assert.Empty(rows);
    }

    [Fact]
    public void A_fixed_pool_hands_out_the_oldest_again()
    {
        var pool = new FixedPool(new FixedPoolDesc(PoolManager.Instance, () => new SceneObject("spark"), "Sparks", capacity: 3));
        // Three objects serve seven calls in the order 0 1 2 0 1 2 0, so an object can be handed
        // out again without ever having been freed.
        SceneObject[] handedOut = [.. Enumerable.Range(0, 7).Select(_ => pool.Alloc())];

        Assert.Equal(handedOut[..3], handedOut[3..6]);
        Assert.Same(handedOut[0], handedOut[6]);
        pool.Destroy();
        Assert.Throws<InvalidOperationException>(pool.Alloc);
    }

    [Fact]
    public void Pools_end_with_their_manager_also_those_whose_key_was_taken()
    {
        PoolManager manager = PoolManager.Instance;
        FixedPool[] pools = [Make(), Make()];
        manager.Add("rows", pools[0]);
        // The second Add takes over the key, but the manager must still end the first pool,
        // together with the object that it has handed out.
        manager.Add("rows", pools[1]);
        Assert.Same(pools[1], manager.GetPool("rows"));
        SceneObject used = pools[0].Alloc();
        host.Run(11);

        SceneObject.Destroy(manager.Object);
        host.Step();

        Assert.True(used.IsDestroyed);
        Assert.All(pools, pool => Assert.True(pool.IsDestroyed));
        Assert.NotSame(manager, PoolManager.Instance);

        static FixedPool Make() => new(new FixedPoolDesc(PoolManager.Instance, () => new SceneObject("row"), "Rows", capacity: 1));
    }

    [Theory]
    [InlineData(5, 3, "0 1 2", "", 3)]
    [InlineData(2, 4, "0 1", "2 3", 2)]
    [InlineData(0, 2, "", "0 1", 0)]
    public void A_list_is_filled_anew_with_what_it_has(int present, int target, string reused, string requested, int left)
    {
        var pool = new FixedPool(new FixedPoolDesc(PoolManager.Instance, () => new SceneObject("row"), "Rows", capacity: 9));
        List<SceneObject> rows = [.. Enumerable.Range(0, present).Select(_ => pool.Alloc())];
        List<int> again = [], anew = [];

        // With two rows and a target of four, indexes 0 and 1 go to the first callback and 2 and 3
        // to the second. The missing rows are not added by Recycle, so the list stays at two. With
        // five rows and a target of three, the surplus two leave the list.
        SceneObjectPoolUtils.Recycle(pool, rows, target, (_, index) => again.Add(index), anew.Add);

        Assert.Equal((reused, requested, left), (string.Join(" ", again), string.Join(" ", anew), rows.Count));
    }

    [Fact]
    public void What_stands_on_the_map_moves_on_when_there_is_no_more_of_it()
    {
        var changes = new List<string>();
        var manager = new WorldMapObjectPoolManager { PoolObjectChanged = (one, isActive) => changes.Add($"{one.GetX()} {isActive}") };
        var pool = new WorldMapObjectPool(null, new SceneObject("place").Add<Place>(), maxPool: 3) { Manager = manager };
        var camera = new RealmVectorStruct(10, 10);
        IWorldMapPoolable near = pool.Activate(10, 12, camera)!,
            far = pool.Activate(40, 10, camera)!, kept = pool.Activate(50, 10, camera)!;
        Assert.Same(near, pool.Activate(10, 12, camera));

        pool.LockObject(kept);
        // The object at 50 lies beyond the bound of 45, but its lock keeps it there. A lookup
        // finds it when locked objects are included.
        pool.DeactivateOutOfBounds((x, _) => x < 45);
        Assert.Null(pool.GetObjectAt(50, 10));
        Assert.Same(kept, pool.GetObjectAt(50, 10, includeLocked: true));

        pool.Activate(11, 11, camera);
        // The object at 40 is the farthest from the camera at 10, so it is moved here and its old
        // place becomes empty.
        Assert.Same(far, pool.Activate(12, 12, camera));
        Assert.Null(pool.GetObjectAt(40, 10));

        pool.Deactivate(kept);
        Assert.Same(kept, pool.Activate(1, 1, camera));
        // The x of a True entry is left out of the comparison. Seven calls of Activate give five
        // such entries, and the object that moved away from 40 gives no False.
        Assert.Equal(["0 True", "0 True", "0 True", "0 True", "50 False", "0 True"],
            changes.Select(one => one.EndsWith("True", StringComparison.Ordinal) ? "0 True" : one));
    }

    private sealed class Place : WorldMapPoolable;
}
