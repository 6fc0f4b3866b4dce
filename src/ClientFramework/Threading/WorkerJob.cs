namespace Solvane.ClientFramework.Threading;

/// <summary>
/// One request at a time that is worked on off the main thread and answered on it, in a later frame.
/// A new request replaces the running one, whose answer then has no effect.
/// </summary>
public sealed class WorkerJob<T>
{
    private volatile object? current;

    public bool IsRunning => current != null;

    /// <summary>Without an own handler a failure is logged.</summary>
    public void Run(Func<T> work, Action<T> done, Action<Exception>? failed = null)
    {
        var request = new object();
        current = request;
        failed ??= static failure => FrameworkLogger.Exception(failure);
        WorkerPool.Run(() =>
        {
            try
            {
                T result = work();
                Answer(request, done, () => done(result));
            }
            catch (Exception e)
            {
                Answer(request, failed, () => failed(e));
            }
        });
    }

    /// <summary>Forgets the request; whatever comes of it is ignored.</summary>
    public void Drop() => current = null;

    private void Answer(object request, Delegate handler, Action answer) =>
        MessageQueue.InvokeAction(() =>
        {
            if (current != request)
                return;
            current = null;
            if (!MessageQueue.TargetIsGone(handler))
                answer();
        });
}
