/*
 * Checks which rows a VisibilityScrollView reports as seen, and how its content moves by hand,
 * wheel, velocity and scrollbar. MakeList builds a view of 200 in height over rows of 50, and its
 * listeners write to the shared list of events: "+3" for a row that enters, "-3" for one that
 * leaves, "asked" for a requested update. Move empties that list, shifts the content and runs one
 * step, so what follows it shows that move alone.
 */
namespace Solvane.Engine.Tests.UI;

public sealed class ScrollViewTests
{
    private const float RowHeight = 50;
    private readonly List<string> events = [];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Rows_enter_and_leave_as_the_list_moves(bool isSimpleList)
    {
        using var host = HeadlessHost.Start();
        var view = MakeList(rows: 40, isSimpleList);
        host.Run(0.1f);
        // The list reports nothing of its own accord when it first appears. The events begin with
        // the requested update.
        Assert.Empty(events);

        view.RequestVisibleContentUpdate(clearVisibleContents: true, clearPause: true);
        host.Run(0.1f);
        // The view is four rows high; the fifth only touches its edge.
        Assert.Equal(["+3", "+2", "+1", "+0", "asked"], events);
        // The rows can be asked for by transform or by index. Row 4 starts at 200, just where the
        // view ends, and is not visible. The last index is 39, so 40 is no child, and null is told
        // apart from that as invalid.
        Assert.Equal(ChildVisibleResult.Visible, view.IsContentChildVisible(view.Content.Children[3]));
        Assert.Equal(ChildVisibleResult.NotVisible, view.IsContentChildVisible(4));
        Assert.Equal(ChildVisibleResult.NotChild, view.IsContentChildVisible(view.Transform));
        Assert.Equal(ChildVisibleResult.NotChild, view.IsContentChildVisible(40));
        Assert.Equal(ChildVisibleResult.Invalid, view.IsContentChildVisible(null));

        Move(host, view, rows: 1);
        // Only which rows changed matters here, not their order, so the events are sorted. Ordinal
        // order puts "+" before "-".
        Assert.Equal(["+4", "-0"], events.Order(StringComparer.Ordinal));

        Move(host, view, rows: 30);
        // The view jumps from rows 1 to 4 to rows 30 to 33. The rows passed over in between were
        // not in view in any frame and raise no events.
        Assert.Equal(["+30", "+31", "+32", "+33", "-1", "-2", "-3", "-4"], events.Order(StringComparer.Ordinal));

        // While paused, the move to row 31 goes unreported. Afterwards the view covers 30.5 to
        // 34.5 and is compared with what was last reported, rows 30 to 33: 34 is new, and 31 has
        // left because it is inactive. Row 30 is in view again and so raises nothing.
        view.Content.Children[31].Object.SetActive(false);
        view.PauseVisibilityUpdates = true;
        Move(host, view, rows: 31);
        Assert.Empty(events);
        view.PauseVisibilityUpdates = false;
        Move(host, view, rows: 30.5f);
        Assert.Equal(["+34", "-31"], events.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_stretched_list_gives_way_and_comes_back()
    {
        using var host = HeadlessHost.Start();
        var view = MakeList(rows: 10, false);
        host.Run(0.1f);
        var middle = new Vector2(960, 540);

        // Held: the content lags behind the pointer.
        host.Platform.Input.Pointer = middle;
        host.Platform.Input.Press(PointerButton.Left);
        host.Step();
        // The pointer first moves a little and then further, as a hand would, and pulls the list
        // down although it is already at its top. Of the 120 pixels the content follows only 20 to
        // 60.
        host.Platform.Input.Pointer = middle - new Vector2(0, 20);
        host.Step();
        host.Platform.Input.Pointer = middle - new Vector2(0, 120);
        host.Run(0.1f);
        Assert.InRange(view.Content.AnchoredPosition.Y, -60, -20);

        host.Platform.Input.Release(PointerButton.Left);
        // Let go, the content springs back to its top within a second.
        host.Run(1);
        Assert.Equal(0, view.Content.AnchoredPosition.Y, 0.1f);

        view.MovementType = MovementType.Clamped;
        // Clamped content stops dead at its end, however fast it is: ten rows of 50 less the 200
        // in view make 300.
        view.Velocity = new Vector2(0, 5000);
        host.Run(2);
        Assert.Equal((10 * RowHeight) - 200, view.Content.AnchoredPosition.Y, 0.1f);
        Assert.Equal(0, view.VerticalNormalizedPosition, 0.001f);
    }

    /// <summary>
    /// The two axes count in opposite ways: vertically the beginning is 1 and the end 0,
    /// horizontally it is the other way round.
    /// </summary>
    [Theory]
    [InlineData(Axis.Vertical, 1, 0)]
    [InlineData(Axis.Horizontal, 0, 1)]
    public void The_wheel_leads_from_the_beginning_to_the_end_and_not_beyond(Axis way, float beginning, float end)
    {
        using var host = HeadlessHost.Start();
        var view = MakeList(rows: 10, false);
        (view.Horizontal, view.Vertical, view.ScrollSensitivity) = (way == Axis.Horizontal, way == Axis.Vertical, 60);
        // The content stretches with the view sideways, so it becomes 300 + 500 = 800 wide but 500
        // high. 500 are hidden one way and 300 the other, less than twenty notches at 60 cover, so
        // the wheel has to stop at the ends.
        view.Content.SizeDelta = new Vector2(500, 500);
        view.NormalizedPosition = new Vector2(0, 1);
        host.Platform.Input.Pointer = new Vector2(960, 540);
        host.Run(0.1f);

        foreach (var (notch, place) in new[] { (-1, end), (1, beginning) })
        {
            for (var i = 0; i < 20; i++)
                host.Wheel(notch);
            host.Run(0.3f);
            Assert.Equal(place, view.NormalizedPosition.On(way), 0.001f);
        }
    }

    [Fact]
    public void A_bar_shows_the_place_moves_the_list_and_makes_room_only_when_needed()
    {
        using var host = HeadlessHost.Start();
        var view = MakeList(rows: 10, false);
        // The content moves into a viewport of its own, which the view can make narrower to give
        // the bar its room.
        var viewport = new SceneObject("viewport", view.Transform).Transform;
        view.Content.SetParent(viewport);
        view.Viewport = (UIRect)viewport;
        var bar = new SceneObject("bar", view.Transform).Add<Scrollbar>();
        bar.Handle = new SceneObject("handle", bar.Transform).Transform as UIRect;
        (bar.Direction, bar.UIRect!.SizeDelta) = (Axis.Vertical, new Vector2(12, 200));
        view.VerticalScrollbarVisibility = ScrollbarVisibility.AutoHideAndExpandViewport;
        view.VerticalScrollbar = bar;
        host.Run(0.1f);
        // The bar's size is the part in view, 200 / 500 = 0.4, and its value is 1 at the top. The
        // viewport loses the 12 that the bar is wide.
        Assert.Equal((0.4f, 1f, 300 - 12), (bar.Size, bar.Value, view.Viewport.Rect.Width));

        // The content follows at once, without a step: half of the 300 that are hidden is 150.
        bar.Value = 0.5f;
        Assert.Equal(150, view.Content.AnchoredPosition.Y, 0.1f);

        // At 100 the content fits into the 200 of the view, so nothing is left to scroll and the
        // bar goes away.
        view.Content.SizeDelta = view.Content.SizeDelta with { Y = 100 };
        host.Run(0.1f);
        Assert.False(bar.Object.ActiveSelf);
    }

    private void Move(HeadlessHost host, VisibilityScrollView view, float rows)
    {
        events.Clear();
        // A positive Y lifts the content, so this puts the given number of rows above the upper
        // edge of the view. Halves are allowed.
        view.Content.AnchoredPosition = new Vector2(0, rows * RowHeight);
        host.Step();
    }

    /// <summary>A view of 300 x 200 in the middle of the window.</summary>
    private VisibilityScrollView MakeList(int rows, bool isSimpleList)
    {
        var canvas = new SceneObject("canvas", null, rect: true).Add<Canvas>();
        var view = new SceneObject("view", canvas.Transform).Add<VisibilityScrollView>();
        view.Object.Add<Touchable>();
        view.UIRect!.SizeDelta = new Vector2(300, 200);
        view.IsSimpleList = isSimpleList;
        // The content hangs from the upper edge of the view by its own upper edge and is as wide
        // as the view, so its AnchoredPosition.Y is the distance scrolled.
        var content = (UIRect)new SceneObject("content", view.Transform).Transform;
        (content.AnchorLow, content.AnchorHigh, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        (content.AnchoredPosition, content.SizeDelta) = (default, new Vector2(0, rows * RowHeight));
        for (var i = 0; i < rows; i++)
        {
            // The name of a row is its index, which is what the events show. Row i starts i * 50
            // below the top of the content.
            var row = (UIRect)new SceneObject($"{i}", content).Transform;
            (row.AnchorLow, row.AnchorHigh, row.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
            (row.AnchoredPosition, row.SizeDelta) = (new Vector2(0, -i * RowHeight), new Vector2(0, RowHeight));
        }

        view.Content = content;
        view.EnteredView.Add(row => events.Add($"+{row.Name}"));
        view.ExitedView.Add(row => events.Add($"-{row.Name}"));
        view.RequestedUpdate.Add(() => events.Add("asked"));
        return view;
    }
}
