/*
 * Keeps its parts sorted by start and lets Duration grow to the latest end. Show turns the share
 * into a time and moves now there from one start or end to the next, while Play advances the
 * tweens or runs the calls that are due. IsPast keeps a finished part from playing again until
 * RewindLoop clears it for another loop.
 */
namespace Solvane.Engine;

/// <summary>Tweens, pauses and calls on one line of time.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = [];
    /// <summary>
    /// Where Join places its tween. Tweens and intervals move it, calls do not.
    /// </summary>
    private float lastStart;
    private double now;

    public Sequence() : base(0, Ease.Linear)
    {
    }

    public Sequence Append(Tween tween) => Add(new Part(Duration, tween, null));

    /// <summary>Starts with the part appended last.</summary>
    public Sequence Join(Tween tween) => Add(new Part(lastStart, tween, null));

    public Sequence Insert(float at, Tween tween) => Add(new Part(at, tween, null));

    public Sequence Interval(float seconds)
    {
        // After a 2 second tween and an interval of 1, Join starts at 2, with the pause, and
        // Append at 3.
        lastStart = Duration;
        Duration += Math.Max(0, seconds);
        return this;
    }

    public Sequence Call(Action action) => CallAt(Duration, action);

    public Sequence CallAt(float at, Action action) => Add(new Part(at, null, action));

    public override Sequence Delay(float seconds) => (Sequence)base.Delay(seconds);

    public override Sequence Loops(int count) => (Sequence)base.Loops(count);

    public override Sequence BindTo(SceneObject o) => (Sequence)base.BindTo(o);

    public override Sequence OnStart(Action action) => (Sequence)base.OnStart(action);

    public override Sequence OnComplete(Action action) => (Sequence)base.OnComplete(action);

    public override Sequence OnKill(Action action) => (Sequence)base.OnKill(action);

    /// <summary>
    /// Passes the target on, so that a tween inside can be reached by its own target.
    /// </summary>
    internal override void Kill(object target)
    {
        base.Kill(target);
        for (var i = 0; i < parts.Count; i++)
            parts[i].Tween?.Kill(target);
    }

    private protected override void Show(float share)
    {
        // Goes from one start or end to the next, so that long frames keep the order of everything.
        var to = share >= 1 ? Duration : share * Duration;
        // Runs at least once, so that parts at 0 play even when no time has passed. From 0.5 to
        // 1.5, a tween ending at 1 finishes before a call at 1 runs. An action may end the
        // sequence, hence the checks of IsActive.
        do
        {
            now = NextEvent(to);
            for (var i = 0; i < parts.Count && IsActive && parts[i].Start <= now; i++)
                Play(parts[i]);
        }
        while (now < to && IsActive);
    }

    private protected override void RewindLoop()
    {
        now = 0;
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            parts[i].IsPast = false;
            parts[i].Tween?.Rewind();
        }
    }

    private protected override void End()
    {
        for (var i = 0; i < parts.Count; i++)
            parts[i].Tween?.Kill();
    }

    private Sequence Add(Part part)
    {
        part.Tween?.BecomePart();
        part.Start = Math.Max(0, part.Start);
        if (part.Tween != null)
            lastStart = part.Start;
        // Comes after the start is held to 0 or more, since End is counted from it.
        Duration = Math.Max(Duration, part.End);

        // By their start; equal ones as they were added.
        var place = parts.FindIndex(p => p.Start > part.Start);
        parts.Insert(place < 0 ? parts.Count : place, part);
        return this;
    }

    private void Play(Part part)
    {
        if (part.IsPast)
            return;
        if (part.Tween == null)
        {
            // Marked before the action runs, so that the mark stands whatever the action does.
            part.IsPast = true;
            Run(part.Call!);
            return;
        }

        // At its end a tween gets endless time, so that rounding cannot leave it just short of
        // finishing.
        part.Tween.Advance(now >= part.End - Rounding ? double.PositiveInfinity : now - part.Start);
        part.IsPast = part.Tween.IsDone;
    }

    /// <summary>
    /// Gives the nearest start or end strictly after now, or the limit if none comes sooner. Being
    /// strictly later is what keeps Show moving forward.
    /// </summary>
    private double NextEvent(double limit)
    {
        var next = limit;
        foreach (var part in parts)
        {
            if (part.IsPast)
                continue;
            if (part.Start > now && part.Start < next)
                next = part.Start;
            if (part.End > now && part.End < next)
                next = part.End;
        }

        return next;
    }

    private sealed class Part(float start, Tween? tween, Action? call)
    {
        public float Start { get; set; } = start;

        public float End => Start + (Tween?.Length ?? 0);

        public Tween? Tween { get; } = tween;

        public Action? Call { get; } = call;

        public bool IsPast { get; set; }
    }
}
