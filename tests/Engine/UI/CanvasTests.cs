/*
 * Checks the canvas on a staged screen of 1280 x 720: converting points, fitting the reference
 * size, finding what a touch hits, and the cost of drawing a long list. Hits steps the host before
 * it asks Picking, so changes made just before are laid out, and joins the names from front to
 * back.
 */
namespace Solvane.Engine.Tests;

public sealed class CanvasTests : IDisposable
{
    private readonly Stage stage = new(1280, 720);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Points_of_canvas_view_and_world_convert()
    {
        stage.Camera.Transform.Position = new Vector3(14000, 500, -300);
        stage.Camera.Transform.LocalAngles = new Vector3(90, 0, 0);
        stage.Camera.Size = 300;
        var corner = stage.Put<Image>(-960, 540);
        stage.Host.Step();
        Assert.Equal(new Vector2(1920, 1080), stage.Canvas.Size);
        var view = stage.Camera.WorldToViewport(corner.Transform.Position);
        Assert.True(Vector2.Distance(new Vector2(0, 1), view) < 0.0001f, $"{view}");
        Assert.Equal(new Vector2(-960, 540), stage.Canvas.FromViewport(new Vector2(0, 1)));
        var world = stage.Camera.ViewportToWorld(new Vector2(0, 1), 500);
        // Looking straight down from a height of 500, the view's top left corner lies 300 along z
        // and 300 * 16 / 9 against x from the camera, hence z 0 and x about 13466.67.
        Assert.True(Vector3.Distance(new Vector3(14000 - (300 * 16 / 9f), 0, 0), world) < 0.01f, $"{world}");
    }

    /// <summary>
    /// The smaller ratio to 1920 x 1080 sets the scale: 1024 x 768 gives 0.533 and 0.711, so the
    /// width stays 1920 and the height grows to 1440.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(3440, 1440, 2580, 1080)]
    [InlineData(1024, 768, 1920, 1440)]
    public void What_fits_the_reference_size_fits_every_screen(int width, int height, float canvasWidth, float canvasHeight)
    {
        stage.Host.Platform.Display.SetMode(new DisplayMode(width, height, false));

        Assert.Equal(new Vector2(canvasWidth, canvasHeight), stage.Canvas.Size);
    }

    [Fact]
    public void The_topmost_graphic_that_catches_touches_is_hit()
    {
        var below = stage.Put<Image>(0, 0, 400, 400, name: "below");
        var group = stage.Put<CanvasGroup>(0, 0, 400, 400, name: "group");
        stage.Put<Image>(0, 0, 100, 100, under: group, name: "in group");
        stage.Put<Label>(0, 0, 400, 400, name: "label").Text = "Labels let touches through";
        var mask = stage.Put<Mask>(150, 0, 50, 50, name: "mask");
        stage.Put<Touchable>(0, 0, 300, 300, under: mask, name: "masked");
        Assert.Equal("in group, below", Hits(0, 0));
        Assert.Equal("masked, below", Hits(150, 0));
        // The masked child reaches from 0 to 300, but its mask only from 125 to 175, so it is cut
        // off here.
        Assert.Equal("below", Hits(100, 0));

        // An alpha of 0 still catches touches; clearing BlocksTouches lets them through.
        group.Alpha = 0;
        Assert.Equal("in group, below", Hits(0, 0));
        group.BlocksTouches = false;
        Assert.Equal("below", Hits(0, 0));
        below.Transform.LocalScale = new Vector3(0.5f, 0.5f, 0);
        Assert.Equal("", Hits(120, 0));

        group.BlocksTouches = true;
        below.Transform.LocalScale = Vector3.One;
        // A canvas of its own with a higher order brings it before graphics that come later in the
        // tree.
        below.Object.Add<Canvas>().Order = 5;
        Assert.Equal("below, in group", Hits(0, 0));
    }

    [Fact]
    public void A_window_with_a_hundred_rows_takes_few_draws_and_then_no_memory()
    {
        var window = stage.Put<Image>(0, 0, 1600, 900);
        var list = stage.Put<ColumnLayout>(0, 0, 1500, 800, window);
        list.Object.Add<Mask>();
        for (var i = 0; i < 100; i++)
        {
            var row = stage.Put<Image>(height: 80, under: list);
            row.Object.Add<LayoutElement>().MinHeight = 80;
            stage.Put<Image>(-600, 0, 64, 64, row);
            stage.Put<Label>(0, 0, 800, 40, row).Text = $"Row {i}";
        }
        stage.Host.Run(0.2f);
        // At least one draw proves that something is painted, at most three that the rows share
        // their draws.
        Assert.InRange(EngineStats.Last.Draws, 1, 3);
        Assert.InRange(EngineStats.TextLayouts, 0, 0);
        Assert.Equal(0, EngineStats.Last.AllocatedBytes);
        Assert.Empty(stage.Host.Errors);
    }

    private string Hits(float x, float y)
    {
        stage.Host.Step();
        var hits = new List<UIHit>();
        // Canvas units count from the centre, and 1280 / 1920 is 2 / 3, so (150, 0) becomes pixel
        // (740, 360).
        Picking.UIHits((new Vector2(x, y) * 2 / 3) + new Vector2(640, 360), hits);
        return string.Join(", ", hits.Select(h => h.Graphic.Object.Name));
    }
}
