namespace Solvane.Widgets;

/// <summary>Tells when a control begins to be held, and when it is let go of.</summary>
public sealed class HoldSwitch : Component, IPointerDown, IPointerUp
{
    private bool isHeld;

    [Wired("onHeld")] public Signal<bool> Held { get; } = new();

    public void OnPointerDown(PointerEvent e) => Tell(e.Button == PointerButton.Left || isHeld);

    public void OnPointerUp(PointerEvent e) => Tell(e.Button != PointerButton.Left && isHeld);

    protected override void HandleDisabled() => Tell(false);

    private void Tell(bool held)
    {
        if (isHeld == held)
            return;
        isHeld = held;
        Held.Raise(held);
    }
}
