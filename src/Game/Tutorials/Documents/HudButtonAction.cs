using Solvane.ClientCore.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Has the player open a window from the HUD.</summary>
public sealed class HudButtonAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private readonly string? window = ((SelectHudButtonSubstepClient)step.clientData).button;

    protected override bool Show()
    {
        if (OpenWindow is not { } open)
            return PointAt(FindButton());
        // Whoever has opened another one comes back to this.
        if (open.GetType().Name == window)
            Complete();
        return true;
    }

    private Button? FindButton()
    {
        var places = new List<HudPlace>();
        UIController.GetUIController()?.mainHudPanel?.Object.GetAll(places);
        return places.Find(place => place.window == window)?.Object.GetInChildren<Button>();
    }
}
