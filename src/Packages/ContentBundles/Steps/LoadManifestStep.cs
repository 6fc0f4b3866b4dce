namespace Solvane.Packages.ContentBundles;

/// <summary>Fetches the list of bundles, unless it came earlier in this run.</summary>
internal sealed class LoadManifestStep(AssetBundleSubManager bundles) : SubManagerStep(bundles)
{
    private BundleManifest? manifest = bundles.Manifest;

    protected override void StartStep()
    {
        if (manifest != null)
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
        string name = bundles.Place.GetCurrentManifestName() ?? "";
        bundles.StartDownloader([new ManifestDownloadingRequest(name, bundles.UrlOf(name))], Read, _ => End());
    }

    private void Read(DownloadingRequest request)
    {
        manifest = request.Bundle!.Load<BundleManifest>(BundleFiles.ManifestAsset);
        request.Bundle.Close(keepLoaded: true);
        if (manifest != null)
            bundles.SetManifest(manifest);
        else
            LogUtils.LogError("Cannot set Manifest as it hasn't loaded");
    }

    private void End()
    {
        EndStep();
        bundles.SetState(manifest != null || bundles.AssetBundleNames.Count == 0 ? SubManagerState.ManifestDownloadComplete : SubManagerState.ManifestFailedDownloading);
    }
}
