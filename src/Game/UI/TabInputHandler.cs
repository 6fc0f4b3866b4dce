namespace Solvane.Game.UI;

/// <summary>Leads with Tab to the control below, and with Shift and Tab to the one above, where a template names them.</summary>
public sealed class TabInputHandler : Component
{
    protected override void HandleFrame()
    {
        if (!Input.Down(KeyCode.Tab) || Selectable.Current is not { } current)
            return;
        bool isBack = Input.Held(KeyCode.LeftShift) || Input.Held(KeyCode.RightShift);
        (isBack ? current.Above : current.Below)?.Select();
    }
}
