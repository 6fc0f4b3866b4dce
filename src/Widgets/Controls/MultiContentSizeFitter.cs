/*
 * Measures its own rect's minimum or preferred size in SetLayout, one axis at a time, and writes
 * it to each target; enabling, resizing and the fit setters only go through UILayout.
 */
namespace Solvane.Widgets;

/// <summary>Gives other objects the size that its own content asks for, such as frames around a text.</summary>
public sealed class MultiContentSizeFitter : Component, ILayoutControl
{
    private SizeFit horizontalFit;
    private SizeFit verticalFit;

    [Wired] public List<UIRect> TargetRectTransform { get; set; } = [];

    [Wired] public SizeFit HorizontalFit
    {
        get => horizontalFit;
        set => UILayout.Set(UIRect, ref horizontalFit, value);
    }

    [Wired] public SizeFit VerticalFit
    {
        get => verticalFit;
        set => UILayout.Set(UIRect, ref verticalFit, value);
    }

    public void SetLayout(Axis axis)
    {
        SizeFit fit = axis == Axis.Horizontal ? horizontalFit : verticalFit;
        // Free leaves the targets' size on this axis as it is, so one axis can follow the content
        // while the other keeps its own.
        if (fit == SizeFit.Free)
            return;
        float size = fit == SizeFit.Min ? LayoutSizes.Min(UIRect!, axis) : LayoutSizes.Preferred(UIRect!, axis);
        TargetRectTransform.ForEach(one => one.SetSize(axis, size));
    }

    protected override void HandleEnabled() => UILayout.MarkDirty(UIRect);

    protected override void HandleRectChanged() => UILayout.MarkDirty(UIRect);
}
