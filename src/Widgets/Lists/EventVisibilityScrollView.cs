namespace Solvane.Widgets;

/// <summary>The same as <see cref="EventScrollView"/> for a list that knows which of its rows are in sight.</summary>
public sealed class EventVisibilityScrollView : VisibilityScrollView
{
    public override void SetLayout(Axis axis)
    {
        base.SetLayout(axis);
        EventScrollView.Tell(this, axis);
    }

    protected override void HandleCreated()
    {
        base.HandleCreated();
        EventScrollView.Follow(this);
    }
}
