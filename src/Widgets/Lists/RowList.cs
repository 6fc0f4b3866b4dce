namespace Solvane.Widgets;

/// <summary>
/// The rows of a list, each a copy of one template.
/// <code>rows.Fill(scrollView, rowTemplate, BuildingInfoLines.Of(structure), (row, line) => row.Init(line));</code>
/// </summary>
public sealed class RowList<TRow, TItem>
    where TRow : Component
{
    private readonly List<TRow> rows = [];
    private readonly List<TItem> items = [];
    private readonly ClosingGap gap = new();

    /// <summary>Rows that wait for their items while the list is being filled.</summary>
    private readonly Dictionary<string, TRow> staying = [];

    /// <summary>Whose rows the player has left unfolded, and whose not.</summary>
    private readonly Dictionary<long, bool> folds = [];
    private long filledFrame = -1;
    private HeldRow? held;
    private TItem? heldItem;

    /// <summary>In the order of the items.</summary>
    public IReadOnlyList<TRow> Rows => rows;

    public IReadOnlyList<TItem> Items => items;

    /// <summary>How many rows are shown at most.</summary>
    public int Maximum { get; init; } = int.MaxValue;

    /// <summary>How many items found no room, for a line such as "and 12 more".</summary>
    public int LeftOut { get; private set; }

    /// <summary>The backgrounds of the first, third... and of the second, fourth... row.</summary>
    public (Colour First, Colour Second)? Shades { get; init; }

    /// <summary>Shown in place of rows when there are none.</summary>
    public SceneObject? EmptyNote { get; set; }

    /// <summary>
    /// What an item is about, whichever copy of it the list gets. Its row stays then and is filled again, so that the player can go on
    /// writing or dragging there.
    /// </summary>
    public Func<TItem, string>? Subject { get; init; }

    /// <summary>
    /// Shows a row for each item in place of the former ones, and tells how many rows there are. One that cannot be filled is left out.
    /// </summary>
    public int Fill(UIRect parent, TRow template, IEnumerable<TItem> newItems, Action<TRow, TItem> init)
    {
        TItem[] former = [.. items];
        TRow[] formerRows = [.. rows];
        NoteFolds();
        LetRowsStay();
        RemoveRows();
        foreach (TItem item in newItems)
        {
            if (rows.Count < Maximum)
                Add(parent, template, item, init);
            else
                LeftOut++;
        }

        foreach (TRow gone in staying.Values)
            SceneObject.Destroy(gone.Object);
        staying.Clear();
        ShowEmptyNote();
        // Of rows that look alike, the one at the same place has had the first chance.
        if (held != null)
            rows.ForEach(row => held.GoOn(row, isSameItem: false));
        for (int i = 0; i < Math.Min(rows.Count, former.Length); i++)
        {
            if (formerRows[i] != rows[i] && IsSame(i, former))
                formerRows[i].Object.Heir = rows[i].Object;
        }

        CloseGap(former, formerRows);
        filledFrame = Clock.Frame;
        return rows.Count;
    }

    /// <summary>Adds a row at the end; null when it cannot be filled.</summary>
    public TRow? Add(UIRect parent, TRow template, TItem item, Action<TRow, TItem> init)
    {
        if (Subject != null && staying.Remove(Subject(item), out TRow? row))
            row.Transform.SetLast();
        else
            row = EngineUtils.InstantiateFromTemplate(template, parent);
        if (!Guarded.Run(() => init(row, item)))
        {
            SceneObject.Destroy(row.Object);
            return null;
        }

        if (Shades is { } shades)
            row.Object.Get<Image>()?.Colour = rows.Count % 2 == 0 ? shades.First : shades.Second;
        if (row is IFoldingRow folding && folds.TryGetValue(folding.Owner, out bool isUnfolded) && folding.IsUnfolded != isUnfolded)
            folding.IsUnfolded = isUnfolded;
        rows.Add(row);
        items.Add(item);
        bool isSameItem = held != null && EqualityComparer<TItem>.Default.Equals(item, heldItem);
        if (isSameItem || held?.Index == rows.Count - 1)
            held!.GoOn(row, isSameItem);
        ShowEmptyNote();
        return row;
    }

    /// <summary>Adds a row at the top, and leaves the others as they are.</summary>
    public void AddFirst(UIRect parent, TRow template, TItem item, Action<TRow, TItem> init)
    {
        if (Add(parent, template, item, init) is not { } row)
            return;
        rows.RemoveAt(rows.Count - 1);
        items.RemoveAt(items.Count - 1);
        rows.Insert(0, row);
        items.Insert(0, item);
        row.Transform.SetFirst();
    }

    /// <summary>The row of an item; null when it has none.</summary>
    public TRow? Find(TItem item) => items.IndexOf(item) is var index and >= 0 ? rows[index] : null;

    public bool Remove(TItem item)
    {
        if (items.IndexOf(item) is not (var index and >= 0))
            return false;
        TItem[] former = [.. items];
        TRow[] formerRows = [.. rows];
        SceneObject.Destroy(rows[index].Object);
        rows.RemoveAt(index);
        items.RemoveAt(index);
        ShowEmptyNote();
        CloseGap(former, formerRows);
        return true;
    }

    public void Clear()
    {
        NoteFolds();
        RemoveRows();
    }

    private void NoteFolds()
    {
        folds.Clear();
        foreach (IFoldingRow row in rows.OfType<IFoldingRow>())
            folds[row.Owner] = row.IsUnfolded;
    }

    /// <summary>A press that has begun on a row counts for the one that takes its place and says the same.</summary>
    private void RemoveRows()
    {
        if (HeldRow.Find(rows) is { } pressed)
            (held, heldItem) = (pressed, items[pressed.Index]);
        EngineUtils.ClearComponentList(rows);
        items.Clear();
        LeftOut = 0;
    }

    private void LetRowsStay()
    {
        for (int i = rows.Count - 1; Subject != null && i >= 0; i--)
        {
            if (!staying.TryAdd(Subject(items[i]), rows[i]))
                continue;
            rows.RemoveAt(i);
            items.RemoveAt(i);
        }
    }

    /// <summary>The row is about the same as the former one at its place, though that may have said something else.</summary>
    private bool IsSame(int index, TItem[] former) => EqualityComparer<TItem>.Default.Equals(items[index], former[index])
        || (items.Count == former.Length && !former.Contains(items[index]) && !items.Contains(former[index]));

    private void CloseGap(TItem[] former, TRow[] formerRows)
    {
        HashSet<TItem> shown = [.. items];
        Queue<int> kept = new(Enumerable.Range(0, former.Length).Where(i => shown.Contains(former[i])));
        // Rows that were made in this very frame have no places yet from which they could move.
        if (kept.Count == 0 || kept.Count == former.Length || filledFrame == Clock.Frame)
            return;
        (UIRect Row, float? SeenAt)[] now = [.. rows.Select(row => (row.UIRect!, (float?)null))];
        for (int i = 0; i < now.Length && kept.TryPeek(out int place); i++)
        {
            if (EqualityComparer<TItem>.Default.Equals(items[i], former[place]))
                now[i].SeenAt = ClosingGap.SeenAt(formerRows[kept.Dequeue()].UIRect!);
        }

        gap.Close(now);
    }

    private void ShowEmptyNote() => EmptyNote?.SetActive(rows.Count == 0);
}
