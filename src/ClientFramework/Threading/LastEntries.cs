using System.Collections;

namespace Solvane.ClientFramework.Threading;

/// <summary>A queue of limited length, safe from any thread: when full it drops the oldest entry or refuses the new one.</summary>
public sealed class LastEntries<T>(int capacity, bool refuseWhenFull = false) : IReadOnlyCollection<T>
{
    private readonly Lock access = new();
    private readonly Queue<T> entries = new(capacity);

    public int Count
    {
        get
        {
            lock (access)
                return entries.Count;
        }
    }

    public bool Add(T entry)
    {
        lock (access)
        {
            if (entries.Count >= capacity)
            {
                if (refuseWhenFull)
                    return false;
                entries.Dequeue();
            }
            entries.Enqueue(entry);
            return true;
        }
    }

    /// <summary>Takes the oldest entry out.</summary>
    public bool TryTake(out T? entry)
    {
        lock (access)
            return entries.TryDequeue(out entry);
    }

    public void Clear()
    {
        lock (access)
            entries.Clear();
    }

    /// <summary>Walks the entries as they stood at the call, oldest first.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        lock (access)
            return entries.ToList().GetEnumerator();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
