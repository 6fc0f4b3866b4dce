namespace Solvane.Engine;

/// <summary>Places children of one size in rows and columns.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private int count;
    private bool fills;
    private Axis startAxis;
    private Alignment startCorner;

    [Wired] public Vector2 CellSize
    {
        get => cellSize;
        set => Set(ref cellSize, value);
    }

    [Wired] public Vector2 Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Cells in a line along the start axis; 0 takes what fits.</summary>
    [Wired] public int Count
    {
        get => count;
        set => Set(ref count, value);
    }

    /// <summary>The cells of a line share the room that is left on it, so that they end where everything around them does.</summary>
    [Wired] public bool Fills
    {
        get => fills;
        set => Set(ref fills, value);
    }

    /// <summary>The direction that is filled first.</summary>
    [Wired] public Axis StartAxis
    {
        get => startAxis;
        set => Set(ref startAxis, value);
    }

    /// <summary>A corner of the grid: where the first child stands.</summary>
    [Wired] public Alignment StartCorner
    {
        get => startCorner;
        set => Set(ref startCorner, value);
    }

    protected override (float Min, float Preferred, float Flexible) Measure(Axis axis)
    {
        if (Placed.Count == 0)
            return (0, 0, 0);
        if (axis == Axis.Horizontal && startAxis == Axis.Horizontal && count <= 0)
            return (cellSize.X, Length(axis, Placed.Count), 0);
        var size = Length(axis, CellsOn(axis));
        return (size, size, 0);
    }

    protected override void Place(Axis axis, float room)
    {
        var cells = Math.Max(CellsOn(axis), 1);
        var perLine = Math.Max(CellsOn(startAxis), 1);
        var gap = spacing.On(axis);
        var size = fills && axis == startAxis ? ((room + gap) / PerLine) - gap : cellSize.On(axis);
        var start = Start(axis, room, (Math.Min(cells, Placed.Count) * (size + gap)) - gap);
        var backwards = startCorner.Share(axis) > 0.5f;
        for (var i = 0; i < Placed.Count; i++)
        {
            var cell = axis == startAxis ? i % perLine : i / perLine;
            if (backwards)
                cell = cells - 1 - cell;
            Put(Placed[i], axis, start + (cell * (size + gap)), size);
        }
    }

    private int PerLine => count > 0 ? count : Fitting(startAxis);

    private float Length(Axis axis, int cells) => (cells * (cellSize.On(axis) + spacing.On(axis))) - spacing.On(axis);

    private int CellsOn(Axis axis)
    {
        var perLine = PerLine;
        return axis == startAxis ? Math.Min(perLine, Placed.Count) : (Placed.Count + perLine - 1) / perLine;
    }

    private int Fitting(Axis axis)
    {
        var padding = axis == Axis.Horizontal ? Padding.X + Padding.Z : Padding.Y + Padding.W;
        var room = UIRect!.SizeOn(axis) - padding + spacing.On(axis) + 0.001f;
        return Math.Max((int)(room / (cellSize.On(axis) + spacing.On(axis))), 1);
    }
}
