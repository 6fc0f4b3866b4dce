namespace Solvane.Widgets;

public static class ScrollViewExtensions
{
    /// <summary>Goes to a place of the list as soon as its new rows have their sizes: 1 is the top, 0 the bottom.</summary>
    public static Routine ResetVertical(this ScrollView scrollView, float position) => scrollView.StartRoutine(Reset(scrollView, position));

    private static IEnumerator<Wait> Reset(ScrollView scrollView, float position)
    {
        yield return Wait.EndOfFrame;
        scrollView.VerticalNormalizedPosition = position;
    }
}
