namespace Solvane.Engine;

/// <summary>Moves a value over time. It plays by itself from the next frame's tweens on.</summary>
public class Tween : IOperation
{
    public bool IsActive { get; private set; }

    public bool IsPlaying { get; private set; }

    public float Duration { get; internal init; }

    public bool IsDone => !IsActive;

    public float Progress => IsDone ? 1 : 0;

    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) => new() { Duration = seconds };

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) => new() { Duration = seconds };

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) => new() { Duration = seconds };

    public static Tween To(Func<Colour> get, Action<Colour> set, Colour end, float seconds) => new() { Duration = seconds };

    /// <summary>Ends all tweens of a transform, graphic, material or other target.</summary>
    public static void KillTarget(object target)
    {
    }

    public static void KillTag(string tag)
    {
    }

    public virtual Tween Eased(Ease ease) => this;

    public virtual Tween Delay(float seconds) => this;

    /// <summary>Plays so many times; -1 is for ever. With <paramref name="yoyo"/> every other time goes back.</summary>
    public virtual Tween Loops(int count, bool yoyo = false) => this;

    /// <summary>Starts at the given value at once and ends where the target is now.</summary>
    public virtual Tween From() => this;

    public virtual Tween Tag(string tag) => this;

    /// <summary>Ends with that object, besides its own target.</summary>
    public virtual Tween BindTo(SceneObject o) => this;

    /// <summary>Keeps the finished tween for <see cref="Restart"/>.</summary>
    public virtual Tween Reusable() => this;

    public virtual Tween OnStart(Action action) => this;

    public virtual Tween OnComplete(Action action) => this;

    public virtual Tween OnKill(Action action) => this;

    public void Pause()
    {
    }

    public void Play()
    {
    }

    public void Restart()
    {
    }

    public void Kill()
    {
    }
}
