namespace Solvane.Widgets;

/// <summary>Brings an element of a list into sight, and shows whether one is unfolded.</summary>
public static class EngineUIUtils
{
    private const float ScrollSeconds = 0.2f;

    /// <summary>Scrolls to the element unless all of it is in sight.</summary>
    public static void ScrollToObject(ScrollView scrollView, UIRect item, bool force = false)
    {
        if (force || !IsScrollObjectInView(scrollView, item, completely: true))
            CenterToItem(scrollView, item, animate: true, ScrollSeconds);
    }

    public static bool IsScrollObjectInView(ScrollView scrollView, UIRect item, bool completely)
    {
        UIRect view = GetViewRect(scrollView);
        Rect bounds = CalculateBounds(item, view);
        return completely
            ? bounds.Low.X >= view.Rect.Low.X && bounds.Low.Y >= view.Rect.Low.Y
                && bounds.High.X <= view.Rect.High.X && bounds.High.Y <= view.Rect.High.Y
            : bounds.Overlaps(view.Rect);
    }

    /// <summary>Puts the element into the middle, as far as the list reaches.</summary>
    public static void CenterToItem(ScrollView scrollView, UIRect item, bool animate, float seconds)
    {
        Vector2 view = GetViewRect(scrollView).Rect.Size;
        Rect content = scrollView.Content.Rect;
        Vector2 place = CalculateBounds(item, scrollView.Content).Centre - content.Low;
        var target = new Vector2(Share(place.X, content.Width, view.X), Share(place.Y, content.Height, view.Y));
        if (animate)
            scrollView.ScrollTo(target, seconds);
        else
            scrollView.NormalizedPosition = target;
    }

    public static UIRect GetViewRect(ScrollView scrollView) => scrollView.Viewport ?? scrollView.UIRect!;

    /// <summary>The upright box around an element, in the space of another one.</summary>
    public static Rect CalculateBounds(UIRect item, UIRect space) => space.Cover(item);

    /// <summary>Unfolds a row or folds it up, and turns its arrow: down to what it shows, or aside.</summary>
    public static void Unfold(bool isUnfolded, UIRect arrow, params ReadOnlySpan<UIRect> content)
    {
        foreach (UIRect part in content)
            part.Object.SetActive(isUnfolded);
        arrow.LocalAngles = arrow.LocalAngles with { Z = isUnfolded ? 0 : 90 };
    }

    private static float Share(float place, float content, float view) =>
        content > view ? Math.Clamp((place - (view / 2)) / (content - view), 0, 1) : 0.5f;
}
