using System.Collections;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Which keys are held, and which went down or up in this frame.</summary>
internal sealed class Keyboard
{
    private const int MostKeys = 512;
    private readonly BitArray held = new(MostKeys);
    private readonly List<KeyCode> down = [];
    private readonly List<KeyCode> up = [];

    /// <summary>
    /// A key that was tapped between two frames counts as held for one, and so does one that was let go: what went down together with it
    /// came first.
    /// </summary>
    public bool IsHeld(KeyCode key) => held[(int)key] || down.Contains(key) || up.Contains(key);

    public bool WentDown(KeyCode key) => down.Contains(key);

    public bool WentUp(KeyCode key) => up.Contains(key);

    public void RunFrame(InputFrame frame, bool focused)
    {
        down.Clear();
        up.Clear();
        if (!focused)
        {
            // The release happens elsewhere and is never told.
            held.SetAll(false);
            return;
        }

        down.AddRange(frame.KeysPressed);
        up.AddRange(frame.KeysReleased);
        foreach (var key in down)
            held[(int)key] = true;
        foreach (var key in up)
            held[(int)key] = false;
    }

    public void Reset()
    {
        down.Clear();
        up.Clear();
        held.SetAll(false);
    }
}
