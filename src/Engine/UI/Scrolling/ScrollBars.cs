/*
 * Links a scroll view with its two scrollbars in both directions: Listen passes a bar's changes to
 * the view's normalized position, and Show passes position and handle size back. FitView, Hide and
 * FitBars decide from the owner's Bounds which bars are needed. FitView also refreshes those
 * bounds whenever it resizes the view, so what runs after it sees the new sizes.
 */
namespace Solvane.Engine;

/// <summary>Keeps the scrollbars of a scroll view in line with it, and the room that both share.</summary>
internal sealed class ScrollBars(ScrollView owner)
{
    /// <summary>
    /// Keeps each bar with the delegate it was given, so that StopListening removes exactly those,
    /// even if the owner has been given other bars since.
    /// </summary>
    private readonly List<(Scrollbar Bar, Action<float> Handler)> heard = [];

    /// <summary>The view makes room only for bars that stand beside it.</summary>
    private bool CanFitView =>
        owner.Viewport?.Parent == owner.Transform
        && owner.HorizontalScrollbar?.Transform.Parent is var a && (a == null || a == owner.Transform)
        && owner.VerticalScrollbar?.Transform.Parent is var b && (b == null || b == owner.Transform);

    /// <summary>
    /// Pair each call with StopListening: a second call in a row would add the handlers again.
    /// </summary>
    public void Listen()
    {
        Listen(owner.HorizontalScrollbar, value => owner.HorizontalNormalizedPosition = value);
        Listen(owner.VerticalScrollbar, value => owner.VerticalNormalizedPosition = value);
    }

    public void StopListening()
    {
        foreach (var (bar, handler) in heard)
            bar.Changed.Remove(handler);
        heard.Clear();
    }

    /// <param name="offset">How far the content is stretched beyond its ends, which makes the handles shorter.</param>
    public void Show(Vector2 offset)
    {
        Show(owner.HorizontalScrollbar, Axis.Horizontal, offset.X);
        Show(owner.VerticalScrollbar, Axis.Vertical, offset.Y);
    }

    /// <summary>Hides bars that have nothing to scroll, where they may hide.</summary>
    public void Hide()
    {
        Hide(owner.HorizontalScrollbar, owner.HorizontalScrollbarVisibility, Axis.Horizontal);
        Hide(owner.VerticalScrollbar, owner.VerticalScrollbarVisibility, Axis.Vertical);
    }

    /// <summary>Gives the view all the room that visible bars leave.</summary>
    public void FitView()
    {
        var (across, down) = (MakesRoom(Axis.Horizontal), MakesRoom(Axis.Vertical));
        if (!across && !down)
            return;
        // Starts from the view filling its parent, so that the need for bars is judged with all
        // the room and not with what an earlier call left.
        var view = owner.View;
        (view.AnchorLow, view.AnchorHigh, view.SizeDelta, view.AnchoredPosition) = (default, Vector2.One, default, default);
        Measure();
        if (down && owner.Bounds.NeedsScrolling(Axis.Vertical))
        {
            view.SizeDelta = view.SizeDelta with { X = -Room(Axis.Vertical) };
            Measure();
        }

        // Asked after the vertical bar has taken its room, since that can create the need: content
        // 290 wide fits a view of 300, but not the 280 left beside a bar of 20.
        if (across && owner.Bounds.NeedsScrolling(Axis.Horizontal))
        {
            view.SizeDelta = view.SizeDelta with { Y = -Room(Axis.Horizontal) };
            Measure();
        }
    }

    /// <summary>Lets each bar end where the other one begins.</summary>
    public void FitBars()
    {
        FitBar(owner.HorizontalScrollbar, Axis.Horizontal, Axis.Vertical);
        FitBar(owner.VerticalScrollbar, Axis.Vertical, Axis.Horizontal);
    }

    private void FitBar(Scrollbar? bar, Axis along, Axis other)
    {
        // The condition is about the other bar: this one is resized only where that one can take
        // room from the view.
        if (!MakesRoom(other) || bar?.UIRect is not { } rect)
            return;
        (rect.AnchorLow, rect.AnchorHigh) = (rect.AnchorLow.With(along, 0), rect.AnchorHigh.With(along, 1));
        rect.AnchoredPosition = rect.AnchoredPosition.With(along, 0);
        // The anchors span the parent, so a negative delta shortens the bar by the other's
        // thickness and spacing, and 0 gives it the full length.
        rect.SizeDelta = rect.SizeDelta.With(along, owner.Bounds.NeedsScrolling(other) ? -Room(other) : 0);
    }

    private void Listen(Scrollbar? bar, Action<float> handler)
    {
        if (bar == null)
            return;
        bar.Changed.Add(handler);
        heard.Add((bar, handler));
    }

    private void Show(Scrollbar? bar, Axis axis, float offset)
    {
        if (bar.IsGone())
            return;
        var content = owner.Bounds.ContentSize.On(axis);
        // A view of 200 over content of 800 gives 0.25; stretched by 40 it gives 160 / 800 = 0.2.
        // Empty content gives a full handle.
        var share = content > 0 ? Math.Clamp((owner.Bounds.ViewSize.On(axis) - Math.Abs(offset)) / content, 0, 1) : 1;
        bar.Show(owner.Bounds.Position(axis), share);
    }

    private void Hide(Scrollbar? bar, ScrollbarVisibility visibility, Axis axis)
    {
        // Works both ways, so a hidden bar returns once its content outgrows the view; permanent
        // bars are left as they are.
        if (!bar.IsGone() && visibility != ScrollbarVisibility.Permanent)
            bar.Object.SetActive(owner.Bounds.NeedsScrolling(axis));
    }

    private void Measure()
    {
        // The layout comes first, because the content's size may depend on the view's, and the
        // bounds are taken from the result.
        UILayout.RebuildNow(owner.Content);
        owner.UpdateBounds();
    }

    /// <summary>
    /// Room uses the bar without a null check, so ask this before calling it.
    /// </summary>
    private bool MakesRoom(Axis axis) =>
        Bar(axis) != null && CanFitView && ScrollbarVisibility.AutoHideAndExpandViewport
            == (axis == Axis.Horizontal ? owner.HorizontalScrollbarVisibility : owner.VerticalScrollbarVisibility);

    /// <summary>The thickness of a bar and its distance from the view.</summary>
    private float Room(Axis axis) => axis == Axis.Horizontal
        ? Bar(axis)!.UIRect!.Rect.Height + owner.HorizontalScrollbarSpacing
        : Bar(axis)!.UIRect!.Rect.Width + owner.VerticalScrollbarSpacing;

    private Scrollbar? Bar(Axis axis) => axis == Axis.Horizontal ? owner.HorizontalScrollbar : owner.VerticalScrollbar;
}
