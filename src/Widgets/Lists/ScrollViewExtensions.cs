namespace Solvane.Widgets;

public static class ScrollViewExtensions
{
    /// <summary>Goes to a place of the list as soon as its new rows have their sizes: 1 is the top, 0 the bottom.</summary>
    public static Routine ResetVertical(this ScrollView scrollView, float position) => scrollView.StartRoutine(Reset(scrollView, position));

    /// <summary>
    /// Begins at the top, or where this row stands in the middle if it would be out of sight. As soon as the rows have their sizes;
    /// the first one in sight is whole.
    /// </summary>
    public static Routine BeginAt(this ScrollView scrollView, Component row) => scrollView.StartRoutine(Begin(scrollView, row.UIRect!));

    private static IEnumerator<Wait> Reset(ScrollView scrollView, float position)
    {
        yield return Wait.EndOfFrame;
        scrollView.VerticalNormalizedPosition = position;
    }

    private static IEnumerator<Wait> Begin(ScrollView scrollView, UIRect row)
    {
        yield return Wait.EndOfFrame;
        // A window that has missed something while it was hidden fills its list once more as it opens.
        while (row.Object.IsDestroyed)
        {
            if (row.Object.Heir?.Transform is not UIRect heir)
                yield break;
            row = heir;
        }

        UIRect content = scrollView.Content;
        float view = EngineUIUtils.GetViewRect(scrollView).Rect.Height;
        float hidden = content.Rect.Height - view;
        float first = TopOf(row) + row.Rect.Height <= view ? 0 : TopOf(row) - ((view - row.Rect.Height) / 2);
        if (first > 0 && first < hidden)
            first = row.Parent!.Children.OfType<UIRect>().Select(TopOf).Where(top => top <= first).DefaultIfEmpty().Max();
        scrollView.VerticalNormalizedPosition = hidden > 0 ? 1 - Math.Clamp(first / hidden, 0, 1) : 1;

        float TopOf(UIRect one) => content.Rect.High.Y - EngineUIUtils.CalculateBounds(one, content).High.Y;
    }
}
