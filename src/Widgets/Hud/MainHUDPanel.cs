namespace Solvane.Widgets;

/// <summary>What windows know of the HUD that they cover.</summary>
public abstract class MainHUDPanel : Component
{
    [Wired] public HudStateManager? hudStateManager;

    /// <summary>Where windows of the HUD stand while they are open.</summary>
    [Wired] public SceneObject? enabledUIGroup;

    /// <summary>Where windows of the HUD wait.</summary>
    [Wired] public SceneObject? disabledUIGroup;

    [Wired] public ToastAreaPanel? toastAreaPanel;

    /// <summary>All toasts are copies of it.</summary>
    [Wired] public ToastCard? toastTemplate;

    /// <summary>Turns while the world map is on its way.</summary>
    [Wired] public UIRect? loadingSwirl;

    /// <summary>Shows the long list of timers, or the short one.</summary>
    public abstract void SetTimerPanelState(bool expanded);

    /// <summary>Puts away whatever the chat gives way to.</summary>
    public abstract void MakeRoomForChat();

    /// <summary>Lets the HUD shrink towards the edges, where it is in the way, or brings it back.</summary>
    public abstract void ShowElements(bool shown);

    /// <summary>The player has chosen whether the HUD shrinks while the world map is dragged.</summary>
    public abstract void ApplyHidingSetting();

    /// <inheritdoc cref="GetCurrencyCounters"/>
    protected abstract IReadOnlyList<SceneObject> CurrencyCounters { get; }

    /// <summary>The counters of all that the player owns. Windows that ask for a price keep them in sight.</summary>
    public static IReadOnlyList<SceneObject> GetCurrencyCounters() => UIController.GetUIController()?.mainHudPanel?.CurrencyCounters ?? [];
}
