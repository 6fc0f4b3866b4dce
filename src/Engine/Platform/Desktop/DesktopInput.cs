/*
 * Collects input over any number of polls and hands it on in one piece. Poll asks Raylib and adds
 * to the collected frame; Sample merges that into the caller's frame and clears it, so that a
 * press is passed on once. Presses and releases add up between samples, while pointer and held
 * buttons show the latest poll.
 */
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>Pointer, wheel, keys and typed text of the window.</summary>
internal sealed class DesktopInput : IInputDevice
{
    /// <summary>
    /// The order gives the index in the button arrays: 0 left, 1 right, 2 middle.
    /// </summary>
    private static readonly MouseButton[] buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];
    private readonly InputFrame collected = new();

    public void Sample(InputFrame into)
    {
        into.Pointer = collected.Pointer;
        into.Wheel += collected.Wheel;
        for (var i = 0; i < buttons.Length; i++)
        {
            into.ButtonHeld[i] = collected.ButtonHeld[i];
            // Merging with "or" keeps a click that began and ended between two samples.
            into.ButtonPressed[i] |= collected.ButtonPressed[i];
            into.ButtonReleased[i] |= collected.ButtonReleased[i];
        }
        (into.PressedAt, into.ReleasedAt) = (collected.PressedAt, collected.ReleasedAt);
        into.AddTyped(collected);
        into.KeysReleased.AddRange(collected.KeysReleased);
        into.KeysRepeated.AddRange(collected.KeysRepeated);
        collected.Clear();
    }

    /// <summary>Polls the window and adds what happened since the last poll.</summary>
    public void Poll()
    {
        Raylib.PollInputEvents();
        // Needs the fresh key states from the poll, and may replace the table that the last loop
        // goes through.
        DesktopKeys.Follow();
        collected.Pointer = InputEvents.Pointer;
        for (var i = 0; i < buttons.Length; i++)
        {
            collected.ButtonHeld[i] = Raylib.IsMouseButtonDown(buttons[i]);
            collected.ButtonPressed[i] |= Raylib.IsMouseButtonPressed(buttons[i]);
            collected.ButtonReleased[i] |= Raylib.IsMouseButtonReleased(buttons[i]);
        }
        // Comes before the loops, which look in KeysPressed.
        InputEvents.MoveTo(collected);
        // The middle button is reported twice, as button 2 and as key Mouse2.
        foreach (var (button, code) in DesktopKeys.Buttons)
        {
            if (Raylib.IsMouseButtonPressed(button) && !collected.KeysPressed.Contains(code))
                collected.Press(code);
            if (Raylib.IsMouseButtonReleased(button) || (collected.KeysPressed.Contains(code) && !Raylib.IsMouseButtonDown(button)))
                collected.KeysReleased.Add(code);
        }

        foreach (var (key, code) in DesktopKeys.All)
        {
            // The library knows no release of what was pressed and let go since the last poll.
            if (Raylib.IsKeyReleased(key) || (collected.KeysPressed.Contains(code) && !Raylib.IsKeyDown(key)))
                collected.KeysReleased.Add(code);
            if (Raylib.IsKeyPressedRepeat(key))
                collected.KeysRepeated.Add(code);
        }
    }
}
