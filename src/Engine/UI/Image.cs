namespace Solvane.Engine;

/// <summary>How an image fills its rectangle.</summary>
public enum Drawing
{
    Simple,

    /// <summary>Corners keep their size, the rest stretches.</summary>
    Sliced,

    /// <summary>Shows its left share. Borders of the sprite keep their size.</summary>
    FilledHorizontal,

    /// <summary>Shows its lower share. Borders of the sprite keep their size.</summary>
    FilledVertical,

    /// <summary>Shows a sector that begins at the top and grows clockwise.</summary>
    FilledRadial,
}

/// <summary>Draws a sprite, or a plain area without one.</summary>
public class Image : Graphic
{
    private const float CaptionShare = 0.27f;

    /// <summary>Nobody could read a smaller one.</summary>
    private const float LeastCaptionSize = 10;
    private static readonly VertexBuilder sector = new();
    private LabelPainter? captionPainter;
    private TextRequest captionRequest;
    private (string Text, Vector2 Room) captionSeen;

    [Wired] public Sprite? Sprite { get; set; }

    [Wired] public Drawing Drawing { get; set; }

    /// <summary>The share that is drawn, for the filled kinds.</summary>
    [Wired] public float FillAmount { get; set; } = 1;

    [Wired] public bool KeepAspect { get; set; }

    /// <summary>A short text along the lower edge of the picture, as large as the picture has room.</summary>
    [Wired] public string Caption { get; set; } = "";

    /// <summary>Stands in for the sprite while the control that the image belongs to is hovered, pressed...</summary>
    internal Sprite? StateSprite { get; set; }

    internal Sprite? Shown => StateSprite ?? Sprite;

    /// <summary>Takes the size of the sprite.</summary>
    public void SetNativeSize()
    {
        if (Sprite == null || UIRect == null)
            return;
        UIRect.SetSize(Axis.Horizontal, Sprite.Size.X);
        UIRect.SetSize(Axis.Vertical, Sprite.Size.Y);
    }

    internal override void Paint(CanvasPainter painter, in ShownGraphic place)
    {
        if (!place.IsSeen(painter.Batcher.Size) || Shown is { IsMissing: true })
            return;
        var area = new Rect(place.Low, place.Size);
        if (KeepAspect && Shown != null)
            area = Fit(area, Shown.Size);
        var fill = Math.Clamp(FillAmount, 0, 1);
        switch (Drawing)
        {
            case Drawing.FilledHorizontal or Drawing.FilledVertical when fill < 1:
                PaintShare(painter, place, area, fill);
                break;
            case Drawing.FilledRadial when fill < 1:
                PaintSector(painter, place, area, fill);
                break;
            default:
                PaintWhole(painter, place, area);
                break;
        }
        // Insets can be larger than the room for a while, as when a window unfolds.
        if (Caption.Length > 0 && area is { Width: > 0, Height: > 0 })
            PaintCaption(painter, place, area);
    }

    private static Rect Fit(Rect area, Vector2 size)
    {
        var scale = Math.Min(area.Width / size.X, area.Height / size.Y);
        return new Rect(area.Centre - (size * scale / 2), size * scale);
    }

    private void PaintCaption(CanvasPainter painter, in ShownGraphic place, Rect area)
    {
        var room = new Vector2(area.Width, area.Height * CaptionShare);
        if (captionSeen != (Caption, room))
        {
            captionSeen = (Caption, room);
            var largest = new TextRequest(Caption, "", MathF.Floor(room.Y), Bold: true, 0, 0);
            captionRequest = largest with { Size = Math.Max(1, MathF.Floor(largest.Size * FitOf(largest, room))) };
        }
        if (captionRequest.Size < LeastCaptionSize)
            return;
        captionPainter ??= new LabelPainter();
        captionPainter.Paint(painter, place with { Low = area.Low, Size = room }, captionRequest, Alignment.Centre);
    }

    private static float FitOf(in TextRequest request, Vector2 room)
    {
        var size = TextSetter.Measure(request);
        return Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y));
    }

    private void PaintWhole(CanvasPainter painter, in ShownGraphic place, Rect area)
    {
        if (Shown == null)
        {
            painter.Picture(place, null, area.Low, area.High, default, default);
            return;
        }
        if (Drawing is not (Drawing.Simple or Drawing.FilledRadial) && Shown.Border != default)
        {
            PaintSlices(painter, place, area, Shown);
            return;
        }
        var level = Shown.Level(place.Scale * Math.Max(area.Width / Shown.Size.X, area.Height / Shown.Size.Y));
        painter.Picture(place, level.Texture, area.Low, area.High, level.Low, level.High);
    }

    private static void PaintSlices(CanvasPainter painter, in ShownGraphic place, Rect area, Sprite sprite)
    {
        var (level, border) = (sprite.Level(place.Scale), sprite.Border);
        // Where borders need more room than there is, they shrink together.
        var shrink = Math.Min(1, Math.Min(area.Width / Math.Max(border.X + border.Z, 1), area.Height / Math.Max(border.Y + border.W, 1)));
        var drawn = border * shrink;
        Span<float> x = [area.X, area.X + drawn.X, area.High.X - drawn.Z, area.High.X];
        Span<float> y = [area.Y, area.Y + drawn.Y, area.High.Y - drawn.W, area.High.Y];
        Span<float> u = [0, border.X / sprite.Size.X, 1 - (border.Z / sprite.Size.X), 1];
        Span<float> v = [0, border.Y / sprite.Size.Y, 1 - (border.W / sprite.Size.Y), 1];
        var part = level.High - level.Low;
        if (place.IsWhole(area))
        {
            painter.Grid(place, level.Texture, x, y, level.Low, part, u, v);
            return;
        }

        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row])
                    continue;
                painter.Picture(
                    place, level.Texture, new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1]),
                    level.Low + (part * new Vector2(u[column], v[row])), level.Low + (part * new Vector2(u[column + 1], v[row + 1])));
            }
        }
    }

    private void PaintShare(CanvasPainter painter, in ShownGraphic place, Rect area, float fill)
    {
        if (fill <= 0)
            return;
        var share = Drawing == Drawing.FilledHorizontal ? new Vector2(fill, 1) : new Vector2(1, fill);
        if (place.IsUpright)
        {
            var (low, high) = (place.Pixel(area.Low), place.Pixel(area.Low + (area.Size * share)));
            var clip = Rect.Between(low, high);
            painter.Batcher.Clip = place.Clip is { } outer ? outer.Common(clip) : clip;
            PaintWhole(painter, place, area);
            return;
        }
        var level = Shown?.Level(place.Scale);
        var partLow = level?.Low ?? default;
        var partHigh = partLow + (((level?.High ?? default) - partLow) * share);
        painter.Picture(place, level?.Texture, area.Low, area.Low + (area.Size * share), partLow, partHigh);
    }

    private void PaintSector(CanvasPainter painter, in ShownGraphic place, Rect area, float fill)
    {
        if (fill <= 0)
            return;
        var level = Shown?.Level(place.Scale * area.Width / Shown.Size.X);
        var (partLow, part) = (level?.Low ?? default, (level?.High ?? default) - (level?.Low ?? default));
        sector.Clear();
        Add(new Vector2(0.5f));
        // The corners of the square lie at odd eighths of the turn.
        const float eighth = 0.125f;
        Add(Edge(0));
        for (var corner = eighth; corner < fill; corner += 2 * eighth)
            Add(Edge(corner));
        Add(Edge(fill));
        for (var i = 2; i < sector.Count; i++)
            sector.AddTriangle(0, i - 1, i);
        painter.Triangles(place, level?.Texture, sector);

        void Add(Vector2 share) => sector.Add(area.Low + (area.Size * share), partLow + (part * share), Colour.White);
    }

    // The point of the unit square's edge at that share of a clockwise turn from the top.
    private static Vector2 Edge(float turn)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(0.5f) + (new Vector2(sine, cosine) * 0.5f / Math.Max(Math.Abs(sine), Math.Abs(cosine)));
    }
}
