/*
 * Builds lists from templates or by hand inside a shown window and checks how size, scrolling and
 * events follow their rows. Layout is worked out in the game's steps, so a test changes rows or
 * anchors, lets the game step, and only then measures. AddColumn supplies the content that grows
 * with its rows, and rows are 100 high unless a test says otherwise, which makes the expected
 * heights simple sums.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>Components that templates put on lists.</summary>
public sealed class ListTests : IDisposable
{
    private readonly TestGame game = TestGame.With();
    private readonly UIRect stage;

    public ListTests() => stage = game.Show<TestWindow>().UIRect!;

    public void Dispose() => game.Dispose();

    /// <summary>A window may be filled before there is room for it.</summary>
    [Fact]
    public void Cells_take_the_width_that_their_list_gets_later()
    {
        CellList list = SceneObject.Clone(Templates.Find("InventoryPanel")!, stage).GetInChildren<CellList>(inactive: true)!;
        SceneObject view = list.Object.GetInParents<ScrollView>()!.Object;
        view.Transform.SetParent(stage);
        Vector2 edge = list.UIRect!.AnchorHigh;
        // With both anchors at the same place the list has no width, like a window that is filled
        // before its layout. The real anchor is put back after Fill.
        list.UIRect.AnchorHigh = list.UIRect.AnchorLow;
        view.SetActive(true);
        var widths = new List<float>();

        // The callback notes a cell's width whenever the cell is filled. The first entry is
        // therefore 0, and the last equals the list's width only if the cells are filled again
        // once there is room.
        list.Fill(Resources.Load<SceneObject>("GalleryRow")!.Get<Component>()!, [1], (cell, _) => widths.Add(cell.UIRect!.Rect.Width));
        list.UIRect.AnchorHigh = edge;
        game.Step();

        Assert.Equal((0, list.UIRect.Rect.Width), (widths[0], widths[^1]));
    }

    [Fact]
    public void A_list_grows_with_its_rows_and_scrolls_only_beyond_its_limit()
    {
        ScrollView list = SceneObject.Clone(Resources.Load<ScrollView>("ScrollList")!, stage);
        UIRect content = AddColumn(list);
        (list.UIRect!.AnchorLow, list.UIRect.AnchorHigh) = (new Vector2(0.5f), new Vector2(0.5f));
        list.Object.Add<SizeFitter>().Vertical = SizeFit.Preferred;
        list.Object.Add<DynamicScrollViewControlVertical>();

        // Five rows make 500 and six make 600, both without scrolling. The seventh would make 700,
        // so the height stays at 600 and Vertical is switched on.
        Grow(5);
        Assert.Equal((500, false), (list.UIRect.Rect.Height, list.Vertical));
        Grow(1);
        Assert.Equal((600, false), (list.UIRect.Rect.Height, list.Vertical));
        Grow(1);
        Assert.Equal((600, true), (list.UIRect.Rect.Height, list.Vertical));

        Add(3);
        // The three new rows have not been laid out yet, and 0 must still mean the very end after
        // the step. Ten rows are 1000 high in a view of 600, so the content stands 400 up.
        list.ResetVertical(0);
        game.Step();
        Assert.Equal(0, list.VerticalNormalizedPosition, 0.01f);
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
    public void Lists_tell_of_their_layout()
    {
        List<bool> told = [];
        // Every UI event is taken for a layout event, and one with other arguments would fail in
        // the cast.
        CorePlayerEvents.Get()!.UIEvent.Add((_, args) => told.Add(((ScrollViewLayoutUpdateEventArgs)args!).isVertical));
        var content = (UIRect)new SceneObject("content", stage).Transform;
        foreach (bool knowsRows in new[] { false, true })
        {
            var list = new SceneObject("list", stage);
            // The list stays inactive until its content is set, so that the component is first
            // active with something to measure.
            list.SetActive(false);
            ScrollView view = knowsRows ? list.Add<EventVisibilityScrollView>() : list.Add<EventScrollView>();
            view.Content = content;
            list.SetActive(true);
            game.Step(2);
            // The first layout is told once for each direction, the horizontal one first.
            Assert.Equal([false, true], told);
            told.Clear();
            content.SizeDelta += new Vector2(0, 10);
            game.Step(2);
            // Only the height has changed, so a vertical event must come; others beside it are
            // allowed.
            Assert.Contains(true, told);
            told.Clear();
            // Both rounds share the same content. A list left over from the first would go on
            // telling of it and spoil the count of the second.
            SceneObject.Destroy(list);
        }
    }

    /// <summary>
    /// A page lies at 0.5 and another at 1. A value 0.02 or 0.01 away is pulled there, while 0.56
    /// is 0.06 away and stays where it is.
    /// </summary>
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
        snap.ScreenSnap();
        Assert.Equal(rest, bar.Value);
    }

    [Fact]
    public void A_window_is_as_high_as_its_list_needs_and_keeps_its_top_when_a_row_unfolds()
    {
        var frame = (UIRect)new SceneObject("frame", stage).Transform;
        (frame.AnchorLow, frame.AnchorHigh, frame.SizeDelta) = (new Vector2(0.5f), new Vector2(0.5f), new Vector2(800, 900));
        ScrollView list = SceneObject.Clone(Resources.Load<ScrollView>("ScrollList")!, frame);
        (list.UIRect!.OffsetLow, list.UIRect.OffsetHigh) = (new Vector2(0, 100), new Vector2(0, -100));
        UIRect content = AddColumn(list);
        LayoutElement first = AddRow();
        AddRow();
        frame.Object.Add<FitsList>();
        game.Run(0.5f);
        // The list is inset by 100 above and below, so the frame needs 200 beyond its rows: two
        // rows give 200 + 200 = 400.
        Assert.Equal((400, 0), (frame.Rect.Height, frame.AnchoredPosition.Y));

        first.PreferredHeight = 200;
        game.Run(0.1f);
        // The rows are now 200 + 100 high and the frame 500. It has grown by 100, and its middle
        // must sink by half of that for the top to stay.
        Assert.Equal((500, -50), (frame.Rect.Height, frame.AnchoredPosition.Y));

        for (int i = 0; i < 10; i++)
            AddRow();
        game.Run(0.1f);
        // Twelve rows would need 1500, more than the 900 that the frame began with. It stops there
        // and stands in the middle again.
        Assert.Equal((900, 0), (frame.Rect.Height, frame.AnchoredPosition.Y));

        // Rows go while it is shown; when it opens again, it stands in the middle.
        foreach (Transform row in content.Children.Skip(2).ToArray())
            SceneObject.Destroy(row.Object);
        game.Run(0.1f);
        Assert.NotEqual(0, frame.AnchoredPosition.Y);
        frame.Object.SetActive(false);
        frame.Object.SetActive(true);
        game.Run(0.1f);
        Assert.Equal((500, 0), (frame.Rect.Height, frame.AnchoredPosition.Y));

        LayoutElement AddRow()
        {
            var row = new SceneObject("row", content).Add<LayoutElement>();
            row.PreferredHeight = 100;
            return row;
        }
    }

    /// <summary>Gives a list its rows' place, which is as high as they are together.</summary>
    private static UIRect AddColumn(ScrollView list)
    {
        // The content hangs from the upper edge of the viewport with its pivot there, so new rows
        // make it grow downwards.
        var content = (UIRect)new SceneObject("content", list.Viewport!).Transform;
        (content.AnchorLow, content.AnchorHigh, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        // The column layout adds up the heights of the rows, and the fitter makes that sum the
        // height of the content. Neither does it alone.
        content.Object.Add<ColumnLayout>();
        content.Object.Add<SizeFitter>().Vertical = SizeFit.Preferred;
        list.Content = content;
        return content;
    }

    private sealed class TestWindow : WindowPanel;
}
