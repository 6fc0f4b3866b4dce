namespace Solvane.ClientFramework.Threading;

/// <summary>Where work leaves the main thread.</summary>
public static class WorkerPool
{
    /// <summary>Takes the work or refuses it with false; refusing everything makes tests run in one thread.</summary>
    public static Func<Action, bool> Queue { get; set; } = static work =>
        // Nobody else catches anything there, and the program would end.
        ThreadPool.QueueUserWorkItem(static state => Guarded.Run(state, LogPlace.Framework), work, preferLocal: false);

    /// <summary>Runs the work on the pool, or at once when the pool refuses it.</summary>
    public static void Run(Action work)
    {
        if (!Queue(work))
            work();
    }
}
