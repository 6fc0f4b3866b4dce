namespace Solvane.Widgets;

/// <summary>Tells others that the object beside it has got another size.</summary>
public sealed class LayoutChangeEventComponent : Component
{
    public Signal Resized { get; } = new();

    protected override void HandleRectChanged() => Resized.Raise();
}
