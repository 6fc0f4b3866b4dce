/*
 * Times one piece of a sub-manager's work: RunStep restarts the clock and calls StartStep, and the
 * subclass calls EndStep once its work is over, which logs the elapsed milliseconds.
 */
using System.Diagnostics;

namespace Solvane.ClientCore.Loading;

/// <summary>A timed piece of a sub-manager's way.</summary>
public abstract class SubManagerStep(CoreAssetBundleSubManager subManager)
{
    protected readonly CoreAssetBundleSubManager subManager = subManager;

    private readonly Stopwatch timer = new();

    public void RunStep()
    {
        timer.Restart();
        StartStep();
    }

    public virtual void Abort()
    {
    }

    protected abstract void StartStep();

    protected void EndStep()
    {
        // A repeated call finds the clock stopped and logs nothing.
        if (!timer.IsRunning)
            return;
        timer.Stop();
        LogUtils.Log($"{GetType().Name} complete [time={timer.ElapsedMilliseconds}ms]");
    }
}
