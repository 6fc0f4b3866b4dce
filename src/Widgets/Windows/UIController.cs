namespace Solvane.Widgets;

/// <summary>
/// Where the windows of the game scene find each other, and what lies around them. Windows are made when they are first asked for.
/// </summary>
public abstract class UIController : Component
{
    [Wired] public MainHUDPanel? mainHudPanel;
    [Wired] public PanelBackgroundBlur? panelBackgroundBlur;

    private readonly Dictionary<Type, Component> parts = [];

    protected UIController() => Windows = new SceneWindows(this);

    public SceneWindows Windows { get; }

    /// <summary>The window of that class in the game scene; null outside it.</summary>
    public static T? Window<T>()
        where T : Component => GetUIController()?.Windows.Get<T>();

    /// <summary>The same by the name of its template.</summary>
    public static WindowPanel? Window(string name) => GetUIController()?.Windows.Get(name)?.Get<WindowPanel>();

    /// <summary>Opens the window of that class over what is open; false outside the game scene.</summary>
    /// <param name="fill">Called before it opens, and again for whoever comes back to it after it was opened for something else.</param>
    /// <param name="type">A window takes the place of the one before, a popup lies over it.</param>
    /// <param name="animate">Lets the scene fade behind the first window.</param>
    public static bool Show<T>(Action<T>? fill = null, PanelType type = PanelType.Window, bool animate = true)
        where T : WindowPanel
    {
        if (Window<T>() is not { } window)
            return false;
        fill?.Invoke(window);
        ActivityManager.Show(window, type, animate);
        if (fill != null)
            window.NoteFill(() => fill(window));
        return true;
    }

    /// <summary>The same in place of all that is open.</summary>
    /// <inheritdoc cref="Show" path="/param"/>
    public static void ShowAlone<T>(Action<T>? fill = null, bool animate = true)
        where T : WindowPanel
    {
        if (Window<T>() is not { } window)
            return;
        fill?.Invoke(window);
        ActivityManager.NewActivity(window, animate);
        if (fill != null)
            window.NoteFill(() => fill(window));
    }

    /// <summary>The same as soon as the player has closed all other windows. One of each class waits.</summary>
    /// <param name="fill">Called before it opens.</param>
    /// <param name="isNeeded">Asked when its turn has come, as much may have changed.</param>
    /// <param name="duplicates">What happens when one waits already.</param>
    /// <param name="type">A popup is not closed by a touch beside it.</param>
    /// <param name="animate">Lets the scene fade behind it.</param>
    public static void ShowWhenFree<T>(
        Action<T>? fill = null,
        Predicate<T>? isNeeded = null,
        ActivityDuplicateBehaviour duplicates = ActivityDuplicateBehaviour.Ignore,
        PanelType type = PanelType.Window,
        bool animate = true)
        where T : WindowPanel =>
        ActivityQueue.ShowActivityQueued(typeof(T), duplicates, () =>
            Window<T>() is { } window && isNeeded?.Invoke(window) != false && Show(fill, type, animate));

    /// <summary>The part of that class that always stands on the screen, such as one of the HUD; null outside the game scene.</summary>
    public static T? Part<T>()
        where T : Component
    {
        if (GetUIController() is not { } ui)
            return null;
        if (ui.parts.GetValueOrDefault(typeof(T)) is T { IsDestroyed: false } known)
            return known;
        T? found = ui.Object.GetInChildren<T>(inactive: true);
        if (found != null)
            ui.parts[typeof(T)] = found;
        return found;
    }

    /// <summary>Null outside the game scene.</summary>
    public static UIController? GetUIController() => (CoreCanvasScene.Current as SolvaneScene)?.uiController;

    /// <summary>The windows are laid out for one size of screen.</summary>
    public static UIResolutionMode GetResolutionMode() => UIResolutionMode.Mobile;

    /// <summary>A scripted tutorial leads the player, so windows hold back.</summary>
    public static bool IsTutorialInProgress() => GetUIController()?.IsLedByTutorial == true;

    /// <summary>Opens the shop at one of its shelves.</summary>
    public abstract void OpenShop(ShopShelf shelf);

    /// <summary>Opens the shop where a purchase stands.</summary>
    public abstract void OpenShop(string? purchaseSubtype);

    /// <summary>Shows what brings more of a currency, over the windows that are open.</summary>
    public abstract void OpenSupplies(CurrencyType currency);

    /// <summary>Shows the accounts that the player can link.</summary>
    public abstract void OpenAccountSettings();

    /// <summary>Plans what the device reminds of, if the player wants it.</summary>
    public abstract void PlanReminder(PushPreferenceType type);

    /// <summary>Explains what the player meets, unless that was done before.</summary>
    public abstract void Explain(ExplainedFeature feature);

    /// <inheritdoc cref="IsTutorialInProgress"/>
    protected abstract bool IsLedByTutorial { get; }
}
