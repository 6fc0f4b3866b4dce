namespace Solvane.ClientCore.UI;

/// <summary>The panels of one activity; the last one is on top.</summary>
public sealed class PanelStack(IActivity activity)
{
    private readonly List<PanelData> entries = [];

    /// <summary>Posted, not called at once.</summary>
    public EventSlot<EventArgs> StackChanged { get; } = new();

    public int Count => entries.Count;

    public bool IsEmpty => entries.Count == 0;

    /// <summary>One of the panels waits for the player's answer, if only under others: nothing else may close it.</summary>
    public bool IsKeptOpen => entries.Exists(static entry => entry.Panel.PreventManualClose);

    public PanelData ElementAt(int index) => entries[index];

    public PanelData? Peek() => entries.Count > 0 ? entries[^1] : null;

    /// <summary>What lies under the top.</summary>
    public PanelData? PeekPrevious() => entries.Count > 1 ? entries[^2] : null;

    public PanelData? GetPanelData(IPanel panel) => entries.FindLast(entry => entry.Panel == panel);

    /// <param name="entry">Becomes the top.</param>
    /// <param name="changed">Whether the change is told.</param>
    public void Push(PanelData entry, bool changed = true)
    {
        entries.Add(entry);
        entry.Panel.OnPanelActivityAdd();
        if (changed)
            TellChange();
    }

    public PanelData? Pop()
    {
        if (entries.Count == 0)
            return null;
        PanelData top = RemoveAt(entries.Count - 1);
        TellChange();
        return top;
    }

    /// <summary>Takes an entry off without telling the change.</summary>
    public PanelData RemoveAt(int index)
    {
        PanelData entry = entries[index];
        entries.RemoveAt(index);
        entry.Panel.OnPanelActivityRemove();
        return entry;
    }

    public void Clear()
    {
        while (entries.Count > 0)
            RemoveAt(entries.Count - 1);
    }

    private void TellChange()
    {
        StackChanged.Post(this, EventArgs.Empty);
        ActivityManager.FireStackChanged(activity);
    }
}
