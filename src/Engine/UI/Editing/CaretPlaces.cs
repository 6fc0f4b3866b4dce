using Topten.RichTextKit;

namespace Solvane.Engine;

/// <summary>Finds letters of a label by their place and the other way round, all in the label's own space.</summary>
internal static class CaretPlaces
{
    private const float LineShare = 1.36f;

    /// <summary>The left edge of the letter at that place in the plain text, as high as its line.</summary>
    public static Rect Of(Label label, string plain, int index)
    {
        if (plain.Length == 0)
            return OfNothing(label);
        var (block, corner) = Set(label);
        var caret = block.GetCaretInfo(new CaretPosition(Runes(plain, index))).CaretRectangle;
        if (index < plain.Length || plain[^1] != '\n')
            return new Rect(corner.X + caret.Left, corner.Y - caret.Bottom, 0, caret.Height);
        // The block knows no line behind the last line break until something stands there.
        var left = block.GetCaretInfo(new CaretPosition(0)).CaretRectangle.Left;
        return new Rect(corner.X + left, corner.Y - caret.Bottom - block.Lines[^1].Height, 0, caret.Height);
    }

    /// <summary>The place between letters that is nearest to a point.</summary>
    public static int At(Label label, string plain, Vector2 point)
    {
        if (plain.Length == 0)
            return 0;
        if (plain[^1] == '\n' && point.Y < Of(label, plain, plain.Length).High.Y)
            return plain.Length;
        var (block, corner) = Set(label);
        var place = block.HitTest(point.X - corner.X, corner.Y - point.Y);
        var hit = place.ClosestCodePointIndex;
        var line = block.Lines[place.ClosestLine];
        // Behind the last letter of a line that goes on below, the caret would stand there.
        if (hit == line.End && line.NextLine != null)
            hit = block.CaretIndicies.Last(i => i < hit);
        var index = 0;
        foreach (var rune in plain.EnumerateRunes())
        {
            if (hit-- <= 0)
                break;
            index += rune.Utf16SequenceLength;
        }

        return index;
    }

    /// <summary>The layout and its upper left corner.</summary>
    private static (TextBlock Block, Vector2 Corner) Set(Label label)
    {
        var request = label.Request;
        var block = TextSetter.Set(request, Colour.White);
        var (area, size) = (label.UIRect!.Rect, new Vector2(block.MeasuredWidth, block.MeasuredHeight));
        var across = request.Width > 0 ? 0 : (area.Width - size.X) * label.Alignment.Share(Axis.Horizontal);
        var down = (area.Height - size.Y) * label.Alignment.Share(Axis.Vertical);
        return (block, new Vector2(area.X + across, area.High.Y - down));
    }

    private static Rect OfNothing(Label label)
    {
        var (area, height) = (label.UIRect!.Rect, label.FontSize * LineShare);
        var down = (area.Height - height) * label.Alignment.Share(Axis.Vertical);
        return new Rect(area.X + (area.Width * label.Alignment.Share(Axis.Horizontal)), area.High.Y - down - height, 0, height);
    }

    private static int Runes(string plain, int index)
    {
        var count = 0;
        foreach (var _ in plain[..index].EnumerateRunes())
            count++;
        return count;
    }
}
