namespace Solvane.Widgets;

/// <summary>A toast that keeps what it has to tell, and tells one thing a turn.</summary>
public abstract class QueuedToastPanel<T> : ToastPanel
{
    private readonly List<T> queue = [];

    public void Enqueue(T entry) => queue.Add(entry);

    public void ClearEntries() => queue.Clear();

    public override void ToastStart()
    {
        if (queue.Count == 0)
            return;
        T entry = queue[0];
        queue.RemoveAt(0);
        SetDetails(entry);
    }

    protected abstract void SetDetails(T entry);
}
