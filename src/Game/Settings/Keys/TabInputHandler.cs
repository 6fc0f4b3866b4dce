namespace Solvane.Game.Settings;

/// <summary>Leads with Tab to the control below, and with Shift and Tab to the one above, where a template names them.</summary>
public sealed class TabInputHandler : Component
{
    public static void Go(bool isBack)
    {
        if (Selectable.Current is { } current)
            (isBack ? current.Above : current.Below)?.Select();
    }

    protected override void HandleFrame()
    {
        // Elsewhere the player chooses the keys for this.
        if (!KeybindingsManager.IsListening && Input.Down(KeyCode.Tab))
            Go(isBack: Input.IsShiftHeld);
    }
}
