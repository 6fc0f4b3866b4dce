/*
 * Fills in the sizes of missing bundles from one downloaded list: StartStep requests it, a
 * callback keeps it in sizes, and End passes matching entries on as headers before it sets the
 * state.
 */
namespace Solvane.Packages.ContentBundles;

/// <summary>Learns the sizes of all bundles from one file, instead of asking for each.</summary>
internal sealed class LoadSizeManifestStep(AssetBundleSubManager bundles) : SubManagerStep(bundles)
{
    private FileSizeManifest? sizes;

    protected override void StartStep()
    {
        if (!bundles.IsAssetBundleDownloadRequired)
        {
            LogUtils.Log($"Skip Asset Bundle Downloads [bundleType={bundles.BundleType}]");
            End(SubManagerState.SizeManifestDownloadComplete);
            return;
        }

        bundles.SetState(SubManagerState.SizeManifestDownloading);
        var request = new FileRequest(BundleFiles.SizeManifest, bundles.UrlOf(BundleFiles.SizeManifest));
        // The outcome hangs on sizes being set, not on the list of failures, which is ignored.
        bundles.StartDownloader(
            [request],
            _ => sizes = FileSizeManifest.Read(request.Text),
            _ => End(sizes != null ? SubManagerState.SizeManifestDownloadComplete : SubManagerState.SizeManifestFailedDownloading));
    }

    private void End(SubManagerState state)
    {
        foreach (string name in bundles.WantedNames().SelectMany(bundles.WithDependencies).Where(bundles.IsMissing))
        {
            // A missing bundle without an entry gets no header, and the state stays as it was
            // passed in.
            if (sizes != null && sizes.TryGetEntryByName(name, out long size))
                bundles.AddHeader(name, size);
        }

        EndStep();
        bundles.SetState(state);
    }
}
