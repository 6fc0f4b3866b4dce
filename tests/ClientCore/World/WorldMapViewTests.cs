/*
 * Checks that the map view takes the old realm off the stage before it shows another, and that a
 * failing listener does not stop the change. Stage and builder are fakes, and the calls recorded
 * on the stage give the order of steps.
 */
namespace Solvane.ClientCore.Tests;

public class WorldMapViewTests
{
    [Fact]
    public void Another_realm_is_looked_at_only_after_the_old_one_has_been_taken_off_the_map()
    {
        using TestSession game = SmallWorld.Open();
        var builder = FakeService.Of<IWorldBuilder>((nameof(IWorldBuilder.GetVisibilityPadding), 4));
        var stage = FakeService.Of<IWorldMapStage>(("get_" + nameof(IWorldMapStage.WorldBuilder), builder));
        var view = new WorldMapView(stage);
        var changes = new List<(long, long)>();
        view.OnViewChanged += (previous, current) => changes.Add((previous, current));
        view.OnViewChanged += (_, _) => throw new InvalidOperationException("A listener fails");
        // Before any realm is set, the view reports -1 and a padding of 1, not the builder's 4.
        Assert.Equal((-1, 1), (view.GetViewingRealm(), view.GetPadding()));

        view.SetViewingRealm(SmallWorld.RealmUid);
        Assert.Equal((false, 4), (view.IsViewingOtherRealm(), view.GetPadding()));
        Assert.Equal(["EnableWorld"], Steps());
        view.SetViewingRealm(9);

        Assert.Equal(["DisableWorld", "ClearMap", "EnableWorld"], Steps());
        Assert.True(view.IsViewingOtherRealm());
        Assert.Equal([(-1, 3), (3, 9)], changes);
        Assert.Equal(2, game.Log.Count(one => one == "X A listener fails"));
        Assert.Null(game.Realm().GetGridData(0, 0));

        // Steps yields only the calls since it was last asked, so the first EnableWorld is not in
        // the second list.
        IEnumerable<string> Steps() => FakeService.CallsOf(stage).Select(one => one.Name)
            .Where(one => !one.StartsWith("get_", StringComparison.Ordinal));
    }
}
