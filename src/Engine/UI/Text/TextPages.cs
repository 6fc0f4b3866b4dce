using System.Buffers;
using SkiaSharp;
using Topten.RichTextKit;

namespace Solvane.Engine;

/// <summary>Painted texts, shared by all labels that show the same. The longest unused leave when the pages are full.</summary>
internal static class TextPages
{
    /// <summary>Longer texts are painted in bands of that many pixels, each when it comes into view.</summary>
    public const int BandHeight = 512;

    /// <summary>Wider ones are cut there as well. The last band of a line has some room more, for letters that lean out.</summary>
    private const int BandWidth = AtlasPage.Width - 64;
    private const int MostPages = 6;
    private const int Margin = 2;

    private static readonly TextPaintOptions options = new()
    {
        Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, SubpixelPositioning = true,
    };

    private static readonly List<TextPage> pages = [];
    private static readonly Dictionary<TextKey, TextPicture> pictures = [];
    private static SKBitmap? sheet;
    private static SKCanvas? canvas;

    /// <summary>The picture of a text, painted now if it is not there. Null when even an empty page could not hold it.</summary>
    public static TextPicture? Get(in TextKey key)
    {
        if (!pictures.TryGetValue(key, out var picture))
        {
            picture = Paint(key);
            if (picture == null)
                return null;
            pictures[key] = picture;
        }
        picture.LastUsed = Clock.Frame;
        return picture;
    }

    /// <summary>
    /// How many bands a text of that many pixels has side by side, and how many below each other. They are numbered row by row.
    /// </summary>
    public static (int Columns, int Rows) CountBands(Vector2 size) =>
        (Math.Max(1, (int)MathF.Ceiling(size.X / BandWidth)), Math.Max(1, (int)MathF.Ceiling(size.Y / BandHeight)));

    public static void Reset()
    {
        pages.Clear();
        pictures.Clear();
    }

    private static TextPicture? Paint(in TextKey key)
    {
        var block = TextSetter.Set(key.Request, key.Colour);
        var (scale, overhang) = (key.Scale, block.MeasuredOverhang);
        // Centred lines begin inside the room they were given.
        var left = block.MeasuredPadding.Left - overhang.Left;
        var top = -overhang.Top;
        var wholeWidth = (int)MathF.Ceiling((block.MeasuredWidth + overhang.Left + overhang.Right) * scale) + (2 * Margin);
        var wholeHeight = (int)MathF.Ceiling((block.MeasuredHeight + overhang.Top + overhang.Bottom) * scale) + (2 * Margin);
        var columns = CountBands(new Vector2(block.MeasuredWidth, block.MeasuredHeight) * scale).Columns;
        var (row, column) = Math.DivRem(key.Band, columns);
        var (across, down) = (column * BandWidth, row * BandHeight);
        var width = Math.Min(wholeWidth - across, column == columns - 1 ? AtlasPage.Width : BandWidth);
        var height = Math.Min(wholeHeight - down, BandHeight);
        if (height <= 0 || Place(width, height) is not var (page, shelf, x))
            return null;

        var area = new Rect(x, shelf.Y, width, height);
        // Whole pixels under the first line keep its horizontal strokes sharp.
        var baseLine = block.Lines.Count > 0 ? (block.Lines[0].BaseLine - top) * scale : 0;
        var shift = MathF.Round(baseLine) - baseLine;
        Paint(block, page, area, new Vector2(Margin - (left * scale) - across, Margin - (top * scale) + shift - down), scale);
        return new TextPicture(key)
        {
            Page = page.Texture,
            Area = area,
            Shelf = shelf,
            Offset = new Vector2((left * scale) - Margin + across, (top * scale) - Margin + down),
        };
    }

    private static void Paint(TextBlock block, TextPage page, Rect area, Vector2 start, float scale)
    {
        var (width, height) = ((int)area.Width, (int)area.Height);
        var on = Sheet(width);
        on.Save();
        on.ClipRect(new SKRect(0, 0, width, height));
        on.Clear(SKColors.Transparent);
        on.Translate(start.X, start.Y);
        on.Scale(scale);
        block.Paint(on, options);
        on.Restore();

        var stride = width * 4;
        var rows = ArrayPool<byte>.Shared.Rent(stride * height);
        var painted = sheet!.GetPixelSpan();
        for (var row = 0; row < height; row++)
            painted.Slice(row * sheet.RowBytes, stride).CopyTo(rows.AsSpan((height - 1 - row) * stride));
        Painter.Display.UpdateTexture(page.Texture.Id, area, rows.AsSpan(0, stride * height));
        ArrayPool<byte>.Shared.Return(rows);
        EngineStats.Uploads++;
    }

    private static SKCanvas Sheet(int width)
    {
        if (sheet == null || sheet.Width < width)
        {
            canvas?.Dispose();
            sheet?.Dispose();
            var wide = Math.Max(512, (int)BitOperations.RoundUpToPowerOf2((uint)width));
            var linear = SKColorSpace.CreateSrgbLinear();
            sheet = new SKBitmap(new SKImageInfo(wide, BandHeight, SKColorType.Rgba8888, SKAlphaType.Premul, linear));
            canvas = new SKCanvas(sheet);
        }
        return canvas!;
    }

    private static (TextPage Page, TextShelf Shelf, int X)? Place(int width, int height)
    {
        while (true)
        {
            foreach (var page in pages)
            {
                if (page.Take(width, height) is var (shelf, x))
                    return (page, shelf, x);
            }
            if (pages.Count < MostPages)
                pages.Add(new TextPage());
            else if (!DropOldest())
                return null;
        }
    }

    // Half of what is not on the screen, since dropping one by one would search the pages for every new text.
    private static bool DropOldest()
    {
        var unused = pictures.Values.Where(p => p.LastUsed < Clock.Frame).OrderBy(p => p.LastUsed).ToList();
        foreach (var picture in unused.Take((unused.Count + 1) / 2))
        {
            pages.Find(p => p.Texture == picture.Page)!.GiveBack(picture.Shelf!, (int)picture.Area.X, (int)picture.Area.Width);
            picture.Page = null;
            pictures.Remove(picture.Key);
        }
        return unused.Count > 0;
    }
}
