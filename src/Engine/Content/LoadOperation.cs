namespace Solvane.Engine;

/// <summary>A load that takes some frames.</summary>
public sealed class LoadOperation<T> : IOperation where T : class
{
    public bool IsDone { get; private set; }

    public float Progress { get; internal set; }

    /// <summary>Null until done, and when nothing could be loaded.</summary>
    public T? Result { get; private set; }

    internal void Finish(T? result)
    {
        Result = result;
        Progress = 1;
        IsDone = true;
    }
}
