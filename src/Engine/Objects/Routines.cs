namespace Solvane.Engine;

/// <summary>Runs all routines, in the order of their start.</summary>
internal static class Routines
{
    private static readonly List<Routine> running = [];

    public static int Count => running.Count;

    public static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        if (owner.IsDestroyed || !owner.Object.ActiveInHierarchy)
        {
            ProgramLog.Warning($"{owner.LogName} is not active, so its routine {steps} does not start.");
            return new Routine(owner, null);
        }

        // The routine is listed first, so that its first step may end it by hiding or destroying the object.
        var routine = new Routine(owner, steps);
        running.Add(routine);
        owner.Life.Routines++;
        routine.Advance();
        return routine;
    }

    public static void Stop(Routine? routine) => routine?.Stop();

    public static void StopAll(Component owner)
    {
        if (owner.Life.Routines == 0)
            return;
        for (var i = 0; i < running.Count; i++)
        {
            if (ReferenceEquals(running[i].Owner, owner))
                running[i].Stop();
        }
    }

    /// <summary>One step of each. Those that wait for the end of the frame have their own turn.</summary>
    public static void Run(bool endOfFrame)
    {
        // What starts meanwhile has taken its first step and waits for its next turn.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (endOfFrame ? running[i].AwaitsEndOfFrame : running[i].AwaitsFrame)
                running[i].Advance();
        }

        Forget();
    }

    public static void Reset()
    {
        for (var i = 0; i < running.Count; i++)
            running[i].Stop();
        running.Clear();
    }

    private static void Forget()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].IsRunning)
                running[kept++] = running[i];
            else
                running[i].Owner.Life.Routines--;
        }

        running.RemoveRange(kept, running.Count - kept);
    }
}
