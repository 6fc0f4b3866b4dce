/*
 * Keeps components sorted by creation number and passes them to one delegate in Run. The list may
 * change during a run: Add parks newcomers in joining until the run ends, and Remove corrects the
 * running index. A callback that throws is logged and the run goes on.
 */
namespace Solvane.Engine;

/// <summary>Components that one step of a frame calls, in the order of their creation.</summary>
internal sealed class FrameCalls(Action<Component> call)
{
    private readonly List<Component> members = [];
    private readonly List<Component> joining = [];
    /// <summary>
    /// Index of the component being called, or -1 between runs, which is how Add tells the two
    /// apart.
    /// </summary>
    private int current = -1;

    public int Count => members.Count + joining.Count;

    /// <summary>A component that is added while the step runs is called from the next frame on.</summary>
    public void Add(Component component)
    {
        if (current >= 0)
            joining.Add(component);
        else
            Insert(component);
    }

    public void Remove(Component component)
    {
        if (joining.Remove(component))
            return;
        var index = Find(component);
        if (index >= members.Count || !ReferenceEquals(members[index], component))
            return;
        members.RemoveAt(index);
        // Removing index 1 while 3 runs moves the next component from 4 to 3; current drops to 2
        // and the loop's increment lands on it.
        if (index <= current)
            current--;
    }

    public void Run()
    {
        for (current = 0; current < members.Count; current++)
        {
            var component = members[current];
            try
            {
                call(component);
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, component.LogName);
            }
        }

        current = -1;
        foreach (var component in joining)
            Insert(component);
        joining.Clear();
    }

    public void Clear()
    {
        members.Clear();
        joining.Clear();
    }

    private void Insert(Component component) => members.Insert(Find(component), component);

    /// <summary>
    /// Gives the first index whose number is not lower, by halving: among 2, 5, 9 a 7 gets index 2.
    /// A component newer than the last skips the search.
    /// </summary>
    private int Find(Component component)
    {
        var (low, high) = (0, members.Count);
        if (high > 0 && members[high - 1].Life.Number < component.Life.Number)
            return high;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (members[middle].Life.Number < component.Life.Number)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }
}
