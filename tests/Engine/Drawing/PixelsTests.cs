/*
 * Checks the chain of halved copies that a picture carries for smaller sizes, and the refusal of a
 * file whose stated size is too large. The first test fills a picture with two alternating
 * colours, the second builds a bitmap header by hand.
 */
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
            // The shorter copy matters for an odd number of pixels, where half a pair is left.
            two.AsSpan(0, Math.Min(8, pixels.Rgba.Length - i)).CopyTo(pixels.Rgba[i..]);
        }

        pixels.AddHalves();

        var size = 0;
        // 100 x 65 goes on to 50 x 32, 25 x 16, 12 x 8, 6 x 4, 3 x 2 and 1 x 1, together 8627
        // pixels or 34508 bytes.
        for (var (w, h) = (width, height); ; (w, h) = (Math.Max(w / 2, 1), Math.Max(h / 2, 1)))
        {
            size += w * h * 4;
            if (w == 1 && h == 1)
                break;
        }
        Assert.Equal(size, pixels.RgbaWithHalves.Length);
        // The last copy is one pixel, the mean of both colours: (255 + 1) / 2 = 128 and (200 +
        // 100) / 2 = 150.
        Assert.Equal<byte>([128, 0, 20, 150], pixels.RgbaWithHalves[^4..].ToArray());
    }

    /// <summary>Pictures also come over the network, and such a size in bytes is 0 for the machine.</summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1 << 15, 1 << 15, false)]
    public void A_picture_that_says_it_is_larger_than_any_card_takes_is_none(int width, int height, bool isOne)
    {
        // 2^15 x 2^15 pixels of 4 bytes are 2^32, which wraps to 0 in 32 bits. The file itself
        // stays small.
        var file = new byte[54 + (4 * width)];
        "BM"u8.CopyTo(file);
        (file[10], file[14], file[26], file[28]) = (54, 40, 1, 24);
        BitConverter.GetBytes(file.Length).CopyTo(file, 2);
        BitConverter.GetBytes(width).CopyTo(file, 18);
        BitConverter.GetBytes(height).CopyTo(file, 22);

        using var pixels = Pixels.Decode(file);

        Assert.Equal(isOne, pixels != null);
    }
}
