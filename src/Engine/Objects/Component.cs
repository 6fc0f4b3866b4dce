namespace Solvane.Engine;

/// <summary>A piece of behaviour or looks on a scene object.</summary>
public abstract class Component : ILiving
{
    /// <summary>The object whose component is being constructed.</summary>
    [ThreadStatic]
    internal static SceneObject? Constructing;

    protected Component() =>
        Object = Constructing ?? throw new InvalidOperationException($"{GetType().Name} is added with SceneObject.Add, not with new.");

    public SceneObject Object { get; }

    public Transform Transform => Object.Transform;

    /// <summary>The object's rectangle, null in the world.</summary>
    public UIRect? UIRect => Object.Transform as UIRect;

    public bool Enabled { get; set; } = true;

    public bool IsActiveAndEnabled => Enabled && !IsDestroyed && Object.ActiveInHierarchy;

    public bool IsDestroyed { get; internal set; }

    /// <summary>Runs the steps, the first one at once and then one a frame.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => new(steps);

    public void StopRoutine(Routine? routine)
    {
    }

    public void StopRoutines()
    {
    }

    /// <summary>Calls the method of that name, or <paramref name="run"/>, once after a delay.</summary>
    public void Schedule(string call, float delay, Action? run = null)
    {
    }

    /// <summary>Calls the method of that name, or <paramref name="run"/>, again and again.</summary>
    public void Repeat(string call, float first, float every, Action? run = null)
    {
    }

    public bool IsScheduled(string call) => false;

    public void Cancel(string call)
    {
    }

    public void CancelAll()
    {
    }

    public override string ToString() => $"{Object.Name} ({GetType().Name})";

    /// <summary>Subscribes while the component is active and enabled. Declare it in the constructor or in HandleCreated.</summary>
    protected internal void WhileEnabled(Action subscribe, Action unsubscribe)
    {
    }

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

    /// <summary>An animator on this object or above set its values for this frame.</summary>
    protected virtual void HandleAnimated()
    {
    }

    /// <summary>On a camera's object: the camera has drawn.</summary>
    protected virtual void HandleDrawn()
    {
    }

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
}
