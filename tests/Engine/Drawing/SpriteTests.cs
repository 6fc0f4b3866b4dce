/*
 * Checks which pixels a sprite shows at a given scale, when its picture is read, and on which
 * texture it is placed. Asking a sprite for its texture places it at once, while reading ahead
 * leaves the work to a loader that the tests wait for. Sprites are made from files of plain
 * squares in a temporary folder, where a sprites.xml can add settings.
 */
namespace Solvane.Engine.Tests.Drawing;

public sealed class SpriteTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly HeadlessHost host = HeadlessHost.Start();

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_finer_picture_shows_all_its_pixels_where_it_is_larger_than_its_size()
    {
        File.WriteAllText(Path.Combine(folder, "sprites.xml"), "<Sprites><Sprite name='finer' finer='true'/></Sprites>");
        var (sprite, downloaded) = (Make("finer", 80), Make("downloaded", 100));
        Assert.Equal(new Vector2(40), sprite.Size);
        // The 80 pixels count as a size of 40. Scales 0.7 and 1 take the halved copy of 40, and
        // scale 2 takes the full 80.
        Assert.Equal((40, 40, 80), Widths());

        sprite.TakePicture(downloaded);
        // The other picture has no such entry, so its 100 pixels are used at each of the three
        // scales.
        Assert.Equal((100, 100, 100), Widths());
        sprite.TakeOwnPicture();
        Assert.Equal((40, 40, 80), Widths());
        Assert.Empty(host.Errors);

        (float, float, float) Widths() => (Width(0.7f), Width(1), Width(2));

        float Width(float scale)
        {
            var level = sprite.Level(scale);
            // Low and High are fractions of the texture, so its width turns them into pixels.
            // Rounding removes the float error.
            return MathF.Round((level.High.X - level.Low.X) * level.Texture.Width);
        }
    }

    [Fact]
    public void A_large_picture_of_a_window_appears_once_a_worker_has_read_it_and_small_ones_are_there_at_once()
    {
        host.Platform.Display.ShowsPictures = true;
        var window = host.Show<Image>();
        var badge = new SceneObject("badge", window.Transform).Add<Image>();
        (window.Sprite, badge.Sprite) = (Make("large", 600), Make("small", 8));
        host.Step();
        Assert.Equal((true, false), (window.Sprite.IsMissing, badge.Sprite.IsMissing));
        // The badge alone is drawn, as the window's picture is still missing.
        Assert.Equal(1, EngineStats.Last.Draws);

        host.Until(() => !Loads.AreRunning);
        Assert.Equal((600, 2), (window.Sprite.Texture.Width, EngineStats.Last.Draws));
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void Pictures_that_are_drawn_together_share_a_page_whatever_is_read_ahead_meanwhile()
    {
        var first = Make("first", 500).Texture;
        for (var i = 0; i < 12; i++)
        {
            var ahead = Make($"ahead{i}", 500);
            ahead.ReadAhead();
            host.Until(() => !ahead.IsMissing);
            // Pictures read ahead must stay off the page of those being drawn, or they would fill
            // it and split later draws.
            Assert.NotSame(first, ahead.Texture);
        }
        Assert.Same(first, Make("second", 500).Texture);

        Sprite.BeginPage();
        // 8 pixels a side would be easy to fit in, so the new texture comes from the call before.
        var next = Make("third", 8).Texture;
        Assert.NotSame(first, next);
        Assert.Same(next, Make("fourth", 8).Texture);
    }

    [Fact]
    public void A_picture_that_is_drawn_while_it_is_read_ahead_is_placed_only_once()
    {
        var hasty = Make("hasty", 100);
        hasty.ReadAhead();
        // Places the picture while the loader may still be at work. Its late result must be
        // dropped, or the last frame would show an upload.
        Assert.NotNull(hasty.Texture);
        host.Until(() => !Loads.AreRunning);
        Assert.Equal(0, EngineStats.Last.Uploads);
    }

    private Sprite Make(string name, int side)
    {
        var file = Path.Combine(folder, name + ".png");
        using (var pixels = new Pixels(side, side))
            pixels.Save(file);
        return SpriteFiles.Read(name, file);
    }
}
