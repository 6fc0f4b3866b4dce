namespace Solvane.Engine.Tests;

public sealed class PixelsTests
{
    [Theory]
    [InlineData(64, 64)]
    [InlineData(100, 65)]
    public void Halved_copies_follow_a_picture_down_to_the_middle_of_its_colours(int width, int height)
    {
        using var pixels = new Pixels(width, height);
        for (var i = 0; i < pixels.Rgba.Length; i += 8)
        {
            byte[] two = [255, 0, 10, 200, 1, 0, 30, 100];
            two.AsSpan(0, Math.Min(8, pixels.Rgba.Length - i)).CopyTo(pixels.Rgba[i..]);
        }

        pixels.AddHalves();

        var size = 0;
        for (var (w, h) = (width, height); ; (w, h) = (Math.Max(w / 2, 1), Math.Max(h / 2, 1)))
        {
            size += w * h * 4;
            if (w == 1 && h == 1)
                break;
        }
        Assert.Equal(size, pixels.RgbaWithHalves.Length);
        Assert.Equal<byte>([128, 0, 20, 150], pixels.RgbaWithHalves[^4..].ToArray());
    }
}
