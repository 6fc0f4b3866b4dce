namespace Solvane.Packages.ContentBundles;

/// <summary>
/// Asks for the sizes of all bundles that are not on this device. A bundle without an answer is left out, unless none is left then.
/// </summary>
internal sealed class LoadHeadersStep(AssetBundleSubManager bundles) : SubManagerStep(bundles)
{
    protected override void StartStep()
    {
        DownloadingRequest[] requests =
        [
            .. bundles.WantedNames().SelectMany(bundles.WithDependencies).Distinct().Where(bundles.IsMissing)
                .Select(name => new HeaderRequest(name, bundles.UrlOf(name))),
        ];
        if (requests.Length > 0)
            bundles.SetState(SubManagerState.HeadersDownloading);
        else
            LogUtils.Log($"Skip Asset Bundle Downloads [bundleType={bundles.BundleType}]");
        bundles.StartDownloader(requests, Read, End);
    }

    private void Read(DownloadingRequest request) => bundles.AddHeader(request.AssetBundleName, ((HeaderRequest)request).Length);

    private void End(IReadOnlyList<DownloadingRequest> failed)
    {
        EndStep();
        bundles.Drop(failed);
        bool hasNone = failed.Count > 0 && !bundles.WantedNames().Any();
        bundles.SetState(hasNone ? SubManagerState.HeadersFailedDownloading : SubManagerState.HeadersDownloadComplete);
    }
}
