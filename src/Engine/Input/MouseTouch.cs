using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Presents the left mouse button as a touch that has exactly one phase a frame.</summary>
internal sealed class MouseTouch
{
    private readonly Touch[] touch = new Touch[1];

    /// <summary>Presses (true) and releases that wait for a frame of their own.</summary>
    private readonly Queue<(bool IsDown, Vector2 Place)> changes = new();
    private bool wasHeld;

    /// <summary>Null while nothing is pressed.</summary>
    public TouchPhase? Phase { get; private set; }

    /// <summary>In a frame with a press or a release it is where that happened, even if the pointer has gone on.</summary>
    public Vector2 Pointer { get; private set; }

    public ReadOnlySpan<Touch> Touches => Phase == null ? [] : touch;

    public void RunFrame(InputFrame frame, bool focused)
    {
        NoteChanges(frame);
        var isTouching = Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Still;
        Pointer = frame.Pointer;
        if (!focused)
        {
            changes.Clear();
            wasHeld = false;
            Phase = isTouching ? TouchPhase.Cancelled : null;
        }
        else if (changes.TryDequeue(out var change))
        {
            (Phase, Pointer) = (change.IsDown ? TouchPhase.Began : TouchPhase.Ended, change.Place);
        }
        else
        {
            Phase = !isTouching ? null : Pointer == touch[0].Position ? TouchPhase.Still : TouchPhase.Moved;
        }

        if (Phase is { } phase)
            touch[0] = new Touch(0, phase, Pointer, phase == TouchPhase.Began ? default : Pointer - touch[0].Position);
    }

    public void Reset()
    {
        changes.Clear();
        (wasHeld, Phase) = (false, null);
    }

    private void NoteChanges(InputFrame frame)
    {
        const int left = (int)PointerButton.Left;
        var isHeld = frame.ButtonHeld[left];
        if (wasHeld ? frame.ButtonReleased[left] : frame.ButtonPressed[left])
        {
            Note(!wasHeld);
            if (isHeld == wasHeld)
                Note(wasHeld);
        }
        else if (isHeld != wasHeld)
        {
            Note(isHeld);
        }

        wasHeld = isHeld;

        void Note(bool isDown) => changes.Enqueue((isDown, (isDown ? frame.PressedAt : frame.ReleasedAt) ?? frame.Pointer));
    }
}
