namespace Solvane.Game.Alliances;

/// <summary>The tabs between the allies who need help and what the player has asked for themselves.</summary>
public sealed class AssistPanel : Component
{
    private static readonly string[] windows = [nameof(AllianceAssistsPanel), nameof(AllianceMyAssistsRequestPanel)];

    [Wired] private TabSet tabs = null!;

    protected override void HandleEnabled() =>
        tabs.Select(Math.Max(0, Array.IndexOf(windows, Object.GetInParents<AssistsWindow>()?.GetType().Name)));

    private void OnTab(int tab)
    {
        if (UIController.Window(windows[tab]) is { } window)
            ActivityManager.NewActivity(window, false);
    }
}
