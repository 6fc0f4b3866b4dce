/*
 * Writes the size of the component's own rectangle in SetLayout, one axis per call, from the
 * minimum or preferred size that LayoutSizes finds. The properties and enabling only go through
 * UILayout.
 */
namespace Solvane.Engine;

public enum SizeFit
{
    Free,
    Min,
    Preferred,
}

/// <summary>Gives its own object the size that its content asks for.</summary>
public sealed class SizeFitter : Component, ILayoutControl
{
    private SizeFit horizontal;
    private SizeFit vertical;

    [Wired] public SizeFit Horizontal
    {
        get => horizontal;
        set => UILayout.Set(UIRect, ref horizontal, value);
    }

    [Wired] public SizeFit Vertical
    {
        get => vertical;
        set => UILayout.Set(UIRect, ref vertical, value);
    }

    public void SetLayout(Axis axis)
    {
        var fit = axis == Axis.Horizontal ? horizontal : vertical;
        // A free axis is skipped, so it keeps the size it already has.
        if (fit != SizeFit.Free)
            UIRect!.SetSize(axis, fit == SizeFit.Min ? LayoutSizes.Min(UIRect, axis) : LayoutSizes.Preferred(UIRect, axis));
    }

    protected override void HandleEnabled() => UILayout.MarkDirty(UIRect);
}
