/*
 * Collects scripted pointer, button, key, wheel and text input in a pending frame until Sample
 * hands it to the engine's frame and clears it. Calls between two samples thus arrive together.
 */
namespace Solvane.Engine.Platform;

/// <summary>A pointer and keys moved by tests.</summary>
public sealed class HeadlessInput : IInputDevice
{
    private readonly InputFrame next = new();

    public Vector2 Pointer { get; set; }

    public void Press(PointerButton button)
    {
        // Pressed and held are separate, so a press and release before the same Sample still
        // arrive as both events, with the button no longer held.
        next.ButtonPressed[(int)button] = true;
        next.ButtonHeld[(int)button] = true;
        if (button == PointerButton.Left)
            next.PressedAt = Pointer;
    }

    public void Release(PointerButton button)
    {
        next.ButtonReleased[(int)button] = true;
        next.ButtonHeld[(int)button] = false;
        if (button == PointerButton.Left)
            next.ReleasedAt = Pointer;
    }

    public void Press(KeyCode key) => next.Press(key);

    public void Release(KeyCode key) => next.KeysReleased.Add(key);

    public void Turn(Vector2 notches) => next.Wheel += notches;

    public void Type(string text) => next.Text.Append(text);

    public void Sample(InputFrame into)
    {
        into.Pointer = Pointer;
        next.ButtonHeld.CopyTo(into.ButtonHeld, 0);
        next.ButtonPressed.CopyTo(into.ButtonPressed, 0);
        next.ButtonReleased.CopyTo(into.ButtonReleased, 0);
        (into.PressedAt, into.ReleasedAt) = (next.PressedAt, next.ReleasedAt);
        // Wheel, text and keys are added to what the frame already has, while button states
        // replace it.
        into.Wheel += next.Wheel;
        into.AddTyped(next);
        into.KeysReleased.AddRange(next.KeysReleased);
        next.Clear();
    }
}
