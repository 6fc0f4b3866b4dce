using System.Collections.Concurrent;
using System.Diagnostics;

namespace Solvane.Engine;

/// <summary>Loads that share the next frames, so that none of them takes long.</summary>
internal static class Loads
{
    private static readonly TimeSpan share = TimeSpan.FromMilliseconds(4);
    private static readonly ConcurrentQueue<Action> waiting = new();

    /// <summary>Runs the work in one of the next frames, on the main thread. May be called from any thread.</summary>
    public static void Add(Action work) => waiting.Enqueue(work);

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
                EngineLog.Error(e, "Loading content");
            }
        }
        while (Stopwatch.GetElapsedTime(start) < share);
    }

    public static void Reset() => waiting.Clear();
}
