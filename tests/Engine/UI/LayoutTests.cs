/*
 * Exercises columns, rows, grids, fitters and labels in a running headless engine and compares the
 * sizes and places they end up with. A test puts components on the canvas of its stage, sets their
 * properties, and reads the rects after Host.Step has let the layouts work. TopOf and LeftOf turn
 * rects into distances from the parent's edges, and Listener counts the notices of a changed rect.
 */
namespace Solvane.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the objects of
    /// another, and Dispose ends the engine after it.
    /// </summary>
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_column_stacks_its_children_and_its_fitter_follows_them()
    {
        var column = stage.Put<ColumnLayout>(width: 400, height: 0);
        (column.Spacing, column.Padding) = (10, new Vector4(5, 20, 5, 30));
        // The column is put with a height of 0, so the height checked below can only come from
        // this fitter.
        column.Object.Add<SizeFitter>().Vertical = SizeFit.Preferred;
        var rows = Enumerable.Range(0, 3).Select(_ => stage.Put<Image>(height: 50, under: column)).ToList();
        stage.Host.Step();
        // Padding 30 above and 20 below, three rows of 50 and two gaps of 10 make 220. The rows
        // start at 30, 30 + 50 + 10 = 90 and 150, and are widened from 100 to 400 - 5 - 5 = 390.
        Assert.Equal((400, 220), SizeOf(column));
        Assert.Equal([30f, 90f, 150f], rows.Select(r => TopOf(r, column)));
        Assert.All(rows, r => Assert.Equal((390, 50), SizeOf(r)));

        // A destroyed row takes its gap with it: 220 - 50 - 10 = 160. A row that is only inactive
        // counts just as little, which leaves 100, and the last row moves up to the padding at 30.
        SceneObject.Destroy(rows[1].Object);
        stage.Host.Step();
        Assert.Equal((400, 160), SizeOf(column));
        rows[0].Object.SetActive(false);
        stage.Host.Step();
        Assert.Equal((400, 100), SizeOf(column));
        Assert.Equal(30, TopOf(rows[2], column));
    }

    /// <summary>
    /// Without wrapping, the long text must shrink below 30, and the short one after it must get
    /// its full size back. With wrapping, the short text fills one line, and the long one after it
    /// must get the height of several lines instead of shrinking into that one.
    /// </summary>
    [Theory]
    [InlineData(false, "Land beside a city", "Land")]
    [InlineData(true, "Land", "Land beside a city")]
    public void A_text_that_shrinks_where_it_must_has_the_room_that_it_needs_and_not_that_of_the_one_before(
        bool wrap, string before, string after)
    {
        var column = stage.Put<ColumnLayout>(width: 200, height: 100);
        var label = stage.Put<Label>(under: column);
        (label.FontSize, label.Wrap, label.BestFit, label.Text) = (30, wrap, true, before);
        stage.Host.Step();
        stage.Host.Step();
        Assert.Equal(!wrap, label.FittedSize < 30);
        label.Text = after;
        // A single step has to be enough after the change of text, or the player would see a frame
        // with the wrong size.
        stage.Host.Step();
        Assert.Equal(30, label.FittedSize);
    }

    /// <summary>
    /// The three prefer 100 each. Of 500, the spare 200 go to the third, the only flexible one. Of
    /// 200, 100 are missing: the third is already at its least, so the other two give 50 each.
    /// </summary>
    [Theory]
    [InlineData(500, 100, 100, 300)]
    [InlineData(300, 100, 100, 100)]
    [InlineData(200, 50, 50, 100)]
    public void A_row_gives_spare_room_to_flexible_children_and_takes_from_all_down_to_their_least(
        float room, float first, float second, float third)
    {
        var row = stage.Put<RowLayout>(width: room);
        var children = Enumerable.Range(0, 3).Select(_ => stage.Put<Image>(under: row).Object.Add<LayoutElement>()).ToList();
        foreach (var child in children)
            (child.MinWidth, child.PreferredWidth) = (0, 100);
        (children[2].MinWidth, children[2].FlexibleWidth) = (100, 1);
        stage.Host.Step();
        Assert.Equal([first, second, third], children.Select(c => c.UIRect!.Rect.Width));
    }

    [Fact]
    public void A_text_that_can_shrink_makes_room_for_one_that_cannot()
    {
        var row = stage.Put<RowLayout>(width: 200);
        var (tag, name) = (stage.Put<Label>(under: row), stage.Put<Label>(under: row));
        (tag.Wrap, tag.Text) = (false, "[NWT]");
        (name.Wrap, name.BestFit, name.Text) = (false, true, "Commander Maximilian");
        stage.Host.Step();
        // The tag has no BestFit and keeps the width it prefers. The name gets what is left of the
        // 200 and pays for it with a smaller font.
        Assert.Equal(tag.PreferredWidth, tag.UIRect!.Rect.Width, 1f);
        Assert.Equal(200, tag.UIRect.Rect.Width + name.UIRect!.Rect.Width, 1f);
        Assert.InRange(name.FittedSize, 1, name.FontSize - 1);
    }

    [Fact]
    public void Whoever_had_a_row_alone_makes_room_again()
    {
        var row = stage.Put<RowLayout>(width: 400);
        var price = stage.Put<Image>(under: row).Object.Add<LayoutElement>();
        var button = stage.Put<Image>(width: 80, under: row).Object.Add<LayoutElement>();
        (price.PreferredWidth, button.FlexibleWidth) = (150, 1);
        // The third round matters most: the button has been 400 wide by then, and must not take
        // that width for one that it needs.
        foreach (var isShown in new[] { true, false, true })
        {
            price.Object.SetActive(isShown);
            stage.Host.Step();
            Assert.Equal(isShown ? 250 : 400, button.UIRect!.Rect.Width);
        }

        // With less room it shrinks, and grows again.
        foreach (var room in new[] { 115, 400 })
        {
            // The button asks for the 80 it was put with, not for the width it was stretched to.
            // Together with the price that is 230, of which 115 is half, so the price gets half of
            // its 150.
            row.UIRect!.SetSize(Axis.Horizontal, room);
            stage.Host.Step();
            Assert.Equal(room == 400 ? 150 : 75, price.UIRect!.Rect.Width);
        }
    }

    [Fact]
    public void A_grid_breaks_its_lines_where_the_room_ends()
    {
        var grid = stage.Put<GridLayout>(width: 330, height: 500);
        (grid.CellSize, grid.Spacing) = (new Vector2(100, 50), new Vector2(10, 10));
        var cells = Enumerable.Range(0, 5).Select(_ => stage.Put<Image>(under: grid)).ToList();
        stage.Host.Step();
        // Three cells and two gaps need 320 of the 330, and a fourth would need 430, so the fourth
        // cell starts a new line at 50 + 10 = 60.
        Assert.Equal([(0f, 0f), (110f, 0f), (220f, 0f), (0f, 60f), (110f, 60f)], cells.Select(c => (LeftOf(c, grid), TopOf(c, grid))));

        grid.StartCorner = Alignment.BottomRight;
        stage.Host.Step();
        // The corner changes the order within the block of cells, not the place of the block: the
        // first cell takes the third column and second line, at 220 and 60, and not the corner of
        // the grid itself.
        Assert.Equal((220f, 60f), (LeftOf(cells[0], grid), TopOf(cells[0], grid)));

        (grid.StartCorner, grid.Fills, grid.Spacing) = (Alignment.TopLeft, true, new Vector2(0, 10));
        stage.Host.Step();
        // Without gaps, three cells of 100 leave 30 of the 330, and Fills shares them out, so the
        // cells are 110 wide. Their height stays 50.
        Assert.Equal([0f, 110f, 220f, 0f, 110f], cells.Select(c => LeftOf(c, grid)));
        Assert.All(cells, c => Assert.Equal((110, 50), SizeOf(c)));
    }

    [Fact]
    public void A_label_in_a_column_is_as_high_as_its_lines()
    {
        var column = stage.Put<ColumnLayout>(width: 300);
        var label = stage.Put<Label>(under: column);
        label.Text = "One line";
        stage.Host.Step();
        var line = label.UIRect!.Rect.Height;
        label.Text = "Words that need more than the one line which the column has room for";
        stage.Host.Step();
        // The text wraps into three lines. The range allows one unit of rounding for each of them.
        Assert.InRange(label.UIRect.Rect.Height, (3 * line) - 3, 3 * line);
        Assert.Equal(label.PreferredHeight, label.UIRect.Rect.Height, 1f);
    }

    [Fact]
    public void Whoever_follows_the_size_of_its_parent_hears_of_a_change_once()
    {
        var frame = stage.Put<Image>(width: 200);
        // With anchors from zero to one and a size of 0, the inner rect is exactly as large as the
        // frame.
        var inner = stage.Put<Listener>(width: 0, height: 0, under: frame);
        (inner.UIRect!.AnchorLow, inner.UIRect.AnchorHigh) = (Vector2.Zero, Vector2.One);
        stage.Host.Step();
        inner.Changes = 0;

        // Two sizes within one frame count as one change, and the last one holds. The move does
        // not count, as it leaves the size of the inner rect alone.
        frame.UIRect!.SizeDelta = new Vector2(300, 100);
        frame.UIRect.SizeDelta = new Vector2(400, 100);
        frame.UIRect.AnchoredPosition = new Vector2(40, 0);
        stage.Host.Step();
        Assert.Equal((1, 400f), (inner.Changes, inner.UIRect.Rect.Width));
        stage.Host.Step();
        Assert.Equal(1, inner.Changes);

        // The window and the anchors change together, and both bear on the frame's size, yet the
        // listener hears of it only once more.
        stage.Host.Platform.Display.Size = new Vector2(1280, 1080);
        (frame.UIRect.AnchorLow, frame.UIRect.AnchorHigh) = (Vector2.Zero, Vector2.One);
        stage.Host.Step();
        Assert.Equal(2, inner.Changes);
    }

    [Fact]
    public void What_hangs_on_an_edge_goes_along_when_the_window_becomes_wider()
    {
        var corner = stage.Put<Image>().UIRect!;
        corner.AnchorLow = corner.AnchorHigh = Vector2.Zero;
        stage.Host.Step();
        // At 3440 x 1440 the canvas keeps its height of 1080 units and becomes 3440 / 1440 * 1080
        // = 2580 wide. Its left edge thus moves out by half of the difference to 1920, or 330
        // units, which M11 turns into world units.
        var (place, shift) = (corner.Position.X, (2580 - 1920) / 2f * corner.WorldMatrix.M11);

        stage.Host.Platform.Display.Size = new Vector2(3440, 1440);
        stage.Host.Step();

        Assert.Equal(place - shift, corner.Position.X, 0.01f);
    }

    [Fact]
    public void Sizes_that_no_layout_asks_for_do_no_harm()
    {
        // The object has neither a parent nor a rect asked for, so there is no layout to tell when
        // the element changes or is switched off.
        var element = new SceneObject("crate").Add<LayoutElement>();
        element.PreferredHeight = 40;
        element.Enabled = false;
        Assert.Empty(stage.Host.Errors);
    }

    private static (float, float) SizeOf(Component c) => (c.UIRect!.Rect.Width, c.UIRect.Rect.Height);

    /// <summary>
    /// Y grows upwards, so the child's top edge is taken from the parent's: edges at 110 and 80
    /// give 30. LocalPosition is relative to the parent, so c must be a direct child of within.
    /// </summary>
    private static float TopOf(Component c, Component within) =>
        within.UIRect!.Rect.High.Y - c.UIRect!.LocalPosition.Y - c.UIRect.Rect.High.Y;

    private static float LeftOf(Component c, Component within) => c.UIRect!.LocalPosition.X + c.UIRect.Rect.X - within.UIRect!.Rect.X;

    private sealed class Listener : Component
    {
        public int Changes { get; set; }

        protected override void HandleRectChanged() => Changes++;
    }
}
