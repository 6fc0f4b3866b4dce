/*
 * Advance moves the iterator by one step when its current wait is over, and Await stores the wait
 * which that step yields. Routines advances it once at the start and then in the turn that
 * AwaitsFrame or AwaitsEndOfFrame allows. The routine ends when the iterator finishes or throws or
 * Stop is called, and the iterator is then disposed.
 */
namespace Solvane.Engine;

/// <summary>Work spread over frames, started by <see cref="Component.StartRoutine"/>.</summary>
public sealed class Routine : IOperation
{
    private readonly IEnumerator<Wait>? steps;
    private Wait wait;
    private double due;
    /// <summary>
    /// Frame of the latest step, which AwaitsFrame compares with the current one.
    /// </summary>
    private long lastFrame;
    private bool isInside;

    /// <param name="steps">Null for a routine that could not start.</param>
    internal Routine(Component owner, IEnumerator<Wait>? steps)
    {
        Owner = owner;
        this.steps = steps;
        IsRunning = steps != null;
    }

    public bool IsRunning { get; private set; }

    public bool IsDone => !IsRunning;

    public float Progress => IsDone ? 1 : 0;

    internal Component Owner { get; }

    internal bool AwaitsEndOfFrame => IsRunning && wait.Kind == WaitKind.EndOfFrame;

    /// <summary>True when it may go on in this frame's step for routines; one that started in this frame may not.</summary>
    internal bool AwaitsFrame => IsRunning && wait.Kind != WaitKind.EndOfFrame && lastFrame != Clock.Frame;

    /// <summary>Takes the next step if what it waits for has come.</summary>
    internal void Advance()
    {
        // The isInside check turns away a step that, directly or not, advances its own routine.
        if (!IsRunning || isInside)
            return;
        isInside = true;
        try
        {
            if (!HasCome())
                return;
            lastFrame = Clock.Frame;
            if (steps!.MoveNext())
                Await(steps.Current);
            else
                IsRunning = false;
        }
        catch (Exception e)
        {
            IsRunning = false;
            ProgramLog.Error(e, $"{Owner.LogName}, routine {steps}");
        }
        finally
        {
            isInside = false;
            if (!IsRunning)
                Dispose();
        }
    }

    internal void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        // When a step stops its own routine, MoveNext is still running, so disposal is left to the
        // finally block in Advance.
        if (!isInside)
            Dispose();
    }

    private void Await(in Wait next)
    {
        wait = next;
        due = next.Kind switch
        {
            WaitKind.Seconds => Clock.Time + next.Length,
            WaitKind.RealSeconds => Clock.RealTime + next.Length,
            _ => 0,
        };
    }

    /// <summary>
    /// An Until condition is asked anew in each Advance, and one that throws ends the routine, as
    /// this runs inside Advance's try. EndOfFrame counts as come, because the caller picks that
    /// turn.
    /// </summary>
    private bool HasCome() => wait.Kind switch
    {
        WaitKind.Seconds => Clock.Time >= due,
        WaitKind.RealSeconds => Clock.RealTime >= due,
        WaitKind.Until => ((Func<bool>)wait.Source!)(),
        WaitKind.Operation => ((IOperation)wait.Source!).IsDone,
        _ => true,
    };

    private void Dispose()
    {
        try
        {
            steps!.Dispose();
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, $"{Owner.LogName}, end of routine {steps}");
        }
    }
}
