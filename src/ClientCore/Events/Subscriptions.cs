namespace Solvane.ClientCore.Events;

/// <summary>Lets components hear events for as long as they are shown, or for as long as they live.</summary>
public static class Subscriptions
{
    /// <summary>
    /// Hears an event of the player's hub while the component is active and enabled; without a session it stays silent. Declared once,
    /// in the constructor.
    /// <code>this.Listen(hub => hub.AllianceEvent, OnAlliance);</code>
    /// </summary>
    public static void Listen<T>(this Component component, Func<CorePlayerEvents, EventSlot<T>?> find, EventHandler<T> handler) =>
        component.Listen(() => CorePlayerEvents.Get() is { } hub ? find(hub) : null, handler);

    /// <summary>Hears another event, such as an inventory's, while the component is active and enabled.</summary>
    /// <param name="component">Who listens.</param>
    /// <param name="find">The event, looked up each time the component is shown; null for none.</param>
    /// <param name="handler">What it does.</param>
    public static void Listen<T>(this Component component, Func<EventSlot<T>?> find, EventHandler<T> handler)
    {
        // The event may be another one by the time the component is hidden.
        EventSlot<T>? heard = null;
        EventHandler<T> alone = Alone(handler);
        component.WhileEnabled(
            () => (heard = find())?.Add(alone),
            () =>
            {
                heard?.Remove(alone);
                heard = null;
            });
    }

    /// <summary>
    /// Keeps what a component shows true: refreshes it at the end of a frame in which the event has come, and when the component is shown
    /// again after it has missed one. Declared once, in the constructor.
    /// <code>this.Follow(hub => hub.ResearchEvent, Refresh);</code>
    /// </summary>
    public static void Follow<T>(this Component component, Func<CorePlayerEvents, EventSlot<T>?> find, Action refresh) =>
        component.Follow(() => CorePlayerEvents.Get() is { } hub ? find(hub) : null, refresh);

    /// <summary>The same for another event, such as an inventory's.</summary>
    /// <param name="component">Who shows it.</param>
    /// <param name="find">The event, looked up each time the component is shown; null for none.</param>
    /// <param name="refresh">Looks again.</param>
    /// <param name="counts">Which of them change what is shown; null for all.</param>
    public static void Follow<T>(this Component component, Func<EventSlot<T>?> find, Action refresh, Predicate<T>? counts = null)
    {
        string name = $"{refresh.Method.DeclaringType?.Name}.{refresh.Method.Name}";
        EventSlot<T>? heard = null;
        bool hasMissed = false;
        EventHandler<T> handler = (_, args) =>
        {
            if (counts?.Invoke(args) == false)
                return;
            if (component.IsActiveAndEnabled)
                RefreshSoon();
            else
                hasMissed = true;
        };
        component.WhileEnabled(
            () =>
            {
                if (find() is var current && current != heard)
                {
                    hasMissed = heard != null;
                    heard?.Remove(handler);
                    (heard = current)?.Add(handler);
                }

                if (hasMissed)
                    RefreshSoon();
                hasMissed = false;
            },
            () => { });
        component.WhenDestroyed(() => heard?.Remove(handler));

        // Several events come at once, and one look does for them all.
        void RefreshSoon() => component.Schedule(name, 0, () =>
        {
            if (component.IsActiveAndEnabled)
                refresh();
        });
    }

    /// <summary>Hears an event of the player's hub from now until the component is destroyed, also while it is hidden.</summary>
    public static void ListenAlways<T>(this Component component, Func<CorePlayerEvents, EventSlot<T>?> find, EventHandler<T> handler) =>
        component.ListenAlways(() => CorePlayerEvents.Get() is { } hub ? find(hub) : null, handler);

    /// <inheritdoc cref="ListenAlways{T}(Component, Func{CorePlayerEvents, EventSlot{T}?}, EventHandler{T})"/>
    public static void ListenAlways<T>(this Component component, Func<EventSlot<T>?> find, EventHandler<T> handler)
    {
        if (find() is not { } heard)
            return;
        EventHandler<T> alone = Alone(handler);
        // Constructors run for templates too, and what changes there is in every later copy.
        EventHandler<T> inScene = (sender, args) =>
        {
            if (!component.Object.IsTemplate)
                alone(sender, args);
        };
        heard.Add(inScene);
        component.WhenDestroyed(() => heard.Remove(inScene));
    }

    /// <summary>
    /// Writes texts anew when the player has chosen another language, while the component is shown. For what stays on the screen: windows
    /// close by themselves. Declared once, in the constructor.
    /// <code>this.WhenLanguageChanges(Refresh);</code>
    /// </summary>
    public static void WhenLanguageChanges(this Component component, Action write)
    {
        // An earlier handler may have closed the window that this component is in.
        EventHandler handler = (_, _) =>
        {
            if (component.IsActiveAndEnabled)
                write();
        };
        component.WhileEnabled(
            () => LanguageContext.Instance.ReloadLanguage += handler,
            () => LanguageContext.Instance.ReloadLanguage -= handler);
    }

    /// <summary>
    /// Runs when a new day of the server has begun, while the component is shown. Declared once, in the constructor.
    /// <code>this.WhenDayBegins(Refresh);</code>
    /// </summary>
    public static void WhenDayBegins(this Component component, Action run)
    {
        // Each session has a clock of its own, and tells of midnight a frame later.
        TimerManager? clock = null;
        EventHandler handler = (_, _) =>
        {
            if (component.IsActiveAndEnabled)
                run();
        };
        component.WhileEnabled(
            () => (clock = TimerManager.Instance())?.MidnightEvent += handler,
            () => clock?.MidnightEvent -= handler);
    }

    /// <summary>
    /// The first handler that fails ends an event. Whatever goes wrong in one window must not keep the others from hearing it.
    /// </summary>
    internal static EventHandler<T> Alone<T>(EventHandler<T> handler) => (sender, args) =>
    {
        // Whose handler it is can be seen here alone.
        if (!MessageQueue.TargetIsGone(handler))
            Guarded.Run((handler, sender, args), static one => one.handler(one.sender, one.args), LogPlace.Framework);
    };
}
