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
        Assert.Equal((40, 40, 80), Widths());

        sprite.TakePicture(downloaded);
        Assert.Equal((100, 100, 100), Widths());
        sprite.TakeOwnPicture();
        Assert.Equal((40, 40, 80), Widths());
        Assert.Empty(host.Errors);

        (float, float, float) Widths() => (Width(0.7f), Width(1), Width(2));

        float Width(float scale)
        {
            var level = sprite.Level(scale);
            return MathF.Round((level.High.X - level.Low.X) * level.Texture.Width);
        }
    }

    private Sprite Make(string name, int side)
    {
        var file = Path.Combine(folder, name + ".png");
        using (var pixels = new Pixels(side, side))
            pixels.Save(file);
        return SpriteFiles.Read(name, file);
    }
}
