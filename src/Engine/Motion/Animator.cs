namespace Solvane.Engine;

/// <summary>Plays the clips of an animation file, one state at a time.</summary>
public sealed class Animator : Component
{
    /// <summary>States may lead on at once; more than this in one frame is a circle.</summary>
    private const int MostChanges = 16;

    private static readonly FrameCalls all = new(static c => ((Animator)c).RunFrame());

    private readonly HashSet<string> triggers = [];
    private readonly Dictionary<string, int> numbers = [];
    private readonly Dictionary<FileClip, BoundClip> clips = [];
    private readonly List<StateBehaviour> behaviours = [];
    private readonly HashSet<string> warnings = [];
    private AnimationFile? file;
    private FileState? state;
    private double time;
    private double seenAt;

    [Wired("file")]
    public AnimationFile? Animation
    {
        get => file;
        set
        {
            if (file == value)
                return;
            file = value;
            Forget();
        }
    }

    /// <summary>Before the first frame, the state it will start in.</summary>
    public AnimationState Current => (state ?? file?.States.FirstOrDefault()) is { } shown
        ? new AnimationState(shown.Name, shown.Tag, shown.Clip?.Length ?? 0)
        : new AnimationState("", "", 0);

    /// <summary>Stays set until a change of state uses it.</summary>
    public void SetTrigger(string name)
    {
        if (IsKnown(name, static c => c.Trigger))
            triggers.Add(name);
    }

    public void Set(string name, int value)
    {
        if (IsKnown(name, static c => c.Number))
            numbers[name] = value;
    }

    public void Set(string name, bool value)
    {
        if (IsKnown(name, static c => c.Flag))
            numbers[name] = value ? 1 : 0;
    }

    /// <summary>Plays the current state's clip again from a moment.</summary>
    public void Restart(float at = 0) => (time, seenAt) = (at, Clock.Time);

    /// <summary>Looks up now what all its clips move, so that no later change of state costs anything.</summary>
    public void Prepare()
    {
        triggers.EnsureCapacity(1);
        foreach (var one in file?.States ?? [])
        {
            if (one.Clip != null)
                Bind(one.Clip);
        }
    }

    public float ClipLength(string clip)
    {
        if (file?.Clips.TryGetValue(clip, out var found) == true)
            return found.Length;
        Warn($"There is no clip '{clip}'");
        return 0;
    }

    /// <summary>The behaviour of that class that one of the states has.</summary>
    public T? Behaviour<T>() where T : class
    {
        MakeBehaviours();
        foreach (var behaviour in behaviours)
        {
            if (behaviour is T match)
                return match;
        }

        return null;
    }

    internal static void RunAll() => all.Run();

    internal static void Reset() => all.Clear();

    /// <summary>Tells what of the file does not fit the objects here.</summary>
    internal void Check(ContentErrors errors)
    {
        foreach (var clip in file?.Clips.Values ?? Enumerable.Empty<FileClip>())
            _ = new BoundClip(clip, Object, errors);
    }

    protected override void HandleEnabled()
    {
        seenAt = Clock.Time;
        all.Add(this);
        if (state == null && file?.States.Count > 0)
        {
            Enter(file.States[0], 0);
            Show();
        }
    }

    protected override void HandleDisabled()
    {
        all.Remove(this);
        if (!Object.ActiveInHierarchy)
            Forget();
    }

    private void RunFrame()
    {
        if (state == null || IsDestroyed)
            return;
        var before = time;
        time += Clock.Time - seenAt;
        seenAt = Clock.Time;
        CallEvents(before, time);
        for (var i = 0; i < MostChanges && state != null && FindChange() is { } change; i++)
        {
            // The last pose of a clip that has played out is meant to be seen.
            if (change.AtEnd)
                Show();
            Enter(change.To, change.AtEnd ? time - (state.Clip?.Length ?? 0) : 0);
        }

        Show();
    }

    private FileChange? FindChange()
    {
        foreach (var change in file!.Changes)
        {
            // Flags and numbers stay as they are, so they must not lead into the state again and again.
            var isCircle = change.Trigger == null && !change.AtEnd && change.To == state;
            if (isCircle || !IsDue(change))
                continue;
            if (change.Trigger != null)
                triggers.Remove(change.Trigger);
            return change;
        }

        return null;
    }

    private bool IsDue(FileChange change) =>
        (change.From == null || change.From == state!.Name)
        && (!change.AtEnd || time >= (state!.Clip?.Length ?? 0))
        && (change.Flag == null || (numbers.GetValueOrDefault(change.Flag) == 0) == change.IsFlagOff)
        && (change.Number == null || numbers.GetValueOrDefault(change.Number) == change.Value)
        && (change.Trigger == null || triggers.Contains(change.Trigger));

    private void Enter(FileState next, double at)
    {
        (state, time) = (next, at);
        if (next.Behaviour != null)
        {
            MakeBehaviours();
            foreach (var behaviour in behaviours)
            {
                if (behaviour.GetType() == next.Behaviour)
                    behaviour.CallEntered(this);
            }
        }

        CallEvents(-1, time);
    }

    private void CallEvents(double after, double upTo)
    {
        if (state?.Clip is { Events.Count: > 0 } clip)
            Bind(clip).CallEvents(after, upTo);
    }

    private void Show()
    {
        if (state?.Clip is { } clip && !IsDestroyed)
            Bind(clip).Show(time);
    }

    private BoundClip Bind(FileClip clip)
    {
        if (clips.TryGetValue(clip, out var bound))
            return bound;
        var errors = new ContentErrors();
        clips[clip] = bound = new BoundClip(clip, Object, errors);
        errors.Log();
        return bound;
    }

    private void MakeBehaviours()
    {
        if (behaviours.Count > 0 || file == null)
            return;
        foreach (var type in file.States.Select(s => s.Behaviour).OfType<Type>().Distinct())
            behaviours.Add((StateBehaviour)Activator.CreateInstance(type, true)!);
    }

    private void Forget()
    {
        (state, time) = (null, 0);
        triggers.Clear();
        numbers.Clear();
    }

    private bool IsKnown(string name, Func<FileChange, string?> read)
    {
        if (file == null)
            return false;
        foreach (var change in file.Changes)
        {
            if (read(change) == name)
                return true;
        }

        Warn($"Nothing waits for '{name}'");
        return false;
    }

    private void Warn(string text)
    {
        if (warnings.Add(text))
            ProgramLog.Warning($"{LogName}, animation {file?.Name}: {text}.");
    }
}
