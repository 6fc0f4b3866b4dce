namespace Solvane.Widgets;

/// <summary>Keeps a frame as large as its elements need, and the room around them as it was at first.</summary>
public sealed class ResizeLayoutFitter : Component
{
    [Wired] private Axis axis = Axis.Vertical;
    [Wired] private float minSize;
    [Wired] private List<ResizeLayoutElement> layoutElements = [];

    /// <summary>What the frame has around its elements.</summary>
    private float offsetSize;

    /// <summary>The size that it has given itself.</summary>
    private float ownSize;

    private float Size => axis == Axis.Horizontal ? UIRect!.Rect.Width : UIRect!.Rect.Height;

    public void PerformResize()
    {
        if (!IsActiveAndEnabled)
            return;
        // What is hidden needs no room.
        ownSize = MathF.Max(Sum(element => element.IsActiveAndEnabled) + offsetSize, minSize);
        UIRect!.SetSize(axis, ownSize);
    }

    protected override void HandleStarted() => LearnOffset();

    /// <summary>Somebody else has made it larger or smaller.</summary>
    protected override void HandleRectChanged()
    {
        if (MathF.Abs(Size - ownSize) > 0.01f)
            LearnOffset();
    }

    private void LearnOffset() => (ownSize, offsetSize) = (Size, Size - Sum(_ => true));

    private float Sum(Predicate<ResizeLayoutElement> counts) =>
        layoutElements.Where(element => !element.IsGone() && counts(element))
            .Sum(element => MathF.Max(0, element.GetPreferredSize(axis) ?? 0));
}
