namespace Solvane.Engine;

/// <summary>A piece of behaviour or looks on a scene object.</summary>
public abstract class Component : ILiving
{
    /// <summary>The object whose component is being constructed. Each constructor takes it, so a plain `new` finds none.</summary>
    [ThreadStatic]
    internal static SceneObject? Constructing;

    /// <summary>What the engine remembers of this component's life. A field, since it is changed in place.</summary>
    internal ComponentLife Life;

    private bool isEnabled = true;
    private List<(Action Subscribe, Action Unsubscribe)>? subscriptions;
    private bool isSubscribed;
    private Action? farewell;

    protected Component()
    {
        Object = Constructing ?? throw new InvalidOperationException($"{GetType().Name} is added with SceneObject.Add, not with new.");
        Constructing = null;
        Life.Kind = ComponentKind.Of(GetType());
    }

    public SceneObject Object { get; }

    public Transform Transform => Object.Transform;

    /// <summary>The object's rectangle, null in the world.</summary>
    public UIRect? UIRect => Object.Transform as UIRect;

    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            if (Life.IsCreated && !IsDestroyed && Life.IsOn != ShouldBeOn)
                Lifecycle.Turn(this);
        }
    }

    public bool IsActiveAndEnabled => isEnabled && !IsDestroyed && Object.ActiveInHierarchy;

    public bool IsDestroyed => Life.IsRemoved || Object.IsDestroyed;

    internal bool ShouldBeOn => Life.IsCreated && IsActiveAndEnabled;

    /// <summary>How the log names this component.</summary>
    internal string LogName => $"{Object.Path} ({GetType().Name})";

    /// <summary>Runs the steps, the first one at once and then one a frame.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => Routines.Stop(routine);

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>Calls the method of that name, or <paramref name="run"/>, once after a delay.</summary>
    public void Schedule(string call, float delay, Action? run = null) => NamedCalls.Start(this, call, delay, -1, run);

    /// <summary>Calls the method of that name, or <paramref name="run"/>, again and again.</summary>
    public void Repeat(string call, float first, float every, Action? run = null) =>
        NamedCalls.Start(this, call, first, Math.Max(0, every), run);

    public bool IsScheduled(string call) => NamedCalls.IsWaiting(this, call);

    public void Cancel(string call) => NamedCalls.Cancel(this, call);

    public void CancelAll() => NamedCalls.Drop(this);

    /// <summary>Subscribes while the component is active and enabled. Declare it in the constructor or in HandleCreated.</summary>
    public void WhileEnabled(Action subscribe, Action unsubscribe)
    {
        (subscriptions ??= []).Add((subscribe, unsubscribe));
        if (isSubscribed)
            Try(subscribe);
    }

    /// <summary>Runs once as soon as the component is destroyed, also when it was never shown.</summary>
    public void WhenDestroyed(Action action) => farewell += action;

    public override string ToString() => $"{Object.Name} ({GetType().Name})";

    /// <summary>Once, when the object is first active.</summary>
    protected virtual void HandleCreated()
    {
    }

    /// <summary>Each time the component becomes active and enabled.</summary>
    protected virtual void HandleEnabled()
    {
    }

    /// <summary>Once, before the component's first frame.</summary>
    protected virtual void HandleStarted()
    {
    }

    protected virtual void HandleFrame()
    {
    }

    /// <summary>After the frame calls, named calls, routines and tweens of this frame.</summary>
    protected virtual void HandleLateFrame()
    {
    }

    protected virtual void HandleDisabled()
    {
    }

    protected virtual void HandleDestroyed()
    {
    }

    /// <summary>The size of the object's rectangle changed.</summary>
    protected virtual void HandleRectChanged()
    {
    }

    /// <summary>An animator set values of this object in this frame.</summary>
    protected virtual void HandleAnimated()
    {
    }

    /// <summary>On a camera's object: the camera has drawn.</summary>
    protected virtual void HandleDrawn()
    {
    }

    /// <summary>The computer fell asleep (true) and woke again (false).</summary>
    protected virtual void HandlePaused(bool paused)
    {
    }

    protected virtual void HandleFocus(bool focused)
    {
    }

    protected virtual void HandleQuit()
    {
    }

    internal void CallCreated() => HandleCreated();

    internal void CallEnabled() => HandleEnabled();

    internal void CallStarted() => HandleStarted();

    internal void CallFrame() => HandleFrame();

    internal void CallLateFrame() => HandleLateFrame();

    internal void CallDisabled() => HandleDisabled();

    internal void CallDestroyed() => HandleDestroyed();

    internal void CallRectChanged() => HandleRectChanged();

    internal void CallAnimated() => HandleAnimated();

    internal void CallDrawn() => HandleDrawn();

    internal void CallPaused(bool paused) => HandlePaused(paused);

    internal void CallFocus(bool focused) => HandleFocus(focused);

    internal void CallQuit() => HandleQuit();

    internal void Subscribe()
    {
        if (isSubscribed)
            return;
        isSubscribed = true;
        for (var i = 0; i < subscriptions?.Count; i++)
            Try(subscriptions[i].Subscribe);
    }

    internal void Unsubscribe()
    {
        if (!isSubscribed)
            return;
        isSubscribed = false;
        for (var i = 0; i < subscriptions?.Count; i++)
            Try(subscriptions[i].Unsubscribe);
    }

    internal void SayFarewell()
    {
        if (farewell == null)
            return;
        Try(farewell);
        farewell = null;
    }

    private void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, LogName);
        }
    }
}
