/*
 * Checks that WindowPreview can open a window by name and replace the open one with a fresh copy
 * that shows the same. The tests keep a reference to the old object, call ShowAnew, let the game
 * run and then look for the new one under the same name.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Gallery;

public sealed class WindowPreviewTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_open_window_is_made_anew_with_what_it_showed()
    {
        Assert.Null(WindowPreview.Show(nameof(BuildingInfoPanel)));
        game.Run(0.5f);
        SceneObject before = game.Find(nameof(BuildingInfoPanel));
        string name = game.Text("buildingName");

        Assert.True(WindowPreview.ShowAnew());
        game.Run(0.5f);
        // The same name alone would not prove a new window; the old object must be gone too.
        Assert.True(before.IsDestroyed);
        Assert.Equal(name, game.Text("buildingName"));
        // The new copy must also react to clicks, not only look right.
        game.Click("closeButton");
        game.Run(0.5f);
        Assert.False(game.IsShown(nameof(BuildingInfoPanel)));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_stands_in_a_frame_is_made_anew_as_well()
    {
        ActivityManager.Show(GlobalWindowFactory.Instance!.GetMarchTypesInfoWindow(), false);
        game.Run(0.5f);
        SceneObject before = game.Find(nameof(MarchTypesInfoContentPanel));

        Assert.True(WindowPreview.ShowAnew());
        game.Run(0.5f);
        Assert.True(before.IsDestroyed);
        Assert.True(game.IsShown(nameof(MarchTypesInfoContentPanel)));
    }

    [Fact]
    public void The_first_step_towards_a_march_stands_in_its_own_frame() =>
        Assert.IsType<SolvaneWindow>(WindowPreview.Find(nameof(MarchStartContentPanel)));
}
