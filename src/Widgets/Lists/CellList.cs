namespace Solvane.Widgets;

/// <summary>
/// The content of a scroll list whose cells have one size; those of a row share the room that is left on it. Only those in sight exist, and
/// they are used again, so that thousands cost no more than a screenful.
/// <code>gearList.Fill(rowTemplate, pieces, (row, piece) => row.SetGear(piece));</code>
/// </summary>
public sealed class CellList : Component
{
    /// <summary>Cells are made a little before they come into sight.</summary>
    private const float Margin = 100;

    [Wired] private Vector2 cellSize;
    [Wired] private Vector2 spacing;

    private readonly Dictionary<int, Component> cells = [];
    private readonly Queue<Component> spare = [];
    private ScrollView view = null!;
    private Component? template;
    private Func<Component> make = null!;
    private Action<Component, int> init = null!;
    private Func<int, object?> itemAt = null!;
    private int columns = 1;
    private float width;

    public int Count { get; private set; }

    private float LineHeight => cellSize.Y + spacing.Y;

    /// <summary>Shows these in place of the former ones. Who has scrolled stays there.</summary>
    /// <param name="cell">What a cell is copied from.</param>
    /// <param name="items">One for each cell.</param>
    /// <param name="show">Gets a cell that may have shown another item before.</param>
    public void Fill<TCell, TItem>(TCell cell, IReadOnlyList<TItem> items, Action<TCell, TItem> show)
        where TCell : Component
    {
        bool isChanged = cells.Keys.Any(index => index >= items.Count || !Equals(itemAt(index), items[index]));
        ReleaseAll();
        // A click that was meant for one item must not count for another that has come to its place with the same cell.
        if (isChanged || template != cell)
        {
            foreach (Component former in spare)
                SceneObject.Destroy(former.Object);
            spare.Clear();
        }

        (template, Count) = (cell, items.Count);
        make = () => EngineUtils.InstantiateFromTemplate(cell, UIRect);
        init = (made, index) => show((TCell)made, items[index]);
        itemAt = index => items[index];
        Place();
    }

    public void GoToTop()
    {
        if (template == null)
            return;
        view.StopMovement();
        UIRect!.AnchoredPosition = UIRect.AnchoredPosition with { Y = 0 };
        Place();
    }

    protected override void HandleCreated()
    {
        view = Object.GetInParents<ScrollView>()!;
        view.Changed.Add(_ => Place());
    }

    protected override void HandleRectChanged() => Place();

    /// <summary>How many cells the width has room for.</summary>
    private int CountColumns() => Math.Max(1, (int)((width + spacing.X + 0.01f) / (cellSize.X + spacing.X)));

    private void ReleaseAll()
    {
        foreach (int index in cells.Keys.Order().ToList())
            Release(index);
    }

    private void Release(int index)
    {
        cells.Remove(index, out Component? cell);
        cell!.Object.SetActive(false);
        spare.Enqueue(cell);
    }

    /// <summary>Gives cells to the items in sight, and takes those of all others.</summary>
    private void Place()
    {
        if (template == null)
            return;
        if (width != UIRect!.Rect.Width)
        {
            ReleaseAll();
            width = UIRect.Rect.Width;
            columns = CountColumns();
        }

        UIRect.SetSize(Axis.Vertical, Math.Max(0, ((Count + columns - 1) / columns * LineHeight) - spacing.Y));
        float top = UIRect.AnchoredPosition.Y;
        int first = Math.Max(0, (int)((top - Margin) / LineHeight)) * columns;
        int end = Math.Min(Count, (Math.Max(0, (int)((top + view.Viewport!.Rect.Height + Margin) / LineHeight)) + 1) * columns);
        foreach (int index in cells.Keys.Where(one => one < first || one >= end).ToList())
            Release(index);
        for (int index = first; index < end; index++)
        {
            if (!cells.ContainsKey(index))
                Show(index);
        }
    }

    private void Show(int index)
    {
        Component cell = cells[index] = spare.TryDequeue(out Component? used) ? used : make();
        UIRect place = cell.UIRect!;
        place.AnchorLow = place.AnchorHigh = place.Pivot = new Vector2(0, 1);
        float step = (width + spacing.X) / columns;
        place.SizeDelta = cellSize with { X = step - spacing.X };
        place.AnchoredPosition = new Vector2(index % columns * step, -(index / columns) * LineHeight);
        cell.Object.SetActive(true);
        init(cell, index);
    }
}
