namespace Solvane.Engine;

/// <summary>Something that takes several frames: a routine, a tween, a request, an asynchronous load.</summary>
public interface IOperation
{
    bool IsDone { get; }

    /// <summary>Between 0 and 1.</summary>
    float Progress { get; }
}
