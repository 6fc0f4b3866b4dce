namespace Solvane.Engine;

/// <summary>Work spread over frames, started by <see cref="Component.StartRoutine"/>.</summary>
public sealed class Routine : IOperation
{
    internal Routine(IEnumerator<Wait> steps) => Steps = steps;

    public bool IsRunning { get; internal set; }

    public bool IsDone => !IsRunning;

    public float Progress => IsDone ? 1 : 0;

    internal IEnumerator<Wait> Steps { get; }
}
