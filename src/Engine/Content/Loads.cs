using System.Collections.Concurrent;
using System.Diagnostics;

namespace Solvane.Engine;

/// <summary>Loads that share the next frames, so that none of them takes long.</summary>
internal static class Loads
{
    private static readonly TimeSpan share = TimeSpan.FromMilliseconds(4);
    private static ConcurrentQueue<Action> waiting = new();
    private static int besides;

    /// <summary>Something is still being loaded, such as a picture that will appear.</summary>
    public static bool AreRunning => besides > 0 || !waiting.IsEmpty;

    /// <summary>Runs the work in one of the next frames.</summary>
    public static void Add(Action work) => waiting.Enqueue(work);

    /// <summary>
    /// Works beside the frames, and hands over what comes of it in one of the next ones. When the program ends meanwhile, nobody gets it.
    /// </summary>
    /// <param name="work">Runs on another thread. What it throws is logged, and gives null.</param>
    /// <param name="done">Runs on the main thread, also after a failure.</param>
    /// <param name="failure">What is wrong then, for the log.</param>
    public static void Beside<T>(Func<T?> work, Action<T?> done, string failure) where T : class
    {
        var asking = waiting;
        Interlocked.Increment(ref besides);
        ThreadPool.QueueUserWorkItem(_ =>
        {
            T? result = null;
            try
            {
                result = work();
            }
            catch (Exception e)
            {
                // Nobody else catches anything here, and the program would end.
                ProgramLog.Error(e, failure);
            }

            asking.Enqueue(() => done(result));
            Interlocked.Decrement(ref besides);
        });
    }

    public static void RunFrame()
    {
        if (waiting.IsEmpty)
            return;
        var start = Stopwatch.GetTimestamp();
        do
        {
            if (!waiting.TryDequeue(out var work))
                return;
            try
            {
                work();
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, "Loading content");
            }
        }
        while (Stopwatch.GetElapsedTime(start) < share);
    }

    public static void Reset() => waiting = new();
}
