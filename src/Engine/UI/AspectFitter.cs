/*
 * Sets a rectangle's size from a ratio, one axis for each call of SetLayout. Two modes derive one
 * side from the other and act only on the derived axis; the two parent modes work out both sides
 * from the parent's size. Changes of mode, ratio or rectangle mark the layout dirty, so that it is
 * worked out anew.
 */
namespace Solvane.Engine;

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent,
    CoverParent,
}

/// <summary>Keeps width and height in one ratio.</summary>
public sealed class AspectFitter : Component, ILayoutControl
{
    private AspectMode mode;
    private float ratio = 1;

    [Wired] public AspectMode Mode
    {
        get => mode;
        set => UILayout.Set(UIRect, ref mode, value);
    }

    /// <summary>Width divided by height.</summary>
    [Wired] public float Ratio
    {
        get => ratio;
        set => UILayout.Set(UIRect, ref ratio, value);
    }

    public void SetLayout(Axis axis)
    {
        // A ratio of 0 would be a divisor below, and a negative one would give negative sizes.
        if (ratio <= 0 || UIRect is not { } rect)
            return;
        switch (mode)
        {
            case AspectMode.WidthControlsHeight when axis == Axis.Vertical:
                rect.SetSize(Axis.Vertical, rect.SizeOn(Axis.Horizontal) / ratio);
                break;
            case AspectMode.HeightControlsWidth when axis == Axis.Horizontal:
                rect.SetSize(Axis.Horizontal, rect.SizeOn(Axis.Vertical) * ratio);
                break;
            case AspectMode.FitInParent or AspectMode.CoverParent when rect.Parent is UIRect parent:
                Fill(rect, parent.Rect.Size, axis);
                break;
        }
    }

    protected override void HandleEnabled() => UILayout.MarkDirty(UIRect);

    protected override void HandleRectChanged() => UILayout.MarkDirty(UIRect);

    private void Fill(UIRect rect, Vector2 room, Axis axis)
    {
        // Stretched anchors let the object hear of it when its parent changes.
        (rect.AnchorLow, rect.AnchorHigh) = (Vector2.Zero, Vector2.One);
        // In a room of 300 by 200 a ratio of 2 is wider, since 400 > 300. Fitting then takes the
        // room's width, 300 by 150, and covering takes its height, 400 by 200.
        var isWiderThanRoom = ratio * room.Y > room.X;
        var width = isWiderThanRoom == (mode == AspectMode.FitInParent) ? room.X : room.Y * ratio;
        rect.SetSize(axis, axis == Axis.Horizontal ? width : width / ratio);
        // Makes up for a pivot off the middle, so that the rectangle stays centred; a pivot of 0.5
        // gives no offset.
        rect.AnchoredPosition = (rect.Pivot - new Vector2(0.5f)) * rect.SizeDelta;
    }
}
