/*
 * Checks how transforms turn local places, angles and scales into world ones and back, and how
 * parents and siblings are set. The staged host lives as long as one test, and vectors are
 * compared through AssertNear because rotations leave small rounding errors.
 */
namespace Solvane.Engine.Tests;

public sealed class TransformTests : IDisposable
{
    private readonly HeadlessHost host = Actor.Stage();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Under_the_ground_plane_up_is_north_and_height_is_towards_the_viewer()
    {
        var ground = new SceneObject("ground").Transform;
        ground.LocalAngles = new Vector3(90, 0, 0);
        var picture = new SceneObject("picture", ground).Transform;

        picture.LocalPosition = new Vector3(1, 2, -3);

        // Turned by 90 degrees about x, local y runs along world z and local z along world -y, so
        // (1, 2, -3) lands at (1, 3, 2).
        AssertNear(new Vector3(1, 3, 2), picture.Position);
        ground.LocalScale = new Vector3(2, 2, 0);
        AssertNear(new Vector3(2, 0, 4), picture.Position);
        // With a z scale of 0 nothing can be divided back along that axis, so local z has to come
        // out as 0.
        picture.Position = new Vector3(4, 0, 8);
        AssertNear(new Vector3(2, 4, 0), picture.LocalPosition);
    }

    /// <summary>
    /// At 90 and 270 degrees about x, the y and z turns share one axis, so those rows keep z at 0
    /// to have a single answer.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 40, 50)]
    [InlineData(90, 20, 0)]
    [InlineData(270, 20, 0)]
    [InlineData(300, 359, 181)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z)
    {
        var first = new SceneObject("first").Transform;
        var second = new SceneObject("second").Transform;
        first.LocalAngles = new Vector3(x, y, z);
        second.LocalRotation = first.Rotation;
        AssertNear(new Vector3(x, y, z), second.LocalAngles, 0.05f);
    }

    [Fact]
    public void A_new_parent_keeps_the_local_place_or_on_demand_that_in_the_world()
    {
        var parent = new SceneObject("parent").Transform;
        parent.LocalPosition = new Vector3(10, 0, 0);
        parent.LocalAngles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject("child").Transform;
        child.LocalPosition = new Vector3(1, 2, 3);

        child.SetParent(parent, keepWorld: true);
        AssertNear(new Vector3(1, 2, 3), child.Position);
        AssertNear(new Vector3(0.5f), child.LocalScale);
        // A step along the child's x is still one along the world's, so the parent's turn is
        // undone too.
        AssertNear(new Vector3(1, 2, 3) + Vector3.UnitX, child.ToWorld(Vector3.UnitX));

        child.SetParent(null);
        var local = child.LocalPosition;
        child.SetParent(parent);
        Assert.Equal(local, child.LocalPosition);
        // This would close a circle, so it is refused with one logged error.
        parent.SetParent(child);
        Assert.Null(parent.Parent);
        Assert.Single(host.Errors);
    }

    [Fact]
    public void Siblings_can_be_put_in_order()
    {
        var parent = Actor.Build("root(a b c)").Transform;
        parent.Children[2].SetFirst();
        parent.Children[1].SetLast();
        Assert.Equal("c b a", string.Join(" ", parent.Children.Select(c => c.Object.Name)));
        Assert.Equal(1, Actor.Find("b").Transform.SiblingIndex);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float distance = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) < distance, $"Expected {expected}, got {actual}");
}
