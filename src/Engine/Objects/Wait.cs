namespace Solvane.Engine;

/// <summary>What a routine waits for. It holds no state, so one value may be shared by all.</summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, float seconds = 0, object? source = null) => (Kind, Length, Source) = (kind, seconds, source);

    /// <summary>The next frame.</summary>
    public static Wait Frame => default;

    /// <summary>The end of this frame: layout is settled and nothing drawn yet.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }

    internal float Length { get; }

    internal object? Source { get; }

    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Seconds of the wall clock, which long frames do not cut.</summary>
    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    public static Wait Until(Func<bool> test) => new(WaitKind.Until, 0, test);

    public static Wait For(IOperation other) => new(WaitKind.Operation, 0, other);
}

internal enum WaitKind
{
    Frame,
    EndOfFrame,
    Seconds,
    RealSeconds,
    Until,
    Operation,
}
