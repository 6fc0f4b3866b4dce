/*
 * Drives taps and drags through a headless city and checks which plot ends up selected and what
 * the HUD then offers. xUnit builds the class anew for each test, so no selection leaks from one
 * test to the next, and Dispose takes the stage down. Selected comes from the selection controller
 * and Title from the HUD label, so the pairs compared below also prove that state and display
 * agree.
 */
namespace Solvane.Game.Tests.CityScene;

public sealed class CitySelectionTests : IDisposable
{
    private readonly CityStage stage = new();

    private HeadlessHost Host => stage.Host;

    private string Title => Host.Find("currentlySelectedText").Get<Label>()!.Text;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_tap_selects_and_offers_what_can_be_done()
    {
        Host.Click("Headquarters0");
        Assert.Equal(("Headquarters0", "Headquarters - Level 14"), (stage.Selected, Title));
        Assert.Equal((true, true, false), (Host.IsShown("Information"), Host.IsShown("Upgrade"), Host.IsShown("Build")));

        Host.Click("Interior8");
        Assert.Equal(("Interior8", "Free plot"), (stage.Selected, Title));
        Assert.True(Host.IsShown("Build"));

        // Its construction runs, so it can only be sped up.
        Host.Click("Barracks0");
        Assert.Equal((true, false), (Host.IsShown("Speedup"), Host.IsShown("Upgrade")));

        // The pause makes the next click a tap of its own. A click after only 0.1 seconds, as in
        // ClickAgain, counts as the second half of a double click and would leave the building
        // selected.
        Host.Run(0.5f);
        Host.Click("Barracks0");
        Assert.Null(stage.Selected);
        Assert.False(Host.IsShown("currentlySelectedText"));
    }

    [Fact]
    public void A_tap_on_the_sign_over_a_building_opens_what_the_sign_tells_of()
    {
        Host.Click("ResearchLabPanel/signBody");
        Assert.True(Host.IsShown("ResearchOverviewPanel"));
    }

    /// <summary>It may stand aside, where a tap beside it would mean another building.</summary>
    [Fact]
    public void A_tap_on_the_time_of_a_construction_selects_the_building()
    {
        BuildingProgressPanel site = WorldUIController.Get()!.GetConstructionCanvas(stage.On("Barracks0"))!;
        Host.Click(site.Object.GetInChildren<Collider>()!.Object);
        Assert.Equal(("Barracks0", true), (stage.Selected, Host.IsShown("Speedup")));
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void A_double_click_selects_what_was_meant_and_does_not_let_go_of_it()
    {
        Host.Click("Interior8");
        stage.ClickAgain();
        Assert.Equal("Interior8", stage.Selected);

        // A third quick click is no longer part of the double click, so it deselects like a single
        // tap.
        stage.ClickAgain();
        Assert.Null(stage.Selected);
    }

    [Fact]
    public void A_tap_lets_go_of_a_building_that_a_window_has_led_to()
    {
        CityUtils.GoToStructure(stage.On("Barracks1"));
        Host.Run(1);
        Assert.Equal("Barracks1", stage.Selected);

        Host.Click("Barracks1");
        Assert.Null(stage.Selected);
    }

    [Fact]
    public void A_drag_moves_the_view_and_selects_nothing()
    {
        Vector3 before = stage.Camera.Transform.Position;

        Host.Drag(new Vector2(960, 560), new Vector2(700, 560), 0.2f);
        Host.Run(1);

        Assert.Null(stage.Selected);
        // The pointer goes 260 pixels to the left, so the camera moves to the right, by 0.5 to 0.6
        // units a pixel.
        Assert.InRange(stage.Camera.Transform.Position.X - before.X, 130, 160);
    }

    [Fact]
    public void A_structure_stays_selected_while_its_picture_changes()
    {
        Host.Click("Barracks1");
        Structure barracks = stage.On("Barracks1");

        barracks.Level = 25;
        barracks.HandleStructureChange();
        Host.Run(0.1f);

        Assert.Equal(("Barracks1", "Barracks - Level 25"), (stage.Selected, Title));
    }
}
