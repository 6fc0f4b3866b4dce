/*
 * Holds the wanted bundles, hands the resulting requests to the downloader, and turns its list of
 * failures into the final state.
 */
namespace Solvane.Packages.ContentBundles;

/// <summary>Opens all bundles, and fetches those that are not on this device.</summary>
internal sealed class LoadAssetBundlesStep(AssetBundleSubManager bundles) : SubManagerStep(bundles)
{
    protected override void StartStep()
    {
        List<DownloadingRequest> requests = bundles.HoldBundles();
        if (requests.Count > 0)
            bundles.SetState(SubManagerState.BundlesDownloading);
        // Called even with no requests, because End, and with it the final state, is reached only
        // from here.
        bundles.StartDownloader(requests, bundles.Keep, End);
    }

    private void End(IReadOnlyList<DownloadingRequest> failed)
    {
        EndStep();
        bundles.Drop(failed);
        bundles.SetState(failed.Count == 0 ? SubManagerState.BundlesDownloadComplete : SubManagerState.BundlesDownloadingFailed);
    }
}
