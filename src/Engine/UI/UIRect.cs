namespace Solvane.Engine;

/// <summary>The rectangle of a UI object, placed by anchors in its parent's.</summary>
public class UIRect : Transform
{
    private Vector2 anchorLow = new(0.5f);
    private Vector2 anchorHigh = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private float depth;

    // What layout groups have made of its size, and the size that it had before.
    private Vector2 laidOutSize = new(-1);
    private Vector2 ownSize;

    internal UIRect(SceneObject owner) : base(owner)
    {
    }

    /// <summary>The lower left anchor, from 0 to 1 in the parent's rectangle.</summary>
    public Vector2 AnchorLow
    {
        get => anchorLow;
        set => SetSizing(ref anchorLow, value);
    }

    public Vector2 AnchorHigh
    {
        get => anchorHigh;
        set => SetSizing(ref anchorHigh, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>From the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Set(ref anchoredPosition, value);
    }

    /// <summary>The size beyond that between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => SetSizing(ref sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetLow
    {
        get => anchoredPosition - (sizeDelta * pivot);
        set => SetOffsets(value, OffsetHigh);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetHigh
    {
        get => anchoredPosition + (sizeDelta * (Vector2.One - pivot));
        set => SetOffsets(OffsetLow, value);
    }

    /// <summary>How far from its place it is drawn, for movements of which neither layout nor touches should know.</summary>
    public Vector2 DrawnOffset { get; set; }

    /// <summary>In local space: the pivot lies at zero.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot * size, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, depth);
        set
        {
            if (depth != value.Z)
            {
                depth = value.Z;
                Moved();
            }
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    // The parts of an object that drawing and layout ask for all the time. Their constructors enter themselves.
    internal Graphic? Graphic { get; set; }

    internal Renderer? Renderer { get; set; }

    internal Canvas? Canvas { get; set; }

    internal CanvasGroup? Group { get; set; }

    internal Mask? Mask { get; set; }

    internal LayoutGroup? LayoutGroup { get; set; }

    /// <summary>Waits to be laid out.</summary>
    internal bool IsLayoutDirty { get; set; }

    /// <summary>Waits for a look whether its size changed from <see cref="SizeBefore"/>.</summary>
    internal bool IsResized { get; set; }

    internal Vector2 SizeBefore { get; private set; }

    /// <summary>Waits to be told that its size changed.</summary>
    internal bool IsChanged { get; set; }

    /// <summary>Follows the size of its parent.</summary>
    internal bool IsStretched => anchorLow != anchorHigh;

    private Vector2 Size =>
        Canvas is { FillsScreen: true } canvas ? canvas.Size
        : Parent is UIRect parent && IsStretched ? (parent.Size * (anchorHigh - anchorLow)) + sizeDelta
        : sizeDelta;

    private Vector2 AnchorPoint => Parent is UIRect parent ? AnchorPointIn(parent.Rect) : default;

    /// <summary>Sets the size along one direction and keeps anchors and pivot.</summary>
    public void SetSize(Axis axis, float size)
    {
        var between = Parent is UIRect parent && IsStretched ? parent.Size * (anchorHigh - anchorLow) : default;
        SizeDelta = sizeDelta.With(axis, size - between.On(axis));
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> four)
    {
        var (rect, world) = (Rect, WorldMatrix);
        four[0] = Vector3.Transform(new Vector3(rect.Low, 0), world);
        four[1] = Vector3.Transform(new Vector3(rect.X, rect.High.Y, 0), world);
        four[2] = Vector3.Transform(new Vector3(rect.High, 0), world);
        four[3] = Vector3.Transform(new Vector3(rect.High.X, rect.Y, 0), world);
    }

    /// <summary>The upright box around another element, in this one's own space.</summary>
    public Rect Cover(UIRect other) => Cover(other, other.Rect);

    /// <summary>The same for a part of it, in its own space.</summary>
    public Rect Cover(UIRect other, Rect part)
    {
        var (low, high) = part.Cover(PointerPlace.Between(other, this));
        return Rect.Between(low, high);
    }

    /// <summary>The same without what masks hide of it; null when they hide all.</summary>
    public Rect? CoverVisible(UIRect other, Rect part)
    {
        var covered = Cover(other, part);
        for (var above = other.Parent as UIRect; above != null; above = above.Parent as UIRect)
        {
            if (above.Mask is { IsActiveAndEnabled: true })
                covered = covered.Common(Cover(above));
        }
        return covered is { Width: > 0, Height: > 0 } ? covered : null;
    }

    internal override void CopyPose(Transform source)
    {
        base.CopyPose(source);
        if (source is not UIRect rect)
            return;
        (anchorLow, anchorHigh, pivot) = (rect.anchorLow, rect.anchorHigh, rect.pivot);
        (anchoredPosition, sizeDelta, depth) = (rect.anchoredPosition, rect.sizeDelta, rect.depth);
        (laidOutSize, ownSize) = (rect.laidOutSize, rect.ownSize);
        Moved();
    }

    /// <summary>The size along one direction.</summary>
    internal float SizeOn(Axis axis) => Size.On(axis);

    /// <summary>The same without what layout groups have added or taken.</summary>
    internal float OwnSizeOn(Axis axis) => SizeOn(axis) is var size && size == laidOutSize.On(axis) ? ownSize.On(axis) : size;

    /// <summary>The rectangle and the local position, for callers that know the parent's rectangle already.</summary>
    internal (Rect Rect, Vector3 Position) PlaceIn(Rect parent)
    {
        var size = (parent.Size * (anchorHigh - anchorLow)) + sizeDelta;
        return (new Rect(-pivot * size, size), new Vector3(AnchorPointIn(parent) + anchoredPosition, depth));
    }

    /// <summary>Layout groups place along one direction: from the parent's left edge to the right, or from its top down.</summary>
    internal void Put(Axis axis, float start, float size)
    {
        ownSize = ownSize.With(axis, OwnSizeOn(axis));
        laidOutSize = laidOutSize.With(axis, size);
        var isDown = axis == Axis.Vertical;
        var anchor = isDown ? 1 : 0;
        AnchorLow = anchorLow.With(axis, anchor);
        AnchorHigh = anchorHigh.With(axis, anchor);
        SizeDelta = sizeDelta.With(axis, size);
        var share = pivot.On(axis);
        AnchoredPosition = anchoredPosition.With(axis, isDown ? -start - (size * (1 - share)) : start + (size * share));
    }

    /// <summary>The size is about to change, or has changed from the given one.</summary>
    internal void NoteResized(Vector2? from = null)
    {
        if (IsResized || !Object.ActiveInHierarchy)
            return;
        (IsResized, SizeBefore) = (true, from ?? Size);
        UILayout.NoteResized(this);
    }

    internal override void SiblingsChanged()
    {
        if (Parent is UIRect parent)
            UILayout.MarkDirty(parent);
    }

    private Vector2 AnchorPointIn(Rect parent) => parent.Low + (parent.Size * (anchorLow + ((anchorHigh - anchorLow) * pivot)));

    private void SetOffsets(Vector2 low, Vector2 high)
    {
        SizeDelta = high - low;
        AnchoredPosition = low + (sizeDelta * pivot);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Moved();
    }

    private void SetSizing(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        NoteResized();
        field = value;
        Moved();
    }
}
