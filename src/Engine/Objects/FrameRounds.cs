/*
 * Join and Leave maintain two FrameCalls lists, for frames and late frames, of started components
 * whose class overrides the matching callback. A component enabled before it has started waits in
 * toStart instead, until RunStarts marks it started, joins it to the lists and calls its started
 * callback.
 */
namespace Solvane.Engine;

/// <summary>The components that are started and called in each frame.</summary>
internal static class FrameRounds
{
    /// <summary>
    /// Ends RunStarts when starts keep enabling more; the rest waits in toStart for the next call.
    /// </summary>
    private const int MostRounds = 100;

    private static readonly FrameCalls frames = new(static c =>
    {
        EngineStats.FrameCalls++;
        c.CallFrame();
    });

    private static readonly FrameCalls lateFrames = new(static c =>
    {
        EngineStats.FrameCalls++;
        c.CallLateFrame();
    });

    private static List<Component> toStart = [];

    /// <summary>A component was enabled. Its frame calls begin once it has started.</summary>
    public static void Join(Component component)
    {
        if (component.Life.IsStarted)
        {
            if ((component.Life.Kind.Overrides & Callbacks.Frame) != 0)
                frames.Add(component);
            if ((component.Life.Kind.Overrides & Callbacks.LateFrame) != 0)
                lateFrames.Add(component);
        }
        else if (!component.Life.IsStartDue)
        {
            component.Life.IsStartDue = true;
            toStart.Add(component);
        }
    }

    /// <summary>
    /// Leaves toStart alone, since RunStarts skips whatever is off or destroyed by then.
    /// </summary>
    public static void Leave(Component component)
    {
        if ((component.Life.Kind.Overrides & Callbacks.Frame) != 0)
            frames.Remove(component);
        if ((component.Life.Kind.Overrides & Callbacks.LateFrame) != 0)
            lateFrames.Remove(component);
    }

    /// <summary>Starts what was enabled since the last time, and what that brings with it.</summary>
    public static void RunStarts()
    {
        for (var round = 0; toStart.Count > 0 && round < MostRounds; round++)
        {
            var due = toStart;
            // Components enabled by these starts go to another list, so due does not change while
            // it is walked.
            toStart = ComponentLists.Rent();
            due.Sort(static (a, b) => a.Life.Number.CompareTo(b.Life.Number));
            foreach (var component in due)
            {
                component.Life.IsStartDue = false;
                if (!component.Life.IsOn || component.Life.IsStarted || component.IsDestroyed)
                    continue;
                // Must be set before Join, which would otherwise queue the component again.
                // Joining before the callback lets Leave take out a component that disables itself
                // there.
                component.Life.IsStarted = true;
                Join(component);
                Lifecycle.Guard(component, static c => c.CallStarted());
            }

            ComponentLists.Return(due);
        }
    }

    public static void RunFrames() => frames.Run();

    public static void RunLateFrames() => lateFrames.Run();

    public static void Reset()
    {
        frames.Clear();
        lateFrames.Clear();
        toStart.Clear();
    }
}
