namespace Solvane.Widgets;

/// <summary>A list, or what is in it, has been laid out.</summary>
public sealed class ScrollViewLayoutUpdateEventArgs(ScrollView sourceComponent, bool isVertical)
    : UIEventArgs(UIEventType.ScrollViewLayoutUpdate)
{
    public readonly ScrollView sourceComponent = sourceComponent;
    public readonly bool isVertical = isVertical;
}
