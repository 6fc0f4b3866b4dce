using System.Globalization;
using System.Text;

namespace Solvane.Packages.ContentBundles;

/// <summary>A text beside the bundles.</summary>
public sealed class FileRequest(string name, string url) : DownloadingRequest(name, url)
{
    public string Text { get; private set; } = "";

    protected override void Receive(WebRequest answer) => Text = Encoding.UTF8.GetString(answer.Data ?? []);
}

/// <summary>Asks for the size of a bundle.</summary>
public sealed class HeaderRequest(string name, string url) : DownloadingRequest(name, url)
{
    /// <summary>In bytes; 0 when the server does not tell.</summary>
    public long Length { get; private set; }

    protected override string Method => "HEAD";

    protected override void Receive(WebRequest answer) =>
        Length = long.TryParse(answer.AnswerHeaders["Content-Length"], NumberStyles.None, CultureInfo.InvariantCulture, out long length) ? length : 0;
}

/// <summary>The list of all bundles, which is always fetched anew.</summary>
public sealed class ManifestDownloadingRequest(string name, string url) : DownloadingRequest(name, url)
{
    protected override LoadOperation<Bundle> Open(byte[]? data) => Bundle.OpenAsync(data ?? []);
}

/// <summary>A bundle, from the cache if that has what the manifest tells of. Only what has the manifest's hash is kept.</summary>
/// <param name="name">With the ending of its quality.</param>
/// <param name="url">Where it is fetched.</param>
/// <param name="manifest">Tells its hash.</param>
/// <param name="packaged">The same bundle as it came with the game; null when it did not.</param>
public sealed class AssetBundleDownloadingRequest(string name, string url, BundleManifest manifest, byte[]? packaged = null) : DownloadingRequest(name, url)
{
    protected override bool IsCached => packaged != null || BundleCache.Has(Url, manifest.HashOf(AssetBundleName));

    protected override LoadOperation<Bundle> Open(byte[]? data)
    {
        string hash = manifest.HashOf(AssetBundleName);
        AssetBundleUtils.LogDetail($"Asset Bundle - {(data == null ? "Loading cached" : "Opening")} Bundle [attempt={DownloadAttempts}, name={AssetBundleName}]");
        if (data != null)
            return BundleCache.KeepAsync(Url, hash, data);
        return packaged != null ? BundleCache.KeepAsync($"packaged/{AssetBundleName}", hash, packaged) : BundleCache.OpenAsync(Url, hash);
    }
}
