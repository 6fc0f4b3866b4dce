namespace Solvane.Engine;

/// <summary>Places the children of its object.</summary>
public abstract class LayoutGroup : Component, ILayoutInput, ILayoutControl
{
    private readonly List<UIRect> children = [];
    private Vector4 padding;
    private Alignment alignment;
    private Vector2 minSize;
    private Vector2 preferredSize;
    private Vector2 flexibleSize;

    protected LayoutGroup()
    {
        if (Transform is UIRect rect)
            rect.LayoutGroup = this;
    }

    /// <summary>Left, bottom, right and top.</summary>
    [Wired] public Vector4 Padding
    {
        get => padding;
        set => Set(ref padding, value);
    }

    [Wired] public Alignment Alignment
    {
        get => alignment;
        set => Set(ref alignment, value);
    }

    public virtual int LayoutPriority => 0;

    /// <summary>The size for which the children were placed.</summary>
    internal Vector2 LaidOutSize { get; private set; }

    /// <summary>The active children that do not ask to be left alone, in their order.</summary>
    protected IReadOnlyList<UIRect> Placed => children;

    public void CalculateLayoutInput(Axis axis)
    {
        CollectChildren();
        var (min, preferred, flexible) = Measure(axis);
        var edges = Edges(axis);
        minSize = minSize.With(axis, min + edges);
        preferredSize = preferredSize.With(axis, preferred + edges);
        flexibleSize = flexibleSize.With(axis, flexible);
    }

    public float MinSize(Axis axis) => minSize.On(axis);

    public float PreferredSize(Axis axis) => preferredSize.On(axis);

    public float FlexibleSize(Axis axis) => flexibleSize.On(axis);

    public void SetLayout(Axis axis)
    {
        var size = UIRect!.SizeOn(axis);
        LaidOutSize = LaidOutSize.With(axis, size);
        Place(axis, size - Edges(axis));
    }

    /// <summary>The sizes of all children together, without the padding.</summary>
    protected abstract (float Min, float Preferred, float Flexible) Measure(Axis axis);

    /// <summary>Gives the children their places and sizes in the room inside the padding.</summary>
    protected abstract void Place(Axis axis, float room);

    /// <param name="child">One of the placed children.</param>
    /// <param name="axis">The direction.</param>
    /// <param name="start">From the left, or from the top, inside the padding.</param>
    /// <param name="size">Along that direction.</param>
    protected void Put(UIRect child, Axis axis, float start, float size) =>
        child.Put(axis, start + (axis == Axis.Horizontal ? padding.X : padding.W), size);

    /// <summary>Where content of that size begins in the room: from the left, or from the top.</summary>
    protected float Start(Axis axis, float room, float size) => (room - size) * alignment.Share(axis);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkDirty();
    }

    protected void MarkDirty()
    {
        if (IsActiveAndEnabled)
            UILayout.MarkDirty(UIRect);
    }

    protected override void HandleEnabled() => MarkDirty();

    protected override void HandleDisabled() => UILayout.MarkDirty(UIRect);

    private float Edges(Axis axis) => axis == Axis.Horizontal ? padding.X + padding.Z : padding.Y + padding.W;

    private void CollectChildren()
    {
        children.Clear();
        foreach (var child in Transform.Children)
        {
            if (!child.Object.ActiveSelf || child.Object.IsDestroyed || child.Object.Get<LayoutElement>() is { Ignore: true })
                continue;
            if (child is UIRect rect)
                children.Add(rect);
        }
    }
}
