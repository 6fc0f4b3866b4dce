namespace Solvane.Packages.ContentBundles;

/// <summary>Fetches the list of bundles, unless it came earlier in this run.</summary>
internal sealed class LoadManifestStep(AssetBundleSubManager bundles) : SubManagerStep(bundles)
{
    protected override void StartStep()
    {
        if (bundles.Manifest != null)
        {
            LogUtils.Log("Manifest downloaded previously");
            End();
            return;
        }

        // Nobody should wait at the start for a list from which nothing is wanted.
        if (bundles.AssetBundleNames.Count == 0)
        {
            End();
            return;
        }

        bundles.SetState(SubManagerState.ManifestDownloading);
        bundles.FetchManifest(_ => End());
    }

    private void End()
    {
        EndStep();
        bundles.SetState(bundles.Manifest != null || bundles.AssetBundleNames.Count == 0
            ? SubManagerState.ManifestDownloadComplete
            : SubManagerState.ManifestFailedDownloading);
    }
}
