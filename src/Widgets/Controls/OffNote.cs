namespace Solvane.Widgets;

/// <summary>
/// Why a control is switched off. Whoever touches it all the same reads it on the frame of the window.
/// <code>OffNote.Set(createButton, isLeading ? GetText("rally_in_progress") : null);</code>
/// </summary>
public sealed class OffNote : Component, IPointerDown, IPointerClick
{
    private Selectable control = null!;
    private string? reason;
    private bool wasOff;

    // A click may switch its own control off, until what it has begun is done.
    public void OnPointerDown(PointerEvent e) => wasOff = !control.IsInteractable;

    public void OnPointerClick(PointerEvent e)
    {
        if (reason != null && wasOff)
            FrameNotes.Of(this)?.Show("", reason);
        wasOff = false;
    }

    /// <param name="control">May be switched on and off at any time.</param>
    /// <param name="reason">Null where the window shows it already, or the control can be used.</param>
    public static void Set(Selectable control, string? reason)
    {
        OffNote? note = control.Object.Get<OffNote>();
        if (note == null && reason == null)
            return;
        note ??= control.Object.Add<OffNote>();
        (note.control, note.reason) = (control, reason);
    }

    /// <summary>Switches a control off for a reason, or on without one.</summary>
    public static void Switch(Selectable control, string? obstacle)
    {
        control.Interactable = obstacle == null;
        Set(control, obstacle);
    }
}
