/*
 * Lays the pictures out in rows from left to right, each with its name beneath, and writes them as
 * one PNG. Places runs first because the height of the sheet is known only once the rows are
 * broken.
 */
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>All pictures of a run side by side with their names, for the eye.</summary>
public static class ContactSheet
{
    private const int Gap = 12;
    private const int Caption = 16;

    public static void Write(string file, IReadOnlyList<(string Name, SKBitmap Bitmap)> pictures, int width)
    {
        using var text = new SKPaint { Color = new SKColor(0xFF8FA8C0), TextSize = 11, IsAntialias = true };
        var places = Places(pictures, width, text, out var height);
        using var sheet = new SKBitmap(width, height);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0xFF1B2433));
        foreach (var ((name, bitmap), place) in pictures.Zip(places))
        {
            canvas.DrawBitmap(bitmap, place);
            canvas.DrawText(name, place.X, place.Y + bitmap.Height + Caption - 4, text);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    private static List<SKPoint> Places(IReadOnlyList<(string Name, SKBitmap Bitmap)> pictures, int width, SKPaint text, out int height)
    {
        var places = new List<SKPoint>();
        var (x, y, row) = (Gap, Gap, 0);
        foreach (var (name, bitmap) in pictures)
        {
            // A name wider than its picture claims the room, so captions do not run into each
            // other.
            var wide = Math.Max(bitmap.Width, (int)text.MeasureText(name));
            // At width 200, pictures 80 wide stand at 12 and 104, and the third starts a new row.
            // One too wide for any row stays at the row's start, without an empty row before it,
            // and is clipped by the sheet.
            if (x + wide + Gap > width && x > Gap)
                (x, y, row) = (Gap, y + row + Gap, 0);
            places.Add(new SKPoint(x, y));
            x += wide + Gap;
            row = Math.Max(row, bitmap.Height + Caption);
        }
        height = y + row + Gap;
        return places;
    }
}
