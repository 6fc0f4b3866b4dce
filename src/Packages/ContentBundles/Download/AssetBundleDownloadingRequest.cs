namespace Solvane.Packages.ContentBundles;

/// <summary>A bundle, from the cache if that has what the manifest tells of. Only what has the manifest's hash is kept.</summary>
/// <param name="name">With the ending of its quality.</param>
/// <param name="url">Where it is fetched.</param>
/// <param name="manifest">Tells its hash.</param>
/// <param name="packaged">The same bundle as it came with the game; null when it did not.</param>
public sealed class AssetBundleDownloadingRequest(string name, string url, BundleManifest manifest, byte[]? packaged = null)
    : DownloadingRequest(name, url)
{
    protected override bool IsCached => packaged != null || BundleCache.Has(Url, manifest.HashOf(AssetBundleName));

    protected override LoadOperation<Bundle> Open(byte[]? data)
    {
        string hash = manifest.HashOf(AssetBundleName);
        AssetBundleUtils.LogDetail(
            $"Asset Bundle - {(data == null ? "Loading cached" : "Opening")} Bundle [attempt={DownloadAttempts}, name={AssetBundleName}]");
        if (data != null)
            return BundleCache.KeepAsync(Url, hash, data);
        return packaged != null ? BundleCache.KeepAsync($"packaged/{AssetBundleName}", hash, packaged) : BundleCache.OpenAsync(Url, hash);
    }
}
