namespace Solvane.Engine;

/// <summary>Draws text. Tags change parts of it: b, i, size and color.</summary>
public class Label : Graphic, ILayoutInput
{
    private const float LeastReach = 200;
    private const float MostLineHeight = 1.5f;
    private readonly LabelPainter painting = new();
    private string text = "";
    private float fontSize = 24;
    private string font = "";
    private bool bold;
    private bool wrap = true;
    private bool bestFit;
    private int maxLines;
    private Alignment alignment;
    private TextRequest request;
    private Vector2 requestRoom = new(float.NaN);

    /// <summary>Text that players wrote goes through <see cref="Escape"/> first.</summary>
    [Wired] public virtual string Text
    {
        get => text;
        set => Set(ref text, value ?? "");
    }

    [Wired] public float FontSize
    {
        get => fontSize;
        set => Set(ref fontSize, value);
    }

    /// <summary>The name of a font of the content; empty is the text font.</summary>
    [Wired] public string Font
    {
        get => font;
        set => Set(ref font, value);
    }

    [Wired] public bool Bold
    {
        get => bold;
        set => Set(ref bold, value);
    }

    [Wired] public bool Wrap
    {
        get => wrap;
        set => Set(ref wrap, value);
    }

    /// <summary>Shrinks the text until it fits, as far as it stays readable; the rest is cut.</summary>
    [Wired] public bool BestFit
    {
        get => bestFit;
        set => Set(ref bestFit, value);
    }

    /// <summary>The last of so many lines ends with an ellipsis if there is more; 0 shows all.</summary>
    [Wired] public int MaxLines
    {
        get => maxLines;
        set => Set(ref maxLines, value);
    }

    /// <summary>The font size that is drawn: smaller than <see cref="FontSize"/> where the text had to shrink.</summary>
    public float FittedSize => Request.Size;

    [Wired] public Alignment Alignment
    {
        get => alignment;
        set => Set(ref alignment, value);
    }

    [Wired] public override bool CatchesTouches { get; set; }

    /// <summary>The height of all lines at the label's width, whatever height it had for the text before.</summary>
    public float PreferredHeight => TextSetter.Measure(bestFit ? Fit(new Vector2(UIRect?.Rect.Width ?? 0, float.MaxValue)) : Request).Y;

    /// <summary>The width of the longest line when nothing wraps.</summary>
    public float PreferredWidth => TextSetter.Measure(new TextRequest(text, font, fontSize, bold, 0, 0)).X;

    /// <summary>What the text covers of the label's rectangle.</summary>
    public Rect Words
    {
        get
        {
            Rect room = UIRect!.Rect;
            var size = Vector2.Min(TextSetter.Measure(Request), room.Size);
            var free = room.Size - size;
            return new Rect(room.Low
                + new Vector2(free.X * alignment.Share(Axis.Horizontal), free.Y * (1 - alignment.Share(Axis.Vertical))), size);
        }
    }

    int ILayoutInput.LayoutPriority => 0;

    /// <summary>How the text lies in the rectangle as it is now.</summary>
    internal TextRequest Request
    {
        get
        {
            var room = UIRect?.Rect.Size ?? default;
            // The same number may have been written in another language.
            if (room == requestRoom && request.PartsPercent == TextRequest.IsPercentApart)
                return request;
            requestRoom = room;
            return request = Fit(room);
        }
    }

    /// <summary>How far the text can stick out of the rectangle. To measure it would set texts that nobody sees.</summary>
    private Vector2 Reach
    {
        get
        {
            var (length, width) = (text.Length * fontSize, UIRect!.Rect.Width);
            // Two lines that follow each other are longer together than the room, or the second would not have begun.
            var lines = 1 + text.AsSpan().Count('\n') + (wrap && width > 0 ? 2 * length / width : 0);
            return new Vector2(length, Math.Max(LeastReach, lines * fontSize * MostLineHeight));
        }
    }

    /// <summary>Makes tags in the text show as they are written. For all text that players write.</summary>
    public static string Escape(string s) => TextTags.Escape(s);

    void ILayoutInput.CalculateLayoutInput(Axis axis)
    {
    }

    // A text that can neither wrap nor shrink keeps its width, so that the others of its line make room.
    float ILayoutInput.MinSize(Axis axis) =>
        axis == Axis.Horizontal && !wrap && !bestFit && maxLines == 0 ? MathF.Ceiling(PreferredWidth) : 0;

    // Rounded up, since a width that is short by a hair would wrap the last word.
    float ILayoutInput.PreferredSize(Axis axis) => MathF.Ceiling(axis == Axis.Horizontal ? PreferredWidth : PreferredHeight);

    float ILayoutInput.FlexibleSize(Axis axis) => -1;

    internal override void Paint(CanvasPainter painter, in ShownGraphic place)
    {
        if (text.Length > 0 && !LabelPainter.IsOutside(painter.Batcher, place, Reach))
            painting.Paint(painter, place, Request, alignment);
    }

    private TextRequest Fit(Vector2 room) =>
        TextFit.Choose(new TextRequest(text, font, fontSize, bold, 0, alignment.Share(Axis.Horizontal), maxLines), room, wrap, bestFit);

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        requestRoom = new Vector2(float.NaN);
        UILayout.MarkDirty(UIRect);
    }
}
