namespace Solvane.ClientFramework.Threading;

/// <summary>A value that comes later, and the callbacks that wait for it.</summary>
public sealed class WhenReady<T>
{
    private readonly Lock access = new();
    private readonly List<Action<T>> waiting = [];
    private T value = default!;

    public bool IsReady { get; private set; }

    /// <summary>Calls at once when the value is there, else once when it comes.</summary>
    public void Run(Action<T> callback)
    {
        lock (access)
        {
            if (!IsReady)
            {
                waiting.Add(callback);
                return;
            }
        }
        Call(callback);
    }

    /// <summary>Gives the value to all who wait, in order, and to whoever asks from now on.</summary>
    public void Set(T newValue)
    {
        Action<T>[] due;
        lock (access)
        {
            (value, IsReady) = (newValue, true);
            due = [.. waiting];
            waiting.Clear();
        }
        foreach (Action<T> callback in due)
            Call(callback);
    }

    /// <summary>Takes the value back; callbacks wait for the next one.</summary>
    public void Clear()
    {
        lock (access)
            (value, IsReady) = (default!, false);
    }

    private void Call(Action<T> callback)
    {
        if (!MessageQueue.TargetIsGone(callback))
            Guarded.Run(value, callback, LogPlace.Framework);
    }
}
