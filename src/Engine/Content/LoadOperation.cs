namespace Solvane.Engine;

/// <summary>A load that takes some frames.</summary>
public sealed class LoadOperation<T> : IOperation where T : class
{
    public bool IsDone { get; private set; }

    public float Progress { get; internal set; }

    /// <summary>Null until done, and when nothing could be loaded.</summary>
    public T? Result { get; private set; }

    /// <summary>Ends with nothing when the load fails, so that nobody waits for ever; the failure goes on to the caller.</summary>
    internal void Finish(Func<T?> load)
    {
        T? result = null;
        try
        {
            result = load();
        }
        finally
        {
            Finish(result);
        }
    }

    internal void Finish(T? result)
    {
        Result = result;
        Progress = 1;
        IsDone = true;
    }
}
