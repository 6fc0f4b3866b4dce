namespace Solvane.Widgets;

/// <summary>A scroll view that tells everybody when it has been laid out, or when its content has got another size.</summary>
public sealed class EventScrollView : ScrollView
{
    public override void SetLayout(Axis axis)
    {
        base.SetLayout(axis);
        Tell(this, axis);
    }

    protected override void HandleCreated() => Follow(this);

    internal static void Tell(ScrollView view, Axis axis) =>
        CorePlayerEvents.FireUIEvent(new ScrollViewLayoutUpdateEventArgs(view, axis == Axis.Vertical));

    internal static void Follow(ScrollView view)
    {
        if (view.Content?.Object is not { } content)
            return;
        Vector2 size = view.Content.Rect.Size;
        LayoutChangeEventComponent.Follow(content, () =>
        {
            Vector2 before = size;
            size = view.Content.Rect.Size;
            if (size.X != before.X)
                Tell(view, Axis.Horizontal);
            if (size.Y != before.Y)
                Tell(view, Axis.Vertical);
        });
    }
}
