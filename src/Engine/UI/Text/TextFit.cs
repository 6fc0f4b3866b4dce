namespace Solvane.Engine;

/// <summary>Finds how a text lies in the room it has.</summary>
internal static class TextFit
{
    private const float SmallestSize = 10;
    private const float Tolerance = 0.01f;

    /// <param name="request">Without a width yet.</param>
    /// <param name="room">Of the rectangle.</param>
    /// <param name="wrap">Lines that are too long may continue below.</param>
    /// <param name="shrink">The font may get smaller until all fits.</param>
    public static TextRequest Choose(TextRequest request, Vector2 room, bool wrap, bool shrink)
    {
        var best = Wrapped(request, room, wrap);
        if (!shrink || Fits(best, room))
            return best;
        var (low, high) = ((int)Math.Min(SmallestSize, request.Size), (int)request.Size);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Fits(Wrapped(request with { Size = middle }, room, wrap), room))
                low = middle;
            else
                high = middle - 1;
        }
        return Wrapped(request with { Size = low }, room, wrap);
    }

    // Texts of one line are kept free of width and side, so that all labels which show them share one picture.
    private static TextRequest Wrapped(in TextRequest request, Vector2 room, bool wrap)
    {
        var line = request with { Side = 0 };
        // Several lines need a width to keep to their side; it must not break them if they may not wrap.
        if (request.Text.Contains('\n'))
            return request with { Width = wrap ? room.X : Math.Max(room.X, MathF.Ceiling(TextSetter.Measure(line).X)) };
        return wrap && room.X > 0 && TextSetter.Measure(line).X > room.X + Tolerance ? request with { Width = room.X } : line;
    }

    private static bool Fits(in TextRequest request, Vector2 room)
    {
        var size = TextSetter.Measure(request);
        return size.X <= room.X + Tolerance && size.Y <= room.Y + Tolerance;
    }
}
