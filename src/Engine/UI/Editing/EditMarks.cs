namespace Solvane.Engine;

/// <summary>Draws the caret and the selection of a text field over its text.</summary>
internal sealed class EditMarks : MeshGraphic
{
    private const float CaretWidth = 3;
    private static readonly Colour caretColour = Colour.FromBytes(0x50, 0xD8, 0xFF);
    private readonly List<Rect> areas = [];
    private Rect? caret;

    /// <param name="selected">An area for each line.</param>
    /// <param name="at">Null while the caret blinks.</param>
    public void Show(IEnumerable<Rect> selected, Rect? at)
    {
        areas.Clear();
        areas.AddRange(selected);
        caret = at;
        MarkChanged();
    }

    protected override void Build(VertexBuilder into)
    {
        foreach (var area in areas)
            Add(into, area, caretColour.WithAlpha(0.3f));
        if (caret is { } place)
            Add(into, place with { X = place.X - 1, Width = CaretWidth }, caretColour);
    }

    private static void Add(VertexBuilder into, Rect area, Colour colour)
    {
        var first = into.Add(area.Low, default, colour);
        into.Add(new Vector2(area.X, area.High.Y), default, colour);
        into.Add(area.High, default, colour);
        into.Add(new Vector2(area.High.X, area.Y), default, colour);
        into.AddTriangle(first, first + 1, first + 2);
        into.AddTriangle(first, first + 2, first + 3);
    }
}
