namespace Solvane.Engine;

/// <summary>Moves a value over time. It plays by itself from the next frame's tweens on.</summary>
public abstract class Tween : IOperation
{
    // Sums of times miss the end by less than this.
    private protected const double Rounding = 0.00001;

    private readonly List<Action> completed = [];
    private readonly List<Action> killed = [];
    private readonly List<Action> started = [];
    private SceneObject? boundTo;
    private Ease ease;
    private float delay;
    private int loops = 1;
    private int loop;
    private bool isKilled;
    private bool isStarted;
    private double time;
    private double seenAt;

    private protected Tween(float seconds, Ease ease)
    {
        Duration = Math.Max(0, seconds);
        this.ease = ease;
        seenAt = Clock.Time;
        Tweens.Add(this);
    }

    /// <summary>False once it has finished or was killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Seconds of one loop, without the delay.</summary>
    public float Duration { get; private protected set; }

    public bool IsDone => !IsActive;

    public float Progress => IsDone ? 1 : float.IsFinite(Length) && Length > 0 ? (float)Math.Min(1, time / Length) : 0;

    /// <summary>What is moved, for <see cref="KillTarget"/>.</summary>
    internal object? Target { get; set; }

    /// <summary>Whose end is also the tween's.</summary>
    internal ILiving? Life { get; set; }

    /// <summary>A sequence plays it.</summary>
    internal bool IsPart { get; private set; }

    /// <summary>With delay and all loops.</summary>
    internal float Length => loops < 0 ? float.PositiveInfinity : delay + (Duration * loops);

    internal bool IsGone => Life?.IsDestroyed == true || boundTo?.IsDestroyed == true;

    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) =>
        new ValueTween<float>(get, set, end, seconds, float.Lerp);

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        new ValueTween<Vector2>(get, set, end, seconds, Vector2.Lerp);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        new ValueTween<Vector3>(get, set, end, seconds, Vector3.Lerp);

    public static Tween To(Func<Colour> get, Action<Colour> set, Colour end, float seconds) =>
        new ValueTween<Colour>(get, set, end, seconds, Colour.Lerp);

    /// <summary>Ends all tweens of a transform, graphic, material or other target, also those in sequences.</summary>
    public static void KillTarget(object target) => Tweens.Kill(target);

    public virtual Tween Eased(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    public virtual Tween Delay(float seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Plays so many times, each from the start; -1 is for ever.</summary>
    public virtual Tween Loops(int count)
    {
        loops = count < 0 ? -1 : Math.Max(1, count);
        return this;
    }

    /// <summary>Sets the given value at once and moves to where the target was.</summary>
    public virtual Tween From() => throw new InvalidOperationException($"A {GetType().Name} has no value to come from.");

    /// <summary>Ends with that object, besides its own target.</summary>
    public virtual Tween BindTo(SceneObject o)
    {
        boundTo = o;
        return this;
    }

    public virtual Tween OnStart(Action action)
    {
        started.Add(action);
        return this;
    }

    /// <summary>Called when it has finished. Neither this nor OnKill is called when the target was destroyed.</summary>
    public virtual Tween OnComplete(Action action)
    {
        completed.Add(action);
        return this;
    }

    /// <summary>Called when it was killed before it finished.</summary>
    public virtual Tween OnKill(Action action)
    {
        killed.Add(action);
        return this;
    }

    public void Pause() => IsPlaying = false;

    public void Play()
    {
        if (IsPlaying)
            return;
        IsPlaying = true;
        seenAt = Clock.Time;
    }

    /// <summary>Jumps to its end, as if its time had passed. One without end goes on.</summary>
    public void Complete()
    {
        if (loops >= 0)
            Advance(double.PositiveInfinity);
    }

    /// <summary>Stops where it is. It cannot be used again.</summary>
    public void Kill()
    {
        isKilled = true;
        if (!IsActive)
            return;
        IsActive = false;
        End();
        Run(killed);
    }

    /// <summary>Stops without telling anyone, since the target is gone.</summary>
    internal void Drop()
    {
        isKilled = true;
        IsActive = false;
    }

    internal void BecomePart()
    {
        IsPart = true;
        if (loops >= 0)
            return;
        ProgramLog.Warning("A tween without end plays once in a sequence.");
        loops = 1;
    }

    /// <summary>A frame of a tween that plays by itself.</summary>
    internal void RunFrame()
    {
        if (!IsPlaying || IsPart)
            return;
        time += Clock.Time - seenAt;
        seenAt = Clock.Time;
        Advance(time);
    }

    /// <summary>Moves on to a moment counted from the tween's own start.</summary>
    internal void Advance(double to)
    {
        if (IsGone)
            Drop();
        if (!IsActive || to < delay)
            return;
        if (!isStarted)
        {
            isStarted = true;
            Begin();
            Run(started);
        }

        while (IsActive)
        {
            var passed = to - delay - (loop * (double)Duration);
            if (passed < Duration - Rounding)
            {
                Show(Easing.At(ease, (float)(passed / Duration)));
                return;
            }

            Show(1);
            if (!IsActive)
                return;
            loop++;
            if (loops >= 0 && loop >= loops)
            {
                IsActive = false;
                Run(completed);
                return;
            }

            RewindLoop();
            if (Duration <= 0)
                return;
        }
    }

    /// <summary>Back to the start, for another run.</summary>
    internal void Rewind()
    {
        if (isKilled)
            return;
        (time, loop, IsActive) = (0, 0, true);
        if (!isStarted)
            return;
        isStarted = false;
        RewindLoop();
        Show(Easing.At(ease, 0));
    }

    internal virtual void Kill(object target)
    {
        if (ReferenceEquals(Target, target))
            Kill();
    }

    /// <summary>Its turn has come: reads where the value is now, unless it knows from an earlier run.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>Sets the value for a share between 0 and 1 of the way.</summary>
    private protected abstract void Show(float share);

    private protected virtual void RewindLoop()
    {
    }

    /// <summary>Called when the tween was killed.</summary>
    private protected virtual void End()
    {
    }

    private protected void Run(List<Action> actions)
    {
        for (var i = 0; i < actions.Count; i++)
            Run(actions[i]);
    }

    private protected void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, $"Callback of a tween of {Target ?? "a sequence"}");
        }
    }
}
