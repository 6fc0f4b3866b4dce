namespace Solvane.Engine;

/// <summary>A graphic with its place on the target.</summary>
/// <param name="Graphic">What is drawn or touched; null for a renderer.</param>
/// <param name="Renderer">A part of the world that stands between graphics; null for those.</param>
/// <param name="Canvas">The canvas around it.</param>
/// <param name="ToPixels">From its own space, whose zero is the pivot.</param>
/// <param name="Low">The lower left corner in its own space.</param>
/// <param name="Size">In its own space.</param>
/// <param name="Alpha">Of all groups around it.</param>
/// <param name="Clip">The part of the target where it shows; null for all.</param>
/// <param name="PixelScale">Pixels for each unit of the canvas, whatever its parts are scaled to.</param>
internal readonly record struct ShownGraphic(
    Graphic? Graphic,
    Renderer? Renderer,
    Canvas Canvas,
    Matrix4x4 ToPixels,
    Vector2 Low,
    Vector2 Size,
    float Alpha,
    Rect? Clip,
    float PixelScale)
{
    /// <summary>Neither turned nor mirrored.</summary>
    public bool IsUpright => Math.Abs(ToPixels.M12) < 1e-5f && Math.Abs(ToPixels.M21) < 1e-5f && ToPixels is { M11: > 0, M22: > 0 };

    /// <summary>Pixels for each unit of the graphic.</summary>
    public float Scale => new Vector2(ToPixels.M11, ToPixels.M12).Length();

    public Vector2 Pixel(Vector2 point) => new(
        (point.X * ToPixels.M11) + (point.Y * ToPixels.M21) + ToPixels.M41,
        (point.X * ToPixels.M12) + (point.Y * ToPixels.M22) + ToPixels.M42);

    /// <summary>The corners of a rectangle on the target: lower left, upper left, upper right, lower right.</summary>
    public void Corners(Vector2 low, Vector2 high, Span<Vector2> into)
    {
        (into[0], into[2]) = (Pixel(low), Pixel(high));
        (into[1], into[3]) = (Pixel(new Vector2(low.X, high.Y)), Pixel(new Vector2(high.X, low.Y)));
    }

    /// <summary>True when some of the rectangle lies on the target and is not cut off.</summary>
    public bool IsSeen(Vector2 target)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Corners(Low, Low + Size, corners);
        var (low, high) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
        var window = Clip ?? new Rect(Vector2.Zero, target);
        return low.X < window.High.X && low.Y < window.High.Y && high.X > window.X && high.Y > window.Y;
    }

    /// <summary>True when nothing of the rectangle is cut off by a mask.</summary>
    public bool IsWhole(Rect area)
    {
        if (Clip is not { } window)
            return true;
        var (low, high) = area.Cover(ToPixels);
        return low.X >= window.X && low.Y >= window.Y && high.X <= window.High.X && high.Y <= window.High.Y;
    }

    /// <summary>True for a pixel that lies on the graphic and is not cut off. Flattened graphics are never hit.</summary>
    public bool Contains(Vector2 pixel)
    {
        var area = (ToPixels.M11 * ToPixels.M22) - (ToPixels.M12 * ToPixels.M21);
        if (area == 0 || Clip?.Contains(pixel) == false)
            return false;
        var from = pixel - new Vector2(ToPixels.M41, ToPixels.M42);
        var own = new Vector2((from.X * ToPixels.M22) - (from.Y * ToPixels.M21), (from.Y * ToPixels.M11) - (from.X * ToPixels.M12)) / area;
        return new Rect(Low, Size).Contains(own);
    }
}
