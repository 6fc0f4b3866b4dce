namespace Solvane.Widgets;

/// <summary>
/// A place of the HUD. What stands there is shown as soon as the player's city has what makes it useful.
/// <code>&lt;Object id="itemsHUDPanel" add="HudPlace" HudPlace.window="InventoryPanel"></code>
/// </summary>
public sealed class HudPlace : Component
{
    /// <summary>The class of the window behind it; empty for none.</summary>
    [Wired] public string window = "";

    /// <summary>The kind of structure that the player needs, and its level.</summary>
    [Wired] public string structure = "headquarters";
    [Wired] public int level;

    /// <summary>Off at first for what its own class shows when there is something to say.</summary>
    [Wired] private bool isWanted = true;

    /// <summary>Shows the place whatever is behind it, to judge how the HUD is drawn.</summary>
    public bool IsAlwaysShown { get; set; }

    /// <summary>The player has what the window is about.</summary>
    public bool IsUseful =>
        level <= 0 || Player.GetCurrentHome()?.GetStructures().Any(one => one.subtype == structure && one.Level >= level) == true;

    /// <summary>Shows or hides a part of the HUD. One with a place is shown only if it is of use.</summary>
    public static void Show(SceneObject element, bool shown)
    {
        if (element.Get<HudPlace>() is { } place)
        {
            place.isWanted = shown;
            place.Refresh();
        }
        else
        {
            element.SetActive(shown);
        }
    }

    /// <summary>Opens a window, or closes it when it is the one that is looked at.</summary>
    public static void ToggleWindow(string window)
    {
        if (UIController.Window(window) is not { } panel)
            return;
        if (ActivityManager.IsCurrentPanelActive(panel))
            ActivityManager.Close(true);
        else if (panel is not IGuardedWindow guarded || guarded.CheckEntry())
            ActivityManager.NewActivity(panel, true);
    }

    public void Refresh() =>
        Object.SetActive(isWanted && (IsAlwaysShown || IsUseful));

    public void Toggle() => ToggleWindow(window);
}
