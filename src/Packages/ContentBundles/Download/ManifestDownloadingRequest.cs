namespace Solvane.Packages.ContentBundles;

/// <summary>The list of all bundles, which is always fetched anew.</summary>
public sealed class ManifestDownloadingRequest(string name, string url) : DownloadingRequest(name, url)
{
    protected override LoadOperation<Bundle> Open(byte[]? data) => Bundle.OpenAsync(data ?? []);
}
