namespace Solvane.Engine;

/// <summary>Tweens, pauses and calls on one line of time.</summary>
public sealed class Sequence : Tween
{
    public Sequence Append(Tween tween) => this;

    /// <summary>Starts with the part appended last.</summary>
    public Sequence Join(Tween tween) => this;

    public Sequence Insert(float at, Tween tween) => this;

    public Sequence Prepend(Tween tween) => this;

    public Sequence Interval(float seconds) => this;

    public Sequence PrependInterval(float seconds) => this;

    public Sequence Call(Action action) => this;

    public Sequence CallAt(float at, Action action) => this;

    public override Sequence Eased(Ease ease) => this;

    public override Sequence Delay(float seconds) => this;

    public override Sequence Loops(int count, bool yoyo = false) => this;

    public override Sequence From() => this;

    public override Sequence Tag(string tag) => this;

    public override Sequence BindTo(SceneObject o) => this;

    public override Sequence Reusable() => this;

    public override Sequence OnStart(Action action) => this;

    public override Sequence OnComplete(Action action) => this;

    public override Sequence OnKill(Action action) => this;
}
