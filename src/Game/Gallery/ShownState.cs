namespace Solvane.Game.Gallery;

/// <summary>Holds a control in a state that it otherwise shows only under the pointer, for pictures of it.</summary>
public sealed class ShownState : Component
{
    private readonly PointerEvent pointer = new();

    [Wired] private bool isPressed;

    protected override void HandleStarted()
    {
        var control = Object.Get<Selectable>()!;
        control.OnPointerEnter(pointer);
        if (isPressed)
            control.OnPointerDown(pointer);
    }
}
