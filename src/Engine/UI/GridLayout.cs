/*
 * Lays children out row by row in cells of one size, with the number of columns either fixed or
 * worked out from the rectangle's width. Measure reports the room the cells need, and Place puts
 * each child by its index. Without a fixed count the rows depend on the width already set, so the
 * horizontal pass must come before the vertical one.
 */
namespace Solvane.Engine;

/// <summary>Places children of one size in rows, one after the other.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private int count;
    private bool fills;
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

    /// <summary>Cells in a row; 0 takes what fits.</summary>
    [Wired] public int Count
    {
        get => count;
        set => Set(ref count, value);
    }

    /// <summary>The cells of a row share the room that is left on it, so that they end where everything around them does.</summary>
    [Wired] public bool Fills
    {
        get => fills;
        set => Set(ref fills, value);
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
        // The columns would depend on a width still being asked for, so one cell is the least and
        // a single row is preferred.
        if (axis == Axis.Horizontal && count <= 0)
            return (cellSize.X, Length(axis, Placed.Count), 0);
        var size = Length(axis, CellsOn(axis));
        return (size, size, 0);
    }

    protected override void Place(Axis axis, float room)
    {
        var cells = Math.Max(CellsOn(axis), 1);
        var columns = Math.Max(CellsOn(Axis.Horizontal), 1);
        var gap = spacing.On(axis);
        // Divides by Columns, not by the children present, so a lone child stays one column wide:
        // room 350, gap 10 and 3 columns give 110.
        var size = fills && axis == Axis.Horizontal ? ((room + gap) / Columns) - gap : cellSize.On(axis);
        var start = Start(axis, room, (Math.Min(cells, Placed.Count) * (size + gap)) - gap);
        var backwards = startCorner.Share(axis) > 0.5f;
        for (var i = 0; i < Placed.Count; i++)
        {
            var cell = axis == Axis.Horizontal ? i % columns : i / columns;
            if (backwards)
                cell = cells - 1 - cell;
            Put(Placed[i], axis, start + (cell * (size + gap)), size);
        }
    }

    private int Columns
    {
        get
        {
            if (count > 0)
                return count;
            // A row has one gap fewer than cells, so one is added: 320 with cells of 100 and gaps
            // of 10 gives 330 / 110 = 3. The small extra keeps rounding from losing a column that
            // just fits.
            var room = UIRect!.SizeOn(Axis.Horizontal) - Padding.X - Padding.Z + spacing.X + 0.001f;
            return Math.Max((int)(room / (cellSize.X + spacing.X)), 1);
        }
    }

    private float Length(Axis axis, int cells) => (cells * (cellSize.On(axis) + spacing.On(axis))) - spacing.On(axis);

    /// <summary>
    /// Rows round up: 7 children in 3 columns take (7 + 2) / 3 = 3.
    /// </summary>
    private int CellsOn(Axis axis) => axis == Axis.Horizontal ? Math.Min(Columns, Placed.Count) : (Placed.Count + Columns - 1) / Columns;
}
