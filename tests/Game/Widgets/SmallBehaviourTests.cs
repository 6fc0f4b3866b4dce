/*
 * Checks small layout and animation components on object trees built below the stage, the
 * rectangle of an open window. Most tests set up or change objects, let the game step so that
 * layout and animation run, and then read sizes, positions or angles. The hue, the scrollbar and
 * the second half of the text test call their component directly and need no step.
 */
namespace Solvane.Game.Tests;

/// <summary>Components that templates put on lists, texts and buttons.</summary>
public sealed class SmallBehaviourTests : IDisposable
{
    private readonly TestGame game = TestGame.With();
    private readonly UIRect stage;

    public SmallBehaviourTests() => stage = game.Show<TestWindow>().UIRect!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_list_grows_with_its_rows_and_scrolls_only_beyond_its_limit()
    {
        ScrollView list = SceneObject.Clone(Resources.Load<ScrollView>("ScrollList")!, stage);
        var content = (UIRect)new SceneObject("content", list.Viewport!).Transform;
        (content.AnchorLow, content.AnchorHigh, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        content.Object.Add<ColumnLayout>();
        // The content takes its height from its rows, and the list takes its own from the content
        // until the limit is reached.
        content.Object.Add<SizeFitter>().Vertical = SizeFit.Preferred;
        list.Content = content;
        (list.UIRect!.AnchorLow, list.UIRect.AnchorHigh) = (new Vector2(0.5f), new Vector2(0.5f));
        list.Object.Add<SizeFitter>().Vertical = SizeFit.Preferred;
        list.Object.Add<DynamicScrollViewControlVertical>();

        Grow(5);
        Assert.Equal((500, false), (list.UIRect.Rect.Height, list.Vertical));
        // Six rows of 100 reach the limit of 600 exactly, which must not turn scrolling on yet;
        // the seventh row does.
        Grow(1);
        Assert.Equal((600, false), (list.UIRect.Rect.Height, list.Vertical));
        Grow(1);
        Assert.Equal((600, true), (list.UIRect.Rect.Height, list.Vertical));

        Add(3);
        // Called before the new rows are laid out, so the position at the bottom has to survive
        // the growth in the next step.
        list.ResetVertical(0);
        game.Step();
        Assert.Equal(0, list.VerticalNormalizedPosition, 0.01f);
        // Ten rows make 1000, of which 600 are visible, so the bottom lies 400 down.
        Assert.Equal(400, content.AnchoredPosition.Y, 1f);

        void Grow(int rows)
        {
            Add(rows);
            game.Step();
        }

        void Add(int rows)
        {
            for (int i = 0; i < rows; i++)
                new SceneObject("row", content).Add<LayoutElement>().PreferredHeight = 100;
        }
    }

    [Fact]
    public void A_spinner_at_the_side_of_a_button_turns_in_its_place()
    {
        var spinner = (UIRect)new SceneObject("spinner", stage).Transform;
        (spinner.AnchorLow, spinner.AnchorHigh, spinner.Pivot, spinner.SizeDelta) = (new(1, 0.5f), new(1, 0.5f), new(1, 0.5f), new(48));
        // The pivot is on the right edge, so a plain rotation about it would carry the centre
        // away; that is why the centre is measured.
        Vector2 before = GetCentre();
        spinner.Object.Add<Turning>();
        game.Step(10);
        Assert.NotEqual(0, spinner.LocalAngles.Z);
        Assert.True(Vector2.Distance(before, GetCentre()) < 0.01f);

        Vector2 GetCentre()
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            spinner.GetWorldCorners(corners);
            // Corners 0 and 2 lie opposite each other, so their mean is the centre at any angle.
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
        // The wide label has room for size 30 and shrinks only because the narrow one must.
        Assert.InRange(wide.FontSize, 10, 29);
        Assert.Equal(wide.FontSize, narrow.FontSize);

        // A single letter fits at full size, so both labels have to grow back to 30 and not stay
        // at the size once found.
        narrow.Text = "A";
        sizes.UpdateText();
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
        for (int frame = 0; frame < 60 * 11; frame++)
        {
            game.Step();
            sizes.Add(button.Transform.LocalScale.X);
        }

        // IndexOf gives the first frame with that size, so the order of the two peaks can be
        // compared even when the pulse repeats.
        int largest = sizes.IndexOf(sizes.Max());
        int smallest = sizes.IndexOf(sizes.Min());
        Assert.Equal((1.1f, 0.9f), (MathF.Round(sizes[largest], 2), MathF.Round(sizes[smallest], 2)));
        // The largest size comes no sooner than frame 120, after a rest, and before the smallest.
        Assert.InRange(largest, 60 * 2, smallest);
        Assert.Contains(1f, sizes[smallest..]);
    }

    [Fact]
    public void A_hue_turns_round_at_both_ends()
    {
        var hue = new AnimatedHue(HueDirection.Up);
        int[] values = [.. Enumerable.Range(0, 68).Select(_ => hue.Animate())];
        // Steps are 8 wide, so index 30 holds 9 + 30 * 8 = 249.
        Assert.Equal([9, 17], values[..2]);
        // The value past the end, 257, is still returned; the next is 255, and from there it goes
        // down. At the lower end -1 is likewise followed by 1.
        Assert.Equal([249, 257, 255, 247], values[30..34]);
        Assert.Equal([7, -1, 1, 9], values[63..67]);
    }

    [Theory]
    [InlineData(0.52f, 0.5f)]
    [InlineData(0.56f, 0.56f)]
    [InlineData(0.99f, 1f)]
    public void A_scrollbar_comes_to_rest_on_a_page_that_is_near(float value, float rest)
    {
        Scrollbar bar = new SceneObject("bar", stage).Add<Scrollbar>();
        ScrollbarSnap snap = bar.Object.Add<ScrollbarSnap>();
        snap.MainScrollbar = bar;
        bar.Value = value;
        // A value 0.02 from the page at 0.5 is drawn to it, while one 0.06 away stays where it is.
        snap.ScreenSnap();
        Assert.Equal(rest, bar.Value);
    }

    private sealed class TestWindow : WindowPanel;

    [Fact]
    public void A_window_is_as_high_as_its_list_needs_and_keeps_its_top_when_a_row_unfolds()
    {
        // The height of 900 is also the most that the window may take later on.
        var frame = (UIRect)new SceneObject("frame", stage).Transform;
        (frame.AnchorLow, frame.AnchorHigh, frame.SizeDelta) = (new Vector2(0.5f), new Vector2(0.5f), new Vector2(800, 900));
        // Insets of 100 above and below leave 200 of the frame outside the list.
        ScrollView list = SceneObject.Clone(Resources.Load<ScrollView>("ScrollList")!, frame);
        (list.UIRect!.OffsetLow, list.UIRect.OffsetHigh) = (new Vector2(0, 100), new Vector2(0, -100));
        var content = (UIRect)new SceneObject("content", list.Viewport!).Transform;
        (content.AnchorLow, content.AnchorHigh, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        content.Object.Add<ColumnLayout>();
        content.Object.Add<SizeFitter>().Vertical = SizeFit.Preferred;
        list.Content = content;
        LayoutElement first = AddRow();
        AddRow();
        frame.Object.Add<FitsList>();
        game.Run(0.5f);
        // Two rows of 100 and the 200 around the list make 400.
        Assert.Equal((400, 0), (frame.Rect.Height, frame.AnchoredPosition.Y));

        first.PreferredHeight = 200;
        game.Run(0.1f);
        // The frame hangs from its centre, so 100 more in height needs a shift of -50: the top was
        // at 400 / 2 = 200 and is now at -50 + 500 / 2 = 200.
        Assert.Equal((500, -50), (frame.Rect.Height, frame.AnchoredPosition.Y));

        for (int i = 0; i < 10; i++)
            AddRow();
        game.Run(0.1f);
        // Twelve rows need 1300 + 200 = 1500, so the frame stops at 900 and returns to the centre,
        // where it began.
        Assert.Equal((900, 0), (frame.Rect.Height, frame.AnchoredPosition.Y));

        LayoutElement AddRow()
        {
            var row = new SceneObject("row", content).Add<LayoutElement>();
            row.PreferredHeight = 100;
            return row;
        }
    }
}
