namespace Solvane.Game.Developer;

/// <summary>F1 clears the view of the HUD, and brings it back.</summary>
public sealed class HideHudController : Component
{
    protected override void HandleFrame()
    {
        if (Input.Up(KeyCode.F1) && UIController.GetUIController()?.mainHudPanel is { } hud)
            hud.Object.SetActive(!hud.Object.ActiveSelf);
    }
}
