namespace Solvane.Engine;

/// <summary>Where the view and its content lie, both in the view's own space.</summary>
internal struct ScrollBounds
{
    public Vector2 ViewLow, ViewHigh, ContentLow, ContentHigh;

    public readonly Vector2 ViewSize => ViewHigh - ViewLow;

    public readonly Vector2 ContentSize => ContentHigh - ContentLow;

    public static ScrollBounds Of(UIRect view, UIRect content)
    {
        var area = view.Rect;
        var bounds = new ScrollBounds { ViewLow = area.Low, ViewHigh = area.High };
        var covered = view.Cover(content);
        (bounds.ContentLow, bounds.ContentHigh) = (covered.Low, covered.High);
        // A content smaller than the view counts as large as it, placed by the content's pivot.
        var excess = Vector2.Max(bounds.ViewSize - bounds.ContentSize, default);
        var centre = covered.Centre + (excess * (new Vector2(0.5f) - content.Pivot));
        var half = (covered.Size + excess) / 2;
        (bounds.ContentLow, bounds.ContentHigh) = (centre - half, centre + half);
        return bounds;
    }

    /// <summary>How far the content, once moved, would have to come back to fill the view again.</summary>
    public readonly Vector2 Offset(Vector2 moved, bool horizontal, bool vertical)
    {
        var (low, high, offset) = (ContentLow + moved, ContentHigh + moved, default(Vector2));
        if (horizontal)
            offset.X = low.X > ViewLow.X ? ViewLow.X - low.X : high.X < ViewHigh.X ? ViewHigh.X - high.X : 0;
        if (vertical)
            offset.Y = high.Y < ViewHigh.Y ? ViewHigh.Y - high.Y : low.Y > ViewLow.Y ? ViewLow.Y - low.Y : 0;
        return offset;
    }

    /// <summary>From 0 (left, bottom) to 1 (right, top).</summary>
    public readonly float Position(Axis axis)
    {
        var (hidden, before) = (Hidden(axis), ViewLow.On(axis) - ContentLow.On(axis));
        return hidden <= 0 ? (before > 0 ? 1 : 0) : before / hidden;
    }

    /// <summary>How much of the content does not fit into the view.</summary>
    public readonly float Hidden(Axis axis) => (ContentSize - ViewSize).On(axis);

    public readonly bool NeedsScrolling(Axis axis) => Hidden(axis) > 0.01f;

    public readonly bool IsNear(in ScrollBounds other) =>
        IsNear(ViewLow, other.ViewLow) && IsNear(ViewHigh, other.ViewHigh)
        && IsNear(ContentLow, other.ContentLow) && IsNear(ContentHigh, other.ContentHigh);

    public static bool IsNear(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;
}
