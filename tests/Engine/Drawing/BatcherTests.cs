/*
 * Checks how Batcher gathers rectangles into as few draws as their overlaps allow. Each test
 * queues rectangles through Draw, then Textures flushes the batcher and lists the texture of each
 * draw that the headless display received, so the numbers 101 and 102 show both count and order.
 */
using Solvane.Engine.Platform;

namespace Solvane.Engine.Tests;

/// <summary>
/// Painter is static, started here and reset on disposal; tests of one collection do not run at the
/// same time.
/// </summary>
[Collection("Engine")]
public sealed class BatcherTests : IDisposable
{
    private readonly HeadlessDisplay display = new(1000, 1000);
    private readonly Batcher batcher = new();
    /// <summary>
    /// This texture has a white spot, so plain rectangles without a texture can share its draw.
    /// </summary>
    private readonly Texture icons;
    private readonly Texture texts;

    public BatcherTests()
    {
        Painter.Start(display);
        (icons, texts) = (new Texture(101, 64, 64, hasWhite: true), new Texture(102, 64, 64));
        batcher.Begin(display, 0, display.Size, Colour.Black);
    }

    public void Dispose() => Painter.Reset();

    [Fact]
    public void A_list_of_rows_takes_one_draw_for_frames_and_one_for_texts()
    {
        // Rows are 50 apart and 48 high, so none touches another. The plain rectangle at 400 lies
        // clear of the text, which ends at 220, and can join the frames: 60 rectangles make two
        // draws.
        for (var row = 0; row < 20; row++)
        {
            Draw(icons, 0, row * 50, 900, 48);
            Draw(texts, 20, (row * 50) + 10, 200, 20);
            Draw(null, 400, (row * 50) + 10, 200, 20);
        }
        Assert.Equal([101, 102], Textures());
    }

    [Fact]
    public void What_covers_something_is_drawn_after_it()
    {
        Draw(icons, 0, 0, 100, 100);
        Draw(texts, 10, 10, 50, 50);
        // It covers the text from 30 to 60, so joining the first draw would put it underneath.
        Draw(icons, 30, 30, 50, 50);
        Assert.Equal([101, 102, 101], Textures());
    }

    [Fact]
    public void Clipped_pictures_need_no_draw_of_their_own_and_hidden_ones_none()
    {
        Draw(icons, 0, 0, 100, 100);
        batcher.Clip = new Rect(200, 200, 100, 100);
        // Of 150 to 250 only 200 to 250 is inside the clip; that part still joins the first draw.
        // The next one, at 400, lies wholly outside and leaves no draw.
        Draw(icons, 150, 150, 100, 100);
        Draw(texts, 400, 400, 10, 10);
        Assert.Equal([101], Textures());
    }

    /// <summary>
    /// Takes a position and a size, while Rect wants two opposite corners.
    /// </summary>
    private void Draw(Texture? texture, float x, float y, float width, float height) =>
        batcher.Rect(texture, new Vector2(x, y), new Vector2(x + width, y + height), Vector2.Zero, Vector2.One, Look.Plain, null);

    private int[] Textures()
    {
        // Rectangles are held back for gathering, so the display has the full list only after
        // this.
        batcher.Flush();
        return [.. display.Draws.Select(d => d.Texture)];
    }
}
