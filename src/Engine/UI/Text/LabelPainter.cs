namespace Solvane.Engine;

/// <summary>Draws the text of one label, and remembers its pictures from frame to frame.</summary>
internal sealed class LabelPainter
{
    private const float SameScale = 0.001f;
    private const float LargestScale = 4;

    // A text that is being scaled is stretched; once it has kept its size for so many frames it is painted anew.
    private const int FramesUntilSharp = 6;

    private TextPicture?[] bands = [null];
    private float scale;
    private float scaleSeen;
    private int framesSeen;

    /// <summary>True when the label cannot touch what is drawn, however its text lies. Such texts need not be set at all.</summary>
    /// <param name="batcher">Knows the target.</param>
    /// <param name="place">Of the label.</param>
    /// <param name="reach">How far the text may stick out, in the label's units.</param>
    public static bool IsOutside(Batcher batcher, in ShownGraphic place, Vector2 reach)
    {
        var clip = place.Clip ?? new Rect(Vector2.Zero, batcher.Size);
        var (a, b) = (place.Pixel(place.Low), place.Pixel(place.Low + place.Size));
        var more = reach * place.Scale;
        var (low, high) = (Vector2.Min(a, b) - more, Vector2.Max(a, b) + more);
        return low.X >= clip.High.X || low.Y >= clip.High.Y || high.X <= clip.X || high.Y <= clip.Y;
    }

    public void Paint(CanvasPainter painter, in ShownGraphic place, in TextRequest request, Alignment alignment)
    {
        var size = TextSetter.Measure(request);
        // Lines with a width keep to their side of it by themselves.
        var across = (place.Size.X - (request.Width > 0 ? request.Width : size.X)) * alignment.Share(Axis.Horizontal);
        var down = (place.Size.Y - size.Y) * alignment.Share(Axis.Vertical);
        var corner = new Vector2(place.Low.X + across, place.Low.Y + place.Size.Y - down);

        ChooseScale(place);
        var (columns, rows) = TextPages.CountBands(size * scale);
        var count = columns * rows;
        if (bands.Length != count)
            bands = new TextPicture?[count];
        for (var band = 0; band < count; band++)
        {
            if (rows == 1 || IsRowSeen(painter.Batcher, place, corner, band / columns))
                PaintBand(painter, place, request, corner, band);
        }
    }

    private void PaintBand(CanvasPainter painter, in ShownGraphic place, in TextRequest request, Vector2 corner, int band)
    {
        var hasColours = request.Text.Contains("<color", StringComparison.OrdinalIgnoreCase);
        var key = new TextKey(request, scale, hasColours ? place.Graphic!.ShownColour.WithAlpha(1) : Colour.White, band);
        var picture = bands[band];
        if (picture?.Page == null || picture.Key != key)
            bands[band] = picture = TextPages.Get(key);
        if (picture?.Page == null)
            return;
        picture.LastUsed = Clock.Frame;

        var pageSize = new Vector2(picture.Page.Width, picture.Page.Height);
        var (partLow, partHigh) = (picture.Area.Low / pageSize, picture.Area.High / pageSize);
        var look = painter.LookOf(place, tinted: !hasColours);
        if (place.IsUpright && Math.Abs(place.Scale - scale) < SameScale)
        {
            var upperLeft = place.Pixel(corner) + new Vector2(picture.Offset.X, -picture.Offset.Y);
            var low = new Vector2(MathF.Floor(upperLeft.X + 0.5f), MathF.Floor(upperLeft.Y + 0.5f) - picture.Area.Height);
            painter.Batcher.Rect(picture.Page, low, low + picture.Area.Size, partLow, partHigh, look, place.Graphic!.Material);
            return;
        }
        var from = corner + (new Vector2(picture.Offset.X, -picture.Offset.Y - picture.Area.Height) / scale);
        var to = from + (picture.Area.Size / scale);
        Span<Vector2> corners = stackalloc Vector2[4];
        place.Corners(from, to, corners);
        painter.Batcher.Quad(picture.Page, corners, partLow, partHigh, look, place.Graphic!.Material);
    }

    private bool IsRowSeen(Batcher batcher, in ShownGraphic place, Vector2 corner, int row)
    {
        var clip = place.Clip ?? new Rect(Vector2.Zero, batcher.Size);
        var top = place.Pixel(corner).Y - (row * TextPages.BandHeight * place.Scale / scale);
        return !place.IsUpright || (top > clip.Y && top - (2 * TextPages.BandHeight * place.Scale / scale) < clip.High.Y);
    }

    private void ChooseScale(in ShownGraphic place)
    {
        var now = Math.Min(place.Scale, LargestScale);
        if (scale == 0)
            scale = Math.Min(place.PixelScale, LargestScale);
        if (Math.Abs(now - scale) < SameScale)
            return;
        framesSeen = Math.Abs(now - scaleSeen) < SameScale ? framesSeen + 1 : 0;
        scaleSeen = now;
        if (framesSeen < FramesUntilSharp || now <= 0)
            return;
        (scale, framesSeen) = (now, 0);
    }
}
