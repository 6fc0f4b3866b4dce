/*
 * Attaches small components to panels, labels, frames or a camera, lets the game step and measures
 * what they did. Most tests build their objects by hand on the stage, the rectangle of a shown
 * window, and two load gallery templates instead. Values are read before and after a number of
 * steps, because the components work from frame to frame. AnimatedHue needs no scene and is tested
 * as a plain sequence of numbers.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>Components that templates put on panels, texts and buttons.</summary>
public sealed class PanelPartTests : IDisposable
{
    private readonly TestGame game = TestGame.With();
    private readonly UIRect stage;

    public PanelPartTests() => stage = game.Show<TestWindow>().UIRect!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_panel_that_is_touched_comes_to_the_front_and_can_be_dragged_to_the_edge()
    {
        // Both panels are 200 wide and 300 apart, so they do not overlap and a click on one cannot
        // hit the other.
        UIRect first = Panel("first", 0), second = Panel("second", 300);
        first.Object.Add<PanelDragUI>();
        second.Object.Add<FocusPanel>();
        game.Pull(60, 40);
        Assert.Equal(new Vector2(60, 40), Vector2.Round(first.AnchoredPosition));
        // The higher sibling index lies in front. The second panel was made later and began there,
        // so the drag must have moved the first one past it.
        Assert.True(first.SiblingIndex > second.SiblingIndex);
        game.Click("second");
        Assert.True(second.SiblingIndex > first.SiblingIndex);
        game.Pull(4000, 0);
        // Only 960 of the 4000 take effect, because the movement ends at the edge. The panel goes
        // from 60 to 1020 and keeps its height of 40.
        Assert.Equal(new Vector2(960 + 60, 40), Vector2.Round(first.AnchoredPosition));

        UIRect Panel(string name, float x)
        {
            var panel = (UIRect)new SceneObject(name, stage).Transform;
            panel.Object.Add<Image>();
            (panel.SizeDelta, panel.AnchoredPosition) = (new Vector2(200), new Vector2(x, 0));
            return panel;
        }
    }

    [Fact]
    public void Frames_follow_the_size_of_what_they_stand_around()
    {
        var text = (UIRect)new SceneObject("text", stage).Transform;
        var frame = (UIRect)new SceneObject("frame", stage).Transform;
        frame.SizeDelta = new Vector2(50);
        LayoutElement wish = text.Object.Add<LayoutElement>();
        (wish.PreferredWidth, wish.PreferredHeight) = (300, 120);
        var fitter = text.Object.Add<MultiContentSizeFitter>();
        fitter.TargetRectTransform.Add(frame);
        fitter.VerticalFit = SizeFit.Preferred;
        game.Step();
        // Only the vertical fit is set, so the frame takes the text's height of 120 and keeps its
        // own width of 50, not the 300 that the text would like.
        Assert.Equal(new Vector2(50, 120), frame.Rect.Size);

        ResizeLayoutFitter box = SceneObject.Clone(Resources.Load<ResizeLayoutFitter>("GalleryFittedBox")!, stage);
        LayoutElement line = box.Object.GetInChildren<ResizeLayoutElement>()!.Object.Get<LayoutElement>()!;
        // The box is 112 higher than its line: 64 gives 176 and 164 gives 276. The return to 64
        // checks that it shrinks as well as grows.
        foreach ((float height, float expected) in ((float, float)[])[(64, 176), (164, 276), (64, 176)])
        {
            line.PreferredHeight = height;
            game.Step(3);
            Assert.Equal(expected, box.UIRect!.Rect.Height);
        }
    }

    [Fact]
    public void The_gallery_of_panels_shows_the_end_of_its_list_a_turning_wheel_and_what_a_button_hides()
    {
        stage.SizeDelta = new Vector2(1760, 800);
        SceneObject.Clone(Resources.Load<SceneObject>("GalleryDesk")!, stage);
        game.Step(3);
        // The angle is noted before the clicks and compared at the end, so the wheel has had
        // frames in which to turn.
        float angle = game.Find("wheel").Transform.LocalAngles.Z;
        // A position of 0 is the end of the list, where the news has to open.
        Assert.Equal(0, game.Find("news").GetInParents<ScrollView>()!.VerticalNormalizedPosition, 0.01f);
        game.Click("hide");
        Assert.False(game.IsShown("stillCard"));
        game.Click("hide");
        Assert.True(game.IsShown("stillCard"));
        Assert.NotEqual(angle, game.Find("wheel").Transform.LocalAngles.Z);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_camera_drifts_from_corner_to_corner()
    {
        SceneObject camera = new("camera");
        camera.Transform.Position = new Vector3(-500, 100, 14_500);
        camera.Add<SmoothCameraSlider>();
        game.Run(5);
        Vector3 place = camera.Transform.Position;
        Assert.NotEqual(new Vector3(-500, 100, 14_500), place);
        // The drift leaves the height alone; only the other two coordinates may change.
        Assert.Equal(100, place.Y);
    }

    [Fact]
    public void A_spinner_at_the_side_of_a_button_turns_in_its_place_once_the_wait_can_be_felt()
    {
        var spinner = (UIRect)new SceneObject("spinner", stage).Transform;
        (spinner.AnchorLow, spinner.AnchorHigh, spinner.Pivot, spinner.SizeDelta) = (new(1, 0.5f), new(1, 0.5f), new(1, 0.5f), new(48));
        // The spinner's pivot is on its right edge, and turning about that would swing it round.
        // Its centre is measured before Turning is added, to show that neither adding it nor
        // turning moves the picture.
        Vector2 before = GetCentre();
        Image picture = spinner.Object.Add<Image>();
        spinner.Object.Add<Turning>();
        game.Step();
        // After a single step the wait is too short to be shown; ten steps later the picture is on
        // and has turned.
        Assert.False(picture.Enabled);
        game.Step(10);
        Assert.True(picture.Enabled);
        Assert.NotEqual(0, spinner.LocalAngles.Z);
        Assert.True(Vector2.Distance(before, GetCentre()) < 0.01f);

        Vector2 GetCentre()
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            spinner.GetWorldCorners(corners);
            // Corners 0 and 2 lie opposite each other, so their average is the centre at any
            // angle.
            return new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2;
        }
    }

    [Fact]
    public void Texts_side_by_side_take_the_size_of_the_one_that_has_least_room()
    {
        Label wide = AddLabel(400);
        Label narrow = AddLabel(70);
        ConformTextSize sizes = stage.Object.Add<ConformTextSize>();
        sizes.Add(wide);
        sizes.Add(narrow);
        game.Step(2);
        // The word fits at 30 in the wide label but not in the narrow one. The wide label must
        // shrink too, to the size that the narrow one can hold.
        Assert.InRange(wide.FontSize, 10, 29);
        Assert.Equal(wide.FontSize, narrow.FontSize);

        narrow.Text = "A";
        sizes.UpdateText();
        // A single letter fits easily, so both go back up to 30, the size they were given and the
        // most they may take.
        Assert.Equal((30, 30), (wide.FontSize, narrow.FontSize));

        Label AddLabel(float width)
        {
            Label label = new SceneObject("label", stage).Add<Label>();
            label.UIRect!.SizeDelta = new Vector2(width, 60);
            (label.Text, label.FontSize, label.Wrap, label.BestFit) = ("Barracks", 30, false, true);
            return label;
        }
    }

    [Fact]
    public void A_pulse_goes_from_one_to_the_largest_to_the_smallest_and_rests_at_one()
    {
        SceneObject button = new("button", stage);
        button.Add<Pulse>();
        var sizes = new List<float>();
        // The sizes are collected over 660 frames, long enough to hold both extremes and the rest
        // after them.
        for (int frame = 0; frame < 60 * 11; frame++)
        {
            game.Step();
            sizes.Add(button.Transform.LocalScale.X);
        }

        int largest = sizes.IndexOf(sizes.Max());
        int smallest = sizes.IndexOf(sizes.Min());
        Assert.Equal((1.1f, 0.9f), (MathF.Round(sizes[largest], 2), MathF.Round(sizes[smallest], 2)));
        // The largest size comes no earlier than frame 120 and before the smallest.
        Assert.InRange(largest, 60 * 2, smallest);
        // The search begins at the smallest size, since the scale is also 1 before the pulse, and
        // it asks for exactly 1, not a value near it.
        Assert.Contains(1f, sizes[smallest..]);
    }

    [Fact]
    public void A_hue_turns_round_at_both_ends()
    {
        var hue = new AnimatedHue(HueDirection.Up);
        int[] values = [.. Enumerable.Range(0, 68).Select(_ => hue.Animate())];
        // The hue moves by 8 a call, and the first value already includes a step.
        Assert.Equal([9, 17], values[..2]);
        // The value that passes the end is still returned: 249 + 8 = 257. The next call starts
        // from 255 and goes down by 8 from there.
        Assert.Equal([249, 257, 255, 247], values[30..34]);
        // The lower end works likewise: 7 - 8 = -1 is returned once, then the hue climbs again
        // from 1.
        Assert.Equal([7, -1, 1, 9], values[63..67]);
    }

    private sealed class TestWindow : WindowPanel;
}
