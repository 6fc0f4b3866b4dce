/*
 * Runs the sign-in services in list order, each starting after the one before has completed.
 * RunNext takes the first from the list and listens to it; OnComplete lets go of it and calls
 * RunNext again, until the list is empty and the step completes. One abort fails the whole step.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>Starts the sign-in services, one after the other.</summary>
public sealed class SDKInitProcess : AbstractLoadingProcess
{
    private LoadingStateData state = null!;
    private List<ISDKInitProcess> processes = [];
    private ISDKInitProcess? currentProcess;

    public override LoadingState State => LoadingState.SDKInit;

    public override int MaxRetries => 3;

    public override void Execute(LoadingStateData runState)
    {
        state = runState;
        if (runState.GameManager.GetGameInformationProvider()?.GetSDKInitProcesses() is not { } all)
        {
            LogUtils.LogWarning("No SDK init processes present, skipping SDK Init");
            Complete();
            return;
        }

        processes = all;
        RunNext();
    }

    protected override void Cleanup() => Leave();

    private void RunNext()
    {
        if (processes.Count == 0)
        {
            Complete();
            return;
        }

        currentProcess = processes[0];
        processes.RemoveAt(0);
        // Both handlers go on before Execute, since a service may finish within that call.
        currentProcess.LoadingComplete += OnComplete;
        currentProcess.LoadingAborted += OnAborted;
        currentProcess.Execute(state);
    }

    private void OnComplete()
    {
        Leave();
        MessageQueue.Get().SkipOneFrame();
        // Queued rather than called directly, so the next service does not start inside the
        // completion event of the last.
        OnMainThread(RunNext);
    }

    private void OnAborted() => Fail("SDK process failed: " + currentProcess?.GetType().Name);

    private void Leave()
    {
        // Nothing has been started yet. A second call for the same service does no harm, as
        // removing an absent handler has no effect.
        if (currentProcess == null)
            return;
        currentProcess.LoadingComplete -= OnComplete;
        currentProcess.LoadingAborted -= OnAborted;
    }
}
