namespace Solvane.Widgets;

/// <summary>
/// A long list that begins at the bottom, with the latest line. It stays there unless the player has scrolled up.
/// Only the rows in sight exist, and they are used again, so that ten thousand lines cost no more than ten.
/// <code>lines = new LineList&lt;Chat>(this, scrollView, line => ownRow);   lines.Fill(channel.chat);</code>
/// </summary>
public sealed class LineList<TItem>
    where TItem : class
{
    /// <summary>Rows are made a little before they come into sight.</summary>
    private const float Margin = 100;

    /// <summary>Stands for rows that have not been in sight yet.</summary>
    private const float UsualHeight = 110;

    /// <summary>How near to the end counts as being there.</summary>
    private const float EndReach = 8;

    private readonly ScrollView view;
    private readonly Func<TItem, Component> findTemplate;
    private readonly List<Line> lines = [];
    private readonly Dictionary<Component, ExpandingPool> pools = [];

    /// <param name="owner">Made in its HandleCreated or later. While it is hidden, the list has no rows.</param>
    /// <param name="view">Its content stands at the bottom, with the pivot there.</param>
    /// <param name="findTemplate">The row for an item: a component that is an <see cref="ILineRow{TItem}"/>.</param>
    /// <param name="keepsPlace">Whoever has scrolled up finds the same lines when the list is shown again, not the latest ones.</param>
    public LineList(Component owner, ScrollView view, Func<TItem, Component> findTemplate, bool keepsPlace = false)
    {
        (this.view, this.findTemplate) = (view, findTemplate);
        owner.WhileEnabled(() => Return(keepsPlace), Clear);
        view.Changed.Add(_ => Place());
        // Lines that come before the window is laid out would keep the height that they have there.
        LayoutChangeEventComponent.Follow(Viewport.Object, Refresh);
    }

    public int Count => lines.Count;

    public IEnumerable<TItem> Items => lines.Select(one => one.Item);

    /// <summary>The rows that exist now.</summary>
    public IEnumerable<Component> Rows => lines.Select(one => one.Row).OfType<Component>();

    /// <summary>How far the player has scrolled up.</summary>
    private float Position
    {
        get => -view.Content.AnchoredPosition.Y;
        set => view.Content.AnchoredPosition = view.Content.AnchoredPosition with { Y = -value };
    }

    /// <summary>The player sees the latest line.</summary>
    private bool IsAtEnd => Position < EndReach;

    private bool IsShown => view.IsActiveAndEnabled;

    private UIRect Viewport => view.Viewport ?? view.UIRect!;

    /// <summary>Shows these in place of the former ones, from the latest on.</summary>
    public void Fill(IEnumerable<TItem> items)
    {
        Clear();
        lines.Clear();
        lines.AddRange(items.Select(one => new Line(one)));
        GoToEnd();
    }

    /// <summary>Adds a line. What the player is reading stays where it is.</summary>
    public void Insert(int index, TItem item)
    {
        var line = new Line(item);
        bool staysAtEnd = IsAtEnd;
        lines.Insert(index, line);
        if (staysAtEnd)
        {
            GoToEnd();
            return;
        }

        if (IsShown)
            Show(line);
        Position += line.Height;
        Place();
    }

    public void RemoveFirst()
    {
        Release(lines[0]);
        lines.RemoveAt(0);
        Place();
    }

    public void GoToEnd()
    {
        view.StopMovement();
        Position = 0;
        Place();
    }

    /// <summary>Writes all rows in sight anew.</summary>
    public void Refresh()
    {
        Clear();
        Place();
    }

    private void Return(bool keepsPlace)
    {
        if (keepsPlace && !IsAtEnd)
            Place();
        else
            GoToEnd();
    }

    private void Clear() => lines.ForEach(Release);

    /// <summary>Gives rows to the lines in sight, and takes those of all others.</summary>
    private void Place()
    {
        if (!IsShown)
            return;
        float low = Position - Margin;
        float high = Position + Viewport.Rect.Height + Margin;
        // Rows that have gone out of sight are free for those that come.
        ForEachFromBelow((line, bottom) =>
        {
            if (bottom > high || bottom + line.Height < low)
                Release(line);
        });
        float height = ForEachFromBelow((line, bottom) =>
        {
            if (bottom > high || bottom + line.Height < low)
                return;
            if (line.Row == null)
                Show(line);
            line.Row!.UIRect!.AnchoredPosition = new Vector2(0, bottom);
        });
        view.Content.SetSize(Axis.Vertical, height);
    }

    /// <returns>The height of all.</returns>
    private float ForEachFromBelow(Action<Line, float> action)
    {
        float bottom = 0;
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            action(lines[i], bottom);
            bottom += lines[i].Height;
        }

        return bottom;
    }

    private void Show(Line line)
    {
        line.Pool = GetPool(findTemplate(line.Item));
        ILineRow<TItem> shown = line.Pool.Alloc().Get<ILineRow<TItem>>()!;
        Component row = line.Row = (Component)shown;
        line.Height = shown.Show(line.Item);
        row.UIRect!.SetSize(Axis.Vertical, line.Height);
        // Parts of a row that has nothing to say would stand over the next one.
        row.Object.SetActive(line.Height > 0);
    }

    /// <summary>Rows stay where they are while they are free.</summary>
    private ExpandingPool GetPool(Component template)
    {
        if (!pools.TryGetValue(template, out ExpandingPool? pool))
        {
            pools[template] = pool = new ExpandingPool(
                new ExpandingPoolDesc(PoolManager.Instance, () => Make(template).Object,
                    template.Object.Name, capacityGrowth: 1, capacity: 10, prefillCount: 0)
                {
                    PostAlloc = static (row, _) => row.SetActive(true),
                    PostFree = static (row, _) => row.SetActive(false),
                });
        }

        return pool;
    }

    private Component Make(Component template)
    {
        Component row = EngineUtils.InstantiateFromTemplate(template.Object, view.Content).Get<ILineRow<TItem>>() as Component
            ?? throw new InvalidOperationException($"{template} is no row for a {typeof(TItem).Name}.");
        (row.UIRect!.AnchorLow, row.UIRect.AnchorHigh, row.UIRect.Pivot, row.UIRect.SizeDelta) =
            (default, new Vector2(1, 0), new Vector2(0.5f, 0), default);
        return row;
    }

    private void Release(Line line)
    {
        if (line.Row is not { } row)
            return;
        line.Row = null;
        if (!row.IsDestroyed)
            line.Pool!.Free(row.Object);
    }

    private sealed class Line(TItem item)
    {
        public TItem Item => item;

        public float Height { get; set; } = UsualHeight;

        /// <summary>Where its row comes from.</summary>
        public ExpandingPool? Pool { get; set; }

        public Component? Row { get; set; }
    }
}
