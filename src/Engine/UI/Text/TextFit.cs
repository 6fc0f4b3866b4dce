namespace Solvane.Engine;

/// <summary>Finds how a text lies in the room it has.</summary>
internal static class TextFit
{
    /// <summary>The share of its size to which a text may shrink before it is cut: nobody reads what is smaller.</summary>
    private const float SmallestShare = 0.6f;

    private const float Tolerance = 0.01f;

    /// <summary>Behind it come the scripts of the far east.</summary>
    private const char LastWithSpaces = '\u2e7f';

    /// <param name="request">Without a width yet.</param>
    /// <param name="room">Of the rectangle.</param>
    /// <param name="wrap">Lines that are too long may continue below.</param>
    /// <param name="shrink">The font may get smaller until all fits; what is too long even then ends with an ellipsis.</param>
    public static TextRequest Choose(TextRequest request, Vector2 room, bool wrap, bool shrink)
    {
        var best = Wrapped(request, room, wrap);
        if (!shrink || room.X <= 0)
            return best;
        var largest = best.Width > 0 ? SizeForWords(request, room) : request.Size;
        if (largest >= request.Size && Fits(best, room))
            return best;
        var (low, high) = ((int)MathF.Ceiling(request.Size * SmallestShare), (int)Math.Min(request.Size, largest));
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Fits(Wrapped(request with { Size = middle }, room, wrap), room))
                low = middle;
            else
                high = middle - 1;
        }
        best = Wrapped(request with { Size = low }, room, wrap);
        return Fits(best, room) ? best : Cut(request with { Size = low }, room, wrap);
    }

    /// <summary>The size at which the longest word has room on one line. Where words have no spaces between them, any will do.</summary>
    private static float SizeForWords(in TextRequest request, Vector2 room)
    {
        if (request.Text.AsSpan().IndexOfAnyExceptInRange('\0', LastWithSpaces) >= 0)
            return request.Size;
        var words = request.Text.Replace(' ', '\n').Replace("-", "-\n", StringComparison.Ordinal)
            .Replace($"{SoftHyphens.Mark}", "-\n", StringComparison.Ordinal);
        return Math.Min(request.Size, request.Size * (room.X + Tolerance) / TextSetter.Measure(request with { Text = words, Side = 0 }).X);
    }

    private static TextRequest Cut(in TextRequest request, Vector2 room, bool wrap)
    {
        var lineHeight = TextSetter.Measure(request with { Lines = 1 }).Y;
        return request with { Width = room.X, Lines = wrap ? Math.Max(1, (int)((room.Y + Tolerance) / lineHeight)) : 1 };
    }

    // Texts of one line are kept free of width and side, so that all labels which show them share one picture.
    private static TextRequest Wrapped(in TextRequest request, Vector2 room, bool wrap)
    {
        var line = request with { Side = 0 };
        // Several lines need a width to keep to their side; it must not break them if they may not wrap.
        if (request.Text.Contains('\n'))
            return request with { Width = wrap ? room.X : Math.Max(room.X, MathF.Ceiling(TextSetter.Measure(line).X)) };
        return wrap && room.X > 0 && (BeginsAtRight(request) || TextSetter.Measure(line).X > room.X + Tolerance)
            ? request with { Width = room.X }
            : line;
    }

    /// <summary>
    /// Hebrew, Arabic and their neighbours stand on the right where there is room for several lines, however short they are.
    /// </summary>
    private static bool BeginsAtRight(in TextRequest request) =>
        request.Side == 0 && request.Text.AsSpan().IndexOfAnyInRange('\u0590', '\u08ff') >= 0;

    private static bool Fits(in TextRequest request, Vector2 room)
    {
        var size = TextSetter.Measure(request);
        return size.X <= room.X + Tolerance && size.Y <= room.Y + Tolerance;
    }
}
