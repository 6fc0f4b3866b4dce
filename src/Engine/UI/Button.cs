/*
 * Sends a left click, while the button is interactable, through HandleSubmitted, which calls
 * RaiseUsed before it raises Clicked.
 */
namespace Solvane.Engine;

public class Button : Selectable, IPointerClick
{
    [Wired("onClick")] public Signal Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsInteractable)
            HandleSubmitted();
    }

    protected override void HandleSubmitted()
    {
        RaiseUsed();
        Clicked.Raise();
    }
}
