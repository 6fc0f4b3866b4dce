using Solvane.ClientCore.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Has the player press a button of the open window.</summary>
public sealed class WindowButtonAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private readonly string? button = ((PressWindowButtonSubstepClient)step.clientData).button;

    protected override bool Show() => PointAt(FindInWindow(button)?.Get<Button>(), Complete);
}
