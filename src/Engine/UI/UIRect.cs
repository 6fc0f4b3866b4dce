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

    internal UIRect(SceneObject owner) : base(owner)
    {
    }

    /// <summary>The lower left anchor, from 0 to 1 in the parent's rectangle.</summary>
    public Vector2 AnchorLow
    {
        get => anchorLow;
        set => Set(ref anchorLow, value);
    }

    public Vector2 AnchorHigh
    {
        get => anchorHigh;
        set => Set(ref anchorHigh, value);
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
        set => Set(ref sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetLow
    {
        get => AnchoredPosition - (SizeDelta * Pivot);
        set => SetOffsets(value, OffsetHigh);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetHigh
    {
        get => AnchoredPosition + (SizeDelta * (Vector2.One - Pivot));
        set => SetOffsets(OffsetLow, value);
    }

    /// <summary>In local space: the pivot lies at zero.</summary>
    public Rect Rect
    {
        get
        {
            var size = (ParentRect.Size * (AnchorHigh - AnchorLow)) + SizeDelta;
            return new Rect(-Pivot * size, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + AnchoredPosition, depth);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            depth = value.Z;
            Moved();
        }
    }

    private Rect ParentRect => Parent is UIRect parent ? parent.Rect : default;

    private Vector2 AnchorPoint => ParentRect.Low + (ParentRect.Size * (AnchorLow + ((AnchorHigh - AnchorLow) * Pivot)));

    /// <summary>Sets the size along one direction and keeps anchors and pivot.</summary>
    public void SetSize(Axis axis, float size)
    {
        var between = ParentRect.Size * (AnchorHigh - AnchorLow);
        SizeDelta = axis == Axis.Horizontal ? SizeDelta with { X = size - between.X } : SizeDelta with { Y = size - between.Y };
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

    private void SetOffsets(Vector2 low, Vector2 high)
    {
        SizeDelta = high - low;
        AnchoredPosition = low + (SizeDelta * Pivot);
    }

    internal override void CopyPose(Transform source)
    {
        base.CopyPose(source);
        if (source is not UIRect rect)
            return;
        (anchorLow, anchorHigh, pivot) = (rect.anchorLow, rect.anchorHigh, rect.pivot);
        (anchoredPosition, sizeDelta, depth) = (rect.anchoredPosition, rect.sizeDelta, rect.depth);
        Moved();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Moved();
    }
}
