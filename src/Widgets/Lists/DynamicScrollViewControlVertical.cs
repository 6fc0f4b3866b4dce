namespace Solvane.Widgets;

/// <summary>
/// Beside a scroll view: makes it as high as its content, up to a limit, and only then lets it scroll. A layout group around it or a
/// SizeFitter beside it gives it that height.
/// </summary>
public sealed class DynamicScrollViewControlVertical : Component, ILayoutInput
{
    [Wired] private float maxHeight = 600;

    private ScrollView? scrollView;

    public int LayoutPriority => 2;

    private float ContentHeight => scrollView?.Content.Rect.Size.Y ?? 0;

    public void CalculateLayoutInput(Axis axis)
    {
    }

    public float MinSize(Axis axis) => -1;

    public float PreferredSize(Axis axis) => axis == Axis.Vertical ? MathF.Min(ContentHeight, maxHeight) : -1;

    public float FlexibleSize(Axis axis) => -1;

    protected override void HandleCreated()
    {
        scrollView = Object.Get<ScrollView>()!;
        LayoutChangeEventComponent.Follow(scrollView.Content.Object, Fit);
    }

    protected override void HandleEnabled() => Fit();

    private void Fit()
    {
        scrollView!.Vertical = ContentHeight > maxHeight;
        UILayout.MarkDirty(UIRect);
    }
}
