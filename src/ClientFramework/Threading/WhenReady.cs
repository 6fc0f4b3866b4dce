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
        T now;
        lock (access)
        {
            if (!IsReady)
            {
                waiting.Add(callback);
                return;
            }
            now = value;
        }
        Call(callback, now);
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
            Call(callback, newValue);
    }

    /// <summary>Takes the value back; callbacks wait for the next one.</summary>
    public void Clear()
    {
        lock (access)
            (value, IsReady) = (default!, false);
    }

    /// <summary>The value comes along, since a callback may take it back while others still wait for their turn.</summary>
    private static void Call(Action<T> callback, T given)
    {
        if (!MessageQueue.TargetIsGone(callback))
            Guarded.Run(given, callback, LogPlace.Framework);
    }
}
