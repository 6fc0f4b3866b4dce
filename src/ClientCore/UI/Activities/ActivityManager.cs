namespace Solvane.ClientCore.UI;

/// <summary>The window stack: every window and popup opens and closes here. One activity is current at a time.</summary>
public sealed class ActivityManager
{
    private static ActivityManager instance = new();

    /// <summary>How often a click has asked the server for the way to somewhere.</summary>
    private static int wishes;

    private IActivity? activity;

    private ActivityManager()
    {
    }

    /// <summary>A window opened where none was open. Raised at once, as all events of the stack.</summary>
    public EventSlot<IActivity> FirstActivityStarted { get; } = new();

    /// <summary>The last window closed.</summary>
    public EventSlot<IActivity> LastActivityEnded { get; } = new();

    public EventSlot<IActivity> ActivityStackChanged { get; } = new();

    public EventSlot<ActivityChange> ActivityChanged { get; } = new();

    private static (IPanel? Window, HudState? View) Here => (GetCurrentPanel(), CoreHudStateManager.Instance?.GetState());

    /// <summary>Opens and closes the panels. Until the game has set its own, nothing appears.</summary>
    public IActivityPresenter ActivityPresenter { get; set; } = new SinkHoleActivityPresenter();

    /// <summary>Showing what is on top already does nothing.</summary>
    public bool PreventDuplicateWindows { get; set; }

    /// <summary>A window takes the place of another one at once.</summary>
    public bool PreventWindowToWindowAnimation { get; set; }

    /// <summary>Popups that a new window covers do not come back.</summary>
    public bool ClearPopupsOnBack { get; set; }

    /// <summary>Going back to a popup shows the window under it, too.</summary>
    public bool BackRestoresWindows { get; set; }

    /// <summary>Dropping an activity tells its panels.</summary>
    public bool ClearRemovesPanels { get; set; }

    public static ActivityManager GetActivityManager() => instance;

    /// <summary>Starts anew, without listeners, presenter and options.</summary>
    public static void Reset() => instance = new ActivityManager();

    /// <summary>Opens a panel as the first of a new activity. What was open closes.</summary>
    public static IActivity NewActivity(IPanel panel, bool doAnimation) => NewActivity(panel, PanelType.Window, doAnimation);

    /// <inheritdoc cref="NewActivity(IPanel, bool)"/>
    public static IActivity NewActivity(IPanel panel, PanelType panelType, bool doAnimation) =>
        instance is { PreventDuplicateWindows: true, activity: { } current } && current.Count() == 1 && current.GetCurrentPanel() == panel
            ? current
            : instance.SetActivity(new Activity(doAnimation, new PanelData(panel, panelType)));

    /// <summary>Opens the last panel; going back leads to those before it.</summary>
    public static IActivity NewActivity(IPanel[] panels, bool doAnimation) =>
        instance.SetActivity(new Activity(doAnimation, panels.Select(panel => new PanelData(panel))));

    /// <summary>Opens a window over what is open.</summary>
    public static void Show(IPanel? panel, bool doAnimation) => Show(panel, PanelType.Window, doAnimation);

    /// <summary>Opens a panel over what is open.</summary>
    public static void Show(IPanel? panel, PanelType panelType, bool doAnimation)
    {
        if (instance.activity == null && panel != null)
            NewActivity(panel, panelType, doAnimation);
        else
            (instance.activity ?? new Activity(false)).Show(panel, panelType, true, doAnimation);
    }

    /// <summary>Opens a window over what is open. If it is among that already, goes back to it.</summary>
    public static void ShowOnce(IPanel panel, bool doAnimation)
    {
        bool isOpen = instance.activity?.GetPanelData(panel) != null;
        if (!isOpen)
            Show(panel, doAnimation);
        while (isOpen && !IsCurrentPanelActive(panel))
            isOpen = Back(false);
    }

    /// <summary>Closes the top panel; false when nothing was open.</summary>
    public static bool Back(bool doAnimation = true) => instance.activity?.Back(doAnimation) == true;

    /// <summary>Goes back to the first window. A message that has come over the others stays until the player has read it.</summary>
    public static void Home() => instance.activity?.Home();

    /// <summary>Closes everything.</summary>
    public static void Close(bool doAnimation) => instance.activity?.Close(doAnimation);

    /// <summary>
    /// Closes all windows, since an answer has completed what they were for. A message that has come over them meanwhile stays until the
    /// player has read it.
    /// </summary>
    public static void CloseWindows(bool doAnimation) => (instance.activity as Activity)?.CloseWindows(doAnimation);

    /// <inheritdoc cref="Activity.RemovePanelsOfType"/>
    public static bool Remove(Type type, bool includeContentPanels) =>
        (instance.activity as Activity)?.RemovePanelsOfType(type, includeContentPanels) == true;

    public static bool HasActivity() => instance.activity?.Count() > 0;

    /// <summary>The top window; null when none is open.</summary>
    public static IPanel? GetCurrentPanel() => instance.activity?.GetCurrentPanel();

    /// <summary>
    /// For what a click leads to once an answer has come, such as another window. Players who have turned to another window or view by then
    /// stay there. Of several such clicks the last one counts.
    /// </summary>
    /// <example><code>this.Await(known.Player, ActivityManager.WhileHere&lt;Player?&gt;(Visit));</code></example>
    /// <param name="next">Leads on.</param>
    /// <param name="elsewhere">Called instead, for whoever still waits.</param>
    public static Action<T> WhileHere<T>(Action<T> next, Action? elsewhere = null)
    {
        (IPanel?, HudState?) asked = Here;
        int wish = ++wishes;
        return answer =>
        {
            if (wish == wishes && Here == asked)
                next(answer);
            else
                elsewhere?.Invoke();
        };
    }

    /// <inheritdoc cref="WhileHere{T}"/>
    public static Action WhileHere(Action next, Action? elsewhere = null)
    {
        Action<bool> lead = WhileHere<bool>(_ => next(), elsewhere);
        return () => lead(true);
    }

    /// <inheritdoc cref="PanelStack.IsKeptOpen"/>
    public static bool IsKeptOpen() => instance.activity?.GetStack().IsKeptOpen == true;

    public static bool IsCurrentPanelActive(IPanel panel) => instance.activity?.GetCurrentPanel() == panel;

    public static void FireStackChanged(IActivity changed) => instance.Tell(instance.ActivityStackChanged, changed);

    public IActivity? GetActivity() => activity;

    /// <summary>Forgets the current activity and leaves its panels as they are.</summary>
    public void ClearActivity()
    {
        if (activity is not { } dropped)
            return;
        dropped.ActivityEnded -= OnActivityEnded;
        activity = null;
        if (ClearRemovesPanels)
            (dropped as Activity)?.Clear();
    }

    /// <summary>Drops who listens to the coming and going of activities. Who follows the stack stays.</summary>
    public void ClearListeners()
    {
        FirstActivityStarted.Clear();
        LastActivityEnded.Clear();
        ActivityChanged.Clear();
    }

    private IActivity SetActivity(IActivity next)
    {
        IActivity? previous = activity;
        activity = next;
        Leave(previous);
        next.Init();
        next.ActivityEnded += OnActivityEnded;
        if (previous == null)
            Tell(FirstActivityStarted, next);
        Tell(ActivityStackChanged, next);
        Tell(ActivityChanged, new ActivityChange(next, previous));
        return next;
    }

    private void OnActivityEnded()
    {
        if (activity is not { } ended)
            return;
        activity = null;
        Leave(ended);
        Tell(LastActivityEnded, ended);
        Tell(ActivityChanged, new ActivityChange(null, ended));
    }

    private void Leave(IActivity? previous)
    {
        previous?.ActivityEnded -= OnActivityEnded;
        previous?.Close(false);
    }

    // The stack has changed already, so whoever fails to follow must not stop it half way.
    private void Tell<T>(EventSlot<T> slot, T news) => Guarded.Run(() => slot.RaiseNow(this, news));
}

/// <summary>Another activity is current; null stands for none.</summary>
public sealed record ActivityChange(IActivity? Current, IActivity? Previous);
