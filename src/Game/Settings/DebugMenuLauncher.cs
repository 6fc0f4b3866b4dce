namespace Solvane.Game.Settings;

/// <summary>
/// The way to the tools of those who work on the game: Ctrl, Shift and D anywhere in the game scene, or a button of the settings' hidden
/// menu. Where people play for real there is neither.
/// </summary>
public sealed class DebugMenuLauncher : Component
{
    private const string Menu = nameof(Developer.DebugMenu);

    public static bool IsOffered => DeploymentSettings.Current.Environment == ServerType.Dev;

    public static void ShowDebugMenu()
    {
        if (IsOffered && UIController.Window(Menu) is { Object.ActiveInHierarchy: false } menu)
            ActivityManager.Show(menu, PanelType.Popup, true);
    }

    protected override void HandleCreated() => Enabled = IsOffered;

    protected override void HandleFrame()
    {
        if (Input.Down(KeyCode.D) && (Input.Held(KeyCode.LeftControl) || Input.Held(KeyCode.RightControl))
            && Input.IsShiftHeld)
            ShowDebugMenu();
    }
}
