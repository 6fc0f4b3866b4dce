using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Presents the left mouse button as a touch that has exactly one phase a frame.</summary>
internal sealed class MouseTouch
{
    private readonly Touch[] touch = new Touch[1];

    /// <summary>Presses (true) and releases that wait for a frame of their own.</summary>
    private readonly Queue<bool> changes = new();
    private bool wasHeld;

    /// <summary>Null while nothing is pressed.</summary>
    public TouchPhase? Phase { get; private set; }

    public ReadOnlySpan<Touch> Touches => Phase == null ? [] : touch;

    public void RunFrame(InputFrame frame, bool focused)
    {
        NoteChanges(frame);
        var isTouching = Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Still;
        var last = isTouching ? touch[0].Position : frame.Pointer;
        if (!focused)
        {
            changes.Clear();
            wasHeld = false;
            Phase = isTouching ? TouchPhase.Cancelled : null;
        }
        else if (changes.TryDequeue(out var isDown))
        {
            Phase = isDown ? TouchPhase.Began : TouchPhase.Ended;
        }
        else
        {
            Phase = !isTouching ? null : frame.Pointer == last ? TouchPhase.Still : TouchPhase.Moved;
        }

        if (Phase is { } phase)
            touch[0] = new Touch(0, phase, frame.Pointer, phase == TouchPhase.Began ? default : frame.Pointer - last);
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
            changes.Enqueue(!wasHeld);
            if (isHeld == wasHeld)
                changes.Enqueue(wasHeld);
        }
        else if (isHeld != wasHeld)
        {
            changes.Enqueue(isHeld);
        }

        wasHeld = isHeld;
    }
}
