/*
 * Holds the loading steps that depend on the content bundles: asking for consent, waiting for the
 * download and waiting for the unpacking. Execute completes the step at once when there is no
 * bundle manager or its work is complete or skipped; otherwise Begin subscribes to a manager event
 * or finishes directly. The event handler then ends the attempt through Complete or Abort, and the
 * base class runs Cleanup before it tells the outcome, so the handler is gone by then.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>A step that waits for the content bundles. Without them, and when they are done, there is nothing to wait for.</summary>
public abstract class BundleProcess : AbstractLoadingProcess
{
    /// <summary>
    /// A retry is a new object that runs Execute from the start; a second failure in a row ends the
    /// run.
    /// </summary>
    public override int MaxRetries => 1;

    /// <summary>
    /// Stays null when Execute finds no manager, and Cleanup runs even then, hence the null checks
    /// there.
    /// </summary>
    protected IAssetBundleManager Bundles { get; private set; } = null!;

    /// <summary>Logged when the content bundles are done.</summary>
    protected abstract string AlreadyDone { get; }

    public override void Execute(LoadingStateData state)
    {
        if (state.GameManager.GetAssetBundleManager() is not { } bundles)
        {
            LogUtils.Log($"IAssetBundleManager null in {GetType().Name}, skipping");
            Complete();
            return;
        }

        Bundles = bundles;
        if (bundles.State is ManagerState.Complete or ManagerState.Skipped)
        {
            LogUtils.Log(AlreadyDone);
            Complete();
            return;
        }

        Begin();
    }

    protected abstract void Begin();
}

/// <summary>Lets the player decide about large downloads.</summary>
public sealed class GetAssetDownloadConsentProcess : BundleProcess
{
    public override LoadingState State => LoadingState.GetAssetDownloadConsent;

    protected override string AlreadyDone => "Already complete so no need to start manifest downloads";

    protected override void Begin()
    {
        if (Bundles.DownloadPermission == DownloadPermission.Granted)
        {
            LogUtils.Log("Permission already granted, advancing to next process");
            Bundles.StartState(ManagerState.BundleDownload);
            Complete();
            return;
        }

        // Subscribes first, so that an answer given during StartState is heard too.
        Bundles.ReceivedDownloadPermission += OnPermission;
        Bundles.StartState(ManagerState.SettingsOverrideDownload);
    }

    protected override void Cleanup()
    {
        if (Bundles != null)
            Bundles.ReceivedDownloadPermission -= OnPermission;
    }

    private void OnPermission(IAssetBundleManager bundles, DownloadPermission permission)
    {
        // Aborted and Unset fail the attempt, while Denied counts as an answer and lets loading go
        // on without the download.
        if (permission is not (DownloadPermission.Denied or DownloadPermission.Granted))
        {
            Abort();
            return;
        }

        // Must precede Complete, which begins the next loading step before it returns, and that
        // step looks at the manager's state.
        Bundles.StartState(permission == DownloadPermission.Denied ? ManagerState.Skipped : ManagerState.BundleDownload);
        Complete();
    }
}

/// <summary>Waits until the content bundles have come to the end of one of their states.</summary>
/// <param name="awaited">The state.</param>
/// <param name="work">What is done in it, for the log.</param>
public abstract class BundleStateProcess(ManagerState awaited, string work) : BundleProcess
{
    /// <summary>
    /// Hears only what ends from now on, so subclasses first check whether the state is already
    /// over.
    /// </summary>
    protected override void Begin() => Bundles.CompletedState += OnCompletedState;

    protected override void Cleanup()
    {
        if (Bundles != null)
            Bundles.CompletedState -= OnCompletedState;
    }

    protected void Finish()
    {
        bool succeeded = Bundles.CheckStateSucceeded(awaited);
        LogUtils.Log($"{work} {(succeeded ? "finished" : "failed")}");
        if (succeeded)
            Complete();
        else
            Abort();
    }

    private void OnCompletedState(IAssetBundleManager bundles, ManagerState completed)
    {
        if (completed == awaited)
            Finish();
    }
}

public sealed class WaitForAssetsProcess() : BundleStateProcess(ManagerState.BundleDownload, "Bundle download")
{
    public override LoadingState State => LoadingState.WaitForAssets;

    protected override string AlreadyDone => "Already complete so no need to try downloads";

    // The second attempt goes on with whatever could be downloaded.
    protected override void Begin()
    {
        // A failed download aborts the first attempt in Finish. If the state still counts as
        // complete on the retry, the step completes here without asking whether it succeeded.
        if (!Bundles.CheckStateComplete(ManagerState.BundleDownload) && !Bundles.CheckStateComplete(ManagerState.AssetUnpacking))
        {
            base.Begin();
            return;
        }

        LogUtils.Log("Downloads already complete, advancing to next process");
        Complete();
    }
}

public sealed class UnpackAssetsProcess() : BundleStateProcess(ManagerState.AssetUnpacking, "Asset unpacking")
{
    public override LoadingState State => LoadingState.UnpackAssets;

    protected override string AlreadyDone => "Already complete so assets should already be unpacked";

    protected override void Begin()
    {
        // Finish checks for success here too, so a retry aborts again if the unpacking is over but
        // still not successful.
        if (Bundles.CheckStateComplete(ManagerState.AssetUnpacking))
            Finish();
        else
            base.Begin();
    }
}
